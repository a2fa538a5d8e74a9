/*
 * Makes the pictures of a screen with islands. List names the files and binds each to a function
 * that draws it later. Sea paints straight on a canvas, while the other pictures are meshes: an
 * isle takes its middle from Things, by number, and Photograph frames it in the evening light. The
 * letters go on through Mark, which centres them on a larger square and gives them their glow or
 * their grey. Shapes are random but seeded, so they come out alike on each run.
 */
using SkiaSharp;
using Velmora.Builder.Places;
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Stages;

/// <summary>
/// The isles of unsent letters at evening: the sea, an isle for each letter with what it is about, the lighthouse whale, and the letters themselves.
/// </summary>
sealed class IslandsView : IMaker
{
    const int Width = 1920, Height = 2400, Horizon = 150;
    const int Letter = 256;

    static readonly string[] Papers = ["FFF8E6", "FBECCB", "F4D9C8", "E6E4F2", "FFF2D8"], Seals = ["D2463F", "3F6FB5", "3A9C97"];

    /// <summary>
    /// Replaces the light that Shot.Of chose, so that isles, whale, boat and letters are lit from
    /// the same side.
    /// </summary>
    static readonly Light Evening = Light.Studio with
    {
        Sun = Vector3.Normalize(new(-.5f, .62f, .5f)), SunColor = Hex("FFE2BC"), Shade = Hex("A98AC8"), Rim = Hex("FFE2A8"),
        RimFrom = Vector3.Normalize(new(-.5f, .4f, -.75f)), RimStrength = .8f,
    };

    /// <summary>What each letter is about, in the order of the quests.</summary>
    static readonly Func<Piece>[] Things =
    [
        () => Parasol().At(0, 0), () => Furniture.Mailbox(Red).At(0, 0, 12, 1.5f),
        () => Market.Crate().At(-.5f, 0, 20).Add(Market.Crate().At(.6f, .2f, -14, .8f)).Add(Market.Crate().At(-.3f, 0, 8, .6f, 1)),
        () => Wilds.Menhir(2, 2.2f, .9f, rune: Hex("8FF0FF")).At(0, 0, 10), () => Hourglass().At(0, 0, 0, 1.3f),
        () => Greenery.Bush(3, Hex("8FBF5A"), Hex("F07A8A")).At(0, 0, 0, 1.3f), () => Furniture.Pot().Move(0, .8f, 0).At(0, 0, 0, 1.2f),
        () => Parasol().Turn(0, 0, 24).At(0, 0, 0, .9f),
        () => Frame().At(0, 0, 8), () => Library.Tower(3, Violet, .3f, (1.8f, 0, false)).At(0, 0, 0, .6f),
        () => Heart().At(0, 0, 0, 1.2f), () => Cross().At(0, .3f), () => new Piece(), () => Frame().At(0, 0, -10),
        () => Furniture.Door(Blue).At(0, 0, 14, .85f),
        () => Furniture.Bed(Hex("8CB8F0")).At(0, 0, 50, .8f), () => Horn().At(0, 0),
        () => Greenery.Tuft(new(4), Hex("7FB456"), Hex("FFD04F")).At(0, 0, 0, 3.4f), () => Furniture.Table(Red).At(0, 0, 10, .8f),
        () => Market.Line(new(-1.3f, 2, 0), new(1.3f, 2, 0), .3f, .7f, Market.Washing).At(0, 0).Add(Pole(-1.3f)).Add(Pole(1.3f)),
        () => Furniture.Stool(Gold).At(-.5f, 0).Add(Furniture.Stool(Violet).At(.6f, .2f)), () => Wilds.Mushroom(Red).At(0, 0, 0, 1.6f),
        () => Market.Board().At(0, 0, 8, .7f), () => Wilds.Menhir(5, 1.8f, 1).At(0, 0, -10),
        () => Wilds.Fence(2.2f).At(0, 0, 10), () => Horn().At(0, 0, 60), () => Furniture.Mailbox(Blue).At(0, 0, -12, 1.5f),
        () => Boat().At(-.2f, .2f, 14, 1.3f),
        () => Market.Barrel().At(-.3f, 0, 0, 1.5f).Add(Furniture.Bowl(Ivory).At(.7f, .4f, 0, 2)), () => Furniture.Chair(Red, crown: true).At(0, 0, 0, 1.3f),
    ];

    IEnumerable<string> IMaker.Code => ["Stages", "Places", "Modelling", "Photo"];

    /// <summary>
    /// The number of isles follows from Things, and its order decides which file shows what: an
    /// entry put in between renames those after it.
    /// </summary>
    public IEnumerable<MadeFile> List(Content content)
    {
        yield return new("ui/uiisland/sea.jpg", "", Sea);
        yield return new("ui/uiisland/whale.png", "", static () => Photograph(Whale(), 760, 620, new(0, .3f, 1)).ToPng());
        yield return new("ui/uiisland/boat.png", "", static () => Photograph(Boat().At(0, 0), 160, 120, new(.3f, .4f, 1)).ToPng());
        for (var i = 0; i < Things.Length; i++)
        {
            // The function runs after the loop has moved on, and i is one variable for the whole
            // loop. Without this copy it would find i past the end of Things. The last isle is
            // drawn at 880 by 640 in place of 440 by 320.
            var (place, size) = (i, i == Things.Length - 1 ? 2 : 1);              // the last one lies alone on its page
            yield return new($"ui/uiisland/isle{i + 1:00}.png", "", () => Photograph(Isle(place), 440 * size, 320 * size, new(0, .62f, 1)).ToPng());
        }
        Func<Mesh>[] letters = [Bottle, static () => Envelope("FFF8E6", "F0DFB8", "D2463F"), Parcel, Postbox,
            static () => Envelope("F3DCF0", "D9B8E0", "F0B64A")];
        // Five letters in three looks give fifteen files, such as letter1, letter1_on and
        // letter1_off. The plain look is null.
        for (var i = 0; i < letters.Length; i++)
            foreach (var (end, look) in new (string, Action<SKPaint>?)[] { ("", null), ("_on", Shine), ("_off", Fade) })
            {
                // Taken out now, as the function below is called when i may already have changed.
                var make = letters[i];
                yield return new($"ui/uiisland/letter{i + 1}{end}.png", "", () => Mark(Photograph(make().At(0, 0), 200, 200, new(.1f, .25f, 1)), look));
            }
    }

    static Picture Photograph(Piece piece, int width, int height, Vector3 from)
    {
        // Panes and lamps are kept apart from the body because they have a tint and shine by
        // themselves.
        Subject[] subjects = [new(piece.Body), new(piece.Panes) { Tint = Hex("FFD98A"), Sky = true }, new(piece.Lamps) { Tint = Hex("FFF3B0"), Sky = true }];
        // Many pieces have no panes or lamps; empty meshes are left out before the shot is fitted
        // round the rest.
        var shown = subjects.Where(static subject => subject.Mesh.Triangles.Count > 0).ToList();
        return Photographer.Take(shown, Shot.Of(shown, from, 14, width, height, .97f) with { Outline = 1.2f, Smooth = 2, Light = Evening });
    }

    /// <summary>With room round it for its light.</summary>
    static byte[] Mark(Picture picture, Action<SKPaint>? look) => Picture.DrawCentred(Letter, Letter, canvas =>
    {
        // Zero is the middle of the canvas, so half the picture's size is taken off. A picture of
        // 200 on the square of 256 leaves 28 pixels on each side for the glow.
        using var bitmap = SKBitmap.Decode(picture.ToPng());
        using var paint = new SKPaint();
        look?.Invoke(paint);
        canvas.DrawBitmap(bitmap, -picture.Width / 2f, -picture.Height / 2f, paint);
    });

    /// <summary>
    /// The inner filter works first and lays a narrow golden glow; the outer one takes that result
    /// and adds a wider, paler one. With no offset, both spread evenly to all sides.
    /// </summary>
    static void Shine(SKPaint paint) =>
        paint.ImageFilter = SKImageFilter.CreateDropShadow(0, 0, 11, 11, SKColor.Parse("FFF0A0"),
            SKImageFilter.CreateDropShadow(0, 0, 5, 5, SKColor.Parse("FFD860")));

    /// <summary>Grey as lead.</summary>
    static void Fade(SKPaint paint) => paint.ColorFilter = SKColorFilter.CreateColorMatrix(
        [.22f, .42f, .12f, 0, .12f, .2f, .42f, .12f, 0, .11f, .2f, .42f, .18f, 0, .16f, 0, 0, 0, 1, 0]);

    /// <summary>A beach of letters round a little grass.</summary>
    static Piece Isle(int number)
    {
        // The seed comes from the number, so a change to one entry of Things leaves the beaches of
        // the others as they are. The order of the draws below matters for the same reason.
        var dice = new Random(number + 31);
        var (wide, deep) = (3.3f + .5f * dice.NextSingle(), 2.1f + .3f * dice.NextSingle());
        var isle = new Piece().Add(Ball(wide * 1.16f, .06f, deep * 1.2f, 40, 4).Move(0, -.3f, 0).Paint("D8F0EE", Look.NoRim))
            .Add(Ball(wide, .34f, deep, 40, 6).Move(0, -.3f, 0).Paint("F7DCAE", Look.NoRim))
            .Add(Lathe([(.82f, -.1f), (.84f, .08f), (.78f, .16f), (0, .18f)], 40, 60).Scale(wide, 1, deep)
                .Paint(number % 3 == 0 ? "A9D88A" : "9CCB7C", Look.NoRim));
        for (var i = 0; i < 34; i++)
        {
            // The place is an angle on the oval and a distance from .84 to 1.04 of its radius,
            // which keeps the sheets on the beach and off the grass's middle.
            var (x, z) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
            var far = .84f + .2f * dice.NextSingle();
            // Beyond .9 the sheets sink with the sand: at 1.04 one lies at .12 - .2 * .14 = .092.
            isle.Add(Sheet(dice).Turn(0, dice.Next(360)).Move(x * wide * far, .12f - .2f * MathF.Max(far - .9f, 0), z * deep * far));
        }
        // A pile on the right, .08 per sheet, with small turns so that its edges show.
        for (var i = 0; i < 9; i++)
            isle.Add(Sheet(dice).Scale(1.3f).Turn(0, dice.Next(-20, 20)).Move(wide * .62f, .2f + i * .08f, -.2f));
        // Left of the middle, opposite the pile. It is raised by .16, just under the top of the
        // grass at .18, so it doesn't float.
        return isle.Add(Things[number]().At(-wide * .4f, -.3f, 0, 1.3f, .16f));
    }

    /// <summary>
    /// Takes two draws from the dice, first for the paper, then for the seal.
    /// </summary>
    static Mesh Sheet(Random dice) => Box(.52f, .05f, .36f, .01f).Paint(Papers[dice.Next(Papers.Length)])
        .Add(Cylinder(.055f, .055f, .03f, 10).Move(0, .04f, 0).Paint(Seals[dice.Next(Seals.Length)]));

    static Mesh Parasol()
    {
        var parasol = Cylinder(.035f, .035f, 1.7f, 8).Move(0, .85f, 0).Paint("9A5F3C").Add(Ball(.07f, 8, 6).Move(0, 1.72f, 0).Paint(Gold, Look.Metal));
        for (var i = 0; i < 8; i++)
        {
            var part = i;
            // Named with its class, because this class has a Sheet of its own that would hide the
            // imported one.
            parasol.Add(Shapes.Sheet((u, v) =>
            {
                // u runs across one of eight panels, v from the tip to the hem. The drop grows
                // with v * v, so the cloth is flat on top and steep at the hem, which is 1.15 high
                // and 1.15 from the pole.
                var (x, z) = MathF.SinCos((part + u) / 8 * MathF.Tau);
                return new(x * v * 1.15f, 1.7f - .55f * v * v, z * v * 1.15f);
            }, 4, 6).Paint(i % 2 == 0 ? "D2463F" : "FFF4E2"));
        }
        return parasol;
    }

    /// <summary>
    /// Sand fills the lower half only: the cone goes from .11 to .45, below the neck at .65.
    /// </summary>
    static Mesh Hourglass() => Cylinder(.42f, .42f, .1f, 20).Move(0, .05f, 0).Add(Cylinder(.42f, .42f, .1f, 20).Move(0, 1.25f, 0)).Paint("9A5F3C")
        .Add(SoftLathe([(.32f, .1f), (.3f, .4f), (.06f, .65f), (.3f, .9f), (.32f, 1.2f)], 20, 14).Paint("D9F0F2"))
        .Add(Cylinder(.26f, .02f, .34f, 16).Move(0, .28f, 0).Paint("F0C04E"));

    /// <summary>
    /// Sky, sea and sun lie at .06, .07 and .08, so that each covers the one behind. The prop is
    /// added after the frame's turn and so keeps its own slant.
    /// </summary>
    static Mesh Frame() => Box(1.5f, 1.15f, .12f, .04f).Move(0, .9f, 0).Paint("F0B64A").Add(Box(1.24f, .9f, .04f).Move(0, .9f, .06f).Paint("8FD0EA"))
        .Add(Box(1.24f, .4f, .04f).Move(0, .65f, .07f).Paint("3F8AC8"))
        .Add(Ball(.13f, .13f, .03f).Move(.26f, 1.12f, .08f).Paint("FFF0A8")).Turn(-10)
        .Add(Cylinder(.04f, .04f, 1.2f, 6).Turn(14).Move(0, .5f, -.24f).Paint("9A5F3C"));

    static Mesh Heart()
    {
        // The known heart curve in 40 points, .052 m per unit, so its half width is 16 * .052 =
        // .83. It runs clockwise, and Reverse makes it go counterclockwise like the other outlines
        // given to Extrude here.
        var outline = Enumerable.Range(0, 40).Select(static i => i / 40f * MathF.Tau).Select(static t =>
            (.052f * 16 * MathF.Pow(MathF.Sin(t), 3), .052f * (13 * MathF.Cos(t) - 5 * MathF.Cos(2 * t) - 2 * MathF.Cos(3 * t) - MathF.Cos(4 * t))))
                .Reverse().ToArray();
        // The tip is 17 * .052 = .88 below the curve's zero, so .95 lifts the heart just clear of
        // the ground.
        return Extrude(outline, .3f, .06f).Move(0, .95f, 0).Paint("E8646A");
    }

    static Mesh Cross() => Box(1.6f, .07f, .26f, .02f).Turn(0, 42).Add(Box(1.6f, .07f, .26f, .02f).Turn(0, -42)).Move(0, .05f, 0).Paint("D2463F");
    /// <summary>
    /// The outline goes up the outside to the rim at 1.35 and comes back down inside, which makes
    /// the bell hollow.
    /// </summary>
    static Mesh Horn() => SoftLathe([(.1f, 0), (.15f, .5f), (.3f, .95f), (.72f, 1.35f), (.66f, 1.34f), (.22f, .85f), (0, .7f)], 24, 16).Paint(Gold, Look.Metal)
        .Turn(40, 20).Move(0, .2f, 0);
    /// <summary>
    /// Hull and sail are both listed counterclockwise.
    /// </summary>
    static Mesh Boat() => Extrude([(-.62f, .3f), (-.36f, -.02f), (.36f, -.02f), (.62f, .3f), (.3f, .16f), (-.3f, .16f)], .3f, .02f).Paint("FFF8E6")
        .Add(Extrude([(-.3f, .14f), (.3f, .14f), (0, .62f)], .1f, .015f).Paint("F0DFC2"));
    /// <summary>
    /// Reaches 2.1, a little over the washing line, whose ends are tied at height 2 and at the same
    /// x.
    /// </summary>
    static Piece Pole(float x) => Cylinder(.06f, .05f, 2.1f, 8).Move(0, 1.05f, 0).Paint(DarkLeather).At(x, 0);

    /// <summary>
    /// Turned by 90 to face forward, with a paler bump in the middle. The size is the radius, and
    /// the bump scales with it.
    /// </summary>
    static Mesh Seal(string color, float size) => Cylinder(size, size, .06f, 20).Turn(90).Paint(color)
        .Add(Ball(size * .45f, size * .45f, .04f).Move(0, 0, .03f).Paint(Hex(color).Mix(Vector3.One, .35f)));

    /// <summary>
    /// Flap and seal lie further forward in turn, the seal near the flap's tip at -.11. The turn
    /// comes last so that the whole letter tilts as one.
    /// </summary>
    static Mesh Envelope(string paper, string flap, string seal) => Box(1.36f, .92f, .1f, .035f).Paint(paper)
        .Add(Extrude([(-.66f, .43f), (0, -.11f), (.66f, .43f)], .05f, .012f).Move(0, 0, .06f).Paint(flap))
        .Add(Seal(seal, .18f).Move(0, -.07f, .11f)).Turn(0, -9, 6);

    /// <summary>
    /// The roll's front reaches .34 + .2 = .54, beyond the glass at .46, and so can be seen. Its
    /// slant of 13 is undone by the last turn of -13: the bottle leans while the roll stands
    /// upright.
    /// </summary>
    static Mesh Bottle() => SoftLathe([(0, -.72f), (.4f, -.7f), (.46f, -.58f), (.46f, .06f), (.22f, .34f), (.17f, .42f), (.17f, .62f), (0, .64f)], 30, 18)
        .Paint("7FD0C4", Look.Metal)
        .Add(Cylinder(.15f, .12f, .24f, 14).Move(0, .74f, 0).Paint("9A5F3C"))
        .Add(Cylinder(.2f, .2f, .74f, 18).Turn(0, 0, 13).Move(0, -.24f, .34f).Paint("FFF6DC"))
        .Add(Ring(.205f, .035f, 20, 8).Turn(0, 0, 13).Move(0, -.24f, .34f).Paint("D2463F")).Turn(0, 0, -13);

    /// <summary>
    /// The ribbons are a little larger than the box, .9 against .86, so they stand out by .02.
    /// </summary>
    static Mesh Parcel() => Box(1.14f, .86f, .86f, .05f).Paint("D39A62").Add(Box(.2f, .9f, .9f, .02f).Paint("F6E3B8"))
        .Add(Box(1.18f, .15f, .9f, .02f).Paint("3F6FB5")).Add(Seal("D2463F", .14f).Move(0, .02f, .47f)).Turn(10, -28);

    /// <summary>
    /// Two lower corners and a half circle, lifted by .18, make one counterclockwise outline with a
    /// round top.
    /// </summary>
    static Mesh Postbox() => Cylinder(.1f, .09f, .8f, 10).Move(0, -.62f, 0).Paint("9A5F3C")
        .Add(Extrude([(-.42f, -.34f), (.42f, -.34f), .. Shape.Arc(.42f, 0, MathF.PI, 14).Select(static p => (p.X, p.Y + .18f))], .86f, .05f)
            .Move(0, .1f, 0).Paint("D2463F"))
        .Add(Box(.52f, .08f, .04f).Move(0, .2f, .46f).Paint("4A2436")).Add(Box(.44f, .28f, .03f).Turn(0, 0, 7).Move(.02f, .34f, .46f).Paint("FFF8E6"))
        .Add(Box(.06f, .46f, .05f).Move(.5f, .28f, .1f).Paint("F0B64A")).Turn(6, -24);

    /// <summary>It comes back often.</summary>
    static Piece Whale()
    {
        var whale = new Piece().Add(Ball(2.9f, .05f, 1.7f, 40, 4).Move(.1f, -.08f, 0).Paint("FFF0DC", Look.NoRim))
            .Add(Ball(1.95f, 1.05f, 1.15f, 40, 24).Move(0, .12f, 0).Paint("6C9BE0"))
            .Add(Lock([new(1.4f, .2f, 0), new(2.2f, .35f, 0), new(2.7f, .95f, 0)], .42f, .34f, static t => 1 - .55f * t, Vector3.UnitZ).Paint("6C9BE0"));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            whale.Add(Lock([new(2.62f, .85f, 0), new(2.75f, 1.15f, side * .42f), new(2.62f, 1.42f, side * .86f)], .26f, .09f, Pointed, Vector3.UnitX)
                .Paint("6C9BE0"));
        // Only the side towards the camera gets an eye.
        whale.Add(Ball(.1f, .13f, .06f).Move(-1.22f, .42f, .92f).Paint("2A2140"));
        // Five rings, .43 apart and .44 high, so they overlap by .01 and leave no gap. They narrow
        // upwards, and the last ends at 3.2, where the gallery begins.
        for (var i = 0; i < 5; i++)
            whale.Add(Cylinder(.44f - .045f * i, .4f - .045f * i, .44f, 18).Move(.05f, 1.26f + i * .43f, 0).Paint(i % 2 == 0 ? "FFF4E2" : "D2463F"));
        // Put among the lamps and not the body, so that Photograph lets it shine.
        whale.Lamps.Add(Cylinder(.2f, .2f, .4f, 14).Move(.05f, 3.5f, 0));
        return whale.Add(Cylinder(.34f, .4f, .1f, 18).Move(.05f, 3.26f, 0).Paint("4A4560"))
            .Add(Cylinder(.34f, 0, .38f, 16).Move(.05f, 3.88f, 0).Paint("D2463F")).At(0, 0, 16);
    }

    /// <summary>The sun goes down over water that runs from apricot to blue, and lays a road of light on it.</summary>
    static byte[] Sea()
    {
        using var bitmap = new SKBitmap(Backdrop.Width, Height);
        using var canvas = new SKCanvas(bitmap);
        // From here on x = 0 is the left edge of the part that a usual screen shows; the canvas
        // runs from -336 to 2256.
        canvas.Translate(Backdrop.Aside, 0);
        using var paint = new SKPaint { IsAntialias = true };
        void Fill(SKRect area, float[] at, params string[] colors)
        {
            // The paint is shared, and the alpha of its colour would also thin the gradient.
            // Without white, the sea would take on the clouds' transparency. The shader is taken
            // off again afterwards, or the next shapes would be filled with it.
            paint.Color = SKColors.White;
            paint.Shader = SKShader.CreateLinearGradient(new(0, area.Top), new(0, area.Bottom), Array.ConvertAll(colors, SKColor.Parse), at,
                SKShaderTileMode.Clamp);
            canvas.DrawRect(area, paint);
            paint.Shader = null;
        }

        Fill(new(-Backdrop.Aside, 0, Width + Backdrop.Aside, Horizon), [0, .45f, 1], "D9789A", "F59A86", "FFD292");
        // From the widest to the smallest, since each is painted over the last. The sun is centred
        // on the horizon, and the sea, painted later, covers its lower half.
        foreach (var (radius, color) in new[] { (190, "50FFF6C4"), (108, "FFFFE9A6"), (88, "FFFFF8DC") })
        {
            paint.Color = SKColor.Parse(color);
            canvas.DrawCircle(470, Horizon, radius, paint);
        }
        paint.Color = SKColor.Parse("B0FFD0A8");
        foreach (var (x, y, size) in new[] { (800, 66, 30), (840, 56, 40), (890, 68, 30), (1420, 52, 32), (1470, 42, 44), (1524, 54, 34) })
            canvas.DrawOval(x, y, size * 1.3f, size * .62f, paint);
        Fill(new(-Backdrop.Aside, Horizon, Width + Backdrop.Aside, Height), [0, .12f, .34f, .64f, 1], "FFB890", "EE9AA6", "A98BD0", "5F8CD6", "3A96CC");
        var dice = new Random(5);
        (paint.Style, paint.StrokeCap) = (SKPaintStyle.Stroke, SKStrokeCap.Round);
        // Waves for the margins come after the others, so their number can change without moving
        // one in the middle.
        const int waves = 2600, wavesAside = 900;
        for (var i = 0; i < waves + wavesAside; i++)
        {
            // The power draws the waves towards the horizon: .5 becomes about .41.
            var down = MathF.Pow(dice.NextSingle(), 1.3f);
            // Nearly a third belong to the sun's road at the horizon, and hardly one at the
            // bottom. For the margins the first test fails, so they take no draw here.
            var (y, near) = (Horizon + 4 + down * (Height - Horizon), i < waves && dice.NextSingle() < .3f * (1 - down));
            // The road is 90 wide at the horizon and 450 at the bottom, centred below the sun at
            // 470.
            var x = near ? 470 + (dice.NextSingle() - .5f) * (90 + 360 * down) : dice.NextSingle() * Width;
            if (i >= waves)
                x = x * 2 * Backdrop.Aside / Width - (x < Width / 2f ? Backdrop.Aside : -Width + Backdrop.Aside);
            // Half a wave's length, as it reaches this far to both sides of x. It grows downwards,
            // which brings the lower waves nearer.
            var length = (8 + 34 * dice.NextSingle()) * (.4f + 1.2f * down);
            (paint.Color, paint.StrokeWidth) = (SKColor.Parse(near ? "FFF2BE" : "FFF0E1").WithAlpha((byte)(near ? 200 : 46)), 1.5f + 2.5f * down);
            // Invariant, because a decimal comma from the machine's language would break the
            // path's numbers.
            using var wave = SKPath.ParseSvgPathData(FormattableString.Invariant($"M{x - length} {y}Q{x} {y + 4 * down} {x + length} {y}"));
            canvas.DrawPath(wave, paint);
        }
        using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, 92);
        return data.ToArray();
    }
}
