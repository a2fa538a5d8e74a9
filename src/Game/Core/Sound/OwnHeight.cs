namespace Velmora.Game;

/// <summary>Everybody's voice and balloons are heard at a height of their own, always the same.</summary>
public static class OwnHeight
{
    const int Heights = 7;                          // a semitone apart

    /// <summary>The pace of a sound that somebody makes; 1 for nobody.</summary>
    public static float Of(string who) => MathF.Pow(2, ((who.Sum(static letter => letter) + Heights / 2) % Heights - Heights / 2) / 12f);
}
