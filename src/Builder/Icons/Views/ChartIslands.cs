/*
 * Makes the pictures of the sea chart. Islands, clouds and the compass are small models that
 * Photograph turns into images, while the sea is painted flat with Medal.Draw and Glyph.Stroke. An
 * island starts with Islet, whose ground has its top at about height 0, and the toys are then
 * added on it. List yields functions, so a model is built only when its picture is asked for.
 * Random numbers come from fixed seeds, which keeps the pictures the same from run to run.
 */
using System.Numerics;
using SkiaSharp;
using Velmora.Builder.Bundles;
using Velmora.Builder.Icons.Signs;
using Velmora.Builder.Modelling;
using Velmora.Builder.Photo;
using Velmora.Builder.Places;
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Modelling.Palette;
using static Velmora.Builder.Modelling.Shapes;

namespace Velmora.Builder.Icons.Views;

/// <summary>The toys that lie on the sea chart: an island for each chapter of the story, clouds, a compass, and the sea. Metres, as in the places they stand for.</summary>
sealed class ChartIslands : IMaker
{
    const int Width = 640, Height = 520;

    static readonly Vector3 Grass = Hex("8FBF5A"), Sand = Hex("F0DCA8"), Dune = Hex("E8C27A"), Snow = Hex("DCE8F4"), Ash = Hex("6A4A6C"),
        Night = Hex("7F8FC8"), RedRoof = Hex("D8604A"), BlueRoof = Hex("5A86C0"),
        TealRoof = Hex("4FA08C"), AmberRoof = Hex("E0A04A");

    /// <summary>
    /// The place in this array is the chapter's number, so the first entry becomes island01 and an
    /// insertion shifts those behind it. In At, the first two numbers are x and z on the ground; z
    /// grows towards the viewpoint that Photograph uses by default.
    /// </summary>
    static readonly Func<Piece>[] Chapters =
    [
        () => Islet(Grass).Add(Windy.Mill(RedRoof).Add(Windy.Sails().Move(0, 7, 2.3f)).At(-2.2f, -1.6f, 20, .62f)).Add(Wilds.Bale().At(2.4f, 1.2f, 30))
            .Add(Wilds.Bale().At(3.6f, -.2f, -20)).Add(Wilds.PartyTable(2.4f).At(.4f, 3, 10)).Add(Trees(3.6f, -2.4f, Grass)),
        () => Islet(Grass).Add(new House(3) { Roof = TealRoof }.Build().At(-2.2f, -1.2f, 24, .72f))
            .Add(new House(6) { Roof = AmberRoof }.Build().At(2.6f, -1.8f, -22, .66f))
            .Add(Market.Line(new(-2, 2.6f, 2.2f), new(3, 2.6f, 2), .5f, .8f, Market.Washing).At(0, 0)).Add(Pole(-2, 2.2f)).Add(Pole(3, 2))
            .Add(Trees(-4.6f, 1.6f, Grass)),
        () => Islet(Grass).Add(Fortress.Castle(BlueRoof).At(0, -1.6f, 0, .34f)).Add(Furniture.Table(Red).At(0, 3.4f, 0, 1.1f)).Add(Trees(-4.4f, .8f, Grass))
            .Add(Trees(4.2f, 1, Grass)),
        () => Islet(Dune).Add(Works.Clock(7).At(0, -1.2f, 0, .86f)).Add(Wilds.Cactus(2.2f).At(-3.4f, 1, 20)).Add(Wilds.Cactus(1.5f).At(3.2f, 2.2f, -30))
            .Add(Railway.Palm(3.6f, .6f).At(3.8f, -1.4f)),
        () => Islet(Dune).Add(Market.Stall(1, Red, "D2463F", "F0B64A").At(-2.9f, .8f, 24)).Add(Market.Stall(2, Blue, "5F9450", "EE8F3F").At(2.9f, .6f, -24))
            .Add(Works.Dome(2, 2.4f, TealRoof, Hex("F2DDB8")).At(0, -2.6f)).Add(Railway.Palm(3.4f, -.5f).At(-4.8f, -1.4f)),
        () => Islet(Night).Add(Fortress.Tower(4, 1.5f, 5.4f, Plum).At(-1.2f, -1.4f)).Add(Fortress.Tower(7, 1, 3.6f, Plum).At(1.6f, -1.8f))
            .Add(new House(8) { Roof = Plum }.Build().At(3, 1, -26, .55f)).Add(Trees(-4, 1.6f, Hex("6A7FB0"))),
        () => Islet(Sand).Add(Furniture.Mailbox(Red).At(-.6f, 1.4f, 12, 2.1f)).Add(Railway.Palm(4.4f, .7f).At(2.6f, -.8f))
            .Add(Railway.Palm(3.2f, -.6f).At(-3.6f, -1.2f)).Add(Market.Barrel().At(2.4f, 2.6f, 0, 1.2f)).Add(Market.Crate().At(-3.2f, 2.2f, 24)),
        () => Islet(Hex("7FB8A8")).Add(Library.Tree().At(0, -1.6f, 0, .5f))
            .Add(Library.Tower(3, Violet, .3f, (2.2f, 0, false), (1.8f, 2, true)).At(3.4f, .6f, -20, .72f))
            .Add(Magic.Crystal(.4f, 1.8f, Hex("8FF0FF")).At(-3.6f, 1.8f)),
        () => Islet(Snow).Add(Wilds.Menhir(2, 3.6f, 1.2f, rune: Hex("8FF0FF")).At(-2.2f, 0, 16))
            .Add(Wilds.Menhir(5, 3, 1.1f, rune: Hex("8FF0FF")).At(2.4f, -.4f, -20)).Add(Magic.Spire(1, 4.6f, BlueRoof).At(0, -2.2f))
            .Add(Trees(3.6f, 2, Hex("A8C8D8"))),
        () => Islet(Ash).Add(SoftLathe([(4.2f, 0), (2.4f, 2.2f), (1.3f, 4.4f), (1, 4.5f), (.8f, 4)], 22, 14).Paint("7A5280")
            .Add(Ball(.95f, .3f, .95f).Move(0, 4.2f, 0).Paint("FF9A4A", Look.Glow))
            .Add(Lock([new(.2f, 4.4f, .9f), new(.5f, 2.4f, 2.2f), new(.2f, .4f, 4)], .42f, .16f, Even, new(0, .5f, 1)).Paint("FF8A3A", Look.Glow)).At(0, -1))
            .Add(Wilds.Spike(3, 2.2f, .8f, Ash).At(-4, 1.6f)).Add(Wilds.Spike(6, 1.7f, .7f, Ash).At(4, 1.6f)),
        () => Islet(Hex("D8D0C0")).Add(Wilds.Lion(Hex("E4DCD0"), Hex("D8B070")).At(-2.4f, 1, 20, 1.1f))
            .Add(Wilds.Lion(Hex("E4DCD0"), Hex("D8B070")).At(2.4f, 1, -20, 1.1f)).Add(Pillars()),
        () => Islet(Night).Add(new House(5) { Roof = BlueRoof }.Build().At(-2.8f, -1, 26, .66f))
            .Add(new House(9) { Roof = Violet }.Build().At(2.8f, -1, -26, .66f)).Add(Furniture.Chair(Red, 1.5f, crown: true).At(0, 2.6f, 0, 1.5f))
            .Add(Market.Lamp().At(-2, 3.2f, 0, .8f)),
        () => Islet(Grass).Add(Fortress.Castle(RedRoof).At(0, -1, 0, .42f)).Add(Trees(-4.2f, 1.4f, Grass)).Add(Trees(4, 1.8f, Grass)),
        () => Islet(Grass).Add(new House(11) { Roof = AmberRoof, Shop = true }.Build().At(0, -1.2f, 0, .92f)).Add(Furniture.Pot().At(2.8f, 2.6f, 0, .9f, .7f))
            .Add(Trees(-4.2f, .4f, Grass)).Add(Trees(4.4f, -1, Grass)).Add(Wilds.Fence(2.4f).At(-2.4f, 3.4f, 8)),
    ];

    IEnumerable<string> IMaker.Code => ["Icons", "Places", "Figures", "Modelling", "Photo"];

    public IEnumerable<MadeFile> List(Content content)
    {
        for (var chapter = 1; chapter <= Chapters.Length; chapter++)
        {
            // Taken out of the array here because the loop variable is shared by the functions:
            // after the loop it is 15, one past the 14 chapters.
            var make = Chapters[chapter - 1];
            yield return new($"img_map/pack/island{chapter:00}.png", "", () => Photograph(make()));
        }
        for (var cloud = 1; cloud <= 3; cloud++)
        {
            // The number doubles as the seed, so the three clouds differ.
            var seed = cloud;
            yield return new($"img_map/pack/cloud{cloud}.png", "", () => Photograph(Cloud(seed)));
        }
        yield return new("img_map/pack/sea.png", "", Sea);
        // Seen from above, as the rose lies flat; the z of .001 keeps the view direction from
        // being exactly the vertical axis.
        yield return new("img_map/pack/compass.png", "", () => Photograph(Compass(), new(0, 1, .001f)));
    }

    /// <summary>Water that can be laid side by side without a seam.</summary>
    static byte[] Sea() => Medal.Draw(canvas =>
    {
        canvas.Clear(SKColor.Parse("5CB8CE"));
        var dice = new Random(4);
        for (var i = 0; i < 26; i++)
        {
            // Spread evenly, so that no wave lies on another.
            var (x, y, size) = (i * 61.8f % 100, i * 100f / 26, 2.2f + dice.NextSingle() * 2);
            // T mirrors the first curve's control point, so a crest is followed by a trough. The
            // whole wave is four sizes long, about 9 to 17 units.
            using var wave = Glyph.Stroke($"M{-2 * size} 0Q{-size} {-size * .8f} 0 0T{2 * size} 0", .9f);
            using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse(i % 3 == 0 ? "A8E4E8" : "7CCCDC") };
            // Copies one field away on each side bring back what an edge cuts off: a wave at x 98
            // runs out on the right, and its copy at -2 goes on from the left.
            foreach (var (aside, down) in new[] { (0, 0), (100, 0), (-100, 0), (0, 100), (0, -100) })
            {
                canvas.Save();
                canvas.Translate(x + aside, y + down);
                canvas.DrawPath(wave, paint);
                canvas.Restore();
            }
        }
    }, 512, 512);

    /// <summary>
    /// Without a viewpoint the piece is seen from the front, about 32 degrees above the ground.
    /// </summary>
    static byte[] Photograph(Piece piece, Vector3? from = null)
    {
        Subject[] subjects = [new(piece.Body), new(piece.Panes) { Tint = Hex("6FA0C8") }, new(piece.Lamps) { Tint = Hex("FFE9A0"), Sky = true }];
        // Parts without triangles are dropped first, and the same list then serves to frame the
        // shot and to take it.
        var shown = subjects.Where(subject => subject.Mesh.Triangles.Count > 0).ToList();
        return Photographer.Take(shown, Shot.Of(shown, from ?? new(0, .62f, 1), 14, Width, Height, .97f) with { Outline = 0, Smooth = 2 }).ToPng();
    }

    /// <summary>Foam, a beach, and the ground that things stand on.</summary>
    static Piece Islet(Vector3 ground)
    {
        // Three layers, each narrower and higher than the last: foam 7.4 wide from the middle with
        // its top at -.68, sand 6.9 with its top at -.17, and ground 5.9 with its top at 0 to .02.
        // That leaves a ring of each in sight.
        var land = Ball(7.4f, .1f, 6.2f, 44, 4).Move(0, -.78f, 0).Paint("D8F6F4", Look.NoRim)
            .Add(Ball(6.9f, .55f, 5.7f, 44, 6).Move(0, -.72f, 0).Paint(Sand, Look.NoRim))
            .Add(Lathe([(5.5f, -.6f), (5.9f, -.34f), (5.7f, -.04f), (5.3f, 0), (0, .02f)], 44, 60).Scale(1, 1, .82f).Paint(ground, Look.NoRim));
        // It depends on the red part of the colour alone, so islands with the same ground share
        // one coast.
        var bay = ground.X * 40;                                        // every ground has a coast of its own
        // The toys are added after this, so only the land is bent and they keep their shape.
        return land.Each(v =>
        {
            var angle = MathF.Atan2(v.Position.X, v.Position.Z);
            // The whole numbers 3 and 5 make the wave meet itself after a full turn. The factor
            // stays within .905 and 1.095, and since it depends only on the angle, foam, beach and
            // ground bulge together.
            var far = 1 + .06f * MathF.Sin(3 * angle + bay) + .035f * MathF.Sin(5 * angle - bay);
            return v with { Position = new(v.Position.X * far, v.Position.Y, v.Position.Z * far) };
        }).At(0, 0);
    }

    /// <summary>
    /// The number for the tree comes from its x, as -4 gives -40, so trees in different places get
    /// different ones. A slightly lighter bush stands .9 to the right and in front.
    /// </summary>
    static Piece Trees(float x, float z, Vector3 leaf) => Greenery.Tree((int)(x * 10), leaf.Shade(.82f), 1).At(x, z, 0, .62f)
        .Add(Greenery.Bush(3, leaf.Shade(.9f)).At(x + .9f, z + .9f, 0, .8f));

    /// <summary>
    /// Raised by half its length to stand on the ground. Its top at 2.8 is just above the washing
    /// line, which is hung at 2.6 between the same two spots.
    /// </summary>
    static Piece Pole(float x, float z) => Cylinder(.07f, .06f, 2.8f, 8).Move(0, 1.4f, 0).Paint(DarkLeather).At(x, z);

    /// <summary>
    /// The columns stand at x -2.55, -.85, .85 and 2.55. Heights are stacked by hand: shafts to
    /// 3.4, capitals to 3.65, the beam to 4.15, where the gable begins; changing one means moving
    /// those above.
    /// </summary>
    static Piece Pillars() => Finish.Join(Enumerable.Range(0, 4)
        .Select(i => Cylinder(.42f, .36f, 3.2f, 14).Move((i - 1.5f) * 1.7f, 1.8f, -2).Add(Box(1.1f, .3f, 1.1f, .05f).Move((i - 1.5f) * 1.7f, 3.5f, -2))))
        .Add(Box(6.6f, .5f, 1.5f, .06f).Move(0, 3.9f, -2)).Add(Extrude([(-3.4f, 0), (3.4f, 0), (0, 1.3f)], 1.3f, .05f).Move(0, 4.15f, -2))
            .Add(Box(6.8f, .3f, 2, .05f).Move(0, .14f, -2)).Paint("F2EADC").At(0, 0);

    static Piece Cloud(int seed)
    {
        var dice = new Random(seed);
        // Seven balls 1.05 apart; the possible rise grows from 0 at the ends to 2.1 in the middle,
        // which makes a heap. The order of the dice calls decides the shape, so one more or less
        // reshapes the clouds.
        return Finish.Join(Enumerable.Range(0, 7)
            .Select(i => Ball(1.1f + dice.NextSingle() * .7f, .9f + dice.NextSingle() * .4f, .9f, 22, 14)
            .Move((i - 3) * 1.05f, dice.NextSingle() * .7f * (3 - Math.Abs(i - 3)), dice.NextSingle() * .6f)))
            .Paint("FFFDF8", Look.NoRim).At(0, 0);
    }

    static Piece Compass()
    {
        var rose = Disc(3.2f, 48).Paint("FFF3D8").Add(Ring(3.2f, .2f, 48, 8).Paint(Gold, Look.Metal)).Add(Ring(2.5f, .05f, 48, 6).Paint("C99A5A"));
        // Each of the eight points is a dark and a light half, which looks folded; even ones are
        // long, and the first is red. The heights all differ, from .4 down to .28 for the long
        // points and .24 to .12 for the short, so overlapping faces never share a plane and the
        // long ones lie on top. Add changes the rose itself, so its result is not kept.
        for (var i = 0; i < 8; i++)
            rose.Add(Cut([(0, i % 2 == 0 ? 2.9f : 1.9f), (.46f, .46f), (0, 0)]).Turn(-90).Turn(0, i * 45).Move(0, .4f - .04f * (i % 2 * 4 + i / 2), 0)
            .Paint(i == 0 ? "D2463F" : "3F6FB5", Look.NoRim))
                .Add(Cut([(0, i % 2 == 0 ? 2.9f : 1.9f), (-.46f, .46f), (0, 0)]).Turn(-90).Turn(0, i * 45).Move(0, .4f - .04f * (i % 2 * 4 + i / 2), 0)
                .Paint(i == 0 ? "F08A72" : "8FB4E4", Look.NoRim));
        // The knob covers the middle, where the points meet at their different heights.
        return rose.Add(Ball(.4f, .2f, .4f).Move(0, .42f, 0).Paint(Gold, Look.Metal)).At(0, 0);
    }
}
