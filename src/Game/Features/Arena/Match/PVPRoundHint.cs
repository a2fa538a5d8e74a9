using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Whose turn it is in a match, what its plan says, what that costs, and why it does something else. It knows only what has been shown.</summary>
public sealed class PVPRoundHint : BattleScreen
{
    public const string ASSET_NAME = "ui_pvproundhint";

    const string Ours = "我方回合", Theirs = "敵方回合";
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

    readonly Dictionary<ObjectType, int> _points = [];
    readonly Dictionary<ObjectType, List<Image>> _marks = [];

    protected override void Created()
    {
        base.Created();
        _steps = [.. Enumerable.Range(0, StrategyBook.Rounds).Select(_ => stepRef.Copy(Plan.Object, active: true))];
        var effects = GetOrAdd<ParticleLoader>();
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
                var tuning = battleMainRef.Battle.Setup.Rules.Tuning;
                foreach (var (side, row) in new[] { (ObjectType.Knight, OwnPoints), (ObjectType.Enemy, EnemyPoints) })
                {
                    _marks[side] = [.. Enumerable.Range(0, tuning.MostPoints).Select(_ => pointRef.Copy(row.Object, active: true))];
                    ShowPoints(side, tuning.FirstPoints);
                }
                Open();
                break;
            case BattleEvent.PointsChanged:
                ShowPoints((ObjectType)record.Id, record.Value);
                break;
            case BattleEvent.TurnBegan:
                PlayRoundHintVFX(record.Who!.ObjType);
                ShowPlan(record.Who);
                break;
            case BattleEvent.ActionChosen when record.By is null:
                Explain(record.Who!, record.Id);
                RoundHint.FadeTo(0, FadeTime);
                break;
            case BattleEvent.BattleWon or BattleEvent.BattleLost:
                Close();
                break;
        }
    }

    /// <summary>It comes and goes with the HUD, which leaves the picture to great moments.</summary>
    protected override void Step()
    {
        uiCanvasGroup.Alpha = battleMainRef.battleUIRef?.uiCanvasGroup.Alpha ?? 1;
        uiCanvasGroup.BlocksTouches = uiCanvasGroup.Alpha > .5f;
    }

    public void OnClickLeave() => battleMainRef.battleUIRef?.OnClickLeaveBattleBtn();

    void ShowPoints(ObjectType side, int count)
    {
        _points[side] = count;
        foreach (var (place, mark) in _marks[side].Index())
            mark.Show(FrameLook.On, place < count);
    }

    void PlayRoundHintVFX(ObjectType side)
    {
        var isOurs = side == ObjectType.Knight;
        RoundHintTextObj.Text = isOurs ? Ours : Theirs;
        VFX_RoundHint_Player?.SetActive(isOurs);
        VFX_RoundHint_Enemy?.SetActive(!isOurs);
        (isOurs ? VFX_RoundHint_Player : VFX_RoundHint_Enemy)?.Play();
        RoundHint.Alpha = 0;
        RoundHint.FadeTo(1, FadeTime);
    }

    int Round => (battleMainRef.CurRound - 1) % StrategyBook.Rounds;

    static Entity_Skill.Param? Planned(Fighter knight, int round) => knight.Skills.ElementAtOrDefault(knight.Strategy[round % knight.Strategy.Count]);

    void ShowPlan(Fighter knight)
    {
        PlanFrame.Style = knight.ObjType == ObjectType.Knight ? "planOurs" : "planTheirs";
        ActorText.Text = knight.Name;
        ReasonText.Text = "";
        foreach (var (round, step) in _steps.Index())
            step.Set(Planned(knight, round), isNow: round == Round);
    }

    /// <summary>Says what the action costs, or why it isn't the planned one.</summary>
    void Explain(Fighter knight, int skill)
    {
        if (Planned(knight, Round) is not { } planned || VelmoraTable.Skill.Get(skill) is not { } used)
            return;
        var isPlanned = planned.id == skill;
        _steps[Round].Cross(!isPlanned);
        ReasonText.Text = isPlanned ? used.energy > 0 ? $"{used.name}　用掉 {used.energy} 點" : used.name
            : _points[knight.ObjType] < planned.energy ? $"{planned.name}要 {planned.energy} 點，只有 {_points[knight.ObjType]} 點，先用{used.name}"
            : $"{planned.name}現在用不出來，先用{used.name}";
    }
}

/// <summary>One round of a plan.</summary>
public sealed class PlanStep : Component
{
    public SkillIcon Icon = null!;
    public Image Frame = null!;
    public Label Cost = null!;
    public SceneObject Crossed = null!;

    public void Set(Entity_Skill.Param? skill, bool isNow)
    {
        SetActive(skill is not null);
        Frame.Show(FrameLook.On, isNow);
        Cross(false);
        if (skill is null)
            return;
        Icon.Set(skill.id);
        Cost.Text = skill.energy > 0 ? $"{skill.energy}" : "";
    }

    /// <summary>Something kept the knight from it.</summary>
    public void Cross(bool isCrossed) => Crossed.SetActive(isCrossed);
}
