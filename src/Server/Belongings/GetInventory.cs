using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>All that the player has: items, what the forge is working on, suits.</summary>
sealed class GetInventory : Handler<UGetInventoryList>
{
    protected override Reply Handle(UGetInventoryList request, Call call) => Describe(call);

    public static Payload Describe(Call call) => new Payload()
        .Text("backpack", call.Own<Bag>().Items)
        .Text("forging", call.Own<Forge>().Seats)
        .Text("closet", call.Own<Knight>().Closet);
}
