using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets the player point out a monster.</summary>
public sealed class MonsterTouch : Component, IPointerClick
{
    public Aim? Aim;

    public void OnPointerClick(PointerEvent pointer) => Aim?.MonsterClicker(Get<CharacterMain>()!);
}
