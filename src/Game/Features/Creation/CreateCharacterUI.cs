using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Makes a knight on the living figure: first its looks, then class and name. Each page looks after itself; the screen opens one after another.
/// A knight that has a name already can pay for a new look here (<see cref="IsRecreate"/>); it keeps gender and class.
/// </summary>
public sealed class CreateCharacterUI : UICanvasBase
{
    public const string ASSET_NAME = "ui_createcharacter";

    /// <summary>The steps. Those of the looks are the pages of <see cref="LooksUI"/>, in their order.</summary>
    public enum LayoutState { SkinColor = 0, Hair, EyeBrow, Eye, Mouth, Job, VideoPlayer }

    /// <summary>Of the mouths that knights begin with.</summary>
    public const float MouthScale = 1.2f;

    const float Shown = 0.3f;
    const int NewLook = 30321;                                      // Message id

    LayoutState currentLayoutState = LayoutState.SkinColor;

    public CreationKnight Stage = null!;
    public Image turnSign = null!;
    public SceneObject heading = null!;
    public Label textHeading = null!;
    public LooksUI looks = null!;
    public JobPage job = null!;
    public NamingUI naming = null!;
    public FilmUI layoutFilm = null!;
    public VelmoraButton cancelRecreateBtn = null!;

    /// <summary>A new look for a knight that has a name already; set before it opens.</summary>
    public bool IsRecreate { get; set; }

    /// <summary>False when there was none to be had.</summary>
    public bool HasKnight => Stage.currentAvatar is not null;

    /// <summary>The knight is whole and can be changed.</summary>
    public bool IsReady => Stage.IsReady;

    protected override void Created()
    {
        base.Created();
        looks.Set(Stage);
        job.Set(Stage);
        naming.Set(Stage, job);
        job.Left += () => SetupLayout(LayoutState.SkinColor);
        naming.KnightMade += () => Run(StartPlayOpening());
    }

    /// <summary>Brings the knight that the player begins with, still unseen.</summary>
    public override IEnumerator StartOpen()
    {
        SetActive(true);
        uiCanvasGroup.Alpha = 0;
        var look = IsRecreate ? OwnLook() : new() { MouthScale = MouthScale };
        yield return Stage.StartMaking(look);
        if (!HasKnight)
            yield break;
        Stage.SetupDefaultLayout(look);
        SetupLayout(LayoutState.SkinColor);
        if (!IsRecreate)
            yield break;
        textHeading.Text = Messages.Text(NewLook);
        cancelRecreateBtn.SetActive(true);
        looks.KeepOwn(look);
    }

    /// <summary>A copy, so that a look that was never paid for leaves nothing behind.</summary>
    static KnightData OwnLook()
    {
        var look = Json.Read<KnightData>(Json.Write(PlayerData.instance.Knight))!;
        (look.BodyItemId, look.HairItemId, look.Fashion) = (0, 0, null);
        return look;
    }

    /// <summary>The empty hall is seen first.</summary>
    public IEnumerator StartAvatarDissolveEffect() => Stage.StartAvatarDissolveEffect();

    public override void Open()
    {
        base.Open();
        uiCanvasGroup.Alpha = 0;
        uiCanvasGroup.FadeTo(1, Shown);
    }

    public void OnClickGroupBtn(LayoutState layoutState) => SetupLayout(layoutState);

    /// <summary>Goes to a step, with everything that belongs to it.</summary>
    void SetupLayout(LayoutState state)
    {
        if (!Enum.IsDefined(state))
        {
            Log.Error($"LayoutState error: state={(int)state}");
            return;
        }
        if (currentLayoutState == LayoutState.Job)
            job.Close();
        currentLayoutState = state;
        looks.SetActive(state < LayoutState.Job);
        turnSign.SetActive(state is LayoutState.SkinColor or LayoutState.Job);
        if (state == LayoutState.VideoPlayer)
        {
            Stage.currentAvatar.SetActive(false);
            heading.SetActive(false);
            job.SetActive(false);
            return;
        }
        if (state == LayoutState.Job)
            job.Open();
        else
            looks.Show(state);
        var isFace = state is not (LayoutState.SkinColor or LayoutState.Job);
        if (isFace)
            Stage.ShowFace();
        EventManager.Send(CreationEvents.CreateCharacterCamera, isFace ? CreateCharacterScene.Anchor.Pos_1 : CreateCharacterScene.Anchor.Pos_0);
    }

    public void OnClickNextBtn()
    {
        if (Stage.IsBusy(OnClickNextBtn))
            return;
        if (IsRecreate)
        {
            AskForPrice();
            return;
        }
        Stage.SetupDemoAvatar();
        SetupLayout(LayoutState.Job);
    }

    void AskForPrice()
    {
        var (price, owned) = (VelmoraTableUtility.GetIntValue(VelmoraTable.Parameter, "CHANGE_APPEARANCE_PRICE"), PlayerData.instance.DiamondAll);
        VelmoraUIRoot.instance.ShowMsgBox(owned >= price, owned >= price ? ChangeAppearance : null, null, 11001, price, owned);
    }

    void ChangeAppearance() => VelmoraMessageMgr.RequestReCreateKnight(new UChangeAppearance { appearance = Stage.currentAvatar.KnightData }, reply =>
    {
        if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
            OnClickCancelRecreate();
    });

    /// <summary>Back to the castle, with the look that the knight has.</summary>
    public void OnClickCancelRecreate() => VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.s003, playTransition: true);

    /// <summary>The film, then somebody at the door, and the first fight. The town comes after it.</summary>
    public IEnumerator StartPlayOpening()
    {
        AudioManager.PlayBgm(BgmName.NONE);
        yield return layoutFilm.StartLoad();
        SetupLayout(LayoutState.VideoPlayer);
        VelmoraUIRoot.instance.SetConnectingUI(false);
        yield return layoutFilm.StartPlay();
        var talk = VelmoraTable.Quest.Get(BattleStart.FirstQuest)?.dialog_id_0 ?? 0;
        var isTold = false;
        yield return Load<UIScenario>(UIScenario.ASSET_NAME, scenario =>
        {
            isTold = true;
            scenario.OpenBefore((leaves, _) => BeginFirstQuest(leaves), talk);
        });
        if (!isTold)
            BeginFirstQuest(null);
    }

    static void BeginFirstQuest(Action? leaves)
    {
        var town = CommonFunc.GetStringValue(SceneName.s012)!;
        BattleStart.Begin(BattleStart.FirstQuest, new BattleMainArgs { previousSceneName = town }, begun: leaves, refused: () =>
        {
            leaves?.Invoke();
            GuideUI.SpecialInit();
            VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(town, playTransition: false);
        });
    }
}
