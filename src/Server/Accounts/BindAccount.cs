using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Lets the player sign in with an account from elsewhere, too, on any machine.</summary>
sealed class BindAccount : Handler<UBind>
{
    protected internal override bool NeedsKnight => false;

    protected override Reply Handle(UBind request, Call call)
    {
        if (OutsideId.Of(request, call) is not { } id)
            return EReturnCode.BIND_FAIL;
        if (Account.Of(call.Db, id) is { } owner && owner.UserId != call.Account.UserId)
            return EReturnCode.REPEAT_BIND;

        call.Account.Bind(call.Db, id);
        return Reply.Done;
    }
}
