using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets an element hop in its place, to catch the eye.</summary>
[Needs(typeof(UIRect))]
public sealed class Bob : Component
{
    public float Height = 14;
    /// <summary>Seconds from one hop to the next.</summary>
    public float Every = 1.1f;

    protected override void Step() =>
        Get<UIRect>()!.AnchoredPosition = new(0, Height * MathF.Abs(MathF.Sin((float)(GameTime.SinceStart / Every % 1) * MathF.PI)));
}
