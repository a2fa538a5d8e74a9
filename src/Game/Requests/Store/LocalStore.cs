using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Stands in for a platform's store. It asks and gives receipts like one, but takes no money, and says so. A purchase counts once its receipt is here;
/// which ones are open is kept on this machine.
/// </summary>
sealed class LocalStore : IStore
{
    const string OpenFile = "store/open.json";
    const int OnlyPretends = 30049;                             // Message id

    // product ids by payload
    readonly Dictionary<string, string> _open = PlayerFiles.ReadText(OpenFile) is { } kept ? Json.Read<Dictionary<string, string>>(kept) ?? [] : [];
    List<StoreProduct> _products = [];
    IStoreListener _listener = null!;

    static string Address => NetworkConnectSettings.CdnServer + "store";

    public void Initialize(IReadOnlyList<string> productIds, IStoreListener listener)
    {
        _listener = listener;
        Scheduler.Run(StartInitialize(productIds));
    }

    IEnumerator StartInitialize(IReadOnlyList<string> productIds)
    {
        var catalogue = WebCall.Get(Address);
        yield return catalogue;
        if (catalogue.IsSuccess)
            _products = Json.Read<List<StoreProduct>>(catalogue.Text)?.FindAll(product => productIds.Contains(product.id)) ?? [];
        if (_products.Count > 0)
            _listener.OnInitialized(this);
        else
            _listener.OnInitializeFailed(catalogue.IsSuccess ? StoreFailure.NoProductsAvailable : StoreFailure.PurchasingUnavailable);
    }

    public StoreProduct? Find(string productId) => _products.Find(product => product.id == productId);

    public void InitiatePurchase(StoreProduct product, string payload) =>
        VelmoraUIRoot.instance.ShowMsgBox(true, Messages.Text(OnlyPretends, product.title, product.priceText),
            onConfirm: () => Scheduler.Run(StartSale(product, payload)),
            onCancel: () => _listener.OnPurchaseFailed(product, PurchaseFailureReason.UserCancelled));

    IEnumerator StartSale(StoreProduct product, string payload)
    {
        var game = VelmoraMessageMgr.Restarts;
        VelmoraUIRoot.instance.SetConnectingUI(true);
        var receipt = GetReceipt(product.id, payload);
        yield return receipt;
        if (game == VelmoraMessageMgr.Restarts)
            VelmoraUIRoot.instance.SetConnectingUI(false);
        if (receipt.IsSuccess && Keep(payload, product.id))
            _listener.ProcessPurchase(new(product, payload, receipt.Text));
        else if (game == VelmoraMessageMgr.Restarts)
            _listener.OnPurchaseFailed(product, PurchaseFailureReason.PurchasingUnavailable);
    }

    static WebCall GetReceipt(string productId, string payload) => WebCall.Get($"{Address}/{productId}/{payload}");

    bool Keep(string payload, string productId)
    {
        _open[payload] = productId;
        if (Write())
            return true;
        _open.Remove(payload);
        return false;
    }

    bool Write() => PlayerFiles.Write(OpenFile, Json.Write(_open));

    public void ReportOpenPurchases()
    {
        foreach (var (payload, productId) in _open)
            if (Find(productId) is { } product)
                Scheduler.Run(StartReport(product, payload));
    }

    IEnumerator StartReport(StoreProduct product, string payload)
    {
        var receipt = GetReceipt(product.id, payload);
        yield return receipt;
        if (receipt.IsSuccess)
            _listener.ProcessPurchase(new(product, payload, receipt.Text));
    }

    public void ConfirmPurchase(StorePurchase purchase)
    {
        _open.Remove(purchase.Payload);
        Write();
    }
}
