using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The knight order, who wants to join it, and what its members stored for the player.</summary>
sealed class SceneFriend : Handler<USceneFriend>
{
    protected override Reply Handle(USceneFriend request, Call call)
    {
        Life.GoOn(call);
        var order = call.Own<Order>();
        return new Payload()
            .Text("friendList", order.Describe(call))
            .Text("invitationList", order.Describe(call, order.Invitations))
            .Text("exp_tank", call.Own<Knight>().Vault);
    }
}
