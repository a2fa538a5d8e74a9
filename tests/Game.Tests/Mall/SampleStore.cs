using Velmora.Builder.Bundles;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>A store that sells everything and asks nobody, and the products of the server's mall.</summary>
sealed class SampleStore : IStore
{
    static readonly List<StoreProduct> Catalogue = Read<StoreProduct>("store")
        .ConvertAll(static product => product with { currency = "TWD", priceText = $"NT${product.price:#,0}" });

    public static List<ProductData> Products => Read<ProductData>("mall");

    static List<T> Read<T>(string file) => Json.Read<List<T>>(File.ReadAllText(Path.Combine(Repository.Root, "content", "server", $"{file}.json")))!;

    /// <summary>The address of a banner, where there is a server.</summary>
    public static string Picture(string name) => $"{NetworkConnectSettings.CdnServer}pictures/{name}.jpg";

    public static void Open() => VelmoraIAP.instance.OnInitialized(new SampleStore());

    public void Initialize(IReadOnlyList<string> productIds, IStoreListener listener) => listener.OnInitialized(this);
    public StoreProduct? Find(string productId) => Catalogue.Find(product => product.id == productId);
    public void InitiatePurchase(StoreProduct product, string payload) => VelmoraIAP.instance.ProcessPurchase(new(product, payload, "{}"));
    public void ReportOpenPurchases() { }
    public void ConfirmPurchase(StorePurchase purchase) { }
}
