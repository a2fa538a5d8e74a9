using Dapper;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Deletes the player's account for good. Tables that refer to it with "on delete cascade" go with it.</summary>
sealed class DeleteAccount : Handler<UDelete>
{
    protected internal override bool NeedsKnight => false;

    protected override Reply Handle(UDelete request, Call call)
    {
        call.Db.Execute("delete from Account where UserId = @UserId", call.Account);
        return Reply.Done;
    }
}
