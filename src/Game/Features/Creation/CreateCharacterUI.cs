using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Makes a knight, feature by feature on the living figure: first its looks, then class and name. A knight that has a name already
/// can pay for a new look here (<see cref="IsRecreate"/>); it keeps gender and class.
/// </summary>
public sealed partial class CreateCharacterUI : UICanvasBase
{
    public const string ASSET_NAME = "ui_createcharacter";

    public enum LayoutState { SkinColor = 0, Hair, EyeBrow, Eye, Mouth, Job, VideoPlayer }

    /// <summary>What an undo takes back.</summary>
    enum CurrentEyeBrowStep { None = 0, Btn, U, V, Rotation }
    enum CurrentEyeStep { None = 0, Btn, U, V, Scale }
    enum CurrentMouthStep { None = 0, Btn, V, Scale }

    /// <summary>Of the mouths that knights begin with.</summary>
    public const float MouthScale = 1.2f;

    const float Shown = 0.3f, PanelMoves = 0.2f;
    const string ANIM_STAND01 = "Stand01", ANIM_GOSTAND = "goStand", ANIM_GOBATTLE = "goBattle", ANIM_BATTLESTATE = "battleState";

    // What belongs to each step, named after it in the screen's file.
    public SceneObject heading = null!, layoutGenderBg = null!, layoutGroup = null!, layoutChoices = null!;
    public SceneObject layoutSkinColor = null!, layoutHair = null!, layoutEyeBrow = null!, layoutEye = null!, layoutMouth = null!, layoutJob = null!, layoutJobInfo = null!;
    public ChosenButton[] listGroupButton = [];
    public VelmoraButton nextBtn = null!, randomBtn = null!, helmetBtn = null!, returnBtn = null!, createBtn = null!, cancelRecreateBtn = null!, jobStepBtn = null!;
    public Label textTitle = null!, textCount = null!;
    public Image turnSign = null!;

    /// <summary>Buttons of women and men, and their locks.</summary>
    public VelmoraButton femaleBtn = null!, maleBtn = null!;
    public Graphic femaleLock = null!, maleLock = null!;

    KnightData defaultKnightData = new() { MouthScale = MouthScale };
    VelmoraAvatar currentAvatar = null!;
    LayoutState currentLayoutState = LayoutState.SkinColor;
    readonly HashSet<LayoutState> _visited = [];

    /// <summary>A new look for a knight that has a name already; set before it opens.</summary>
    public bool IsRecreate { get; set; }

    /// <summary>False when there was none to be had.</summary>
    public bool HasKnight => currentAvatar is not null;

    protected override void Created()
    {
        base.Created();
        ForbiddenWord.Setup();
        ListenToSliders();
        nameField.OnEndEdit.Add(OnEndEdit);
        nameField.Hint = Messages.Text(119);
        _usualHint = textNameHint.Text;
        nameField.Changed += _ => ShowHint(_usualHint, "note");         // what was wrong is being mended
        foreach (var layout in (SceneObject[])[layoutSkinColor, layoutHair, layoutEyeBrow, layoutEye, layoutMouth, layoutJob])
            layout.SetActive(true);                             // so that all buttons are there to hear which look is loaded
    }

    /// <summary>Brings the knight that the player begins with, still unseen.</summary>
    public override IEnumerator StartOpen()
    {
        SetActive(true);
        uiCanvasGroup.Alpha = 0;
        if (IsRecreate)
            defaultKnightData = OwnLook();
        yield return VelmoraAvatar.Make(null, avatar =>
        {
            currentAvatar = avatar;
            avatar.DefaultAnimatorStateNameHash = Animator.Hash(ANIM_STAND01);
            avatar.SetupAvatar(defaultKnightData, "", _defaultEnable: false);
        });
        if (!HasKnight)
            yield break;
        while (currentAvatar.IsAvatarLoading)
            yield return null;
        SetupDefaultLayout(defaultKnightData);
        SetupLayout(LayoutState.SkinColor);
        cancelRecreateBtn.SetActive(IsRecreate);
        jobStepBtn.SetActive(!IsRecreate);
        nextBtn.Caption = IsRecreate ? "完成" : "選擇職業";
        textHeading.Text = IsRecreate ? "換一個樣子" : "創造你的騎士";
        if (IsRecreate)
            LockOtherGender(defaultKnightData.Gender);
    }

    /// <summary>A copy, so that a look that was never paid for leaves nothing behind.</summary>
    static KnightData OwnLook()
    {
        var look = Json.Read<KnightData>(Json.Write(PlayerData.instance.Knight))!;
        (look.BodyItemId, look.HairItemId, look.Fashion) = (0, 0, null);
        return look;
    }

    void LockOtherGender(EGender own)
    {
        var (other, itsLock) = own == EGender.Female ? (maleBtn, maleLock) : (femaleBtn, femaleLock);
        other.SetGreyButton(true);
        itsLock.SetActive(true);
    }

    public override void Open()
    {
        base.Open();
        uiCanvasGroup.Alpha = 0;
        uiCanvasGroup.FadeTo(1, Shown);
    }

    /// <summary>The knight takes shape on the dais.</summary>
    public IEnumerator StartAvatarDissolveEffect()
    {
        yield return Wait.Seconds(Entrance);
        currentAvatar.SetActive(true);
        currentAvatar.PlayAnimation(ANIM_STAND01);
        yield return currentAvatar.StartDissolveEffect(true);
    }

    /// <summary>Puts all buttons and sliders where a look has them.</summary>
    void SetupDefaultLayout(KnightData knight)
    {
        var offset = knight.Gender == EGender.Female ? 0 : VelmoraAvatar.GENDER_ENUM_MALE_INDEX;
        currentSkinColorBtnIndex = (int)knight.SkinColor - offset;
        (currentHairStyleBtnIndex, currentHairColorBtnIndex) = ((int)knight.HairStyle - offset, (int)knight.HairColor);
        (currentEyeBrowBtnIndex, currentEyeBrowColorBtnIndex) = ((int)knight.EyeBrow, (int)knight.EyeBrowColor);
        (currentEyeBtnIndex, currentEyeColorBtnIndex) = ((int)knight.Eye - offset, (int)knight.EyeColor);
        (currentMouthBtnIndex, currentJobBtnIndex) = ((int)knight.Mouth, (int)knight.Job);
        SetupSliders(knight);

        ShowEyeColors(LookNames.HasColor(knight.Eye));
        Choose(CreateCharacterBtn.Type.Gender, (int)knight.Gender);
        Choose(CreateCharacterBtn.Type.SkinColor, currentSkinColorBtnIndex);
        Choose(CreateCharacterBtn.Type.HairStyle, currentHairStyleBtnIndex);
        Choose(CreateCharacterBtn.Type.HairColor, currentHairColorBtnIndex);
        Choose(CreateCharacterBtn.Type.EyeBrow, currentEyeBrowBtnIndex);
        Choose(CreateCharacterBtn.Type.EyeBrowColor, currentEyeBrowColorBtnIndex);
        Choose(CreateCharacterBtn.Type.Eye, currentEyeBtnIndex);
        Choose(CreateCharacterBtn.Type.EyeColor, Math.Max(currentEyeColorBtnIndex, 0));       // the first is seen where none was chosen
        Choose(CreateCharacterBtn.Type.Mouth, currentMouthBtnIndex);
        Choose(CreateCharacterBtn.Type.Job, currentJobBtnIndex);
        EventManager.Send(CreationEvents.CreateCharacterBtnChangeIcon, knight.Gender);
        ShowChosen();

        static void Choose(CreateCharacterBtn.Type type, int index) => EventManager.Send(CreationEvents.UpdateCreateCharacterBtn, (type, index));
    }

    /// <summary>Shows a step with everything that belongs to it.</summary>
    void SetupLayout(LayoutState state)
    {
        if (!Enum.IsDefined(state))
        {
            Log.Error($"LayoutState error: state={(int)state}");
            return;
        }
        if (state == LayoutState.Job && currentLayoutState != LayoutState.Job)
        {
            SetupLayoutJob(currentJobBtnIndex);
            PlayBattleAnimation(true);
        }
        else if (state != LayoutState.Job && currentLayoutState == LayoutState.Job)
        {
            HideLayoutJob();
            PlayBattleAnimation(false);
        }
        currentLayoutState = state;
        _visited.Add(state);

        var isLook = state < LayoutState.Job;
        foreach (var part in (SceneObject[])[nextBtn.Object, randomBtn.Object, layoutGenderBg, layoutGroup, layoutChoices])
            part.SetActive(isLook);
        foreach (var part in (SceneObject[])[helmetBtn.Object, returnBtn.Object, createBtn.Object, layoutJob])
            part.SetActive(state == LayoutState.Job);
        var layouts = (SceneObject[])[layoutSkinColor, layoutHair, layoutEyeBrow, layoutEye, layoutMouth];
        for (var i = 0; i < layouts.Length; i++)
            layouts[i].SetActive(i == (int)state);
        turnSign.SetActive(state is LayoutState.SkinColor or LayoutState.Job);
        if (isLook)
            ShowChoices(layouts[(int)state]);
        if (state is LayoutState.Job or LayoutState.VideoPlayer)
            SetupBtnHelmet(state == LayoutState.Job);
        if (state == LayoutState.VideoPlayer)
        {
            currentAvatar.SetActive(false);
            heading.SetActive(false);
            layoutJobInfo.SetActive(false);
            return;
        }
        var isFace = state is not (LayoutState.SkinColor or LayoutState.Job);
        if (isFace)
            ShowFace();
        EventManager.Send(CreationEvents.CreateCharacterCamera, isFace ? CreateCharacterScene.Anchor.Pos_1 : CreateCharacterScene.Anchor.Pos_0);
    }

    /// <summary>The panel grows or shrinks to what the step needs.</summary>
    void ShowChoices(SceneObject layout)
    {
        for (var i = 0; i < listGroupButton.Length; i++)
        {
            listGroupButton[i].Interactable = i != (int)currentLayoutState;
            listGroupButton[i].Object.Find("Done")!.SetActive(i != (int)currentLayoutState && _visited.Contains((LayoutState)i));
        }
        textTitle.Text = listGroupButton[(int)currentLayoutState].Object.Find("Text")!.Get<Label>()!.Text;
        ShowChosen();
        var panel = layoutChoices.Get<UIRect>()!;
        Tween.Kill(panel);
        panel.SizeTo(new(panel.SizeDelta.X, layout.Get<UIRect>()!.Height), PanelMoves);
        layout.GetOrAdd<CanvasGroup>().Appear();
    }

    /// <summary>Says which style of the step is chosen, and brings it into sight.</summary>
    void ShowChosen()
    {
        var (number, count) = currentLayoutState switch
        {
            LayoutState.SkinColor => (currentSkinColorBtnIndex, 3),
            LayoutState.Hair => (currentHairStyleBtnIndex, 21),
            LayoutState.EyeBrow => (currentEyeBrowBtnIndex, 20),
            LayoutState.Eye => (currentEyeBtnIndex, 24),
            _ => (currentMouthBtnIndex, 20),
        };
        textCount.Text = $"第 {number + 1} 款／{count}";
        if (layoutChoices.GetBelow<ScrollView>(includeInactive: false) is not { } styles)
            return;
        LayoutGroup.Rebuild(styles.Object);
        if (styles.Object.AllBelow<CreateCharacterBtn>(includeInactive: false).Find(static style => style.IsChosen) is { } chosen)
            styles.Show(chosen.Object);
    }

    public void OnClickGroupBtn(LayoutState layoutState) => SetupLayout(layoutState);
}
