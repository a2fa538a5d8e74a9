/*
 * Turns an account without a knight into one with a knight, once. After the checks it claims the
 * name, fills the Knight from the row of its class, marks the account and recruits the first
 * friends. The order matters, as later steps read what earlier ones set.
 */
using Dapper;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Makes the player's knight with what its class begins with, and finds it two friends.</summary>
sealed class CreateKnight : Handler<UCreateUser>
{
    protected internal override bool NeedsKnight => false;

    protected override Reply Handle(UCreateUser request, Call call)
    {
        if (call.Account.HasUser)
            return EReturnCode.USER_EXIST_ERROR;
        if (request.Job is < EJob.warrior or > EJob.shaman || call.Tables.Job.Get((int)request.Job) is not { } job)
            return EReturnCode.JOB_ERROR;

        // Throws if the name is refused, before anything of the knight is set.
        Names.Claim(call, request.Name);
        var knight = call.Own<Knight>();
        knight.Name = request.Name;
        knight.Job = request.Job;
        knight.Look = Looks.Check(request.Appearance, request.Job);
        knight.Skills = Training.Skills(job);
        knight.Knowledge = Training.Knowledge(job);
        // Reads the skills set above: a beginner knows slots 0 and 1, and slot 0 is not counted,
        // so the places become 1, -1, -1.
        knight.Battle = Training.Battle(knight.Skills);
        knight.Lines = new PoseDialogData { PoseHave = [job.posedialog_id], Dialogs = Training.Speech(call.Tables, knight.Skills, job.posedialog_id, _ => "") };
        knight.Equipment = Wardrobe.BeginnersThings(call, job, call.Account.UserId);
        call.Db.Execute("update Account set HasUser = 1 where UserId = @UserId", call.Account);

        foreach (var friend in Cast.FirstFriends(knight.Job))
            call.Own<Order>().Recruit(call, friend, FriendStatus.TWO_WAY_FRIEND);
        Morning.Greet(call);
        return Reply.Done;
    }
}
