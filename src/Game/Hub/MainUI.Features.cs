/*
 * Opens the features' screens from the hub's buttons, and greys, shades and marks those buttons.
 * Most clicks go through OpenScreen, which turns away a screen that doesn't exist and otherwise
 * starts StartOpenScreen; that one blocks input, loads the screen and hands it to the caller's
 * open action. ShowWhatIsOpen, UpdateAllPrompts and UpdateChivalryPrompt draw the state of the
 * buttons. They find a button by its place in MainBtns, which has to match the order of Screens.
 */
using System.Collections;
using System.Numerics;
using System.Runtime.CompilerServices;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The buttons of the features, and the marks on them.
public sealed partial class MainUI
{
    /// <summary>
    /// These index both MainBtns and Screens, so moving an entry in one list means moving it in the
    /// other and here.
    /// </summary>
    const int Mall = 0, Order = 1, Challenge = 4;                   // places in MainBtns
    const int ContractTab = 1;                                      // of the mall

    /// <summary>The screens behind <see cref="MainBtns"/>, in their order.</summary>
    static readonly string[] Screens = ["ui_mall", "ui_chivalry", "UIStory", "UIIsland", "UIChallenge", "ui_pvp", "ui_settings", "UIVip", "UIExpVault"];
    static readonly Vector3 _promptPos = new(-14, -8, 0);
    static readonly Color _shade = Color.Parse("A596C8");

    /// <summary>Mall, order, story, islands, challenge, arena, settings, VIP, vault.</summary>
    public List<VelmoraButton> MainBtns = [];

    /// <summary>What is locked is grey; what has no screen behind it yet rests in the shade.</summary>
    void ShowWhatIsOpen()
    {
        for (var i = 0; i < MainBtns.Count; i++)
            if (MainBtns[i].Object.Child("Thing")?.Get<Image>() is { } thing)
            {
                // Lock and existence are told apart by different means: the material follows the
                // player's progress, the colour whether the screen exists. A button can be grey
                // and in the shade at once.
                thing.Material = ProgressLock.IsOpen(MainBtns[i].UnlockType) ? null : UIMaterial.GreyedOut;
                thing.Color = Exists(Screens[i]) ? Color.White : _shade;
            }
    }

    /// <summary>Looks again which features are open.</summary>
    public void UpdateBtnLockState()
    {
        foreach (var button in MainBtns)
            button.UpdateLockState();
        ShowWhatIsOpen();
    }

    public void OnClickShop() => OpenScreen("ui_mall");
    public void OnClickSetting() => OpenScreen("ui_settings");
    public void OnClickVip() => OpenScreen("UIVip", static screen => screen.Open());
    public void OnClickExpVault() => OpenScreen("UIExpVault", static screen => screen.Open());
    public void OnClickQuest() => OpenScreen("UIStory", static screen => screen.Open(), takesOver: true, isLong: true);
    public void OnClickIsland() => OpenScreen("UIIsland", static screen => screen.Open(), takesOver: true, isLong: true);
    public void OnClickChallenge() => OpenScreen("UIChallenge", takesOver: true);
    public void OnClickRaid() => Log.Info(nameof(OnClickRaid));

    public void OnClickPvp()
    {
        // True only says that loading has begun. Should it fail, StartOpenScreen gives its message
        // box the callback that turns the 3D prompts on again.
        if (OpenScreen("ui_pvp", takesOver: true, isLong: true))
            PromptCacheMgr.Instance.Set3DPrompt(false);
    }

    /// <summary>The order lives in the castle.</summary>
    public void OnClickChivalry()
    {
        Log.Info(nameof(OnClickChivalry));
        if (IsStillClosed("ui_chivalry"))
            return;
        // In the castle an event is enough to bring up the order. From elsewhere the castle is
        // loaded first, and the screen's name travels along in the scene's arguments.
        if (VelmoraSceneManager.instance.CurrentSceneName == CommonFunc.GetStringValue(SceneName.s003))
            EventManager.Send(EventID.SetSceneUI, SceneUI.Chivalry);
        else
            VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.s003, playTransition: true, new UISceneArgs { UiName = "ui_chivalry" });
    }

    /// <summary>False when there is no such screen yet: then the player is told.</summary>
    /// <param name="asset">The screen.</param>
    /// <param name="open">Left out, it opens with its movement.</param>
    /// <param name="takesOver">This screen closes.</param>
    /// <param name="isLong">The loading screen covers the way.</param>
    /// <param name="handler">Logged.</param>
    bool OpenScreen(string asset, Action<UICanvasBase>? open = null, bool takesOver = false, bool isLong = false, [CallerMemberName] string handler = "")
    {
        Log.Info(handler);
        if (IsStillClosed(asset))
            return false;
        // Runs on the Scheduler and not on this screen, because with takesOver this screen closes
        // halfway, while the routine still has to lift the loading screen and let input through
        // again.
        Scheduler.Run(StartOpenScreen(asset, open ?? (static screen => screen.Run(screen.StartOpen())), takesOver, isLong));
        return true;
    }

    /// <summary>
    /// Also tells the player when the answer is true, so a caller just has to stop.
    /// </summary>
    static bool IsStillClosed(string screen)
    {
        if (Exists(screen))
            return false;
        VelmoraUIRoot.instance.ShowMsgBox(false, "這裡還在準備，尚未開放。");
        return true;
    }

    IEnumerator StartOpenScreen(string asset, Action<UICanvasBase> open, bool takesOver, bool isLong)
    {
        // Keeps a second tap from starting another screen while this one loads. The last line of
        // the routine undoes it, whether loading succeeded or not.
        uiRaycaster.IsEnabled = false;
        if (isLong)
        {
            var isCovered = false;
            VelmoraUIRoot.instance.SetLoadingUI(true, false, () => isCovered = true);
            // Waits until the loading screen reports that it covers everything, so that the change
            // of screens behind it isn't seen.
            yield return Wait.Until(() => isCovered);
        }
        // Set only by the callback of Load. If it is still false afterwards, no screen came, and
        // this one hasn't been closed either, since Close is called in the same callback.
        var isLoaded = false;
        yield return Load<UICanvasBase>(asset, screen =>
        {
            isLoaded = true;
            if (takesOver)
                Close();
            open(screen);
        });
        if (isLong)
            VelmoraUIRoot.instance.SetLoadingUI(false, false);
        if (!isLoaded)
            VelmoraUIRoot.instance.ShowMsgBox(false, NotLoaded, static () => PromptCacheMgr.Instance.Set3DPrompt(true));
        uiRaycaster.IsEnabled = true;
    }

    public void UpdateAllPrompts()
    {
        var marks = PromptCacheMgr.Instance;
        if (Exists(Screens[Mall]) && marks.IsShowPrompt(PromptGet.Mall_FirstOpen, null))
            marks.UpdatePromptMark(PromptGet.Mall_FirstOpen, MainBtns[Mall].Object, _promptPos);
        // True as soon as one group has been played less often than its quest allows: 2 of 3 sets
        // the mark, 3 of 3 doesn't. A group without a quest compares with null, which is false.
        // The mark has to be set before the next line draws it.
        marks.SetPrompt(PromptSet.Challenge_CountRemain, PlayerData.instance.ChallengeQuestCount.Any(static played =>
            played.Value < VelmoraTableUtility.GetQuestByGroup(VelmoraTable.Quest, played.Key).FirstOrDefault()?.count));
        marks.UpdatePromptMark(PromptGet.Challenge, MainBtns[Challenge].Object, _promptPos);
        UpdateChivalryPrompt();
    }

    /// <summary>Presents, messages, new closeness and invitations wait in the order.</summary>
    public void UpdateChivalryPrompt()
    {
        var (marks, player, now) = (PromptCacheMgr.Instance, PlayerData.instance, VelmoraFormula.UnixTimeNow());
        var isOpen = ProgressLock.IsOpen(ProgressLockType.ChivalryGate);
        bool[] waits =
        [
            player.FriendData.Exists(friend => friend.PresentList?.Any(present => present.deadline > now) == true),
            player.FriendData.Exists(static friend => friend.message),
            player.FriendData.Exists(static friend => friend.friendship_levelup),
            player.InvitationData.Count > 0,
        ];
        // Each reason has its own slot from 1 to 4, so one can end without wiping out another:
        // with only an invitation waiting, slot 4 is true and 1 to 3 are false. While the gate is
        // locked all four are cleared.
        for (var i = 0; i < waits.Length; i++)
            marks.SetPrompt(PromptSet.Chivalry_HasEvent, isOpen && waits[i], i + 1);
        marks.UpdatePromptMark(PromptGet.Chivalry, MainBtns[Order].Object, _promptPos);
    }
}
