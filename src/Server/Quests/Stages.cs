/*
 * Reads from the tables which monsters and things stand on a quest's stages, and gives each a
 * place number that StageOf and IsThing take apart again. Bosses have no such number and are
 * listed separately.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Whom a quest puts where, by <see cref="BattlePlaces"/>.</summary>
static class Stages
{
    /// <summary>
    /// Stages and slots are numbered before empty ones are dropped, so gaps don't shift the rest:
    /// the third slot of the second stage is always OfStage + 2.
    /// </summary>
    public static IEnumerable<(int Place, Entity_Monster.Param Monster)> Occupied(Tables tables, Entity_Quest.Param quest) =>
        from stage in VelmoraTableUtility.GetSceneIds(quest).Select((id, index) => (scene: tables.Scene.Get(id), index))
        where stage.scene != null
        from place in Standing(stage.scene).Select((id, index) => (id, index))
        where place.id > 0
        let monster = tables.Monster.Get(place.id)
        where monster != null
        select (stage.index * BattlePlaces.OfStage + place.index, monster);

    public static int StageOf(int place) => place / BattlePlaces.OfStage;

    public static bool IsThing(int place) => place % BattlePlaces.OfStage >= BattlePlaces.FirstThing;

    public static IEnumerable<Entity_Monster.Param> Bosses(Tables tables, Entity_Quest.Param quest) =>
        VelmoraTableUtility.GetSceneIds(quest).Select(tables.Scene.Get).Where(scene => scene is { monster_id_boss: > 0 })
            .Select(scene => tables.Monster.Get(scene!.monster_id_boss)).OfType<Entity_Monster.Param>();

    /// <summary>
    /// The order here decides the place numbers, by which OpenBattle keeps its spoils.
    /// </summary>
    static int[] Standing(Entity_Scene.Param scene) =>
    [
        scene.monster_id_01, scene.monster_id_02, scene.monster_id_03, scene.monster_id_04, scene.monster_id_05,
        scene.monster_id_06, scene.monster_id_07, scene.monster_id_08, scene.monster_id_09, scene.monster_id_10,
    ];
}
