/*
 * Builds the island battle ground, a sandbank in shallow water with a floor of overlapping
 * letters. Build puts palms, rocks, stranded letters, boat and lighthouse into beach, and sea,
 * sand, floor and sky into field, then passes both to BattleField.Finished. Letter supplies the
 * small pieces: those on the shore, those afloat and those given to Finished. Letters makes the
 * large flat sheets of the floor and has a generator of its own, so changes in Build leave it as
 * it is.
 */
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>s201. Where letters that were never sent wash ashore.</summary>
static class Island
{
    public static Scenery Build()
    {
        var field = BattleField.Ground("s201");
        var beach = new Piece();
        Vector3 sand = Hex("F4DDA8");
        foreach (var (x, z, height, bend) in (ReadOnlySpan<(float, float, float, float)>)[(-8.6f, -5.4f, 4.8f, 1.1f), (-9.8f, -4.4f, 3.8f, -.7f),
            (9.4f, -5, 5, -1.2f), (12.4f, -2, 4.2f, .7f), (-13, -.6f, 4.4f, .8f)])
            beach.Add(Railway.Palm(height, bend).At(x, z));
        var dice = new Random(5);
        for (var i = 0; i < 26; i++)
        {
            // The angles run from .45 to 1.55 pi, 81 to 279 degrees, so the finds lie round the
            // back and sides and leave the front free.
            var (x, z) = MathF.SinCos(MathF.PI * (.45f + 1.1f * dice.NextSingle()));
            var at = new Vector2(x * (9.8f + 2 * dice.NextSingle()), z * (7.2f + 1.6f * dice.NextSingle()));
            // Numbers divisible by three become rocks, 9 of the 26. The other 17 are passed to
            // Letter, where an even number gives a sheet and an odd one a bottle.
            if (i % 3 == 0)
                beach.Add(Greenery.Clump(dice, .3f + .4f * dice.NextSingle(), 0, 1.2f, .7f)
                    .Paint(Hex("B8ACC0") * (.9f + .2f * dice.NextSingle())).At(at.X, at.Y));
            else
                beach.Add(Letter(i).At(at.X, at.Y, dice.Next(360)));
        }
        beach.Add(Boat().At(-5.4f, -7.6f, 28)).Add(Lighthouse().At(15, -31, 0, 1, .6f)).Add(Market.Crate().At(7, -6.6f, 20, .7f))
            .Add(Market.Barrel().At(7.8f, -6.2f));
        // Heights make the shore: the sea lies at -.34, the shallows rise to -.14 and the sand to
        // -.05. The sand shows where its curve is above that of the shallows, and it stays below
        // the floor.
        field.Add(Disc(120, 48).Move(0, -.34f, -40).Paint("3FB4CC", Look.NoRim))
            .Add(Ball(19, .6f, 13, 48, 5).Move(0, -.74f, -1.2f).Paint("7FDCDC", Look.NoRim))
            .Add(Ball(17.4f, .75f, 11.6f, 48, 6).Move(0, -.8f, -1).Paint(sand, Look.NoRim));
        field.Add(Letters());
        foreach (var (x, z, wide, high, color) in (ReadOnlySpan<(float, float, float, float, string)>)[(-18, -40, 8, 3.4f, "8FBF6A"),
            (15, -32, 4, 1, "D9C49A"), (-46, -54, 14, 5, "8FBF7A"), (44, -60, 18, 6, "86B880")])
            field.Add(Ball(wide, high, wide * .5f, 18, 7).Move(x, -.6f, z).Paint(color));
        for (var i = 0; i < 3; i++)
        {
            // Both arrays are read by i, so their lengths and the loop's bound of three must
            // agree.
            var (x, z) = (new[] { -2f, 7, -10 }[i], new[] { -14f, -17, -19 }[i]);
            field.Move($"bottle{i + 1}", Letter(i * 3 + 1).Scale(1.6f), new(x, -.2f, z),
                t => new() { Move = new(Wave(t + i * .2f, 1, .8f), Wave(t + i * .3f, 9, .09f), 0), Turn = new(0, Wave(t, 2, 25), Wave(t + i * .1f, 9, 10)) });
        }
        // Sixty thin ovals go into one mesh, so a single motion carries them. They lie at -.3,
        // just over the sea at -.34.
        var waves = new Mesh();
        for (var i = 0; i < 60; i++)
            waves.Add(Disc(1, 8).Scale(.6f + 1.6f * dice.NextSingle(), 1, .05f + .05f * dice.NextSingle())
                .Move((dice.NextSingle() - .5f) * 60, 0, -13 - dice.NextSingle() * 34).Paint(Hex("8FE0E4"), Look.NoRim));
        field.Move("waves", waves, new(0, -.3f, 0), t => new() { Move = new(Wave(t, 4, .5f), 0, 0) });
        var day = Heaven.Dome([(0, "F2F8E4"), (2, "B8E8EC"), (6, "6CC4E4"), (14, "3F9CD4")], (18, 9, 18, "FFFBE4"));
        day.Add(Heaven.Clouds(Vector3.One, Hex("D4ECF4"), (-11, 3.4f, 7), (9, 4.4f, 6), (-30, 4.6f, 9), (30, 4.4f, 10)));
        field.Hours.Add(new("day", "town", day));
        return BattleField.Finished(field, beach, i => Letter(i).Scale(.7f), 1.6f, .1f);
    }

    /// <summary>Who walks here walks on letters; every tide brings a layer.</summary>
    static Mesh Letters()
    {
        var dice = new Random(109);
        var floor = BattleField.Hoop(0, 9.6f, .002f, Hex("E6C88E"), rough: .015f);
        Vector3[] papers = [Hex("F9ECCF"), Hex("F6DDB4"), Hex("FBE6D4"), Hex("F1E3C4"), Hex("F8D9BC")], seals = [Red, Hex("4F86B8"), Hex("5F9450")];
        for (var row = -4; row <= 4; row++)
            for (var column = -5; column <= 5; column++)
            {
                // Odd rows shift by half a column, .96. The bit test gives 1 for -3 as well, where
                // a remainder would give -1.
                var (x, z) = ((column + (row & 1) * .5f) * 1.92f + .3f * dice.NextSingle(), row * 1.42f + .24f * dice.NextSingle());
                // Keeps an oval with half axes of about 9.0 and 6.4. The two draws for the place
                // have been made by then, but those below are skipped, so another limit also
                // changes the letters that follow.
                if (x * x / 1.1f + z * z / .55f > 74)
                    continue;
                // Six numbers for two sides with three seal colours: 0 to 2 show the back with
                // flap and seal, 3 to 5 the front with a stamp, where 3 is taken off for the
                // index.
                var (number, paper, ink) = (dice.Next(6), papers[dice.Next(papers.Length)], Hex("CFA67E"));
                // The lower tile is .03 larger on each side, which leaves an outline of ink.
                var letter = BattleField.Tile(2.26f, 1.62f, 0, ink).Add(BattleField.Tile(2.2f, 1.56f, .003f, paper));
                if (number < 3)
                    letter.Add(BattleField.Flat(.006f, ink, (-1.1f, -.78f), (-1.02f, -.78f), (0, .06f), (1.02f, -.78f), (1.1f, -.78f), (0, .14f)))
                        .Add(Disc(.17f, 14).Move(0, .009f, .08f).Paint(seals[number]).Lying());
                else
                {
                    letter.Add(BattleField.Tile(.32f, .38f, .006f, seals[number - 3]).Move(.82f, 0, -.48f))
                        .Add(BattleField.Tile(.2f, .26f, .009f, Ivory).Move(.82f, 0, -.48f));
                    // The lines measure 1.1, .9 and .7. As the centre moves by half of what is
                    // lost, they all end at .25 and step in on the left.
                    for (var line = 0; line < 3; line++)
                        letter.Add(BattleField.Tile(1.1f - .2f * line, .07f, .006f, ink).Move(-.3f + .1f * line, 0, -.1f + .24f * line));
                }
                // Neighbours overlap, so four levels keep them apart, and the step of .011 exceeds
                // the .009 a letter needs. Column 0 in row 0 gives level 0, column 1 level 2. The
                // sum can fall to -22; adding 40 keeps the remainder from going negative.
                floor.Add(letter.Turn(0, -16 + 32 * dice.NextSingle()).Move(x, .006f + .011f * ((column * 2 + row * 3 + 40) % 4), z));
            }
        return floor;
    }

    /// <summary>A letter, every other one in its bottle.</summary>
    internal static Mesh Letter(int number) => number % 2 == 0
        ? Box(.46f, .05f, .32f, .01f).Turn(0, 0, 9).Move(0, .05f, 0).Paint(Ivory).Add(Disc(.05f, 8).Turn(0, 0, 9).Move(0, .08f, 0).Paint(Red))
        : SoftLathe([(.1f, 0), (.13f, .04f), (.13f, .3f), (.05f, .42f), (.05f, .54f)], 10, 9).Turn(0, 0, 74).Move(.2f, .14f, 0)
            .Paint(Hex("8FD0B8"), Look.Metal).Add(Cylinder(.05f, .05f, .08f, 6).Turn(0, 0, 74).Move(-.34f, .3f, 0).Paint("B5764A"));

    /// <summary>
    /// The hull is a bent sheet: u runs from end to end, v from one rim under the keel to the
    /// other. It is open at the top, so its inside has to be visible too.
    /// </summary>
    internal static Mesh Boat()
    {
        var boat = Grid((u, v) =>
        {
            var x = (u - .5f) * 3.8f;
            // Half the width: .78 in the middle, about .67 halfway out and 0 at the ends. Max
            // guards the power, since a base that rounding pushed below zero would give NaN.
            var wide = .78f * MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(u - .5f) * 2, 2.4f)), .7f);
            var (down, out_) = MathF.SinCos(v * MathF.PI);
            // The rim climbs from .85 in the middle to 1.15 at the ends, and the keel hangs .75
            // below it.
            return new(x, .85f + .3f * MathF.Pow(MathF.Abs(u - .5f) * 2, 2) - .75f * down, out_ * wide);
        }, 12, 8).Smooth(80).TwoSided().Paint("C4604F");
        foreach (var x in (ReadOnlySpan<float>)[-.8f, .6f])
            boat.Add(Box(.3f, .06f, 1.3f).Move(x, .62f, 0).Paint("D99A62"));
        return boat.Turn(14);
    }

    /// <summary>
    /// Five drums of 1.3 make a shaft of 6.5. Each begins with the radius at which the one below
    /// ends, 1.2 down to .6, so no step shows.
    /// </summary>
    internal static Piece Lighthouse()
    {
        var tower = new Piece();
        for (var i = 0; i < 5; i++)
            tower.Add(Lathe([(1.2f - i * .12f, i * 1.3f), (1.08f - i * .12f, i * 1.3f + 1.3f)], 14).Paint(i % 2 == 0 ? Ivory : Red));
        // The lantern goes into Lamps and not into the body with the rest. It fills 6.6 to 7.4,
        // between the gallery and the roof.
        tower.Lamps.Add(Cylinder(.42f, .42f, .8f, 10).Move(0, 7, 0));
        return tower.Add(Cylinder(.85f, .85f, .16f, 14).Move(0, 6.55f, 0).Add(Cylinder(.7f, 0, .8f, 12).Move(0, 7.8f, 0)).Paint(Blue));
    }
}
