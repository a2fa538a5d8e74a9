/*
 * Builds the lobby's scenery in code and hands it out as two photographs and a model. List only
 * names the files and gives each a function, so nothing is built until that function is called.
 * Stands gathers steps, crowd, towers, signs, motto, ground and sky in one Diorama; Front has just
 * two people, and both are taken with the same View so that they fit over each other. The places
 * on the oval come from On, Seat and Step, which the rows, guests, signs and stalls share: a
 * change there moves them together.
 */
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Stages;

/// <summary>
/// What lies round the team in the arena's lobby: "stands" with a full house and the restaurants that the loser may choose from, and "front",
/// two who sit before the player's nose. Between them the team itself stands on "dais", so all three are seen by the camera of content/ui/ui_pvp/podium.xml.
/// </summary>
sealed class ArenaView : IMaker
{
    const int Rows = 4, Quality = 90;
    const float Around = .8f;                                       // of their angle on the oval, people turn to its middle
    const float Dish = .62f;                                        // metres

    static readonly Vector3 Stone = Hex("E4CFA8");
    static readonly Vector3[] Coats = [Red, Blue, Teal, Violet, Orange, Green, Gold], Skins = [Hex("FFD9B8"), Hex("E3A878"), Hex("A8704C")],
        Hairs = [Hex("7A3F2A"), Hex("40364F"), Hex("F3BF5C"), Hex("B5562C"), Hex("D9D6E8")];

    /// <summary>
    /// Grown has to come last, because it widens the angle set here: 32 degrees over 1080 pixels
    /// become about 42.5 over 1464. The middle 1920 by 1080 pixels then still show what 32 degrees
    /// would.
    /// </summary>
    static readonly Shot View = new Shot
    {
        Eye = new(0, 3.9f, 13.9f), Target = new(0, 2.5f, 0), FieldOfView = 32, Outline = 1.1f, Shadowed = new(0, 0, -4),
        Light = Light.Studio with
        {
            Sun = Vector3.Normalize(new(-.30f, .78f, .55f)), SunColor = Hex("FFF4DC"), Rim = Hex("FFF3C4"), RimFrom = Vector3.Normalize(new(.5f, .4f, -.75f)),
            Fog = Hex("C9E4EF"), FogFrom = 15, FogTo = 46, FogStrength = .62f,
        },
    }.Grown();

    IEnumerable<string> IMaker.Code => ["Stages", "Places", "Figures", "Modelling", "Photo"];

    public IEnumerable<MadeFile> List(Content content) =>
    [
        new("ui/ui_pvp/stands.jpg", "", static () => Stands().Photograph(View).ToJpeg(Quality)),
        new("ui/ui_pvp/front.png", "", static () => Front().Photograph(View with { Outline = 2 }).ToPng()),
        new("ui/ui_pvp/dais.glb", "", static () => GltfWriter.Write(Dais())),
    ];

    /// <summary>
    /// Angle 0 is the middle of the back, and positive angles go to the right as the camera sees
    /// it. The oval is .74 as deep as wide: radius 10 at angle 0 gives z = -7.4.
    /// </summary>
    static Vector3 On(float angle, float radius, float y = 0) => new(MathF.Sin(angle) * radius, y, -MathF.Cos(angle) * radius * .74f);

    /// <summary>Turned to the middle, and put at its place on the oval.</summary>
    static Mesh Seat(Mesh mesh, float angle, Vector3 at) => mesh.Turn(0, -angle * Around * 180 / MathF.PI).Move(at);

    static Diorama Stands()
    {
        var (stands, house) = (new Mesh(), new Diorama());
        for (var row = 0; row < Rows; row++)
        {
            var (radius, high) = (11.4f + row * 1.5f, Step(row));
            // A riser begins at the height of the row before it, and the first one at the floor,
            // so no gap shows between the rows.
            var low = row == 0 ? 0 : Step(row - 1);
            // Riser, tread and a thin edge. The tread is 1.5 deep, as much as the radius grows per
            // row, so it ends where the next riser stands. The 4.3 radians reach about 123 degrees
            // to either side, round past the middle of the oval.
            stands.Add(Grid((u, v) => On((u - .5f) * 4.3f, radius, low + v * (high - low)), 56, 1).Smooth(40).Paint(Stone * (.84f + .03f * row), Look.NoRim))
                .Add(Grid((u, v) => On((u - .5f) * 4.3f, radius + v * 1.5f, high), 56, 1).Smooth(40).Paint(Stone * (1 + .02f * row), Look.NoRim))
                .Add(Grid((u, v) => On((u - .5f) * 4.3f, radius - .03f, high - .1f + v * .14f), 56, 1).Smooth(40)
                    .Paint(row == 0 ? Hex("D2605A") : Stone * 1.06f, Look.NoRim));
        }
        // The front wall stands at z = -11.4 * .74, about -8.44, in the middle, so the door is
        // just before it.
        stands.Add(Furniture.Door(Hex("8C5638"), Stone * .76f, 2, 1.3f).Move(0, 0, -8.35f));
        // The middle place is left out, since the door is there. Radius 11.26 keeps the banners a
        // little before the wall at 11.4.
        for (var i = -4; i <= 4; i++)
            if (i != 0)
                stands.Add(Seat(Market.Banner(i % 2 == 0 ? Red : Blue).Scale(.62f), i * .3f, On(i * .3f, 11.26f, 1.42f)));
        house.Add(stands.WithoutOutline()).Add(Crowd());
        AddRim(house);
        foreach (var (angle, row, words, color) in (ReadOnlySpan<(float, int, string, string)>)[(-.33f, 0, "不服", "C8434A"), (.36f, 0, "再來", "3F6FB5"),
            (-.98f, 3, "哪有", "5F9450"), (.98f, 1, "不算", "C8434A")])
            AddSign(house, angle, row, words, color);
        AddMotto(house);
        return house.Add(Ground())
            .AddShining(Heaven.Dome([(0, "E6F2E2"), (4, "BFE0EC"), (12, "8FCBE8"), (26, "4A9AD2")]))
            .AddShining(Heaven.Clouds(Vector3.One, Hex("DCEDF2"), (-17, 9.5f, 8), (15, 10.5f, 9), (1, 11, 6)));
    }

    /// <summary>
    /// Height of a row's tread in metres: 1.5 for row 0, 4.35 for row 3. The crowd and the signs
    /// stand on it too.
    /// </summary>
    static float Step(int row) => 1.5f + row * .95f;

    /// <summary>Nearly every seat is taken, and nearly every other one shouts.</summary>
    static Mesh Crowd()
    {
        // The fixed seed gives the same crowd on each run. A draw added, dropped or moved changes
        // the guests that come after it.
        var (dice, crowd) = (new Random(66), new Mesh());
        for (var row = 0; row < Rows; row++)
        {
            // The radius is the middle of the tread, 11.4 + .75. Seats are .86 m apart along 3.3
            // radians, so row 0 has 12.15 * 3.3 / .86 = 46 of them and row 3 has 63.
            var (radius, seats) = (12.15f + row * 1.5f, (int)((12.15f + row * 1.5f) * 3.3f / .86f));
            for (var seat = 0; seat < seats; seat++)
                if (dice.NextSingle() >= .05f)
                {
                    // Centred on angle 0, then shifted by up to .006 radians so that the rows
                    // don't look ruled.
                    var angle = (seat - (seats - 1) / 2f) / seats * 3.5f + (dice.NextSingle() - .5f) * .012f;
                    var shouts = dice.NextSingle() < .42f;
                    // The guest is made before its place is drawn from the dice. Those who shout
                    // are also lifted by up to .16 m, as if they jumped.
                    crowd.Add(Seat(Guest(dice, shouts), angle,
                        On(angle, radius + (dice.NextSingle() - .5f) * .2f, Step(row) + .18f + (shouts ? .16f * dice.NextSingle() : 0))));
                }
        }
        return crowd;
    }

    /// <summary>
    /// Stands on its own origin, for Seat to turn and move. How many draws it takes differs, as
    /// only a guest with a hat needs one more for the hat's colour.
    /// </summary>
    static Mesh Guest(Random dice, bool shouts)
    {
        var (coat, skin, hair) = (Coats[dice.Next(Coats.Length)], Skins[dice.Next(Skins.Length)], Hairs[dice.Next(Hairs.Length)]);
        var guest = Lathe([(0, 0), (.24f, .02f), (.26f, .3f), (.17f, .52f), (0, .58f)], 14, 80).Paint(coat)
            .Add(Ball(.3f, .28f, .28f, 18, 12).Move(0, .8f, 0).Paint(skin))
            .Add(Lathe([(.33f, 0), (.31f, .12f), (.22f, .25f), (0, .33f)], 18, 80).Turn(-14).Move(0, .84f, -.03f).Paint(hair))
            .Add(Ball(.036f, .05f, .03f, 8, 6).Move(.105f, .8f, .265f).AndMirrored().WithoutOutline().Paint(Ink));
        // Turned before being moved, so an arm swings about its own end and not about the feet.
        // The side's sign mirrors the angle as well as the place.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            guest.Add((shouts ? Limb(.075f, .065f, .34f).Turn(0, 0, side * 152) : Limb(.075f, .065f, .34f).Turn(-50, 0, side * 14))
                .Move(side * .22f, .44f, .02f).Paint(coat));
        if (shouts)
            guest.Add(Ball(.055f, .07f, .03f, 8, 6).Move(0, .68f, .262f).WithoutOutline().Paint("8E2F3C"));
        if (dice.NextSingle() < .12f)
            guest.Add(Lathe([(.42f, 0), (.3f, .06f), (.26f, .26f), (0, .34f)], 18, 60).Move(0, .96f, -.02f).Paint(Coats[dice.Next(Coats.Length)]));
        return guest.Scale(1 + .08f * dice.NextSingle());
    }

    /// <summary>Towers, and between them places to eat.</summary>
    static void AddRim(Diorama house)
    {
        const float every = .46f;
        // One sign for each of the eight gaps between nine towers, found by i + 4. A change in the
        // number of towers needs as many characters here as there are gaps.
        const string dishes = "麵餃粥湯餅飯鍋茶";
        Vector3[] roofs = [Red, Hex("4A9A96"), Blue, Hex("E58A3C")];
        var (top, rim) = (Step(Rows - 1) + .1f, new Mesh());
        for (var i = -4; i <= 4; i++)
        {
            var at = On(i * every, 18.1f);
            house.Add(Fortress.Tower(i + 9, .8f, 6.5f, Hex(i % 2 == 0 ? "4F7FAE" : "D2605A"), Stone).Body.Move(at));
            // The last tower has no gap after it, so it gets no stall, bunting or sign.
            if (i == 4)
                continue;
            var angle = (i + .5f) * every;
            rim.Add(Seat(Market.Stall(i + 8, roofs[(i + 4) % 4]).Scale(1.12f), angle, On(angle, 17.9f, top)))
                .Add(Market.Bunting(On(i * every, 17.2f, 7.1f), On((i + 1) * every, 17.2f, 7.1f), .35f));
            var (sign, dish) = (On(angle, 15.75f, top + 2.25f), dishes[i + 4].ToString());
            // Shared by the golden ring and the picture, so they keep the same place and turn.
            Mesh Hung(Mesh mesh) => Seat(mesh, angle, sign);
            rim.Add(Hung(Ring(Dish + .02f, .07f, 32).Turn(90).Paint(Gold, Look.Metal)));
            // The square board that Draw offers is ignored; the round sign brings its own picture
            // coordinates, which fit the same square field.
            house.Draw(Dish * 2, Dish * 2, 256, canvas =>
            {
                canvas.Clear(SkiaSharp.SKColor.Parse("FFF0C8"));
                Diorama.Write(canvas, dish, 170, 0, "B5343A");
            }, _ => Hung(RoundSign()));
        }
        house.Add(rim);
    }

    /// <summary>With its picture on it, in place of a square one.</summary>
    static Mesh RoundSign() => Disc(Dish, 32).Turn(90).WithoutOutline()
        .Each(static v => v with { Uv = new(v.Position.X / (2 * Dish) + .5f, .5f - v.Position.Y / (2 * Dish)), Look = Look.NoRim });

    static void AddSign(Diorama house, float angle, int row, string words, string color)
    {
        const float width = 1.5f, height = .68f;
        // The tilt depends on the row: -3 degrees in row 0, -1 in row 1 and 3 in row 3. Post,
        // frame and picture pass through here, so they lean together; the picture lies .05
        // forward, clear of the frame's half thickness of .035.
        Mesh Held(Mesh mesh) => Seat(mesh.Turn(0, 0, row * 2 - 3), angle, On(angle, 12.1f + row * 1.5f, Step(row) + 1.75f));
        house.Add(Held(Cylinder(.04f, .04f, 1.3f, 6).Move(0, -.85f, 0).Add(Box(width + .1f, height + .1f, .07f, .03f)).Paint("8A5A44")))
            .Draw(width, height, 512, canvas =>
            {
                canvas.Clear(SkiaSharp.SKColor.Parse("FBF0DA"));
                Diorama.Write(canvas, words, 180, 0, color);
            }, board => Held(board.Move(0, 0, .05f)));
    }

    /// <summary>What is at stake: the loser picks the restaurant.</summary>
    static void AddMotto(Diorama house)
    {
        // At this depth the board hangs over the first tread, just before the second riser at z =
        // -12.9 * .74, about -9.55. Its blue face ends .12 in front of z, so the writing is put at
        // .14.
        const float width = 6.7f, height = .98f, y = 3.95f, z = -9.4f;
        var board = Box(width + .4f, height + .32f, .18f, .06f).Paint("8A5A44").Add(Box(width + .16f, height + .1f, .2f, .04f).Move(0, 0, .02f).Paint(Blue))
            .Add(Cylinder(.08f, .07f, 4.4f, 10).Move(3.2f, -1.6f, -.12f).AndMirrored().Paint("7A4F42"));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            board.Add(Ball(.17f).Move(3.62f, side * .62f, .05f).AndMirrored().Paint(Gold, Look.Metal));
        house.Add(board.Move(0, y, z)).Draw(width, height, 1750, static canvas =>
        {
            canvas.Clear(SkiaSharp.SKColor.Parse("4A74B8"));
            // The spaces between the characters stretch the short line over the wide board.
            Diorama.Write(canvas, string.Join(' ', "輸的選餐廳".AsEnumerable()), 190, 0, "FFF3CC");
        }, sign => sign.Move(0, y, z + .14f), shines: true);
    }

    static Mesh Ground()
    {
        var floor = Disc(60, 32).Move(0, -.3f, -10).Paint("E2C58E", Look.NoRim);
        // Disc, rings and lines lie at .02, .03 and .035, so each shows above the one before it.
        // They share the centre z = -.2 and the scale 1.05 by .72, and have to change together.
        floor.Add(Disc(9, 72).Paint("F0DDB4", Look.NoRim).Scale(1.05f, 1, .72f).Move(0, .02f, -.2f));
        for (var ring = 0; ring < 4; ring++)
            floor.Add(Ring(3.4f + ring * 1.5f, ring == 3 ? .09f : .035f, 90, 4).Scale(1.05f, .2f, .72f).Move(0, .03f, -.2f)
                .Paint(ring == 3 ? Hex("D2605A") : Hex("D4B684"), Look.NoRim));
        for (var line = 0; line < 40; line++)
        {
            var (sin, cos) = MathF.SinCos(line * MathF.Tau / 40);
            // The ends follow the same oval by hand: 3.4 * 1.05 = 3.57 and 3.4 * .72 = 2.45 at the
            // inner ring, and just short of radius 9 outside.
            floor.Add(Beam(new(sin * 3.57f, .035f, cos * 2.45f - .2f), new(sin * 9.4f, .035f, cos * 6.45f - .2f), .035f, .01f).Paint("D4B684", Look.NoRim));
        }
        // The golden rim goes down to about -.5 and so closes the step from the raised disc to the
        // wide floor at -.3.
        return floor.Add(Lathe([(9, -.5f), (9.12f, -.4f), (9.12f, -.06f), (9, 0)], 72).Scale(1.05f, 1, .72f).Move(0, .01f, -.2f).Paint("E0A844", Look.Metal))
            .WithoutOutline();
    }

    /// <summary>Two of the front row, from behind: one waves, one can't see.</summary>
    static Diorama Front()
    {
        // The sideways angle changes its sign with the arm, as left and right are mirrored.
        static Pose Waving(string arm) => new Pose().Turn(arm, -150, 0, arm == "armL" ? 16 : -16);
        return new Diorama().Meet("n104", new(-2.42f, .5f, 8.2f), 194, 1.1f, Waving("armR")).Meet("n103", new(2.46f, .52f, 8.2f), 160, 1.1f, Waving("armL"));
    }

    /// <summary>Three steps with golden edges and a red top, one metre high.</summary>
    static Model Dais()
    {
        const int steps = 3;
        const float radius = 3.15f, height = 1.02f, deep = .62f;
        var dais = new Mesh();
        for (var step = 0; step < steps; step++)
        {
            // Steps narrow upwards, from 3.83 to 3.49 to 3.15, and each is .34 high.
            var (wide, low, high) = (radius + (steps - 1 - step) * .34f, height * step / steps, height * (step + 1) / steps);
            dais.Add(Lathe([(wide + .03f, low), (wide, high), (0, high)], 72).Paint(step % 2 == 0 ? Hex("F3E2BF") : Hex("E9D3A8"), Look.NoRim))
                .Add(Ring(wide, .045f, 90, 8).Move(0, high - .03f, 0).Paint(Gold, Look.Metal));
        }
        dais.Add(Disc(radius * .93f, 72).Move(0, height + .01f, 0).Paint("C8434A", Look.NoRim))
            .Add(Ring(radius * .86f, .018f, 90, 6).Move(0, height + .015f, 0).Paint("FFD98A", Look.NoRim));
        // Flattened only here, so that steps, edges and the red top become the same oval. The
        // top's disc and ring were lifted by .01 and .015 to lie clear of the last step.
        return new Model("dais") { Outline = false }.With("dais", dais.Scale(1, 1, deep));
    }
}
