using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Hangs over somebody on the stage, wherever the camera looks from.</summary>
public sealed class HeadSign : Component
{
    const float Highest = 370;                                    // canvas units from the middle: bosses are taller than the picture

    /// <summary>Where it waits while a view shows others only. There, numbers needn't fly round it.</summary>
    static readonly Vector3 OutOfPicture = new(0, -5000, 0);

    CharacterMain? _unit;

    /// <param name="unit">Nobody: the sign goes.</param>
    public void Show(CharacterMain? unit)
    {
        _unit = unit;
        SetActive(unit is not null);
        Step();
    }

    protected override void Step()
    {
        if (_unit.Alive() is not { } unit)
            return;
        var at = VelmoraUIRoot.instance.Position3DTo2D(unit.Top);
        Object.Position = unit.Object.Layer == Layers.HideCharacter ? OutOfPicture : at with { Y = MathF.Min(at.Y, Highest) };
    }
}
