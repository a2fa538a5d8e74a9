using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// The knight order: all members as portraits on a line, the chosen one on its stage in the castle, and beside it a panel for what the player does with it.
/// It stays loaded as long as the castle.
/// </summary>
public sealed partial class ChivalryUI : UICanvasBase, IDrag
{
    public const string ASSET_NAME = "ui_chivalry";

    const float FADE_TIME = 0.3f;

    /// <summary>What the stage shows.</summary>
    public enum Layout { NONE, LoadingAvatar, Player, Friend }

    public enum SideLayout { Equip, Talk, CharacterInfo, Fasion, Pose }

    /// <summary>Tabs of the information panel.</summary>
    public enum CharacterTab { Stats, Skill, Knowledge }

    /// <summary>By what members are ordered, and after what the player lets a knight dress itself.</summary>
    public enum SortType { NONE = -1, DEFAULT = 0, Atk = 0, Matk, WillPower, Hp, MAX }

    /// <summary>The member who is shown; none while it is the player's own knight.</summary>
    public FriendData? currentFriendData { get; private set; }

    /// <summary>Friends in the castle have to be dressed anew when the screen closes.</summary>
    public bool NeedUpdateAvatars;

    Layout currentLayout;
    bool _isFirstOpen = true;

    /// <summary>Who got a present on the stage, and is shown again afterwards.</summary>
    FriendData? _presented;

    public UIHintButton HintBtn = null!;

    public override bool IsPartOfScene => true;

    /// <summary>The owner of the knight that is shown.</summary>
    public string CurrentUid => currentFriendData?.user_id ?? PlayerData.instance.Uid;

    protected override void Created()
    {
        base.Created();
        ForbiddenWord.Setup();
        MessageManager.instance.UpdateAllMsgData();
        SubscribeEvent(EventID.PlayerDataEquipmentData, OnPlayerDataEquipmentData);
        SubscribeEvent(EventID.InvitationUpdate, OnUpdateInvitation);
    }

    public override IEnumerator StartOpen()
    {
        EventManager.Send(EventID.SetCharacterAvatar, false);
        Open();
        SetupMailHint();
        SetupCoinPanel();
        SetupFriendCountText();
        _isFirstOpen = true;
        GoToStage();
        BuildRoster(listCurrentItemUI.FindIndex(row => row.friendData == _presented));
        (uiCanvasGroup.Interactable, uiCanvasGroup.Alpha) = (true, 0);
        uiCanvasGroup.FadeTo(1, FADE_TIME);
        yield break;
    }

    protected override void MakeRoom() => Run(StartClose());

    protected override void OpenFor(SceneUI way)
    {
        var layout = (SideLayout)way.Parameter;
        var isAsked = layout is SideLayout.Talk or SideLayout.CharacterInfo or SideLayout.Fasion;
        layoutMemory = isAsked ? layout : layoutMemory;             // the knight dresses for it
        Run(StartOpen());
        if (isAsked)
            Show(layout, setAvatar: false);
        if (layout == SideLayout.CharacterInfo)
            characterInfo.Choose((CharacterTab)way.Tab);
    }

    /// <summary>What the player has changed about its knights' looks is kept first.</summary>
    public override IEnumerator StartClose()
    {
        uiCanvasGroup.Interactable = false;
        yield return ProcessSaveDisplayData();
        if (NeedUpdateAvatars)
            EventManager.Send(EventID.KnightsDressed);
        yield return uiCanvasGroup.FadeTo(0, FADE_TIME);
        if (!uiCanvasGroup.Interactable)                            // else it has been opened again meanwhile
            Close(keepAvatar: false);
    }

    /// <summary>Closes it at once.</summary>
    /// <param name="keepAvatar">The knight stays on its stage, where something goes on.</param>
    public void Close(bool keepAvatar)
    {
        Close();
        _presented = keepAvatar ? currentFriendData : null;
        if (keepAvatar)
            return;
        LeaveStage();
        EventManager.Send(EventID.SetCharacterAvatar, true);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        _stage.Alive()?.Object.Destroy();
        sendGiftUI.Alive()?.Unload();
        invitationUI.Alive()?.Unload();
    }
}
