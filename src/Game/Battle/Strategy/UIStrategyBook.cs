/*
 * Lets the player plan a skill for each shown knight and round, writing every choice straight into
 * the lists of Book, which must be set before Open. Open reads the lights, books the existing
 * plans on them and selects the first knight; the picture appears once the blurred backdrop has
 * come. From then on Select sets the current knight and round, OnSkillChanged swaps the skill
 * planned there, and both end in RefreshSkillStatusOnly, which redraws from lights and plans.
 * Unsaved changes are forgotten after a question, or kept by Save, whose callback closes the book.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>
/// Plans what each of the party does when nobody asks the player, for five rounds that then begin anew. All skills of a round share its lights.
/// </summary>
public sealed class UIStrategyBook : UICanvasBase
{
    public const string ASSET_NAME = "ui_strategy_book";

    const int FirstLight = 107;                                 // id in the Parameter table
    const int NoLight = 436, Unsaved = 446, StepNumber = 30125; // Message ids
    const float FadeTime = .3f, CloseTime = .14f;

    public StrategyCharObj[] FightMemberObjs = [];
    public Label[] RoundTexts = [], CostLightTexts = [];
    public Image[] CostLightImages = [];
    public Label SkillPanelTitleText = null!, SkillPanelRoundText = null!;
    public SceneObject SkillContent = null!;

    /// <summary>Copied for each skill.</summary>
    public StrategySkillObj ScrollObjRef = null!;
    public VelmoraButton ConfirmBtn = null!;

    readonly List<StrategySkillObj> _skillObjCache = [];
    CostLights _lights = null!;
    int _round;

    StrategyMember? _current;

    /// <summary>Set before the book is opened.</summary>
    public StrategyPlans Book { get; set; } = null!;

    Dictionary<string, List<int>> Plans => Book.StrategyList;

    public override void Open()
    {
        base.Open();
        // Stays invisible until OnUpdateBlurUITexture fades it in, so the book isn't seen while it
        // is being filled.
        uiCanvasGroup.Alpha = 0;
        PreparingData();
        BlurBehind();
    }

    protected override void OnUpdateBlurUITexture(Texture picture)
    {
        base.OnUpdateBlurUITexture(picture);
        uiCanvasGroup.FadeTo(1, FadeTime);
    }

    void PreparingData()
    {
        // One light per label, with values from consecutive ids: label 0 reads 107, label 1 reads
        // 108. A further label needs the next id in the table.
        _lights = new([.. CostLightTexts.Select(static (_, light) => VelmoraTableUtility.GetIntValue(VelmoraTable.Parameter, $"{FirstLight + light}"))],
            StrategyBook.Rounds);
        foreach (var (light, value) in _lights.Values.Index())
            CostLightTexts[light].Text = $"{value}";

        var members = Book.Members.ToList();
        foreach (var (place, row) in FightMemberObjs.Index())
        {
            var member = members.ElementAtOrDefault(place);
            row.Set(member, round => Select(row, round), Book.SkillFieldCount);
            // Rows beyond the last member hold null and skip this loop. A member shown here needs
            // a list under its Uid with at least SkillFieldCount entries, or the lookup throws.
            for (var round = 0; member is not null && round < Book.SkillFieldCount; round++)
            {
                row.ShowSkill(round, Plans[member.Uid][round]);
                // An index without a skill, such as -1, costs 0.
                var cost = member.Skill(Plans[member.Uid][round])?.energy ?? 0;
                if (Book.MustFitLights)
                    _lights.UseCostLight(round, cost, isUse: true);
                else
                    _lights.UseExactLight(round, cost);
            }
        }
        Select(FightMemberObjs[0], 0);
    }

    /// <summary>A knight's round is planned next.</summary>
    void Select(StrategyCharObj row, int round)
    {
        if (row.Member is not { } member)
            return;
        var isOther = member != _current;
        (_current, _round) = (member, round);
        foreach (var other in FightMemberObjs)
            other.Highlight(other == row ? round : -1);
        foreach (var (place, number) in RoundTexts.Index())
            number.Style = place == round ? "section" : "hint";
        (SkillPanelTitleText.Text, SkillPanelRoundText.Text) = (member.Name, Messages.Text(StepNumber, round + 1));
        // Another round of the same knight keeps its cards. New cards must exist before the
        // refresh below marks them.
        if (isOther)
            ListSkills(member);
        RefreshSkillStatusOnly();
    }

    void ListSkills(StrategyMember member)
    {
        SkillContent.DestroyChildren();
        _skillObjCache.Clear();
        foreach (var index in member.BattleSkills)
            if (member.Skill(index) is { } skill)
            {
                var card = ScrollObjRef.Copy(SkillContent, active: true);
                card.Set(skill, skill.level);
                // Card and index are new in each pass, so each handler keeps its own pair. The
                // index points into Skills, not into BattleSkills.
                card.Get<Button>()!.Clicked += () => OnSkillChanged(card, index);
                _skillObjCache.Add(card);
            }
    }

    void RefreshSkillStatusOnly()
    {
        // The planned skill's cost is passed along as given, because OnSkillChanged releases it
        // before it takes the new one.
        var chosen = _current!.Skill(Plans[_current.Uid][_round]);
        foreach (var card in _skillObjCache)
            card.Show(_lights.IsCostAvailable(_round, card.SkillData!.energy, given: chosen?.energy ?? 0), card.SkillData == chosen);
        foreach (var (light, image) in CostLightImages.Index())
            image.Show(FrameLook.Disabled, _lights.IsTaken(_round, light));
    }

    void OnSkillChanged(StrategySkillObj card, int index)
    {
        if (!card.IsAvailable)
        {
            VelmoraUIRoot.instance.ShowMsgBox(false, NoLight);
            return;
        }
        var plan = Plans[_current!.Uid];
        // Must run while plan still holds the old index: going from a cost of 2 to one of 3
        // releases 2, then takes 3. Writing the new index first would release the wrong amount.
        _lights.UseCostLight(_round, _current.Skill(plan[_round])?.energy ?? 0, isUse: false);
        _lights.UseCostLight(_round, card.SkillData!.energy, isUse: true);
        plan[_round] = index;
        FightMemberObjs.First(row => row.Member == _current).ShowSkill(_round, index);
        RefreshSkillStatusOnly();
    }

    /// <summary>Asks before changes are lost.</summary>
    public void OnReturn()
    {
        if (Book.IsChanged)
            VelmoraUIRoot.instance.ShowMsgBox(true, Unsaved, () =>
            {
                Book.Forget();
                Run(StartCloseAndUnload());
            });
        else
            Run(StartCloseAndUnload());
    }

    /// <summary>Stays open when there is nothing to keep.</summary>
    public void OnConfirmClick()
    {
        if (!Book.IsChanged)
            return;
        // Blocks a second Save while the first is running.
        ConfirmBtn.Interactable = false;
        Book.Save(() => Run(StartCloseAndUnload()));
    }

    public override void GoBack() => OnReturn();

    /// <summary>It covers the whole picture.</summary>
    protected override void ApplySafeArea(UIRect rectTransform) { }

    public override IEnumerator StartClose()
    {
        uiCanvasGroup.Interactable = false;
        yield return uiCanvasGroup.FadeTo(0, CloseTime);
        Close();
    }
}
