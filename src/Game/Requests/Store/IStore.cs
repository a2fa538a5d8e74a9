using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A platform's store: it lists products, takes the money, and keeps every purchase open until it is told that the buyer has it.</summary>
public interface IStore
{
    /// <summary>Reads the catalogue; the listener hears when it is there.</summary>
    void Initialize(IReadOnlyList<string> productIds, IStoreListener listener);

    /// <summary>None for what the store doesn't know.</summary>
    StoreProduct? Find(string productId);

    /// <summary>Asks the player for the price; the listener hears how that ended.</summary>
    /// <param name="payload">Comes back with the purchase.</param>
    void InitiatePurchase(StoreProduct product, string payload);

    /// <summary>Reports all purchases that are still open.</summary>
    void ReportOpenPurchases();

    /// <summary>The buyer has it: the purchase is over.</summary>
    void ConfirmPurchase(StorePurchase purchase);
}

/// <summary>Is told by the store, on the game's own thread.</summary>
public interface IStoreListener
{
    void OnInitializeFailed(StoreFailure reason);

    /// <summary>The player has paid, just now or before the game was cut short.</summary>
    void ProcessPurchase(StorePurchase purchase);
    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason);

    /// <summary>Somebody else has to agree first; the purchase is reported when that has happened.</summary>
    void OnDeferred(StoreProduct product);
    void OnInitialized(IStore controller);
}

/// <param name="currency">By its three letters.</param>
/// <param name="priceText">As the store writes it.</param>
public sealed record StoreProduct(string id, string title, string description, string currency, decimal price, string priceText, bool isAvailable = true);

/// <param name="Payload">What the purchase was begun with.</param>
/// <param name="Receipt">JSON text whose "Payload" proves the payment; like <paramref name="Payload"/> it belongs in no log.</param>
public sealed record StorePurchase(StoreProduct Product, string Payload, string Receipt)
{
    public override string ToString() => Product.id;
}

public enum StoreFailure { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }

/// <summary>Why nothing was paid, each with the Message id of what players read.</summary>
public enum PurchaseFailureReason
{
    [IntegerValue(30041)] PurchasingUnavailable,
    [IntegerValue(30042)] ExistingPurchasePending,
    [IntegerValue(30043)] ProductUnavailable,
    [IntegerValue(30044)] SignatureInvalid,
    [IntegerValue(30045)] UserCancelled,
    [IntegerValue(30046)] PaymentDeclined,
    [IntegerValue(30047)] DuplicateTransaction,
    [IntegerValue(30048)] Unknown,
}
