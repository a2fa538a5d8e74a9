using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Gives items by their number.</summary>
static class Giving
{
    /// <summary>The changed entries. An item that the table does not know is not given.</summary>
    public static List<ItemData> Give(this Call call, int itemId, int amount) =>
        call.Tables.Item.Get(itemId) is { } row ? call.Own<Bag>().Add(row, amount, call.Now) : [];
}
