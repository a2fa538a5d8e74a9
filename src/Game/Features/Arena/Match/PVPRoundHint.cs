/*
 * Shows whose turn it is in a match, the acting knight's plan and the skill points of both sides.
 * OnHappened drives it: a new stage builds the point marks and opens the screen, a turn fills in
 * the plan, a chosen action explains itself, and the end of the battle closes it. Points, reasons
 * and the current step come from the battle's MatchReview, which must hear each record before this
 * screen does; PVPBattle subscribes it in its constructor for that.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>Whose turn it is in a match, what its plan says, what that costs, and why it does something else. It knows only what has been shown.</summary>
public sealed class PVPRoundHint : BattleScreen
{
    public const string ASSET_NAME = "ui_pvproundhint";

    const int Ours = 30221, Theirs = 30222;                     // Message ids
    const float FadeTime = .3f;

    public CanvasGroup RoundHint = null!;
    public Label RoundHintTextObj = null!;

    public Row Plan = null!;

    /// <summary>Copied for each round of the plan.</summary>
    public PlanStep stepRef = null!;
    public Image PlanFrame = null!;
    public Label ActorText = null!, ReasonText = null!;

    /// <summary>Skill points of both sides.</summary>
    public Row OwnPoints = null!, EnemyPoints = null!;
    public Image pointRef = null!;

    PlanStep[] _steps = [];

    /// <summary>Nothing while one isn't here.</summary>
    ParticleSystem? VFX_RoundHint_Player, VFX_RoundHint_Enemy;

    readonly Dictionary<ObjectType, List<Image>> _marks = [];

    /// <summary>
    /// The cast ties this screen to PVPBattle; in another kind of battle it would throw.
    /// </summary>
    MatchReview Review => ((PVPBattle)battleMainRef).Review;

    protected override void Created()
    {
        base.Created();
        // There is one copy per round of StrategyBook.Rounds, and Review.Step is a remainder of
        // that same number, so it can index this array.
        _steps = [.. Enumerable.Range(0, StrategyBook.Rounds).Select(_ => stepRef.Copy(Plan.Object, active: true))];
        var effects = GetOrAdd<ParticleLoader>();
        // The effects arrive through callbacks, so a turn can begin while either is still null.
        effects.Get(81274, template => VFX_RoundHint_Player = Behind(template));
        effects.Get(81284, template => VFX_RoundHint_Enemy = Behind(template));

        ParticleSystem Behind(ParticleSystem template)
        {
            var effect = template.Copy(RoundHint.Object, active: false);
            effect.Object.MoveToBack();
            return effect;
        }
    }

    protected override void OnHappened(in BattleRecord record)
    {
        switch (record.What)
        {
            case BattleEvent.StageBegan:
                foreach (var (side, row) in new[] { (ObjectType.Knight, OwnPoints), (ObjectType.Enemy, EnemyPoints) })
                {
                    // The marks must exist before ShowPoints looks the side up. Their number is
                    // the most points a side can keep.
                    _marks[side] = [.. Enumerable.Range(0, battleMainRef.Battle.Setup.Rules.Tuning.MostPoints)
                        .Select(_ => pointRef.Copy(row.Object, active: true))];
                    ShowPoints(side);
                }
                Open();
                break;
            case BattleEvent.PointsChanged:
                ShowPoints((ObjectType)record.Id);
                break;
            case BattleEvent.TurnBegan:
                PlayRoundHintVFX(record.Who!.ObjType);
                ShowPlan(record.Who);
                break;
            // The review judges only actions without a By, so others leave the hint and the reason
            // as they are.
            case BattleEvent.ActionChosen when record.By is null:
                Explain();
                RoundHint.FadeTo(0, FadeTime);
                break;
            case BattleEvent.BattleWon or BattleEvent.BattleLost:
                Close();
                break;
        }
    }

    /// <summary>It comes and goes with the HUD, which leaves the picture to great moments, and to the result once the player has given in.</summary>
    protected override void Step()
    {
        // Without a HUD the screen is fully visible, with an inactive one hidden; otherwise it
        // copies the HUD's alpha.
        uiCanvasGroup.Alpha = battleMainRef.Screens.battleUIRef switch { null => 1, { IsActive: false } => 0, var hud => hud.uiCanvasGroup.Alpha };
        uiCanvasGroup.BlocksTouches = uiCanvasGroup.Alpha > .5f;
    }

    public void OnClickLeave() => battleMainRef.Screens.battleUIRef?.menu.OnClickLeaveBattleBtn();

    void ShowPoints(ObjectType side)
    {
        // Places count from 0, so with 3 points the marks 0, 1 and 2 light up.
        foreach (var (place, mark) in _marks[side].Index())
            mark.Show(FrameLook.On, place < Review.PointsOf(side));
    }

    void PlayRoundHintVFX(ObjectType side)
    {
        var isOurs = side == ObjectType.Knight;
        RoundHintTextObj.Text = Messages.Text(isOurs ? Ours : Theirs);
        PlayUiSound(isOurs ? "ours" : "theirs");
        VFX_RoundHint_Player?.SetActive(isOurs);
        VFX_RoundHint_Enemy?.SetActive(!isOurs);
        (isOurs ? VFX_RoundHint_Player : VFX_RoundHint_Enemy)?.Play();
        // Starting from 0 makes the hint fade in anew on each turn.
        RoundHint.Alpha = 0;
        RoundHint.FadeTo(1, FadeTime);
    }

    void ShowPlan(Fighter knight)
    {
        PlanFrame.Style = knight.ObjType == ObjectType.Knight ? "planOurs" : "planTheirs";
        ActorText.Text = knight.Name;
        // In round 1 Review.Step is 0, so the first step is marked as now.
        foreach (var (step, place) in _steps.Index())
            place.Set(MatchReview.Planned(knight, step), isNow: step == Review.Step);
        // The review has cleared its reason when the turn began, so this empties the text of the
        // previous action.
        Explain();
    }

    /// <summary>Says what the action costs, or why it isn't the planned one.</summary>
    void Explain()
    {
        ReasonText.Text = Review.Reason;
        _steps[Review.Step].Crossed.SetActive(Review.IsOffPlan);
    }
}

/// <summary>One round of a plan.</summary>
public sealed class PlanStep : Component
{
    public SkillIcon Icon = null!;
    public Image Frame = null!;
    public Label Cost = null!;

    /// <summary>Something kept the knight from it.</summary>
    public SceneObject Crossed = null!;

    public void Set(Entity_Skill.Param? skill, bool isNow)
    {
        // A plan entry that matches none of the knight's skills gives null, and its step is
        // hidden.
        SetActive(skill is not null);
        Frame.Show(FrameLook.On, isNow);
        // The steps are reused for every knight, so a cross from an earlier turn must go.
        Crossed.SetActive(false);
        if (skill is null)
            return;
        Icon.Set(skill.id);
        Cost.Text = skill.energy > 0 ? $"{skill.energy}" : "";
    }
}
