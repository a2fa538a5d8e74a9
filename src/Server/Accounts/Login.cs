using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Signs in a guest by the id of the device, or somebody from elsewhere by a proof.</summary>
sealed class Login : Handler<ULogin>
{
    protected internal override bool NeedsAccount => false;

    protected override Reply Handle(ULogin request, Call call)
    {
        var account = OutsideId.Of(request, call) is { } id ? Account.Of(call.Db, id) : Account.OfDevice(call.Db, request.Device_ID);
        if (account is { IsBlocked: true })
            return EReturnCode.ACCOUNT_INVALID;

        call.SignIn(account);
        return (account?.Describe() ?? new Payload()).Value("hasAccount", account != null);
    }
}
