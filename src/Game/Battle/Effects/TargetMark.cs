using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Marks the monster that the player has pointed out.</summary>
public sealed class TargetMark(BattleEffects effects)
{
    const string Usual = "e81324", Boss = "e81334";

    CharacterMain? _marked;
    SceneObject? _mark;

    public void Show(CharacterMain? monster)
    {
        if (monster == _marked)
            return;
        _mark.Alive()?.Destroy();
        (_marked, _mark) = (monster, null);
        monster?.Run(effects.Attach(monster.IsBoss ? Boss : Usual, PlaceOf(monster), mark =>
        {
            if (_marked == monster)
                _mark = mark;
            else
                mark.Destroy();
        }));
    }

    /// <summary>Bosses are tall: theirs has a place of its own, named after the model.</summary>
    static SceneObject PlaceOf(CharacterMain monster) =>
        monster.IsBoss && VelmoraTable.Monster.Get(monster.Fighter.monsterId) is { tex_id: { Length: > 0 } model } && monster.Object.Find(model) is { } place
            ? place : monster.Object;
}
