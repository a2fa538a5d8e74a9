/*
 * Makes the loose pictures that go with the chart sheets. List pairs each file name with a
 * function that draws it, so no picture is made until that function runs. Clouds, compass and
 * spoon are meshes photographed as PNG, while the glitter is drawn flat at the size of a sheet, so
 * its pixels match those of the islands. File numbers double as random seeds, which keeps each
 * picture the same from run to run.
 */
using SkiaSharp;

namespace Velmora.Builder.Chart;

/// <summary>What moves over the sea chart: clouds, the glitter of the water, and a compass whose needle is a spoon.</summary>
sealed class ChartThings : IMaker
{
    /// <summary>Where islands lie on every sheet, in its pixels: nothing glitters there.</summary>
    static readonly (float X, float Y, float Wide, float Deep)[] Land =
        [(690, 320, 500, 290), (330, 660, 350, 170), (1610, 430, 350, 310), (1130, 770, 290, 130)];

    public IEnumerable<MadeFile> List(Content content) =>
    [
        .. Enumerable.Range(1, 3)
            .Select(static number => new MadeFile($"img_chart/pack/cloud{number}.png", "", () => Photograph(Cloud(number), new(0, .9f, 1), 640, 400))),
        .. Enumerable.Range(1, 2).Select(static number => new MadeFile($"img_chart/pack/glitter{number}.png", "", () => Glitter(number))),
        new("img_chart/pack/compass.png", "", static () => Photograph(Compass(), new(0, 1, .001f), 400, 400)),
        new("img_chart/pack/spoon.png", "", static () => Photograph(Spoon(), new(0, 1, .001f), 120, 320)),
    ];

    static byte[] Photograph(Mesh thing, Vector3 from, int width, int height)
    {
        Subject[] subjects = [new(thing)];
        return Photographer.Take(subjects, Shot.Of(subjects, from, 14, width, height, .95f) with { Outline = 2, Smooth = 3 }).ToPng();
    }

    static Mesh Cloud(int seed)
    {
        // The lift is multiplied by 3 - |i - 3|, which is 0 for the outer balls and 3 for the
        // middle one, so the cloud has a flat base and a high centre.
        var dice = new Random(seed);
        return Finish.Join(Enumerable.Range(0, 7).Select(i => Ball(1.1f + dice.NextSingle() * .7f, .9f + dice.NextSingle() * .4f, .9f, 22, 14)
            .Move((i - 3) * 1.05f, dice.NextSingle() * .7f * (3 - Math.Abs(i - 3)), dice.NextSingle() * .6f))).WithoutOutline().Paint("FFFDF8", Look.NoRim);
    }

    static byte[] Glitter(int seed) => Picture.Draw(ChartSheet.Width, ChartSheet.Height, canvas =>
    {
        using var light = new SKPaint { IsAntialias = true, Color = SKColor.Parse("FFFFF0") };
        var dice = new Random(seed);
        for (var i = 0; i < 260; i++)
        {
            // All three numbers are drawn before the test for land, so a change to Land drops or
            // adds glints without moving the others.
            var (x, y, size) = (dice.NextSingle() * ChartSheet.Width, dice.NextSingle() * ChartSheet.Height, 10 + 26 * dice.NextSingle());
            // Below 1 means that the centre lies inside the island's ellipse, whose Wide and Deep
            // are half axes.
            if (Array.Exists(Land, isle => MathF.Pow((x - isle.X) / isle.Wide, 2) + MathF.Pow((y - isle.Y) / isle.Deep, 2) < 1))
                continue;
            using var glint = new SKPath();
            glint.MoveTo(x - size, y);
            glint.QuadTo(x, y - size * .22f, x + size, y);
            glint.QuadTo(x, y + size * .22f, x - size, y);
            canvas.DrawPath(glint, light);
        }
    });

    /// <summary>Seen from above, upwards is -z.</summary>
    static Mesh Compass()
    {
        var compass = Disc(3.2f, 56).Paint("FFF3D8", Look.NoRim).Add(Ring(3.2f, .16f, 56, 8).Paint(Gold, Look.Metal)).Add(Ring(2.86f, .12f, 56, 6).Paint(Blue))
            .Add(Ring(2.2f, .03f, 48, 4).Paint("C99A5A"));
        // Each of the eight points has a light and a dark half. The long ones lie at .3 down to
        // .21 and the short ones at .18 down to .09, so no two points share a height and the long
        // ones cover the short. Point 0 is the red one and looks up.
        for (var i = 0; i < 8; i++)
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                compass.Add(Cut([(0, i % 2 == 0 ? 2.5f : 1.6f), (side * .46f, .46f), (0, 0)]).Turn(-90).Turn(0, i * 45)
                    .Move(0, .3f - .03f * (i % 2 * 4 + i / 2), 0)
                    .Paint((i == 0, side) switch { (true, 1) => "D2463F", (true, _) => "F08A72", (_, 1) => "C9A05A", _ => "F0CF8A" }, Look.NoRim));
        return compass;
    }

    /// <summary>
    /// The dark pin marks the origin, close to the middle of the spoon, which reaches from z = -2.5
    /// at the bowl to 2.4 at the handle.
    /// </summary>
    static Mesh Spoon() => Ball(.62f, .16f, .90f, 24, 10).Move(0, 0, -1.6f).Add(Box(.22f, .14f, 3.4f, .06f).Move(0, 0, .7f)).Paint(Gold, Look.Metal)
        .Add(Ball(.42f, .06f, .64f, 20, 6).Move(0, .14f, -1.62f).WithoutOutline().Paint("EDA544", Look.NoRim))
        .Add(Ball(.17f, .12f, .17f).Move(0, .1f, 0).Paint(DarkLeather));
}
