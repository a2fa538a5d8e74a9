/*
 * Lists the donations in the player's ExpTank and requests them all with one button. Open fills
 * the rows and the sum from PlayerData; Receive sends the request, and its reply empties the list
 * and may start the banner in the other half of this class. The banner's state also decides what
 * StepBack does.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The experience that friends have put by for the player, to be taken all at once. Enough of it raises the level, which is celebrated.</summary>
public sealed partial class UIExpVault : UIBlurCanvasBase
{
    const int AskAtHighestLevel = 7005;                             // Message id

    public ScrollView FriendListScroll = null!;

    /// <summary>Copied for each donation, and for the line between two.</summary>
    public FriendExpDonation FriendExpModel = null!;
    public UIRect LineModel = null!;
    public Label ExpSum = null!;

    /// <summary>Says that nothing more fits in.</summary>
    public SceneObject ExpMax = null!;
    public VelmoraButton GetButton = null!;
    public SceneObject EmptyHint = null!;
    public LoadSprite Bottle = null!;

    /// <summary>
    /// The level when the screen was created. The reply is compared with it: 11 after 10 opens the
    /// banner, 10 after 10 doesn't.
    /// </summary>
    int _level;

    protected override void Created()
    {
        base.Created();
        _level = PlayerData.instance.Level;
        Bottle.LoadResource("icon_hub/pack", "vault");
        LevelUp.SetActive(false);
        LevelUpCloseBtn.Clicked += CloseLevelUp;
    }

    public override void Open()
    {
        base.Open();
        LoadEffects();
        CreateList(PlayerData.instance.ExpTank);
        Show(PlayerData.instance.ExpTankSum, PlayerData.instance.IsExpTankFull);
    }

    void Show(int sum, bool isFull)
    {
        ExpSum.Text = $"{sum}";
        ExpMax.SetActive(isFull);
        EmptyHint.SetActive(sum == 0);
        // With nothing to take the button is dead, which also bars a second request once a reply
        // has set the sum to 0.
        GetButton.Interactable = sum > 0;
    }

    void CreateList(List<StoreExp> list)
    {
        var rows = FriendListScroll.Content!.Object;
        foreach (var donation in list)
        {
            // A line goes before each donation but the first, so three donations get two lines. An
            // empty list never reaches list[0].
            if (donation != list[0])
                LineModel.Copy(rows, active: true);
            FriendExpModel.Copy(rows, active: true).Set(donation);
        }
    }

    public void OnClickGetBtn()
    {
        // At the highest level Receive is only handed to a message box instead of being called
        // directly.
        if (PlayerData.instance.Level < PlayerData.instance.MaxLevel)
            Receive();
        else
            VelmoraUIRoot.instance.ShowMsgBox(true, Receive, null, AskAtHighestLevel);
    }

    void Receive() => VelmoraMessageMgr.RequestReceiveExp(new UReceiveExp(), reply =>
    {
        // The screen may have been closed while the request was under way, and its rows are gone
        // then.
        if (IsDestroyed)
            return;
        FriendListScroll.Content!.Object.DestroyChildren();
        Show(0, isFull: false);
        if (reply.Level > _level)
            OpenLevelUp();
    });

    public void OnClickClose() => Run(StartCloseAndUnload());

    public override bool StepBack()
    {
        // Read before closing, since the result tells whether the banner took the step back. While
        // it still unrolls, the step is used up without closing anything.
        var isOpen = LevelUp.Object.ActiveSelf;
        if (isOpen && LevelUpCloseBtn.Interactable)
            CloseLevelUp();
        return isOpen;
    }
}
