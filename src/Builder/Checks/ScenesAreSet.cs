/*
 * Checks the Scene table as a whole for its one starting town, then each row for names and music,
 * and battles also for their monsters. The rules don't exclude each other, so one scene can have
 * several faults.
 */
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>One town to begin in, music that exists, and somebody to meet in every battle, but no more than the cameras film.</summary>
public sealed class ScenesAreSet : TableCheck
{
    internal const int Battle = 0;
    const int FirstTown = 1, Tracks = 15;
    const string Arena = "s006";

    public override IEnumerable<Fault> Run(Tables tables)
    {
        // The list pattern matches only a list of exactly one row with this scene_name, so no
        // town, two towns or another name all fail.
        if (tables.Scene.param.FindAll(scene => scene.type == FirstTown) is not [{ scene_name: "s012" }])
            yield return At(tables.Scene, "exactly one scene has type 1, the town where everybody starts: s012.");
        foreach (var scene in tables.Scene.param)
        {
            if (scene.scene_name.Length == 0 || scene.name.Length == 0)
                yield return At(tables.Scene, scene, "needs name and scene_name.");
            // The length test demands the leading zeros: "7" parses as a track in range, but only
            // "007" passes.
            if (!int.TryParse(scene.bgm_id, out var track) || track is < 1 or > Tracks || scene.bgm_id.Length != 3)
                yield return At(tables.Scene, scene, $"bgm_id goes from 001 to 0{Tracks}.");
            // Only battles outside the arena go on to the monster rules below.
            if (scene.type != Battle || scene.scene_name == Arena)
                continue;
            if (scene.monster_id_boss == 0 && scene.monster_id_01 == 0)
                yield return At(tables.Scene, scene, "nobody is there to fight.");
            if (scene.monster_id_04 + scene.monster_id_05 + scene.monster_id_06 != 0)
                yield return At(tables.Scene, scene, "cameras film three monsters and a boss; leave monster_id_04 to 06 empty.");
        }
    }
}
