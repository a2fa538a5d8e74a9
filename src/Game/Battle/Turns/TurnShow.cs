using System.Collections;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>Shows what the rules have decided, one thing after another, up to the next turn.</summary>
sealed class TurnShow
{
    /// <summary>Seconds in which one sees that somebody loses a turn, or what a burn does.</summary>
    const float Skipped = 1.2f, Burnt = .35f;

    readonly ShownBattle _shown;
    readonly Battlefield _field;
    readonly Deaths _deaths;
    readonly Blows _blows;
    readonly SkillShow _skills;

    public TurnShow(ShownBattle shown, Battlefield field, BattleScreens screens)
    {
        (_shown, _field, _deaths) = (shown, field, new(field, screens));
        _blows = new(shown, field, _deaths, new(field, screens));
        _skills = new(shown, field, screens, _blows, _deaths);
    }

    public IEnumerator Show()
    {
        while (_field.Cameras is null && !_shown.IsShown)       // nobody looks: a record a frame, without figures
        {
            _shown.Follow();
            yield return null;
        }
        while (!_shown.IsShown)
            switch (_shown.Next.What)
            {
                case BattleEvent.ActionChosen:
                    yield return _skills.PlaySkillAnimation();
                    break;
                case BattleEvent.TurnSkipped:
                    _field.Cameras?.GoToAerialViewCamera();
                    AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, "stun");
                    _shown.Follow();
                    yield return Wait.Seconds(Skipped);
                    break;
                case BattleEvent.BuffActed:
                    yield return ShowBuffActing();
                    break;
                case BattleEvent.Joined:
                    yield return _field.EnemySetup(_shown.Next.Who!);
                    _shown.Follow();
                    break;
                case BattleEvent.TurnBegan or BattleEvent.StageWon or BattleEvent.BattleWon or BattleEvent.BattleLost:
                    yield return _deaths.AllFallen();
                    _shown.Follow();
                    break;
                default:
                    _blows.Land();
                    break;
            }
    }

    /// <summary>Burns and cures of a hand-over, all of one unit together.</summary>
    IEnumerator ShowBuffActing()
    {
        var (who, hurts) = (_shown.Next.Who, false);
        if (_shown.UnitOf(who) is { } burnt && _field.Cameras?.Sees(burnt) == false)
            _field.Cameras?.GoToAerialViewCamera();             // the last blow is still seen from near
        while (!_shown.IsShown && _shown.Next is { What: BattleEvent.BuffActed } record && record.Who == who)
        {
            hurts |= record.Amounts.Sum < 0;
            _shown.Follow();
        }
        if (hurts && _shown.UnitOf(who) is { } unit)
            Movement.Show(unit, "goHurt");
        else
            AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, "heal", .6f);
        yield return Wait.Seconds(Burnt);
    }
}
