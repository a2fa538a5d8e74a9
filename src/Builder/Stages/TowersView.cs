/*
 * Makes three PNG layers of one view: sky with far clouds, the towers, and the near clouds. Build
 * turns each entry of Towers into a piece, Subjects splits it into what Photographer takes, and
 * Clouds heaps up both the far and the near clouds. The layers share the camera in View, so a
 * change to its eye, target or lens concerns them all. Above differs from View only in its light,
 * and the near clouds are also given a width of their own.
 */
using Velmora.Builder.Places;
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Stages;

/// <summary>Photographs the three towers over a sea of clouds, and the clouds before them, which drift.</summary>
sealed class TowersView : IMaker
{
    /// <summary>The higher, the less is said: fewer horns, narrower walls.</summary>
    static readonly (float X, float Radius, float Height, string Roof, string Stone, string Band, (int Side, float Height)[] Horns)[] Towers =
    [
        (-6.75f, 1.62f, 4.5f, "E06A4E", "F4E0C4", "D2463F", [(1, 1.9f), (-1, 2.5f)]),
        (0, 1.36f, 6, "4A9E98", "E8E6E2", "3F6FB5", [(-1, 2.3f), (1, 4)]),
        (6.75f, 1.1f, 7.6f, "8462BC", "D9D0EA", "F0B64A", [(1, 3.3f)]),
    ];

    const int Drift = 320;                              // pixels that the nearest clouds have to spare

    /// <summary>
    /// Has to stand before View and Above, since static fields are set in the order of the text and
    /// both read it. FogFrom lies beyond the towers, which are about 26 from the eye; the farthest
    /// clouds, at z = -46, are 71.5 away and lie deep in the fog.
    /// </summary>
    static readonly Light Dawn = new()
    {
        Sun = Vector3.Normalize(new(-.52f, .62f, .58f)), SunColor = Hex("FFEEDA"), Shade = Hex("9A86CC"), Rim = Hex("FFD8B0"),
        RimFrom = Vector3.Normalize(new(.5f, .35f, -.75f)), RimStrength = .8f, Fog = Hex("F9CDBB"), FogFrom = 30, FogTo = 82, FogStrength = .85f,
    };

    static readonly Shot View = new Shot { Eye = new(0, 3.7f, 25.5f), Target = new(0, 2.75f, 0), FieldOfView = 26, Outline = 0, Light = Dawn }.Grown();

    /// <summary>Light shines through clouds.</summary>
    static readonly Shot Above = View with { Light = Dawn with { Shade = Hex("DCC4E2"), Under = Vector3.One } };

    IEnumerable<string> IMaker.Code => ["Stages", "Places", "Modelling", "Photo"];

    /// <summary>
    /// Each row of clouds is z, count, width, height and size. The sky's rows all lie behind the
    /// towers at z = 0, those of clouds.png before them, which lets the towers go in between as a
    /// layer.
    /// </summary>
    public IEnumerable<MadeFile> List(Content content) =>
    [
        new("ui/uichallenge/sky.png", "", static () => Photographer.Take(
        [
            new(Heaven.Dome([(-4, "FFE0B8"), (0, "FFCFAE"), (2, "E8A0B2"), (6, "8480CC"), (12, "3C4F9E")], (9, .5f, 13, "FFE8B4"))
                .Add(Heaven.Stars(90))) { Sky = true },
            new(Clouds(3, (-46, 15, 86, -3.2f, 5.2f), (-30, 14, 62, -2.2f, 3.6f), (-16, 12, 44, -1.1f, 2.6f), (-7, 12, 32, -.5f, 2))),
        ], Above).ToPng()),
        new("ui/uichallenge/towers.png", "", static () =>
            Photographer.Take([.. Towers.SelectMany(static (tower, number) => Subjects(Build(tower, number)))], View).ToPng()),
        new("ui/uichallenge/clouds.png", "", static () =>
            Photographer.Take(Clouds(8, (2.2f, 18, 38, -.1f, 1.2f), (5, 17, 34, -.75f, 1.4f), (8, 16, 30, -1.5f, 1.6f), (11, 16, 26, -2.2f, 1.6f)),
                Above with { Width = Backdrop.Width + Drift }).ToPng()),
    ];

    /// <summary>
    /// The panes are a subject apart because they need a tint and the Sky flag, which the walls
    /// must not get.
    /// </summary>
    static IEnumerable<Subject> Subjects(Piece tower) => [new(tower.Body), new(tower.Panes) { Tint = Hex("FFD27A"), Sky = true }];

    /// <summary>
    /// Everything is fixed to the tower while it stands at the origin, and At moves the whole at
    /// the end. A part added after that would not come along.
    /// </summary>
    static Piece Build((float X, float Radius, float Height, string Roof, string Stone, string Band, (int Side, float Height)[] Horns) look, int number)
    {
        var tower = Fortress.Tower(number + 3, look.Radius, look.Height, Hex(look.Roof), Hex(look.Stone));
        // Bands at 30% and 60% of the height, so at 1.35 and 2.7 for the first tower. The profile
        // starts and ends at .98 of the radius, inside the wall, to leave no gap behind the band.
        foreach (var share in (ReadOnlySpan<float>)[.3f, .6f])
            tower.Add(Lathe([(look.Radius * .98f, 0), (look.Radius * 1.08f, .05f), (look.Radius * 1.08f, .2f), (look.Radius * .98f, .25f)], 28)
                .Move(0, look.Height * share, 0).Paint(look.Band));
        // The first turn leans the horn 60 degrees outwards to its side, the second brings it 28
        // degrees towards the camera; swapped, they would give another direction. Its foot is at
        // about .87 of the radius, so the neck comes out of the wall.
        foreach (var (side, height) in look.Horns)
            tower.Add(Trumpet(look.Band).Turn(0, 0, -side * 60).Turn(0, -side * 28).Move(side * look.Radius * .8f, height, look.Radius * .35f));
        // Grows with the same height and radius that Fortress.Tower got: 4.5 + .8 + 1.62 * 2.6 =
        // 9.51 for the first. If the roof's shape changes there, the flag has to follow here.
        var pole = look.Height + .8f + look.Radius * 2.6f;
        // The ripple is 0 at u = 0, so the flag stays at its pole; towards the tip it narrows by
        // 12% and sags by .05.
        tower.Add(Sheet((u, v) => new(u * 1.1f, (.5f - v) * .62f * (1 - .12f * u) - .05f * u, .12f * MathF.Sin(u * 5)), 10, 2).Move(.03f, pole + .3f, 0)
            .Paint(look.Band));
        return tower.At(look.X, 0, 0, .7f);
    }

    /// <summary>Long enough to be seen from the side, where one knows it by its neck.</summary>
    static Mesh Trumpet(string band) => SoftLathe([(.1f, 0), (.11f, .8f), (.2f, 1.3f), (.66f, 1.85f), (.7f, 1.86f)], 24, 20).Paint(Gold, Look.Metal)
        .Add(SoftLathe([(.69f, 1.87f), (.6f, 1.84f), (.18f, 1.35f), (0, 1.2f)], 24, 14).Paint("A06A2C"))
        .Add(Ring(.13f, .05f, 18, 6).Move(0, .85f, 0).Paint(band));

    /// <param name="rows">From far to near: distance, how many heaps, over which width, how high, how large.</param>
    static Mesh Clouds(int seed, params ReadOnlySpan<(float Z, int Count, float Width, float Y, float Size)> rows)
    {
        // The fixed seed repeats the same clouds at each build. An added, dropped or reordered
        // call to the dice changes all that follow, in later rows too.
        var (dice, clouds) = (new Random(seed), new Mesh());
        foreach (var (z, count, width, y, size) in rows)
            for (var heap = 0; heap < count; heap++)
            {
                // Dividing by 2f keeps the row centred for even counts as well. With 18 heaps over
                // 38 they stand 2.11 apart from -17.94 to 17.94, each shifted by up to .7.
                var (x, large) = ((heap - (count - 1) / 2f) * width / count + (dice.NextSingle() - .5f) * 1.4f, size * (.8f + .4f * dice.NextSingle()));
                var (up, color) = (y + dice.NextSingle() * .15f * size, Hex(dice.NextSingle() < .3f ? "F3DCE6" : "F8E9EC"));
                // Five balls make a heap, .52 of its size apart and at least .55 in radius, so
                // they overlap. The middle one is raised by .32 of the size, its neighbours by .16
                // and the outer ones not at all.
                for (var puff = -2; puff <= 2; puff++)
                    clouds.Add(Ball(large * (.55f + .4f * dice.NextSingle()), large * (.36f + .22f * dice.NextSingle()), large * .5f, 24, 14)
                        .Move(x + puff * large * .52f, up + (2 - Math.Abs(puff)) * large * .16f + dice.NextSingle() * large * .1f,
                            z + dice.NextSingle() * large * .3f).Paint(color));
            }
        return clouds;
    }
}
