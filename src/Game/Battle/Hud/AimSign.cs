using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Hangs over the monster that the player has pointed out, wherever the camera looks from.</summary>
public sealed class AimSign : Component
{
    CharacterMain? _monster;

    /// <param name="monster">Nobody: the sign goes.</param>
    public void Show(CharacterMain? monster)
    {
        _monster = monster;
        SetActive(monster is not null);
        Step();
    }

    protected override void Step()
    {
        if (_monster.Alive() is { } monster)
            Object.Position = VelmoraUIRoot.instance.Position3DTo2D(monster.Top);
    }
}
