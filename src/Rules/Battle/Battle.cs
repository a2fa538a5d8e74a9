namespace Velmora.Rules;

/// <summary>
/// A battle of one to three stages. <see cref="Open"/> begins a stage, then each <see
/// cref="Act"/> is one action and all that follows from it, up to the next turn.
/// What happened stands in the records. Nothing here waits, and nothing is shown.
/// </summary>
public sealed partial class Battle
{
    readonly Buffs _buffs;
    readonly Strikes _strikes;
    readonly Turns _turns;
    readonly Choices _choices;

    public Battle(BattleSetup setup)
    {
        (Setup, Mode, Stages, _drops) = (setup, setup.Mode, setup.Stages, setup.Drops);
        (_buffs, _choices) = (new Buffs(this), new Choices(this));
        _strikes = new Strikes(this, _buffs);
        _turns = new Turns(this, _buffs);
        BattleStage.LineUp(setup.Party);
    }

    /// <summary>Begins the first stage, or the next one after <see cref="BattleState.StageWon"/>.</summary>
    public void Open(BattleRecords records)
    {
        if (State is not (BattleState.Waiting or BattleState.StageWon))
            throw new InvalidOperationException($"No stage can begin: the battle is {State}.");

        Records = records;
        stageNum++;
        State = BattleState.Fighting;
        Place(Stages.ElementAtOrDefault(stageNum) ?? new BattleStage([], []));
        (skillCounter, EnemySkillCounter) = (Rules.Tuning.FirstPoints, Rules.Tuning.FirstPoints);
        CommandCountLeft = Mode.Commands(stageNum);
        Add(new(BattleEvent.StageBegan) { Value = stageNum });

        _buffs.RefreshBuffCounter(actor: null);
        while (characList.Find(static unit => unit.HP <= 0) is { } unit)
            Fall(unit, killer: null);
        if (!CheckIfTurnEnd())
            _turns.Begin();
    }

    void Place(BattleStage stage)
    {
        deadList.RemoveAll(static unit => unit.ObjType != ObjectType.Knight);
        characList.Clear();
        characList.AddRange(stage.Enemies);
        foreach (var knight in Setup.Party)
            if (!knight.IsDead)
                characList.Add(knight);
        sceneList.Clear();
        sceneList.AddRange(stage.Things);
        Called.Clear();
        OwnTargets.Clear();
        _enemyShare = Mode.EnemyShare(stage.Enemies);
        foreach (var enemy in stage.Enemies)
            Weaken(enemy);
    }

    /// <summary>Takes what others have done to the enemies before.</summary>
    internal void Weaken(Fighter enemy) => enemy.HP *= _enemyShare;

    /// <summary>The skill that the strategy book has for the one whose turn it is, as far as it can be paid.</summary>
    public int PlannedSkill => _choices.Planned(Actor);

    /// <summary>Lets the one whose turn it is act, or lose its turn. False when that can't be: then nothing has changed.</summary>
    public bool Act(Decision decision, BattleRecords records)
    {
        Records = records;
        if (State != BattleState.Fighting)
            return false;

        if (Actor.isSkipTurn)
        {
            Add(new(BattleEvent.TurnSkipped, Actor) { Flags = _buffs.ReasonsToSkip(Actor) });
            _turns.HandOver();
            return true;
        }

        if (decision.IsForAdviser && Actor.ObjType == ObjectType.Knight)
            return CallAdviser(decision.Mark);

        if (!_choices.Choose(Actor, decision, out var skill))
            return false;
        if (skill != null)
            _strikes.Act(skill, decision.Mark);
        if (!IsBattleEnd)
            _turns.HandOver();
        return true;
    }

    /// <summary>After a win the same party goes into the next quest of a challenge as it stands.</summary>
    public void GoOn(BattleMode mode, IReadOnlyList<BattleStage> stages, IReadOnlyDictionary<int, int>? drops)
    {
        if (State != BattleState.Won)
            throw new InvalidOperationException($"No quest can follow: the battle is {State}.");

        (Mode, Stages, _drops, stageNum, CurRound, State) = (mode, stages, drops, -1, 0, BattleState.Waiting);
        _dropped.Clear();
    }

    bool CallAdviser(Fighter? mark)
    {
        if (staffCounter < FullGauge || NextAdviser is not { } adviser)
            return false;

        if (adviser.Skills is [{ } skill, ..])
            _strikes.Help(adviser, skill, mark);
        else
            Log($"{adviser.Name} has no skill.");
        if (!IsBattleEnd && Actor.IsDead)                   // a blow came back
            _turns.HandOver(isFree: true);
        return true;
    }

    internal void Log(string fault) => Setup.Log(fault);

    internal void Add(in BattleRecord record) => Records.Add(record);
}
