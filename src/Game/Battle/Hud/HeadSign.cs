using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Hangs over somebody on the stage, wherever the camera looks from.</summary>
public sealed class HeadSign : Component
{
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
        if (_unit.Alive() is { } unit)
            Object.Position = VelmoraUIRoot.instance.Position3DTo2D(unit.Top);
    }
}
