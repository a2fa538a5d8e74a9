using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A product and what it costs. Each kind shows what is special about it, and is set up anew after every purchase.</summary>
public abstract partial class MallUIItemBase : Component
{
    const int SoldUntil = 13202, RunsUntil = 13203, RunsForLife = 30244;        // Message ids
    const float RunsSize = 28;                                      // of the letters that take the place of a price

    private protected const int Lifetime = 4;                       // type of a contract

    public StoreIcon imageIcon = null!;
    public Label textName = null!, textDes = null!;
    public Label? textOfftime, textCount;
    public VelmoraTweenButton button = null!;
    public Label textPrice = null!;

    /// <summary>Explains what may not be clear, such as chances.</summary>
    public TipButtonAdvanced tipBtn = null!;

    private protected ProductData productData { get; private set; } = null!;

    /// <summary>What the store sells for it; none for what is paid with a currency.</summary>
    private protected StoreProduct? product { get; private set; }

    private protected static PlayerData Player => PlayerData.instance;

    /// <summary>How often the player has bought it, as the server counts that.</summary>
    private protected int Bought => Player.PurchaseLimit.GetValueOrDefault(productData.id);

    public virtual void Setup(ProductData data)
    {
        productData = data;
        product = VelmoraIAP.instance.GetProduct(data.product_id);
        imageIcon.Set(data.icon);
        (textName.Text, textDes.Text) = (data.name, data.tip);
        textCount?.SetActive(false);
        textOfftime?.SetActive(data.off_time != 0);
        if (data.off_time != 0)
        {
            var end = VelmoraFormula.UnixTimeToLocalDateTime(data.off_time);
            textOfftime?.Text = Messages.Text(SoldUntil, end.Year, end.Month, end.Day, end.Hour);
        }
        tipBtn.SetActive(data.prob_tip.Length > 0);
        if (data.prob_tip.Length > 0)
            tipBtn.SetupMallBoard(data, default, ETipButtonType.ClickDisplay);
    }

    private protected void ShowCount(int count, int most)
    {
        textCount?.SetActive(most > 0);
        textCount?.Text = $"{count}/{most}";
    }

    /// <summary>Whether the store has it; it says so in the log when it hasn't.</summary>
    private protected bool IsAtStore()
    {
        if (product is null)
            Log.Error($"找不到store商品資訊: id={productData.id}, product_id={productData.product_id}");
        else if (!product.isAvailable)
            Log.Error($"Not availableToPurchase: product_id={productData.product_id}");
        return product is { isAvailable: true };
    }

    private protected static ContractData? ContractOf(int mallId) => Player.ListContract.Find(contract => contract.mall_id == mallId);

    private protected static bool IsRunning(ContractData contract) => VelmoraFormula.UnixTimeNow() < contract.deadline;

    /// <summary>What runs already can't be bought; in place of its price stands until when it runs.</summary>
    private protected void ShowRunning(ContractData contract)
    {
        button.Interactable = false;
        var end = VelmoraFormula.UnixTimeToLocalDateTime(contract.deadline);
        textPrice.FontSize = RunsSize;
        textPrice.Text = contract.type == Lifetime ? Messages.Text(RunsForLife) : Messages.Text(RunsUntil, end.Month, end.Day);
    }

    /// <summary>The button was pressed.</summary>
    public abstract void OnClickItem();
}
