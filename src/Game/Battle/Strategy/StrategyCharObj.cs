using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A knight's row in the strategy book: who it is, and a skill for each round.</summary>
[Needs(typeof(Button))]
public sealed class StrategyCharObj : Component
{
    const float Unplanned = .45f;                               // opacity
    const int FirstLock = 435;                                  // added to the round's place: the Message id that says what opens it

    public Label NameText = null!, JobText = null!, NoneText = null!;
    public JobIcon JobIcon = null!;
    public TipButtonAdvanced JobTipBtn = null!;
    public StarController StarController = null!;

    /// <summary>Hidden where nobody is.</summary>
    public SceneObject Content = null!;

    /// <summary>One for each round: what is touched, its skill, the ring round the chosen one, and the lock.</summary>
    public Button[] SkillBtns = [];
    public SkillIcon[] SkillFields = [];
    public Image[] SkillFrames = [];
    public SceneObject[] LockImg = [];

    public StrategyMember? Member { get; private set; }

    /// <param name="member">Nobody leaves the place empty.</param>
    /// <param name="choose">Gets the round that was touched.</param>
    /// <param name="openRounds">How many can be planned.</param>
    public void Set(StrategyMember? member, Action<int> choose, int openRounds)
    {
        Member = member;
        Content.SetActive(member is not null);
        NoneText.SetActive(member is null);
        Highlight(-1);
        if (member is null)
            return;
        var job = VelmoraTable.Job.Get((int)member.Job);
        (NameText.Text, JobText.Text) = (member.Name, job?.name ?? "");
        JobIcon.Set((int)member.Job);
        JobTipBtn.SetupTitleTextBoard(job?.name ?? "", job?.tip ?? "", new(300, 0), ETipButtonType.ClickDisplay);
        StarController.SetBigStar(member.Stats);
        Get<Button>()!.Clicked += () => choose(0);
        foreach (var (round, button) in SkillBtns.Index())
        {
            LockImg[round].SetActive(round >= openRounds);
            SkillFields[round].SetActive(round < openRounds);
            button.Clicked += () =>
            {
                if (round < openRounds)
                    choose(round);
                else
                    VelmoraUIRoot.instance.ShowMsgBox(false, FirstLock + round);
            };
        }
    }

    /// <summary>The common attack, which is what everybody does without a plan, stays in the background.</summary>
    public void ShowSkill(int round, int index)
    {
        if (Member?.Skill(index) is { } skill)
            SkillFields[round].Set(skill.id);
        SkillFields[round].Image.Alpha = index == 0 ? Unplanned : 1;
    }

    /// <summary>The round that is being planned; below 0 while it is another knight's turn.</summary>
    public void Highlight(int round)
    {
        Get<Button>()!.Interactable = Member is not null && round < 0;
        Get<Image>()!.Show(FrameLook.On, round >= 0);
        Get<Image>()!.Show(FrameLook.Disabled, Member is null);
        foreach (var (place, frame) in SkillFrames.Index())
            frame.SetActive(place == round);
    }
}

/// <summary>A skill that can be planned, as a card to touch.</summary>
[Needs(typeof(Button))]
public sealed class StrategySkillObj : BPDSkillObj
{
    /// <summary>Round the one that is planned.</summary>
    public Image HighlightImg = null!;
    public CanvasGroup Content = null!;

    /// <summary>Enough is left for it in this round.</summary>
    public bool IsAvailable { get; private set; }

    public void Show(bool isAvailable, bool isChosen)
    {
        IsAvailable = isAvailable;
        Get<Button>()!.Interactable = !isChosen;
        var image = Get<Image>()!;
        image.Show(FrameLook.On, isChosen);
        image.Show(FrameLook.Disabled, !isAvailable && !isChosen);
        Icon.Image.Material = isAvailable || isChosen ? null : UIMaterial.GreyedOut;
        Content.Alpha = isAvailable || isChosen ? 1 : .6f;
        HighlightImg.SetActive(isChosen);
    }
}
