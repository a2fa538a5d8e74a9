using System.Collections;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>
/// Gives each turn to whoever has it: the player, the strategy book, or a monster for itself.
/// What the rules make of the choice is shown, and then the next one's turn comes.
/// </summary>
public class BattleTurns(QuestBattle fight)
{
    /// <summary>Seconds before a plan is carried out, so that one sees who is next.</summary>
    const float Thought = .4f;

    /// <summary>How fast a fight is shown that plays by itself.</summary>
    const float Haste = 2;

    Routine? _hurry;

    readonly TurnShow _show = new(fight.Shown, fight.Field, fight.Screens);

    protected QuestBattle Fight => fight;

    /// <summary>A knight waits for the player's choice: at the beginning of its turn, and again after an adviser's help.</summary>
    public bool IsChoosing
    {
        get;
        private set
        {
            field = value;
            ChoiceChanged?.Invoke();
        }
    }

    public event Action? ChoiceChanged;

    /// <summary>Knights follow the strategy book. Switched on while one waits, it acts at once.</summary>
    public bool IsAutoBattle
    {
        get;
        set
        {
            field = value;
            if (value && IsChoosing)
                CheckInstructionMode();
        }
    }

    /// <summary>The first turn of the stage, and then one after another.</summary>
    public void Begin()
    {
        fight.Plans.InitStrategyData();
        fight.Battle.Open(fight.Shown.NewRecords());
        _hurry = fight.Run(Hurry());
        fight.Run(ShowAll());
    }

    /// <summary>Nobody watches his hundredth crab: while the fight plays by itself, it is shown faster.</summary>
    protected virtual bool IsHurried => IsAutoBattle;

    /// <summary>Keeps the pace of the show, until the last turn has been seen or the fight is left.</summary>
    IEnumerator Hurry()
    {
        TimeManager.AddPauseInfo([nameof(BattleTurns)]);
        try
        {
            while (true)
            {
                yield return Wait.Until(() => IsHurried);
                TimeManager.SetTimeScale(nameof(BattleTurns), Haste);
                yield return Wait.Until(() => !IsHurried);
                TimeManager.Unpause(nameof(BattleTurns));
            }
        }
        finally
        {
            TimeManager.Unpause(nameof(BattleTurns));
        }
    }

    /// <summary>Lets the next one act.</summary>
    protected virtual void CheckInstructionMode()
    {
        if (fight.End.IsOver)
            return;
        IsChoosing = false;
        var actor = fight.Battle.Actor;
        if (actor is { ObjType: ObjectType.Knight, isSkipTurn: false } && fight.Shown.UnitOf(actor) is { } knight)
            fight.Field.Cameras?.FocusCharacter_Standby(knight, fight.Shown.characList.Exists(static unit => unit.IsBoss));
        if (actor.isSkipTurn || actor.ObjType != ObjectType.Knight)
            Act(default);
        else if (IsAutoBattle)
            fight.Run(ProcessAutoBattle());
        else
            IsChoosing = true;
    }

    /// <summary>Does what the strategy book says for this round.</summary>
    IEnumerator ProcessAutoBattle()
    {
        yield return Wait.Seconds(Thought);
        Act(new Decision(fight.Battle.PlannedSkill, fight.Aim.Chosen?.Fighter));      // by its number, so that the log can be played again
    }

    /// <summary>Whether the one whose turn it is can pay for its skill of that index.</summary>
    public bool SkillCountAvaible(int _skillIdx) => fight.Battle.SkillCountAvaible(_skillIdx);

    /// <summary>The player chose a skill. False when it can't be paid, or it isn't the moment: then nothing has happened.</summary>
    public bool CheckSkillAnimationAndGoOn(int skillIndex) => IsChoosing && Act(new Decision(skillIndex, fight.Aim.Chosen?.Fighter));

    /// <summary>The player calls the next adviser, who acts beside the knight. False when none is ready.</summary>
    public bool PlayStaffSkillAnimation() => IsChoosing && Act(Decision.CallAdviser(fight.Aim.Chosen?.Fighter));

    bool Act(Decision decision)
    {
        if (!fight.Battle.Act(decision, fight.Shown.NewRecords()))
            return false;
        Log.Detail($"{fight.Battle.TurnCount}: {decision}");
        IsChoosing = false;
        fight.Run(ShowAll());
        return true;
    }

    /// <summary>Shows everything up to the next turn, and gives it to whoever has it. Something that can't be shown holds up nobody.</summary>
    IEnumerator ShowAll()
    {
        yield return fight.Run(_show.Show());
        while (!fight.Shown.IsShown)
            fight.Shown.Follow();
        if (fight.Battle.State == BattleState.Fighting)
            CheckInstructionMode();
        else
        {
            _hurry?.Kill();
            yield return fight.Finish();
        }
    }
}
