using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets the player point out a monster.</summary>
public sealed class MonsterTouch : Component, IPointerClick
{
    public QuestBattle? Battle;

    public void OnPointerClick(PointerEvent pointer) => Battle?.MonsterClicker(Get<CharacterMain>()!);
}
