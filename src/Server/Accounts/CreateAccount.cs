using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Makes an account for a device, or for somebody from elsewhere, and signs it in. Who has one already gets that.</summary>
sealed class CreateAccount : Handler<UCreate>
{
    protected internal override bool NeedsAccount => false;

    protected override Reply Handle(UCreate request, Call call)
    {
        var account = OutsideId.Of(request, call) is { } id
            ? Account.Of(call.Db, id) ?? Account.Create(call.Db, id, call.Now)
            : Account.OfDevice(call.Db, request.Device_ID) ?? Account.Create(call.Db, request.Device_ID, call.Now);
        if (account.IsBlocked)
            return EReturnCode.ACCOUNT_INVALID;

        call.SignIn(account);
        return account.Describe();
    }
}
