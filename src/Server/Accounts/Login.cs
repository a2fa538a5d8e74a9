using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Signs a guest in by the id of the device.</summary>
sealed class Login : Handler<ULogin>
{
    protected internal override bool NeedsAccount => false;

    protected override Reply Handle(ULogin request, Call call)
    {
        Account.RefuseUnproven(request);
        var account = Account.OfDevice(call.Db, request.Device_ID);
        if (account is { IsBlocked: true })
            return EReturnCode.ACCOUNT_INVALID;

        call.SignIn(account);
        return (account?.Describe() ?? new Payload()).Value("hasAccount", account != null);
    }
}
