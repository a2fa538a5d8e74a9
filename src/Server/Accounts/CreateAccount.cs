using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Makes a guest account for a device and signs it in.</summary>
sealed class CreateAccount : Handler<UCreate>
{
    protected internal override bool NeedsAccount => false;

    protected override Reply Handle(UCreate request, Call call)
    {
        Account.RefuseUnproven(request);
        if (Account.OfDevice(call.Db, request.Device_ID) != null)
            return EReturnCode.DUPLICATE_DEVICE_ID;

        var account = Account.Create(call.Db, request.Device_ID, call.Now);
        call.SignIn(account);
        return account.Describe();
    }
}
