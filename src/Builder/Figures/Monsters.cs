using Velmora.Builder.Bundles;
using Velmora.Builder.Modelling;

namespace Velmora.Builder.Figures;

/// <summary>Broken promises, by the name in Monster.tex_id: v, stage, number; 9 is the stage's boss.</summary>
public sealed class Monsters : IMaker
{
    public static readonly (string Name, Func<string, Model> Make)[] All =
    [
        ("v111", Prairie.Mushroom), ("v112", Prairie.Hare), ("v119", Prairie.Boar),
    ];

    public IEnumerable<MadeFile> List(Content content) =>
        All.Select(monster => new MadeFile($"monster/{monster.Name}.glb", "", () => GltfWriter.Write(monster.Make(monster.Name))));
}
