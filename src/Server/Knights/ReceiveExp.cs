using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Takes all that the members of the order stored for the player.</summary>
sealed class ReceiveExp : Handler<UReceiveExp>
{
    protected override Reply Handle(UReceiveExp request, Call call)
    {
        var knight = call.Own<Knight>();
        new Gains(call).Experience(knight.Vault.Sum(store => store.exp));
        knight.Vault.Clear();
        return new Payload().Value("level", knight.Level(call.Tables)).Value("exp", knight.Exp).Text("exp_tank", knight.Vault);
    }
}
