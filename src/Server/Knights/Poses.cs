using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The poses that the player's knight has learnt or stands high enough for.</summary>
static class Poses
{
    public static bool Has(Call call, int pose) => call.Own<Knight>().Lines.PoseHave.Contains(pose) || Vip.Of(call).Poses.Contains(pose);

    /// <summary>Writes down what is missing: of a new VIP level, and of quests that taught nothing when they were won.</summary>
    public static void CatchUp(Call call)
    {
        var taught = call.Own<Progress>().Quests.Select(id => call.Tables.Quest.dicParam?.GetValueOrDefault(id)?.reward_posedialog_id ?? 0);
        var lines = call.Own<Knight>().Lines;
        lines.PoseHave = [.. lines.PoseHave.Union(Vip.Of(call).Poses).Union(taught.Where(static pose => pose > 0))];
    }
}

/// <summary>How the player's knight, or a member of the order, enters a battle.</summary>
sealed class ChangePose : Handler<UChangePose>
{
    protected override Reply Handle(UChangePose request, Call call)
    {
        var person = Person.Get(call, request.User_ID);
        var usual = call.Tables.Job.Get((int)person.Job)?.posedialog_id;
        if (request.Pose_ID != usual && !Poses.Has(call, request.Pose_ID))
            return EReturnCode.POSEDIALOG_ERROR;

        if (person.Member != null)
            person.Member.Pose = request.Pose_ID;
        else if (call.Own<Knight>().Lines.Dialogs.Open is { } open)
            open.Id = request.Pose_ID;
        return Reply.Done;
    }
}
