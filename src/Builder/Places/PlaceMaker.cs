/*
 * Holds the table of scenes and turns it into files to be written, one .glb for each scene and
 * name ending, and the balloon's after them. List hands out the writers without building anything;
 * a scene is built when the first of its files is written. PlaceCommand reads the same table
 * through Names and Build.
 */
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Places;

/// <summary>Adds the models of all places to the bundles of their scenes, and what carries players from one to the other.</summary>
public sealed class PlaceMaker : IMaker
{
    /// <summary>Scenes by name, and the ends of their files' names.</summary>
    static readonly (string Scene, Func<Scenery> Build, string[] Files)[] Places =
    [
        ("s012", WindTown.Build, ["", "_life", "_day", "_dusk"]),
        ("s013", MachineTown.Build, ["", "_life", "_day"]),
        ("s014", MagicTown.Build, ["", "_life", "_night"]),
        ("createcharacter", CreationStage.Build, ["", "_life", "_hall"]),
        ("s003", Castle.Build, ["", "_life", "_chest", "_shutter", "_evening"]),
        ("s005", RoundTable.Build, ["", "_evening"]),
        ("s022", Bars.Soup, ["", "_life", "_evening"]),
        ("s023", Bars.FiveMinutes, ["", "_life", "_evening"]),
        ("s024", Bars.Tea, ["", "_life", "_evening"]),
        ("s111", Prairie.Build, ["", "_platform", "_life", "_day"]),
        ("s121", Desert.Build, ["", "_platform", "_day"]),
        ("s131", Forest.Build, ["", "_platform", "_life", "_day"]),
        ("s141", Volcano.Build, ["", "_platform", "_life", "_glow"]),
        ("s151", Capital.Build, ["", "_platform", "_life", "_night", "_morning"]),
        ("s161", Cellar.Build, ["", "_platform", "_life", "_deep"]),
        ("s171", Cave.Build, ["", "_platform", "_life", "_deep"]),
        ("s181", Temple.Build, ["", "_platform", "_noon"]),
        ("s201", Island.Build, ["", "_platform", "_life", "_day"]),
        ("s203", TowerTop.Build, ["", "_platform", "_life", "_day"]),
        ("s006", Arena.Build, ["", "_life", "_platform", "_day"]),
    ];

    public static IEnumerable<string> Names => Places.Select(place => place.Scene);

    /// <summary>
    /// Runs the scene's builder again on each call and keeps nothing; a name that isn't in the
    /// table makes First throw.
    /// </summary>
    public static Scenery Build(string scene) => Places.First(place => place.Scene == scene).Build();

    /// <summary>
    /// A file's writer looks up the model called scene plus ending, "s003" and "_chest" giving
    /// "s003_chest". An ending without such a model therefore fails when its file is written, not
    /// when it is listed, and two models of one name fail in ToDictionary.
    /// </summary>
    public IEnumerable<MadeFile> List(Content content) => Places.SelectMany(place =>
    {
        // Built once for all files of a scene.
        var models = new Lazy<Dictionary<string, Model>>(() => place.Build().ToModels().ToDictionary(model => model.Name));
        return place.Files.Select(file =>
            new MadeFile($"scene/{place.Scene}/{place.Scene}{file}.glb", "", () => GltfWriter.Write(models.Value[place.Scene + file])));
    }).Append(new("npc/balloon.glb", "", static () => GltfWriter.Write(Balloon.Build())));
}
