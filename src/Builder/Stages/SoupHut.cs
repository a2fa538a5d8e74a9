/*
 * Photographs one hut interior three times: empty, with a courier, and with guests at the door.
 * Photograph builds the set from the mesh methods, writes the sign and the roster, then calls the
 * visit it was given, so the pictures differ only in who is added. Wall and the Door constants tie
 * the planks, the arch, the view outside, the visitors and a lamp to the same opening. What is
 * random comes from fixed seeds, so the room is the same in all three pictures.
 */
using SkiaSharp;
using Velmora.Builder.Figures;
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Stages;

/// <summary>Where it all begins: the hut with the king's soup, behind the first talk, alone and with whoever stands in its door.</summary>
sealed class SoupHut : IMaker
{
    const int Width = 1600, Height = 900, Quality = 90;
    /// <summary>The inner wall, and the door in it.</summary>
    const float Wall = -1.2f, DoorX = 2.35f, DoorHalf = 1.06f, DoorSpring = 1.55f;

    /// <summary>
    /// Room picks from these with Next(4) and % 4, so the count of four is written there too.
    /// </summary>
    static readonly Vector3[] Planks = [Hex("9C6A56"), Hex("A8745C"), Hex("925F50"), Hex("AB7A62")];
    static readonly Vector3 Beam = Hex("5E3C3C"), Stone = Hex("A79DB8");

    IEnumerable<string> IMaker.Code => ["Stages", "Figures", "Places", "Modelling", "Photo"];

    public IEnumerable<MadeFile> List(Content content) =>
    [
        new("dialogBg/hut.jpg", "", static () => Photograph(static _ => { })),
        new("dialogBg/hut_courier.jpg", "", static () => Photograph(AddCourier)),
        new("dialogBg/hut_guests.jpg", "", static () => Photograph(AddGuests)),
    ];

    /// <summary>
    /// visit gets the finished hut and may add to it. The hut is built anew for each call, so no
    /// visitor stays behind for the next picture.
    /// </summary>
    static byte[] Photograph(Action<Diorama> visit)
    {
        // Heaven and Fire go in through AddShining, apart from the rest, which is why the fire is
        // not part of Pot's mesh.
        var hut = new Diorama().AddShining(Heaven()).Add(Outside()).Add(Room()).Add(Cupboard()).Add(Ladles()).Add(Pot()).AddShining(Fire()).Add(Stool());
        Write(hut);
        visit(hut);
        // Eye and Target share x = 1.02, so the camera looks straight at the back wall and the
        // planks stay upright. One lamp burns before the fire, the other hangs just beyond the
        // doorway, and the rim light comes from behind, with a negative z.
        return hut.Photograph(new Shot
        {
            Eye = new(1.02f, 1.62f, 6.9f), Target = new(1.02f, 1.50f, 0), FieldOfView = 30, Width = Width, Height = Height, Outline = 1.5f, Smooth = 2,
            Shadowed = new(1.6f, 0, 0),
            Light = Light.Studio with
            {
                Sun = Vector3.Normalize(new(.30f, .62f, .72f)), SunColor = Hex("FFE9C4") * .92f, Shade = Hex("8C6C9C"), Rim = Hex("FFE7AE"),
                RimFrom = Vector3.Normalize(new(.35f, .45f, -.8f)), RimStrength = 1,
                Lamps = [new(new(3.1f, .5f, 2.2f), Hex("FF9A4A"), 2.6f), new(new(DoorX, 2, Wall - .2f), Hex("FFF0C8"), 2.2f)],
            },
        }).ToJpeg(Quality);
    }

    static void AddCourier(Diorama hut)
    {
        // First throws if no one has this name, so renaming the person breaks this picture.
        var courier = RoundTable.All.First(static person => person.Name == "n101");
        // Wall + .75 is on the room's side of the wall, in the middle of the doorway.
        hut.Add(courier.Make(), new(DoorX, .02f, Wall + .75f), -12, Rig.Unit * courier.Height * 1.55f, courier.Stands);
    }

    static void AddGuests(Diorama hut)
    {
        // The first stands inside, at Wall + .9; the other three have a z beyond the wall and are
        // seen through the door. The opening runs from 1.29 to 3.41, and each x lies within it.
        foreach (var (x, z, turn, size) in (ReadOnlySpan<(float, float, float, float)>)[(2.30f, Wall + .9f, -6, .78f), (1.72f, Wall - .9f, 12, .70f),
            (3.02f, Wall - 1.2f, -18, .74f), (2.4f, Wall - 2.6f, 4, .72f)])
            hut.Add(Monsters.All.First(static monster => monster.Name == "v111").Make(""), new(x, 0, z), turn, size);
    }

    /// <summary>
    /// A sheet 70 behind the middle of the room, coloured by height: cream up to y = -1, half and
    /// half at 7, full blue from 15. Clamp holds both ends, as the sheet itself goes from -6 to 34.
    /// </summary>
    static Mesh Heaven() => Sheet(static (u, v) => new(-30 + u * 90, -6 + v * 40, -70), 1, 12).WithoutOutline()
        .Paint(static at => Vector3.Lerp(Hex("FBECCB"), Hex("6FB9E0"), Math.Clamp((at.Y + 1) / 16, 0, 1)));

    /// <summary>The path down the hill, and the town that waits below.</summary>
    static Mesh Outside()
    {
        // The grass has its top at -.12, lower than the floor. The step before the door rises to
        // .05.
        var view = Box(160, .1f, 120).Move(0, -.17f, -62).Paint("A9CC6C", Look.NoRim)
            .Add(Box(1.9f, .14f, 1.1f, .05f).Move(DoorX, -.02f, Wall - .75f).Paint("B7AFC0"));
        // Eight stones, each .03 smaller in radius and .95 further off. The sine is multiplied by
        // i, so the path starts straight and swings wider as it goes. Their tops lie at -.06, a
        // little above the grass.
        for (var i = 0; i < 8; i++)
            view.Add(Cylinder(.62f - .03f * i, .58f - .03f * i, .06f).Move(DoorX + .3f + .35f * i * MathF.Sin(i * .7f), -.09f, Wall - 1.8f - i * .95f)
                .Paint("E6D0A6"));
        foreach (var (x, z, wide, high, color) in (ReadOnlySpan<(float, float, float, float, string)>)[(9, -34, 16, 3.4f, "93BD62"), (-6, -44, 20, 5, "86B35F"),
            (22, -52, 22, 7.5f, "7FAE66")])
            view.Add(Ball(wide, high, 10, 32, 16).Move(x, -1.2f, z).Paint(color, Look.NoRim));
        // The seed shapes the tree and also picks its colour: even is Leaf, odd is Moss, so here
        // only the second tree is Leaf.
        foreach (var (x, z, seed) in (ReadOnlySpan<(float, float, int)>)[(5.3f, -10, 1), (1.1f, -12, 2), (7.6f, -15, 3), (4.6f, -13, 5)])
            view.Add(Greenery.Tree(seed, seed % 2 == 0 ? Leaf : Moss).Scale(.62f).Move(x, -.1f, z));
        // Only Body is taken, so the panes of these far houses are left out; the same goes for the
        // castle.
        foreach (var (x, z, roof, seed) in (ReadOnlySpan<(float, float, string, int)>)[(3.6f, -19, "D8664C", 3), (6.2f, -20, "5C7FC0", 4),
            (8.4f, -18.4f, "E8A24A", 5), (4.9f, -23, "4E9F98", 6)])
            view.Add(new House(seed) { Roof = Hex(roof), Behind = true }.Build().At(x, z, -10, .46f, -.1f).Body);
        return view.Add(Fortress.Castle(Hex("5C7FC0")).At(10, -46, 0, .3f, 1.4f).Body);
    }

    /// <summary>Three hundred years of patches.</summary>
    static Mesh Room()
    {
        // One sequence serves both the floor and the wall. One more or one fewer draw anywhere
        // changes each board that comes after it.
        var dice = new Random(77);
        // A dark ground with its top at 0. The boards lie on it and it shows as the line between
        // them.
        var room = Box(18, .1f, 9).Move(0, -.05f, Wall + 4.4f).Paint("6D4A3C", Look.NoRim);
        // Each row starts somewhere from -7.5 to -5.5, so the joints do not line up, and goes on
        // until it passes 7.5. The loop has no step of its own: x grows by the length of each
        // board.
        for (var row = 0; row < 16; row++)
            for (var x = -5.5f - 2 * dice.NextSingle(); x < 7.5f;)
            {
                var length = 1.7f + 1.6f * dice.NextSingle();
                // The board is .025 shorter than its share and .44 deep in a row of .46, which
                // leaves the seams. Times .8 keeps the floor darker than the wall, made of the
                // same colours.
                room.Add(Box(length - .025f, .05f, .44f, .01f).Move(x + length / 2, 0, Wall + .25f + row * .46f).Paint(Planks[dice.Next(4)] * .8f));
                x += length;
            }
        for (var i = -17; i < 16; i++)
        {
            var x = i * .46f + .1f;
            // How far the plank's nearest edge is from the middle of the door, with .23 for half a
            // plank; 0 if the plank spans the middle.
            var aside = MathF.Max(0, MathF.Abs(x - DoorX) - .23f);
            // Where the plank starts, so that it clears the arch. The circle is .1 wider than the
            // opening. For i = 5, x is 2.4 and aside 0, so top is 1.55 + 1.16 = 2.71. Beyond the
            // circle top is 0 and the plank is whole; the test also keeps the root from a negative
            // number.
            var top = aside < DoorHalf + .1f ? DoorSpring + MathF.Sqrt((DoorHalf + .1f) * (DoorHalf + .1f) - aside * aside) : 0;
            // The upper ends all come to 5.1, wherever the plank starts. Adding 20 keeps the
            // remainder from going negative: -17 gives 3, while -17 % 4 is -1 and would fall
            // outside Planks. Planks are .47 wide at steps of .46 and so overlap a little.
            room.Add(Box(.47f, 5.2f - top, .16f, .03f).Turn(0, 0, dice.NextSingle() - .5f).Move(x, top + (5.2f - top) / 2 - .1f, Wall - .02f * ((i + 20) % 2))
                .Paint(Planks[(i + 20) % 4]));
        }
        // Thirteen stones at steps of 15 degrees make the half circle, with i = 6 at the crown.
        // Each is first raised by 1.30, then turned, then moved to the door; turned before it was
        // raised, it would spin on the spot and not travel round the arch.
        for (var i = 0; i < 13; i++)
            room.Add(Box(.36f, .48f, .42f, .06f).Move(0, DoorHalf + .24f, 0).Turn(0, 0, 90 - i * 15).Move(DoorX, DoorSpring, Wall + .08f)
                .Paint(Stone * (i % 3 == 0 ? .92f : 1)));
        // Five stones of .30 at steps of .31 end at .16 + 1.24 + .15 = 1.55, which is DoorSpring,
        // where the arch takes over.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var i = 0; i < 5; i++)
                room.Add(Box(.48f, .30f, .42f, .06f).Move(DoorX + side * (DoorHalf + .24f), .16f + i * .31f, Wall + .08f)
                    .Paint(Stone * (i % 2 == 0 ? .92f : 1)));
        foreach (var (x, lean) in (ReadOnlySpan<(float, float)>)[(-3.1f, 1), (-.1f, 1), (5.1f, -1.5f)])
            room.Add(Box(.34f, 4.6f, .36f, .05f).Turn(0, 0, lean).Move(x, 2.1f, Wall + .16f).Paint(Beam));
        return room.Add(Box(16, .34f, .40f, .05f).Turn(0, 0, 1.2f).Move(0, 4.1f, Wall + .25f).Paint(Beam));
    }

    /// <summary>With bowls on top, and with somebody who listens inside.</summary>
    static Mesh Cupboard()
    {
        // Built round its own middle and moved to the wall in the last step. The front is at z =
        // .31: the dark opening lies just before it on the right, the door on the left.
        var cupboard = Box(1.95f, 1.06f, .62f, .04f).Move(0, .62f, 0).Paint("8A5A44").Add(Box(2.08f, .10f, .74f, .03f).Move(0, 1.19f, .02f).Paint("B57D54"))
            .Add(Box(.86f, .84f, .02f).Move(.46f, .62f, .315f).Paint("2F2346", Look.NoRim))
            .Add(Box(.90f, .88f, .06f, .02f).Move(-.46f, .62f, .33f).Paint("A8714C"))
            .Add(Box(.62f, .60f, .03f, .02f).Move(-.46f, .62f, .37f).Paint("B98259")).Add(Ball(.05f).Move(-.12f, .64f, .40f).Paint(Gold, Look.Metal));
        // Two pairs of eyes in the dark half, the second at .8 of the size. AndMirrored comes
        // before the move to x and y; after it, the twin would land on the other side of the
        // cupboard. The pupils lie .015 further forward, or the yellow would cover them.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(.28f, .50f, 1), (.62f, .74f, .8f)])
            cupboard.Add(Ball(.055f * size, .075f * size, .02f).Move(.085f * size, 0, 0).AndMirrored().Move(x, y, .335f)
                .Paint("FFCF4A", Look.Glow | Look.NoRim))
                .Add(Ball(.018f * size, .05f * size, .02f).Move(.082f * size, 0, 0).AndMirrored().Move(x, y, .35f).Paint("3A1A2C", Look.NoRim));
        // Bowls .19 high at steps of .085 stand in one another. The lowest starts at 1.24, the
        // cupboard's top, and each ring sits on its rim, .19 higher. The list of ring colours has
        // one entry for each bowl and must grow with the count.
        for (var i = 0; i < 5; i++)
            cupboard.Add(Lathe([(0, 0), (.13f, 0), (.24f, .10f), (.27f, .19f), (.25f, .19f)], 24).Move(-.62f, 1.24f + i * .085f, 0)
                .Paint(i % 2 == 0 ? "FFF4DC" : "F3E3C3"))
                .Add(Ring(.26f, .022f, 28).Move(-.62f, 1.43f + i * .085f, 0).Paint(new[] { Red, Blue, Teal, Gold, Red }[i]));
        return cupboard.Add(Lathe([(0, 0), (.20f, 0), (.24f, .16f), (.20f, .34f), (.12f, .42f), (.14f, .48f)], 22).Move(.10f, 1.24f, 0).Paint(Teal))
            .Add(Cylinder(.06f, .07f, .26f).Move(.62f, 1.37f, 0).Paint(Ivory))
            .Add(Ball(.035f, .09f, .035f).Move(.62f, 1.58f, 0).Paint("FFD36A", Look.Glow | Look.NoRim))
            .Move(-1.62f, 0, Wall + .42f);
    }

    static Mesh Ladles()
    {
        var rail = Cylinder(.035f, .035f, 2.1f, 8).Turn(0, 0, 90).Move(-1.5f, 2.65f, Wall + .22f).Paint("5A4A66");
        // Each ladle is made hanging down from 0 and only then moved to the rail, so a longer
        // handle reaches lower while the upper ends stay in line. The even ones are metal, the odd
        // ones plain.
        foreach (var (i, length) in new[] { .46f, .62f, .40f, .55f, .48f }.Index())
            rail.Add(Cylinder(.028f, .028f, length, 8).Move(0, -length / 2, 0).Add(Ball(.13f, .10f, .12f).Move(0, -length - .05f, .03f))
                .Move(-2.3f + i * .40f, 2.63f, Wall + .25f)
                .Paint(i % 2 == 0 ? Steel : Hex("C98A58"), i % 2 == 0 ? Look.Metal : Look.Plain));
        return rail;
    }

    /// <summary>The king's soup, which has never been cold.</summary>
    static Mesh Pot()
    {
        // The crown is cut flat and then bent: z follows a circle a little wider than the pot's
        // 1.08, so it is 1.115 in the middle and 1.04 at x = .40. The lid is tilted on its own.
        // Turn, Scale and Move at the end take the whole pot, and -24 swings the crown towards the
        // camera, which stands to its left.
        var pot = Lathe([(0, -.62f), (.62f, -.58f), (1, -.22f), (1.08f, .20f), (.98f, .60f), (.94f, .74f), (.86f, .74f)], 44, 80).Paint("5D6CA4", Look.Metal)
            .Add(Ring(.965f, .085f, 48, 10).Move(0, .74f, 0).Paint(Gold, Look.Metal)).Add(Disc(.88f).Move(0, .68f, 0).Paint("F6A945"))
            .Add(Ring(.24f, .065f, 24, 8).Turn(90).Move(1.12f, .30f, 0).AndMirrored().Paint(Gold, Look.Metal))
            .Add(Cut([(-.34f, -.24f), (-.40f, .20f), (-.19f, .02f), (0, .34f), (.19f, .02f), (.40f, .20f), (.34f, -.24f)])
                .Each(static v => v with { Position = v.Position with { Z = MathF.Sqrt(1.2f - v.Position.X * v.Position.X) + .02f } }).WithoutOutline()
                .Move(0, .16f, 0).Paint(Gold))
            .Add(Lathe([(1.02f, 0), (1.04f, .08f), (.70f, .26f), (.20f, .38f), (0, .40f)], 44, 80).Paint("7384BC", Look.Metal)
                .Add(Cylinder(.07f, .09f, .14f).Move(0, .45f, 0).Paint(Gold, Look.Metal))
                .Add(Ball(.15f).Move(0, .58f, 0).Paint(Red)).Turn(3, 0, -14).Move(.08f, .98f, 0)).Turn(0, -24).Scale(.60f).Move(0, .80f, 0);
        // Stones and logs are added after the pot has been scaled, so their numbers are true
        // sizes, not .60 of them.
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i / 7f * MathF.Tau);
            pot.Add(Ball(.24f, .17f, .22f, 12, 8).Move(sin * 1.02f, .14f, cos * .95f).Paint(i % 2 == 0 ? "A59DB2" : "8D879C"));
        }
        foreach (var turn in (ReadOnlySpan<float>)[12, 74, 138])
            pot.Add(Cylinder(.09f, .10f, 1.4f, 8).Turn(90, turn).Move(0, .16f, 0).Paint(Beam));
        // The same place as at the end of Fire. Move both, and the lamp in Photograph with them.
        return pot.Move(3.40f, 0, 1.25f);
    }

    static Mesh Fire()
    {
        var fire = new Mesh();
        // Five flames, each made twice: orange at full size and yellow at .58, pushed .10 forward
        // so that it shows before the orange. The profile is 1 high, so high is the height of the
        // flame itself.
        foreach (var (x, z, high) in (ReadOnlySpan<(float, float, float)>)[(-.46f, .42f, .36f), (-.24f, .66f, .50f), (.02f, .60f, .40f), (.24f, .70f, .46f),
            (.46f, .44f, .36f)])
            foreach (var (size, color, near) in (ReadOnlySpan<(float, string, float)>)[(1, "FF8A3C", 0), (.58f, "FFD25A", .10f)])
                fire.Add(SoftLathe([(0, 0), (.13f, .12f), (.11f, .3f), (.04f, .7f), (0, 1)], 10, 10).Scale(size, high * size, size)
                    .Move(x, .06f, z + near).Paint(color));
        return fire.WithoutOutline().Move(3.40f, 0, 1.25f);
    }

    /// <summary>Nobody has ever sat on it.</summary>
    static Mesh Stool() =>
        Furniture.Stool().Scale(1.6f).Add(Lathe([(0, 0), (.16f, 0), (.26f, .10f), (.30f, .22f), (.27f, .22f), (.20f, .08f), (0, .06f)], 26)
            .Move(0, .70f, 0).Paint("FFF4DC"))
        .Add(Ring(.29f, .03f, 30).Move(0, .92f, 0).Paint(Red)).Move(1.46f, 0, .95f);

    /// <summary>The rule of the house, and whose turn it is.</summary>
    static void Write(Diorama hut)
    {
        // The front of the board is at Wall + .40 and the lettering at Wall + .405. Both have the
        // same turn, x and y, so they must be changed together.
        hut.Add(Box(1.24f, .38f, .08f, .03f).Turn(0, 0, 2).Move(DoorX - .16f, 3.24f, Wall + .36f).Paint("7A4A36"));
        hut.Draw(1.17f, .3f, 1024, static canvas =>
        {
            // The dark words go first and 10 lower, the light ones over them, which leaves a
            // shadow under the letters.
            canvas.Clear(SKColor.Parse("A8683F"));
            Diorama.Write(canvas, "喝完再走", 190, 10, "5B2F2A");
            Diorama.Write(canvas, "喝完再走", 190, 0, "FFE6A8");
        }, static sign => sign.Turn(0, 0, 2).Move(DoorX - .16f, 3.24f, Wall + .405f));
        // Hung at Wall + .14, before the planks, whose faces reach Wall + .08. The red pin sits
        // .02 below the top edge, at 2.42 + .46 = 2.88.
        hut.Draw(.92f, .92f, 768, WriteRoster, static paper => paper.Turn(0, 0, -3).Move(4.3f, 2.42f, Wall + .14f));
        hut.Add(Ball(.045f).Move(4.32f, 2.86f, Wall + .20f).Paint(Red));
    }

    static void WriteRoster(SKCanvas canvas)
    {
        // The coordinates count from the middle of the sheet, with y going down, so the heading at
        // -262 is at the top.
        canvas.Clear(SKColor.Parse("FBEECF"));
        Diorama.Write(canvas, "今天顧湯", 128, -262, "C9423F");
        // A sequence apart from the one in Room, so changes to the boards leave the handwriting as
        // it is.
        var dice = new Random(8);
        using var ink = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 9, StrokeCap = SKStrokeCap.Round, Color = SKColor.Parse("8A6A5C") };
        for (var day = 0; day < 21; day++)
        {
            // Seven marks to a row, three rows. Day 9 is column 2 of row 1: x = -314 + 184 = -130,
            // y = -166 + 98 = -68.
            var (x, y) = (-314 + day % 7 * 92, -166 + day / 7 * 98);
            // Four strokes 15 apart, each leaning 3 to the left. Next(6) shifts both ends by 0 to
            // 5, so no two marks need look alike.
            for (var stroke = 0; stroke < 4; stroke++)
                canvas.DrawLine(x + stroke * 15, y + dice.Next(6), x + stroke * 15 - 3, y + 62 + dice.Next(6), ink);
            // The fifth stroke goes across the four, from low on the left to high on the right,
            // and closes the tally.
            canvas.DrawLine(x - 10, y + 52, x + 56, y + 14, ink);
        }
        Diorama.Write(canvas, "你", 190, 255, "3B2C47");
        (ink.StrokeWidth, ink.Color) = (16, SKColor.Parse("D2463F"));
        canvas.DrawOval(0, 255, 170, 104, ink);
    }
}
