/*
 * Changes the game's speed in two ways that share GameTime.Scale. TimeScale and FadeTimeScale hold
 * it between 0.1 and 3 and move the fixed step along, while TimePause writes it directly, since 0
 * lies below that range, and leaves the fixed step alone. WaitForRealSeconds is a routine that
 * reads the real clock instead.
 */
using System.Collections;
using System.Globalization;
using Velmora.Engine;

namespace Velmora.Game;

public static class TimeUtility
{
    const float m_MinTimeScale = 0.1f, m_MaxTimeScale = 3;

    /// <summary>
    /// Read once as the base, so repeated changes don't multiply up: with a base of 0.02, speed 0.5
    /// gives 0.01 however often it is set.
    /// </summary>
    static readonly float InitialFixedTimeStep = GameTime.FixedStep;
    static readonly PerGame<float?> m_TimeScaleOnPause = new(static () => null);

    /// <summary>The game's speed, held to the supported range; fixed steps keep their proportion to it.</summary>
    public static float TimeScale
    {
        get => GameTime.Scale;
        set
        {
            GameTime.Scale = ClampTimeScale(value);
            GameTime.FixedStep = InitialFixedTimeStep * GameTime.Scale;
        }
    }

    public static float AdjustedTimeScale => 1 / (GameTime.Scale * (0.02f / GameTime.FixedStep));

    static float ClampTimeScale(float value)
    {
        var clamped = Math.Clamp(value, m_MinTimeScale, m_MaxTimeScale);
        if (clamped != value)
            Log.Warning(string.Create(CultureInfo.InvariantCulture,
                $" (Sys_TimeUtility) Warning: TimeScale was clamped to within the supported range({m_MinTimeScale} - {m_MaxTimeScale})."));
        return clamped;
    }

    /// <summary>One step towards another speed, to be called every frame.</summary>
    public static void FadeTimeScale(float targetTimeScale, float fadeSpeed)
    {
        if (TimeScale == targetTimeScale)
            return;
        var target = ClampTimeScale(targetTimeScale);
        // At 60 frames a second the factor is fadeSpeed itself: with 0.2, going from 1 to 0.5
        // gives 0.9 first.
        TimeScale += (target - TimeScale) * Math.Clamp(GameTime.Delta * 60 * fadeSpeed, 0, 1);
        // Steps that shrink with the distance may never land exactly, so the last hundredth is
        // jumped.
        if (Math.Abs(TimeScale - target) <= 0.01f)
            TimeScale = target;
    }

    /// <summary>Stops the game, and gives it back the speed it had.</summary>
    public static bool TimePause
    {
        get => m_TimeScaleOnPause.Value is not null;
        set
        {
            // A second pause would otherwise put the kept speed back and keep 0 in its place.
            if (TimePause == value)
                return;
            float? running = value ? GameTime.Scale : null;
            // Needs the old kept value, so it runs before the next line: pausing at 2 keeps 2 and
            // sets 0, resuming sets 2 and keeps null.
            GameTime.Scale = m_TimeScaleOnPause.Value ?? 0;
            m_TimeScaleOnPause.Value = running;
        }
    }

    /// <summary>Waits whatever the game's speed.</summary>
    public static IEnumerator WaitForRealSeconds(float seconds)
    {
        var end = GameTime.RealSinceStart + seconds;
        while (GameTime.RealSinceStart < end)
            yield return null;
    }
}
