using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// What the rules have decided, one thing after another.
public partial class QuestBattle
{
    /// <summary>Seconds in which one sees that somebody loses a turn, or what a burn does.</summary>
    const float Skipped = 1.2f, Burnt = .35f;

    /// <summary>The record that is shown next.</summary>
    int _at;

    /// <summary>Everything that the rules have decided has been seen.</summary>
    public bool IsShown => _at >= _records.Count;

    IEnumerator Show()
    {
        while (Cameras is null && !IsShown)                     // nobody looks: a record a frame, without figures
        {
            Follow(_at++);
            yield return null;
        }
        while (!IsShown)
            switch (_records[_at].What)
            {
                case BattleEvent.ActionChosen:
                    yield return PlaySkillAnimation();
                    break;
                case BattleEvent.TurnSkipped:
                    Cameras?.GoToAerialViewCamera();
                    AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, "stun");
                    Follow(_at++);
                    yield return Wait.Seconds(Skipped);
                    break;
                case BattleEvent.BuffActed:
                    yield return ShowBuffActing();
                    break;
                case BattleEvent.Joined:
                    yield return EnemySetup(_records[_at].Who!);
                    Follow(_at++);
                    break;
                case BattleEvent.StageWon or BattleEvent.BattleWon or BattleEvent.BattleLost:
                    yield return Deaths();
                    Follow(_at++);
                    break;
                default:
                    Land(_at++);
                    break;
            }
    }

    /// <summary>Burns and cures of a hand-over, all of one unit together.</summary>
    IEnumerator ShowBuffActing()
    {
        var (who, hurts) = (_records[_at].Who, false);
        while (!IsShown && _records[_at].What is BattleEvent.BuffActed && _records[_at].Who == who)
        {
            hurts |= _records[_at].Amounts.Sum < 0;
            Follow(_at++);
        }
        if (hurts && UnitOf(who) is { } unit)
            Movement.Show(unit, "goHurt");
        else
            AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, "heal", .6f);
        yield return Wait.Seconds(Burnt);
    }
}
