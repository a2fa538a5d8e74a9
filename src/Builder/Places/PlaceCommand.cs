/*
 * Turns a scene's name from the command line into a list of its anchors or into PNG pictures. Run
 * builds the place through PlaceMaker, makes its models once and calls Photograph for each view,
 * which joins SetUp's subjects, LightOf's lamps and the view's camera in one shot. Anchor names
 * tie the steps together: a view is an anchor, and so is a lamp, by a name that starts with
 * "lamp".
 */
using System.Globalization;

namespace Velmora.Builder.Places;

/// <summary>Photographs places from their own cameras.</summary>
public static class PlaceCommand
{
    const string Help = """
        place SCENE                      names its spots, as objects for the scene's file
        place SCENE FOLDER [HOUR] [VIEW …]   writes FOLDER/SCENE_VIEW.png; by default the first hour from "DefaultAnchor"
        """;

    public static int Run(IReadOnlyList<string> args)
    {
        // PlaceMaker.Build throws on a name that isn't in its table, so unknown scenes have to end
        // here.
        if (args.Count < 1 || !PlaceMaker.Names.Contains(args[0]))
        {
            Console.Error.WriteLine($"{Help}\nScenes: {string.Join(", ", PlaceMaker.Names)}");
            return 1;
        }
        var place = PlaceMaker.Build(args[0]);
        if (args.Count == 1)
        {
            foreach (var spot in place.Anchors)
                Console.WriteLine($"<Object name=\"{spot.Name}\" pos=\"{Numbers(spot.Position)}\" rot=\"{Numbers(Turn(spot))}\"/>");
            return 0;
        }
        var models = place.ToModels().ToList();
        foreach (var model in models)
            Console.WriteLine($"{model.Name}: {model.TriangleCount} triangles, {model.Bones.Count} bones");
        // An hour that is left out or not found gives the first one, so a place needs at least one
        // hour.
        var hour = place.Hours.Find(h => h.Name == args.ElementAtOrDefault(2)) ?? place.Hours[0];
        // Views begin at the fourth argument, so one can be chosen only after an hour.
        var views = args.Skip(3).DefaultIfEmpty("DefaultAnchor").ToList();
        foreach (var view in views)
            File.WriteAllBytes(Path.Combine(args[1], $"{place.Name}_{view}.png"), Photograph(place, models, hour, view, 1920, 1080).ToPng());
        return 0;
    }

    /// <summary>As the engine writes rotations.</summary>
    static Vector3 Turn(Bone spot) => Engine.Angles.From(Quaternion.CreateFromRotationMatrix(new Model("") { Bones = [spot] }.Stand()[spot.Name]));

    /// <summary>
    /// The invariant culture keeps the decimal point whatever the machine's language; 4.126 becomes
    /// 4.13, and 2 stays 2.
    /// </summary>
    static string Numbers(Vector3 v) => string.Create(CultureInfo.InvariantCulture, $"{v.X:0.##} {v.Y:0.##} {v.Z:0.##}");

    /// <summary>All that stands there at an hour.</summary>
    public static List<Subject> SetUp(Scenery place, IEnumerable<Model> models, Hour hour)
    {
        var subjects = new List<Subject>();
        // The first slot tells whether a model is a sky, so each model needs one. Of the skies
        // just the hour's own passes, such as s003_evening for "evening". Meshes are copied before
        // they move to a spot, so that the same models can serve the next view.
        foreach (var model in models.Where(model => !model.Slots[0].IsSky || model.Name == $"{place.Name}_{hour.Name}"))
        {
            // Things with a file of their own stand on the spot of their name.
            var spot = place.Anchors.Find(anchor => model.Name == $"{place.Name}_{anchor.Name}") is { } at
                ? new Model("") { Bones = [at] }.Stand()[at.Name] : Matrix4x4.Identity;
            // The photograph has no glass.
            foreach (var slot in (model.Clips.Exists(clip => clip.Name == Scenery.Life)
                ? model.Posed(model.Stand(model.Clips[0].At(11.2f))) : model.Slots).Where(slot => !slot.IsGlass))
                subjects.Add(new(spot.IsIdentity ? slot.Mesh : slot.Mesh.Copy().Transform(spot)) { Sky = slot.IsSky, Tint = slot.Color });
        }
        return subjects;
    }

    /// <summary>The sun, and every lamp.</summary>
    public static Light LightOf(Scenery place, Hour hour) => Light.Places[hour.Light] with
    {
        Lamps = [.. place.Anchors.Where(anchor => anchor.Name.StartsWith("lamp") && hour.Shine.Length > 0)
            .Select((anchor, i) => new Lamp(anchor.Position, hour.Shine[i % hour.Shine.Length] * .8f, 7) { Halo = 3.2f })],
    };

    /// <summary>As the game shows it, from one of the place's cameras.</summary>
    public static Picture Photograph(Scenery place, IEnumerable<Model> models, Hour hour, string view, int width, int height)
    {
        var camera = place.Anchors.Find(anchor => anchor.Name == view) ?? throw new ArgumentException($"{place.Name} has no {view}.");
        var stand = new Model(view) { Bones = [camera] }.Stand()[view];
        // Target lies one unit along the camera's own Z axis, since stand carries both its turn
        // and its place.
        return Photographer.Take(SetUp(place, models, hour), new Shot
        {
            Eye = camera.Position, Target = Vector3.Transform(Vector3.UnitZ, stand), FieldOfView = place.FieldOfView, Width = width,
            Height = height, Outline = 0,
            Light = LightOf(place, hour), Shadowed = new(0, 0, -4),
        });
    }
}
