/*
 * Runs the photo command: loads the model, builds a shot from the options, takes the picture and
 * writes it as PNG. Options are removed from a dictionary as they are read, so whatever remains is
 * unknown. Each option must therefore be read before that check. A wrong number of arguments
 * prints the help and returns 1; other bad input throws.
 */
using System.Globalization;

namespace Velmora.Builder.Photo;

/// <summary>Photographs a model file, so that its maker sees what the player will.</summary>
public static class PhotoCommand
{
    const string Help = """
        photo MODEL.glb PICTURE.png [options]
          --from X,Y,Z      from which side to look, the model fills the picture (default 0.5,0.3,1)
          --eye X,Y,Z --at X,Y,Z   where the camera stands and looks instead, in metres
          --fov DEGREES     lens: 12 narrow, 34 as in places
          --size WxH        pixels (default 1024x1024)
          --light NAME      town, dusk, forest, hall, machines, magic; by default a plain studio
          --outline PIXELS  0 for none (default 1.5)
          --pose NAME --time SECONDS   an animation of the model
          --paper RRGGBB    a colour behind it; by default the picture is clear there
        """;

    public static int Run(IReadOnlyList<string> args)
    {
        // Two file names, then pairs of name and value, so the count is even.
        if (args.Count < 2 || args.Count % 2 != 0)
        {
            Console.Error.WriteLine(Help);
            return 1;
        }
        // An option given twice throws here.
        var options = args.Skip(2).Chunk(2).ToDictionary(pair => pair[0], pair => pair[1]);
        string? Option(string name) => options.Remove(name, out var value) ? value : null;
        // Reads a point as the decimal sign whatever the system's language.
        float Number(string name, float otherwise) => Option(name) is { } text ? float.Parse(text, CultureInfo.InvariantCulture) : otherwise;
        Vector3? Point(string name) => Option(name) is { } text ? ToVector(text) : null;

        var subjects = GltfSubjects.Read(args[0], Option("--pose"), Number("--time", 0));
        var size = (Option("--size") ?? "1024x1024").Split('x').Select(int.Parse).ToArray();
        // Only looks whether --eye is there, since reading it would remove it before the shot is
        // built.
        var lens = Number("--fov", options.ContainsKey("--eye") ? 34 : 12);
        // --at is read only with --eye, and --from only without it. In the wrong company either
        // one is left over and reported below.
        var shot = Point("--eye") is { } eye
            ? new Shot { Eye = eye, Target = Point("--at") ?? new Vector3(0, 1, 0), FieldOfView = lens, Width = size[0], Height = size[1] }
            : Shot.Of(subjects, Point("--from") ?? new Vector3(.5f, .3f, 1), lens, size[0], size[1]);
        shot = shot with { Outline = Number("--outline", 1.5f), Light = Option("--light") is { } light ? Light.Places[light] : Light.Studio };
        var paper = Option("--paper");
        // Comes before the picture is taken, so a misspelt option leaves no file behind.
        if (options.Count > 0)
            throw new ArgumentException($"There is no option {options.Keys.First()}.\n{Help}");

        var picture = Photographer.Take(subjects, shot);
        // Paper is read as a hexadecimal number: FF8000 becomes 16744448.
        File.WriteAllBytes(args[1], (paper == null ? picture : picture.On(Convert.ToInt32(paper, 16))).ToPng());
        return 0;
    }

    /// <summary>
    /// Needs at least three numbers with commas between them; further ones are ignored.
    /// </summary>
    static Vector3 ToVector(string text)
    {
        var parts = text.Split(',').Select(p => float.Parse(p, CultureInfo.InvariantCulture)).ToArray();
        return new(parts[0], parts[1], parts[2]);
    }
}
