/*
 * Pairs each monster's name with the function that builds its model and offers one .glb file for
 * each pair. The name serves both the file and the model, which is built only when the file's
 * bytes are asked for.
 */
namespace Velmora.Builder.Figures;

/// <summary>Broken promises, by the name in Monster.tex_id: v, stage, number; 9 is the stage's boss.</summary>
public sealed class Monsters : IMaker
{
    /// <summary>
    /// A monster gets a file only by standing in this list; the same name twice would give two
    /// files one path.
    /// </summary>
    public static readonly (string Name, Func<string, Model> Make)[] All =
    [
        ("v111", Prairie.Mushroom), ("v112", Prairie.Hare), ("v119", Prairie.Boar),
        ("v121", Desert.Scorpion), ("v122", Desert.Cactus), ("v129", Desert.Worm),
        ("v131", Forest.Moth), ("v132", Forest.Squirrel), ("v139", Forest.Dragon),
        ("v141", Volcano.Frog), ("v142", Volcano.Ram), ("v149", Volcano.Colt),
        ("v151", Capital.Chair), ("v152", Capital.Poster), ("v159", Capital.Ox),
        ("v161", Underground.Bat), ("v169", Underground.Chest), ("v171", Underground.Drop), ("v179", Underground.Toad),
        ("v181", Temple.Ant), ("v182", Temple.Statue), ("v189", Temple.Lion),
        ("v201", Islands.Crab), ("v209", Islands.Whale), ("v231", Islands.Parrot), ("v239", Islands.Colossus),
        ("v901", Villains.Count), ("v902", Villains.Notary), ("v903", Villains.King),
    ];

    public IEnumerable<MadeFile> List(Content content) =>
        All.Select(monster => new MadeFile($"monster/{monster.Name}.glb", "", () => GltfWriter.Write(monster.Make(monster.Name))));
}
