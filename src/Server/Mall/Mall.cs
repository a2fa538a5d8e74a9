using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The mall's goods, as written in content/server/mall.json.</summary>
static class Mall
{
    static readonly List<ProductData> Products = Authored.Read<List<ProductData>>("mall");

    public static IEnumerable<ProductData> OnSale(int now) => Products.Where(product => product.off_time == 0 || product.off_time > now);

    public static List<LuckyBagData> Bags(Tables tables) => [];
}
