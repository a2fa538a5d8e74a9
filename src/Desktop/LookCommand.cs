/*
 * Takes one picture of a model, a screen or a series of effects, as the command line asks. Run
 * reads the options, picks the kind of Photo and calls Take; Numbers and Point turn the options'
 * text into values and throw FormatException when it does not fit. Run catches that and answers
 * with an exit code.
 */
using System.Globalization;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Desktop;

/// <summary>Looks at a model or a screen without playing.</summary>
static class LookCommand
{
    static readonly string Help = $"""
        --look SCREEN.xml --picture OUT.png [--size WxH]      pictures come from the bundles that have been built
        --look EFFECT.xml,EFFECT.xml --moments 0.1,0.3,0.8 --picture OUT.png
          --room METRES            for each of them: 3 for the world, 400 for what belongs to a screen
          --figure BUNDLE#MODEL    who stands there
        --look MODEL.glb --picture OUT.png [options]
          --from X,Y,Z             from which side; the model fills the picture (default 0.5,0.3,1)
          --eye X,Y,Z --at X,Y,Z   where the camera stands and looks instead, in metres
          --fov DEGREES            lens (default 34)
          --size WxH               pixels (default 1280x720)
          --light NAME             {string.Join(", ", Light.Places.Keys)}
        """;

    /// <summary>
    /// Returns 0 when the picture was taken, 1 after a fault that is reported, and 2 when --look or
    /// --picture is missing.
    /// </summary>
    public static int Run(string[] args)
    {
        // Gives the word after the first occurrence of the name, or null if the name is absent or
        // stands last.
        string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var i && i + 1 < args.Length ? args[i + 1] : null;

        if (Option("--look") is not { } model || Option("--picture") is not { } picture)
        {
            Console.WriteLine(Help);
            return 2;
        }
        const string bundles = "build/bundles/Android";
        // Null when there is no such file. Like bundles, the path counts from the working
        // directory.
        var builtIn = File.Exists("build/builtin") ? "build/builtin" : null;
        try
        {
            // The x becomes a comma so that Numbers can read it: "1280x720" turns into 1280 and
            // 720.
            var size = Numbers((Option("--size") ?? (model.EndsWith(".glb") ? "1280x720" : "1920x1080")).Replace('x', ','), 2);
            var (width, height) = ((int)size[0], (int)size[1]);
            // The moments are asked for first, since effects end in .xml as well and would
            // otherwise be taken for a screen. Whatever is neither goes to ModelPhoto.
            Photo photo = Option("--moments") is { } moments ? new EffectPhoto
            {
                Picture = picture, Width = width, Height = height, Bundles = bundles, BuiltIn = builtIn,
                Effects = model.Split(','), Moments = Numbers(moments), Room = Numbers(Option("--room") ?? "3", 1)[0], Figure = Option("--figure"),
            }
            : model.EndsWith(".xml") ? new ScreenPhoto { Picture = picture, Width = width, Height = height, Bundles = bundles,
                BuiltIn = builtIn, Screen = model }
            : new ModelPhoto
            {
                Picture = picture, Width = width, Height = height, BuiltIn = builtIn,
                Model = model, From = Point(Option("--from") ?? "0.5,0.3,1"), Eye = Option("--eye") is { } eye ? Point(eye) : null,
                At = Point(Option("--at") ?? "0,0,0"),
                FieldOfView = Numbers(Option("--fov") ?? "34", 1)[0], Light = Option("--light") ?? "town",
            };
            photo.Take();
            return 0;
        }
        catch (Exception fault) when (fault is IOException or FormatException or InvalidDataException or MarkupException)
        {
            // Only the kinds of fault named above end in a plain message; others pass through with
            // their trace.
            Console.Error.WriteLine(fault.Message);
            return 1;
        }
    }

    static Vector3 Point(string text) => new(Numbers(text, 3));

    /// <summary>
    /// A wrong count is thrown as FormatException, the same kind that float.Parse throws, so Run
    /// reports both alike.
    /// </summary>
    static float[] Numbers(string text, int count) => Numbers(text) is { } numbers && numbers.Length == count ? numbers
        : throw new FormatException($"'{text}' should be {count} numbers with commas.");

    /// <summary>
    /// The invariant culture keeps the point as the decimal sign on any system, while the comma
    /// parts the numbers. An empty part, as in "1,,2", throws.
    /// </summary>
    static float[] Numbers(string text) => Array.ConvertAll(text.Split(','), part => float.Parse(part, CultureInfo.InvariantCulture));
}
