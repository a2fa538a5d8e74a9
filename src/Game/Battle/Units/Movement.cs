using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Lets figures of a battle move, with the sounds that belong to it. Who has no figure, or not that movement, is done at once: nobody waits for it.
/// </summary>
static class Movement
{
    /// <summary>A blow lands that many seconds before its movement ends.</summary>
    const float BlowBeforeEnd = 1;
    const int ModelCode = 4;

    /// <summary>Winners are heard through what they say.</summary>
    const string Silent = "WinPose";
    static readonly char[] Digits = [.. "0123456789"];

    /// <summary>Ends with the movement, or when another one takes its place.</summary>
    /// <param name="trigger">Of the figure's animator.</param>
    /// <param name="atBlow">Always runs once.</param>
    public static IEnumerator Play(CharacterMain unit, string trigger, Action? atBlow = null)
    {
        AnimatorState? state = null;
        if (unit.MAnimator is { IsActive: true } animator)
        {
            animator.SetTrigger(trigger);
            for (var frames = 0; frames < 3 && animator.IsTriggered(trigger); frames++)     // who is hit and falls has two at once
                yield return null;
            if (!animator.IsTriggered(trigger))
                state = animator.State;
            else
                animator.ResetTrigger(trigger);
            if (state is not null)
                Sound(unit, state.ClipName);
            while (Plays() && state!.NormalizedTime * state.Length < state.Length - BlowBeforeEnd)
                yield return null;

            bool Plays() => !animator.IsDestroyed && animator.State == state && state is { NormalizedTime: < 1 };

            atBlow?.Invoke();
            while (Plays())
                yield return null;
            yield break;
        }
        atBlow?.Invoke();
    }

    /// <summary>A movement for which nobody waits.</summary>
    public static void Show(CharacterMain unit, string trigger) => unit.Run(Play(unit, trigger));

    /// <summary>Everybody stands still for a moment, so that the blow is felt.</summary>
    public static IEnumerator HoldStill(float seconds, params CharacterMain[] units)
    {
        foreach (var unit in units)
            unit.MAnimator?.Speed = 0;
        yield return Wait.Seconds(seconds);
        foreach (var unit in units)
            unit.Alive()?.MAnimator?.Speed = 1;
    }

    /// <summary>Sounds are named after the movement and who makes it.</summary>
    static void Sound(CharacterMain unit, string clip)
    {
        var movement = clip.TrimEnd(Digits);                // that of the class
        if (movement == Silent)
            return;
        if (movement is "Hurt" or "Death" && unit.Get<VelmoraAvatar>() is { } avatar)
            AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, $"{movement.ToLowerInvariant()}_{avatar.Voice}", pace: OwnHeight.Of(unit.Fighter.Name));
        else
            AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, $"{clip}_{Code(unit)}");
    }

    static string Code(CharacterMain unit) => unit.IsKnight || VelmoraTable.Monster.Get(unit.Fighter.monsterId) is not { } row
        ? "N" : row.tex_id[..Math.Min(ModelCode, row.tex_id.Length)];
}
