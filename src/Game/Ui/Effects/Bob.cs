using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets an element hop in its place, to catch the eye.</summary>
[Needs(typeof(UIRect))]
public sealed class Bob : Component
{
    public float Height = 14;
    /// <summary>Seconds from one hop to the next.</summary>
    public float Every = 1.1f;

    float _hop;

    protected override void Step()
    {
        var hop = Height * MathF.Abs(MathF.Sin((float)(GameTime.SinceStart / Every % 1) * MathF.PI));
        Get<UIRect>()!.AnchoredPosition += new Vector2(0, hop - _hop);
        _hop = hop;
    }
}
