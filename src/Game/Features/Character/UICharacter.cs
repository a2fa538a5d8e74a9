using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Shows the player's own knight and lets it grow. It stands in the castle's hall, which lives on behind it while the knight is seen and else
/// lies there blurred. The tab that was open last is open again at the next visit.
/// </summary>
public sealed partial class UICharacter : UICanvasBase
{
    public const string ASSET_NAME = "UICharacter";

    const float FadeTime = 0.3f;                                    // seconds

    public VelmoraToggleGroup velmoraToggleGroup = null!;
    public UICharacterTab KnowledgeTab = null!, AttributeTab = null!, SkillTab = null!;

    /// <summary>Where the marks of tabs sit.</summary>
    public SceneObject KnowledgeTabHintTrans = null!, SkillTabHintTrans = null!;

    /// <summary>Lies over the ways out while lines aren't saved.</summary>
    public SceneObject ExitDialogCheck = null!;

    protected override void OpenFor(SceneUI way)
    {
        Open();
        SetupDefaultTab((ItemType)way.Parameter);
        VelmoraUIRoot.instance.SetLoadingUI(false, false);
    }

    protected override void MakeRoom() => Close();

    protected override void Enabled()
    {
        EventManager.Send(EventID.PlayerDataStats, new(PlayerData.instance.Stats, PlayerData.instance.Uid, IsAtOnce: true));
        ExitDialogCheck.SetActive(false);
    }

    public override void Open()
    {
        uiCanvasGroup.Alpha = 0;
        base.Open();
        uiCanvasGroup.FadeTo(1, FadeTime);
        UpdateMarks();
    }

    /// <summary>Looks again what the knight can learn.</summary>
    internal void UpdateMarks()
    {
        _ = Door.To(ASSET_NAME).Waits;
        PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.Character_Page, KnowledgeTabHintTrans, _param: CharacterDoor.Knowledge);
        PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.Character_Page, SkillTabHintTrans, _param: CharacterDoor.Skills);
    }

    /// <summary>Opens the tab that a kind of item is used on, if that is open yet.</summary>
    public void SetupDefaultTab(ItemType itemType)
    {
        var tab = itemType switch
        {
            ItemType.SKILL_BOOK => SkillTab,
            ItemType.KNOWLEDGE_FRAGMENT => KnowledgeTab,
            ItemType.ATTRIBUTE_STONE => AttributeTab,
            _ => null,
        };
        if (tab?.IsProgressOpen() == true)
            velmoraToggleGroup.NotifyToggleOn(tab);
    }

    public override void Close()
    {
        ShowHall();
        base.Close();
    }

    public override void OnClickReturn()
    {
        base.OnClickReturn();
        CastleHall.Instance?.ShowPlayer();
        PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.Character_Out);
    }

    public override bool StepBack() => Object.AllBelow<CharacterPage>(includeInactive: false).Exists(static page => page.StepBack());

    /// <summary>Unsaved lines are asked about first.</summary>
    public override void GoBack()
    {
        if (ExitDialogCheck.ActiveSelf)
            Object.GetBelow<UIDialog>()!.AskToLeave();
        else
            OnClickReturn();
    }

    public void OnClickRecreateCharacterBtn() =>
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.createcharacter, playTransition: true, new CreateCharacterSceneArgs(isRecreate: true));

    /// <summary>The hall goes on living behind the screen.</summary>
    internal void ShowHall()
    {
        Scheduler.Kill(ASSET_NAME);
        SharpenScene();
        imageBg!.IsEnabled = false;
    }

    /// <summary>Once the camera has arrived, the hall lies still and blurred behind the screen.</summary>
    internal void BlurHall() => Run(StartBlur(), ASSET_NAME);

    IEnumerator StartBlur()
    {
        yield return VelmoraCamera.Arrival;
        BlurScene();
    }

    protected override void OnUpdateBlurTexture(Texture picture)
    {
        base.OnUpdateBlurTexture(picture);
        imageBg!.Alpha = 0;
        imageBg.FadeTo(1, FadeTime);
    }
}
