using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// Who decides what: the player, the strategy book, or a monster for itself.
public partial class QuestBattle
{
    /// <summary>Seconds before a plan is carried out, so that one sees who is next.</summary>
    const float Thought = .4f;

    bool _isAuto;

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
        get => _isAuto;
        set
        {
            _isAuto = value;
            if (value && IsChoosing)
                CheckInstructionMode();
        }
    }

    TargetMark? _mark;

    /// <summary>The monster that the player tapped: skills for one enemy go there, as long as it stands.</summary>
    public CharacterMain? Chosen
    {
        get;
        private set
        {
            field = value;
            _mark?.Show(value);
            battleUIRef?.ShowAim();
        }
    }

    /// <summary>Whether the one whose turn it is can pay for its skill of that index.</summary>
    public virtual bool SkillCountAvaible(int _skillIdx) => Battle.SkillCountAvaible(_skillIdx);

    /// <summary>Lets the next one act.</summary>
    protected virtual void CheckInstructionMode()
    {
        IsChoosing = false;
        if (Battle.Actor is { ObjType: ObjectType.Knight, isSkipTurn: false } && UnitOf(Battle.Actor) is { } knight)
            Cameras?.FocusCharacter_Standby(knight, characList.Exists(static unit => unit.IsBoss));
        if (Battle.Actor.isSkipTurn || Battle.Actor.ObjType != ObjectType.Knight)
            Act(default);
        else if (IsAutoBattle)
            Run(ProcessAutoBattle());
        else
            IsChoosing = true;
    }

    /// <summary>Does what the strategy book says for this round.</summary>
    protected virtual IEnumerator ProcessAutoBattle()
    {
        yield return Wait.Seconds(Thought);
        Act(new Decision(Battle.PlannedSkill, Chosen?.Fighter));     // by its number, so that the log can be played again
    }

    /// <summary>The player chose a skill. False when it can't be paid, or it isn't the moment: then nothing has happened.</summary>
    public bool CheckSkillAnimationAndGoOn(int skillIndex) => IsChoosing && Act(new Decision(skillIndex, Chosen?.Fighter));

    /// <summary>The player calls the next adviser, who acts beside the knight. False when none is ready.</summary>
    public bool PlayStaffSkillAnimation() => IsChoosing && Act(Decision.CallAdviser(Chosen?.Fighter));

    /// <summary>The player tapped a monster.</summary>
    public void MonsterClicker(CharacterMain monster)
    {
        if (!IsBattleStart || monster is not { IsDead: false, ObjType: ObjectType.Enemy })
            return;
        Chosen = monster;
        AudioManager.PlaySound(SoundABName.SoundFxUI, "thing");
    }

    public void ResetMonsterChoice() => Chosen = null;

    bool Act(Decision decision)
    {
        _records.Clear();
        if (!Battle.Act(decision, _records))
            return false;
        Log.Info($"{Battle.TurnCount}: {decision}");
        IsChoosing = false;
        Run(ShowAll());
        return true;
    }

    /// <summary>Shows everything up to the next turn, and gives it to whoever has it. Something that can't be shown holds up nobody.</summary>
    IEnumerator ShowAll()
    {
        _at = 0;
        var show = Run(Show());
        yield return show;
        while (_at < _records.Count)
            Follow(_at++);
        if (Battle.State == BattleState.Fighting)
            CheckInstructionMode();
        else
            yield return Finish();
    }
}
