using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Sells the store's products, one at a time. A purchase stays open at the store until <see cref="Finish"/>: one that was paid but not granted,
/// because the game was cut short, is reported again at the next sign-in.
/// </summary>
public sealed class VelmoraIAP : TSingleton<VelmoraIAP>, IStoreListener
{
    const string Seller = "com.prendalgames.velmora.";

    static readonly string[] Products =
    [
        Seller + "tier1", Seller + "tier3", Seller + "tier5", Seller + "tier16", Seller + "tier50", Seller + "tier60",
        Seller + "contract1", Seller + "contract2", Seller + "contract3", Seller + "gift2", Seller + "gift3", Seller + "gift4",
    ];

    IStore? m_Controller;
    bool _isConnecting;
    string? m_PurchaseInProgress;                           // its payload
    Action<StorePurchase>? onPurchaseSucceed, _onFoundOpen;
    Action<PurchaseFailureReason>? onPurchaseFail;

    protected override void Created()
    {
        base.Created();
        if (IsInstance)
            EventManager.RegisterEvent(VelmoraMessageMgr.Restarting, ForgetBuyer);
    }

    protected override void Destroyed() => EventManager.UnRegisterEvent(VelmoraMessageMgr.Restarting, ForgetBuyer);

    /// <summary>Somebody has signed in.</summary>
    /// <param name="onFoundOpen">Gets each purchase that was paid for earlier and never granted.</param>
    public void Begin(Action<StorePurchase> onFoundOpen)
    {
        _onFoundOpen = onFoundOpen;
        if (m_Controller is { } store)
            store.ReportOpenPurchases();
        else
            Connect();
    }

    /// <summary>Asks the store what it sells, unless it has said so.</summary>
    public void Connect()
    {
        if (m_Controller is not null || _isConnecting)
            return;
        _isConnecting = true;
        new LocalStore().Initialize(Products, this);
    }

    /// <summary>None before the store has answered, and for what it doesn't sell.</summary>
    public StoreProduct? GetProduct(string productId) => productId.Length > 0 ? m_Controller?.Find(productId) : null;

    /// <summary>While another purchase runs nothing happens, and nobody is called back.</summary>
    /// <param name="payload">The game server's ticket.</param>
    public void Purchase(StoreProduct product, string payload, Action<StorePurchase> onSucceed, Action<PurchaseFailureReason> onFail)
    {
        if (m_PurchaseInProgress is not null)
            Log.Info("Please wait, purchase in progress");
        else if (m_Controller is null)
            Log.Error("Purchasing is not initialized");
        else
        {
            (m_PurchaseInProgress, onPurchaseSucceed, onPurchaseFail) = (payload, onSucceed, onFail);
            m_Controller.InitiatePurchase(product, payload);
        }
    }

    /// <summary>The game server has granted it.</summary>
    public void Finish(StorePurchase purchase) => m_Controller?.ConfirmPurchase(purchase);

    public void OnInitialized(IStore controller)
    {
        (m_Controller, _isConnecting) = (controller, false);
        Log.Detail($"Available items: {string.Join(", ", Products.Where(id => controller.Find(id) is { isAvailable: true }))}");
        controller.ReportOpenPurchases();
    }

    public void OnInitializeFailed(StoreFailure reason)
    {
        _isConnecting = false;
        Log.Warning("Billing failed to initialize!");
        if (reason == StoreFailure.AppNotKnown)
            Log.Error("Is your App correctly uploaded on the relevant publisher console?");
        else
            Log.Warning(reason == StoreFailure.PurchasingUnavailable ? "Billing disabled!" : "No products available for purchase!");
    }

    public void ProcessPurchase(StorePurchase purchase)
    {
        Log.Info($"Purchase OK: {purchase}");
        if (purchase.Payload != m_PurchaseInProgress)
        {
            _onFoundOpen?.Invoke(purchase);
            return;
        }
        var buyer = onPurchaseSucceed;
        ForgetBuyer();
        buyer?.Invoke(purchase);
    }

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason)
    {
        Log.Info($"Purchase failed: {product.id}, {reason}");
        var buyer = onPurchaseFail;
        ForgetBuyer();
        buyer?.Invoke(reason);
    }

    public void OnDeferred(StoreProduct product) => Log.Info($"Purchase deferred: {product.id}");

    /// <summary>Whoever waited has been told, or is gone with the game that began anew.</summary>
    void ForgetBuyer() => (m_PurchaseInProgress, onPurchaseSucceed, onPurchaseFail) = (null, null, null);
}
