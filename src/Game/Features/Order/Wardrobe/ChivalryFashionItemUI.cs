/*
 * Displays one suit with its price and the buttons that suit its state. It handles no clicks
 * itself: ChivalryFashionUI hooks the buttons and calls SetButtons and SetVisibleBtn again when
 * something changes.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A suit of the wardrobe.</summary>
public sealed class ChivalryFashionItemUI : Component
{
    const int Hide = 30318, Show = 30319;                           // Message ids

    public StoreIcon Icon = null!;
    public Label NameText = null!, InfoText = null!, CoinBtnText = null!;
    public ItemIcon CoinBtnIcon = null!;
    public VelmoraButton VisibleToggle = null!, WearBtn = null!, TakeOffBtn = null!, BuyBtn = null!;
    public VelmoraToggle TryOnToggle = null!;

    public Entity_Fashion.Param Suit { get; private set; } = new();

    /// <summary>None for one that can't be bought now.</summary>
    public ProductData? Product { get; private set; }

    public bool IsOwned { get; private set; }

    public void Set(Entity_Fashion.Param suit, ProductData? product, bool isOwned, bool isWearing, bool isVisible)
    {
        (Suit, Product) = (suit, product);
        (NameText.Text, InfoText.Text) = (suit.name, VelmoraTable.Buff.Get(suit.buff_id)?.tip_content ?? "");
        Icon.Set(suit.icon);
        // Without a product the price keeps what the copied row had; the wardrobe lists such suits
        // only when they are owned, and then BuyBtn is hidden.
        if (product is not null)
        {
            CoinBtnIcon.Set((ItemCoinType)product.price_type);
            CoinBtnText.Text = $"{product.price_count}";
        }
        SetButtons(isOwned, isWearing);
        SetVisibleBtn(isVisible);
        TryOnToggle.isOn = isWearing;
    }

    /// <summary>
    /// An owned suit offers wearing, or hiding and taking off once worn. Worn but not owned leaves
    /// only BuyBtn, as trying on is pointless then.
    /// </summary>
    public void SetButtons(bool isOwned, bool isWearing)
    {
        IsOwned = isOwned;
        VisibleToggle.SetActive(isOwned && isWearing);
        TakeOffBtn.SetActive(isOwned && isWearing);
        WearBtn.SetActive(isOwned && !isWearing);
        BuyBtn.SetActive(!isOwned);
        TryOnToggle.SetActive(!isWearing);
    }

    /// <summary>
    /// The caption names what a click will do, not the present state: a visible suit reads Hide.
    /// </summary>
    public void SetVisibleBtn(bool isVisible) => VisibleToggle.Caption = Messages.Text(isVisible ? Hide : Show);
}
