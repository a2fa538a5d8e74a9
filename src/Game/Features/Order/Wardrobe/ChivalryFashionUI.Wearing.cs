using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// What the knight wears for good, and which of its looks is seen.
public sealed partial class ChivalryFashionUI
{
    const int NoSuit = 30314, TriedOn = 30315, OfFriend = 30316, OfPlayer = 30317;      // Message ids

    public Label DisplaySuitText = null!, SuitNameText = null!;

    /// <summary>Between what the player chose for a member and what it came in.</summary>
    public VelmoraButton ChangeDisplaySuitBtn = null!;

    void ShowWorn() => ShowSuit(_stage.Suit is [var worn, ..] ? VelmoraTable.Fashion.Get(worn) : null, isTrial: false);

    void ShowSuit(Entity_Fashion.Param? suit, bool isTrial)
    {
        SuitNameText.Text = suit is null ? Messages.Text(NoSuit) : isTrial ? Messages.Text(TriedOn, suit.name) : suit.name;
        DisplaySuitText.Text = Messages.Text(Friend is { Display: null or { fashion_status: 0 } } ? OfFriend : OfPlayer);
        ChangeDisplaySuitBtn.SetActive(Friend is not null);
    }

    void OnSuitWear(ChivalryFashionItemUI row) => Change(row, isWorn: true);

    void OnSuitTakeOff(ChivalryFashionItemUI row) => Change(row, isWorn: false);

    /// <summary>One message means both: the server puts a suit on, or takes off the one that is worn.</summary>
    void Change(ChivalryFashionItemUI row, bool isWorn)
    {
        if (IsBusy || WornList.Contains(row.Suit.id) == isWorn)
            return;
        var uid = _curUID;
        VelmoraMessageMgr.RequestChangeFashion(new UChangeFashion { User_ID = uid, Fashion_ID = row.Suit.id }, _ =>
        {
            SetWorn(uid, isWorn ? [row.Suit.id] : []);
            if (row.IsGone() || uid != _curUID)
                return;
            foreach (var other in _itemList)
            {
                other.TryOnToggle.isOn = isWorn && other == row;
                if (other.IsOwned)
                    other.SetButtons(isOwned: true, isWearing: isWorn && other == row);
            }
            ShowOwn(isWorn);
            Play(isWorn ? Wears : TakesOff);
        });
    }

    static void SetWorn(string uid, List<int> suits)
    {
        if (PlayerData.instance.GetFriendData(uid) is { } friend)
            friend.MemberFashion = suits;
        else
            PlayerData.instance.Fashion_Dressed = suits;
    }

    /// <summary>Hides the suit that is worn, or shows it.</summary>
    void OnSuitVisibleBtn(ChivalryFashionItemUI row)
    {
        if (IsBusy)
            return;
        var isShown = _stage.Display.fashion_all != 1;
        _stage.Displays.ChangeAtOnce(_curUID, display => display.fashion_all = isShown ? 1 : 0);
        _stage.Displays.ForceSaveDisplay = true;
        row.SetVisibleBtn(isShown);
        Changed?.Invoke();
        Play(isShown ? Wears : TakesOff);
    }

    public void OnChangeDisplaySuitButtonClick()
    {
        if (!IsBusy)
            ShowOwn(_stage.Display.fashion_status == 0);
    }

    /// <param name="isChosen">What the player has chosen, not what a member came in.</param>
    void ShowOwn(bool isChosen)
    {
        _stage.Displays.ChangeAtOnce(_curUID, display => display.fashion_status = isChosen ? 1 : 0);
        _stage.Displays.ForceSaveDisplay = true;
        Run(_stage.Displays.ProcessSaveDisplayData());
        ShowWorn();
        Changed?.Invoke();
    }
}
