/*
 * Runs the wardrobe for the one knight on the stage. Set must come first, since it stores the
 * stage and the uid that the handlers rely on; it then fills the list, and each change of order
 * fills it again. A row's clicks come back with the row itself: trying on dresses the avatar
 * without a request, while buying and wearing update the rows only when the server has replied.
 * _curUID decides whose clothes are meant, a friend's if one is found under it, else the player's.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The wardrobe: suits to try on, to buy and to wear. Members wear the player's suits, or what they came in.</summary>
public sealed partial class ChivalryFashionUI : Component
{
    const string Wears = "sound001", TakesOff = "sound002", TriesOn = "sound003", Buys = "sound006";

    /// <summary>Which suits are listed.</summary>
    public enum SortType { DisplayAll, NotOwned, Owned, MAX }

    ChivalryStage _stage = null!;
    /// <summary>
    /// Rows made so far. It grows over several frames, so a handler may see only the beginning of
    /// the list.
    /// </summary>
    readonly List<ChivalryFashionItemUI> _itemList = [];

    /// <summary>None until the player has asked for one: suits stand as in their table.</summary>
    SortType? _curSortType;

    string _curUID = "";
    Routine? _filling;

    public VelmoraButton SortButton = null!;

    /// <summary>The row that is copied.</summary>
    public ChivalryFashionItemUI ItemModule = null!;
    public SceneObject ScrollGrid = null!;

    /// <summary>What suits are paid with.</summary>
    public Label diamondText = null!, topazText = null!;

    /// <summary>Another look of the knight is seen now.</summary>
    public event Action? Changed;

    /// <summary>
    /// Null means that the player's own knight is on the stage; WornList and Fits then fall back to
    /// the player's data.
    /// </summary>
    FriendData? Friend => PlayerData.instance.GetFriendData(_curUID);

    /// <summary>What the player has dressed the knight in.</summary>
    List<int> WornList => Friend?.MemberFashion ?? PlayerData.instance.Fashion_Dressed;

    /// <summary>
    /// Handlers that change the avatar's looks give up while this is true. OnSuitTryOn also relies
    /// on it to know that Avatar is not null.
    /// </summary>
    bool IsBusy => _stage.Avatar is null or { IsAvatarLoading: true };

    public void Set(ChivalryStage stage)
    {
        (_stage, _curUID) = (stage, stage.Uid);
        SetupCoinPanel();
        ShowWorn();
        Refresh();
    }

    void SetupCoinPanel() => (diamondText.Text, topazText.Text) = ($"{PlayerData.instance.DiamondAll:N0}", $"{PlayerData.instance.Topaz:N0}");

    public void OnSortButtonClick()
    {
        // No order yet counts as DisplayAll (0), so the first click gives NotOwned (1), then come
        // Owned (2) and 3 % 3 = 0, DisplayAll. Null never returns, so from then on DisplayAll puts
        // owned suits first.
        _curSortType = (SortType)(((int)(_curSortType ?? SortType.DisplayAll) + 1) % (int)SortType.MAX);
        Refresh();
    }

    void Refresh()
    {
        const int all = 30311, notOwned = 30312, owned = 30313;     // Message ids
        SortButton.Caption = Messages.Text(_curSortType switch { SortType.NotOwned => notOwned, SortType.Owned => owned, _ => all });
        // The old routine has to stop first, or two of them would add rows to the same list.
        _filling?.Kill();
        _filling = Run(RefreshFashionItemList());
    }

    /// <summary>One row in each frame.</summary>
    IEnumerator RefreshFashionItemList()
    {
        _itemList.Clear();
        ScrollGrid.DestroyChildren();
        var products = PlayerData.instance.ListProductData_Fashion;
        foreach (var suit in Suits())
        {
            var product = products.Find(product => product.fashion_id == suit.id);
            var isOwned = PlayerData.instance.Fashion_Closet.Contains(suit.id);
            // A suit that is neither owned nor on sale is left out; an owned one stays even
            // without a product.
            if (!Fits(suit) || !isOwned && product is null)
                continue;
            var row = ItemModule.Copy(ScrollGrid, active: true);
            // A fashion_all of 1 means the worn suit is seen; OnSuitVisibleBtn switches it between
            // 1 and 0.
            row.Set(suit, product, isOwned, WornList.Contains(suit.id), _stage.Display.fashion_all == 1);
            row.TryOnToggle.Clicked += () => OnSuitTryOn(row);
            row.VisibleToggle.Clicked += () => OnSuitVisibleBtn(row);
            row.WearBtn.Clicked += () => OnSuitWear(row);
            row.TakeOffBtn.Clicked += () => OnSuitTakeOff(row);
            row.BuyBtn.Clicked += () => OnSuitBuy(row);
            _itemList.Add(row);
            yield return null;
        }
    }

    /// <summary>In a chosen order, the player's own come first.</summary>
    IEnumerable<Entity_Fashion.Param> Suits()
    {
        var all = VelmoraTable.Fashion.param;
        // The lookup is made at once, so a purchase while rows are still being added does not move
        // suits between the groups. A missing key gives an empty sequence, so owning none or all
        // needs no special case.
        var byOwner = all.ToLookup(static suit => PlayerData.instance.Fashion_Closet.Contains(suit.id));
        return _curSortType switch
        {
            null => all,
            SortType.NotOwned => byOwner[false],
            SortType.Owned => byOwner[true],
            _ => byOwner[true].Concat(byOwner[false]),
        };
    }

    bool Fits(Entity_Fashion.Param suit)
    {
        const int men = 1, women = 2;
        // Without knight data the gender is null, and only suits that are for neither gender in
        // particular fit.
        var gender = (Friend is { } friend ? friend.KnightData : PlayerData.instance.Knight)?.Gender;
        return suit.gender switch { men => gender == EGender.Male, women => gender == EGender.Female, _ => true };
    }

    /// <summary>The toggle has already changed.</summary>
    void OnSuitTryOn(ChivalryFashionItemUI row)
    {
        if (IsBusy)
        {
            // The click has already flipped the toggle, so it is flipped back to match the
            // unchanged avatar.
            row.TryOnToggle.isOn = !row.TryOnToggle.isOn;
            return;
        }
        foreach (var other in _itemList)
            if (other != row)
                other.TryOnToggle.isOn = false;
        var isTrial = row.TryOnToggle.isOn;
        // Ending a trial puts the stage's first suit back on, or none if the stage has no suit.
        var suit = isTrial ? row.Suit : _stage.Suit is [var own, ..] ? VelmoraTable.Fashion.Get(own) : null;
        _stage.Avatar!.SetupFashionSuit(suit is not null, suit, _stage.ReAssignCurAvatarWeapon);
        // Trying on a suit the stage already lists is not announced as a trial.
        ShowSuit(suit, isTrial && !_stage.Suit.Contains(row.Suit.id));
        Play(TriesOn);
    }

    void OnSuitBuy(ChivalryFashionItemUI row)
    {
        const int forDiamonds = 6321, forTopaz = 6322, forAny = 6317;                   // Message ids
        const int tooFewBought = 30245, tooLittleTopaz = 13210, tooFewDiamonds = 433;
        if (row.Product is not { } product)
            return;
        Play(Wears);
        var (player, coin) = (PlayerData.instance, (ItemCoinType)product.price_type);
        var (question, balance, tooLittle) = coin switch
        {
            ItemCoinType.diamond => (forDiamonds, player.Diamond, tooFewBought),
            ItemCoinType.topaz => (forTopaz, player.Topaz, tooLittleTopaz),
            _ => (forAny, player.DiamondAll, tooFewDiamonds),
        };
        VelmoraUIRoot.instance.ShowMsgBox(true, Buy, null, question, product.price_count, balance);

        void Buy()
        {
            // The balance is tested when Buy is called, not when the question is shown.
            if (player.IsCoinEnough(coin, product.price_count))
                VelmoraMessageMgr.RequestBuyFashion(new UBuyFashion { MallID = product.id }, _ =>
                {
                    // A refresh may have removed the row during the request. Row and wardrobe are
                    // checked separately, so the coins are updated even when the row is gone.
                    row.Alive()?.SetButtons(isOwned: true, isWearing: false);
                    this.Alive()?.SetupCoinPanel();
                    Play(Buys);
                });
            else
                VelmoraUIRoot.instance.ShowMsgBox(false, tooLittle);
        }
    }

    static void Play(string sound) => AudioManager.PlaySound(SoundABName.SoundFxUI, sound);
}
