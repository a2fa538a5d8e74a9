/*
 * Makes three JPEG pictures of a theatre and two GLB models of a bag, each when its file's
 * function is called. For a picture, Build sets up rays, floor and curtains, Dais or Steps
 * furnishes the stage, Watched and Audience add figures to it, and From supplies the camera and
 * light. ToJpeg then darkens the edges and encodes. The same Diorama is passed along and changed
 * in place. The parts share one set of heights, with the top of the dais at 0 and the top of the
 * planks at -.20, so moving one means moving the others.
 */
using SkiaSharp;
using Velmora.Builder.Figures;

namespace Velmora.Builder.Stages;

/// <summary>Where lucky bags are chosen and opened: "shop", "stage" and "steps" in bundle "ui/ui_gacha", and the bag itself, shut and open.</summary>
sealed class Theatre : IMaker
{
    /// <summary>
    /// ClothWidth is the side in pixels of one colour's square in the picture that DrawCloths
    /// makes.
    /// </summary>
    const int Quality = 92, ClothWidth = 8;

    static readonly Vector3 Curtain = Hex("6A4FB0"), Wood = Hex("A9765F"), Step = Hex("4562B4");

    IEnumerable<string> IMaker.Code => ["Stages", "Figures", "Modelling", "Photo"];

    public IEnumerable<MadeFile> List(Content content) =>
    [
        new("ui/ui_gacha/shop.jpg", "", static () =>
            ToJpeg(Watched(Build(1.12f, hasValance: false, aside: .56f).Add(Dais()), (-.34f, -.62f, .52f, 35), (.32f, -.56f, .50f, -30))
                .Photograph(From(new(-1.51f, 1.95f, 9.2f), .44f)))),
        new("ui/ui_gacha/stage.jpg", "", static () =>
            ToJpeg(Watched(Audience(Build(1.95f, hasValance: true).Add(Dais())), (-1.02f, .50f, .55f, 55), (1.06f, .45f, .54f, -55))
                .Photograph(From(new(0, 2.55f, 9.2f), .87f)))),
        new("ui/ui_gacha/steps.jpg", "", static () =>
            ToJpeg(Audience(Build(1.75f, hasValance: true, higher: .62f).Add(Steps())).Photograph(From(new(0, 2, 9.8f), 1.11f)))),
        new("ui/ui_gacha/bag.glb", "", static () => GltfWriter.Write(Bag("bag", 0))),
        new("ui/ui_gacha/bagOpen.glb", "", static () => GltfWriter.Write(Bag("bagOpen", 1))),
    ];

    /// <summary>
    /// The cloth and the sign get slots of their own because each carries its own picture; the rest
    /// of the bag goes in as one part. An open of 0 gives the shut bag, 1 the open one.
    /// </summary>
    static Model Bag(string name, float open)
    {
        // The picture coordinates are reckoned from positions, so Each has to run while the sign
        // is still centred on the origin. There x = -.19 gives 1 and x = .19 gives 0, which
        // mirrors the picture sideways. After the Move, .42 / .38 would be added to the second
        // coordinate and the letter would slide off.
        const float size = .38f;
        var sign = Grid((u, v) => new((u - .5f) * size, (v - .5f) * size, 0), 1, 1).Smooth().WithoutOutline().Paint("FFF6E0", Look.NoRim)
            .Each(v => v with { Uv = new(.5f - v.Position.X / size, .5f + v.Position.Y / size) }).Turn(-5).Move(0, .42f, .678f);
        var (cloth, bag) = LuckyBag.Build(open);
        var model = new Model(name).With("bag", bag);
        model.Slots.Add(new Slot("cloth", cloth) { Picture = DrawCloths() });
        model.Slots.Add(new Slot("sign", sign) { Picture = Picture.DrawCentred(256, 256, static canvas => Diorama.Write(canvas, "福", 212, 0, "C9362F")) });
        return model;
    }

    /// <summary>Side by side: the game moves the picture to the one it needs.</summary>
    static byte[] DrawCloths() => Picture.Draw(BagCloths.Length * ClothWidth, ClothWidth, static canvas =>
    {
        // The order of BagCloths is the order in the picture: the colour at index 2 fills the
        // pixels from 16 up to 24. Reordering the palette therefore changes which colour an offset
        // finds.
        foreach (var (place, color) in BagCloths.Index())
        {
            using var cloth = new SKPaint { Color = SKColor.Parse(Hex(color)) };
            canvas.DrawRect(place * ClothWidth, 0, ClothWidth, ClothWidth, cloth);
        }
    });

    /// <summary>
    /// The target has the eye's own x, so the camera tilts but never turns sideways. For the shop
    /// it stands at x = -1.51, which puts the dais right of the picture's middle.
    /// </summary>
    static Shot From(Vector3 eye, float look) => new Shot
    {
        Eye = eye, Target = new(eye.X, look, 0), FieldOfView = 24, Outline = 1.5f, Smooth = 2,
        Light = Light.Studio with
        {
            Sun = Vector3.Normalize(new(-.22f, .62f, .78f)), SunColor = Hex("FFF0D0"), Shade = Hex("8F7AC4"), Rim = Hex("FFD27A"),
            RimFrom = Vector3.Normalize(new(0, .25f, -1)), RimStrength = 1,
        },
    }.Grown();

    static byte[] ToJpeg(Picture picture)
    {
        // The background is the same colour as the last stop of the sky in DrawRays. PNG loses
        // nothing on the way to a bitmap that can be painted on, so JPEG loss comes in just once,
        // at the end.
        using var bitmap = SKBitmap.Decode(picture.On(0x2C2B6C).ToPng());
        using (var canvas = new SKCanvas(bitmap))
        using (var dusk = new SKPaint())
        {
            // Clear as far as .6 of the radius, then darker up to an alpha of 7A, about 48%. At
            // the left and right edge of the seen part, .5 / .62 = .81 of the radius, the dusk has
            // reached about a quarter.
            dusk.Shader = SKShader.CreateRadialGradient(new(Backdrop.Width / 2f, Backdrop.Above + Backdrop.SeenHeight * .42f), Backdrop.SeenWidth * .62f,
                [SKColor.Parse("001A1246"), SKColor.Parse("001A1246"), SKColor.Parse("7A1A1246")], [0, .6f, 1], SKShaderTileMode.Clamp);
            canvas.DrawPaint(dusk);
        }
        using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, Quality);
        return data.ToArray();
    }

    /// <summary>Eighteen rays, curtains with golden hems, planks.</summary>
    static Diorama Build(float raysAt, bool hasValance, float higher = 0, float aside = 0)
    {
        // The 2048 pixels here and half = 1024 in DrawRays belong together. A positive aside
        // shifts the rays to the right and widens the left curtain outwards by twice as much: .56
        // moves its outer edge from -5.4 to -6.52, for a camera that stands to the left.
        var stage = new Diorama().Draw(13, 13, 2048, DrawRays, rays => rays.Move(aside, raysAt, -3.4f), shines: true)
            .Add(Floor()).Add(Drape(-5.4f - 2 * aside, -1.95f)).Add(Drape(5.4f, 1.95f))
            .Add(Box(14, .22f, .12f, .02f).Move(0, -.09f, -2.98f).Paint("54409A")).Add(Box(14, .05f, .14f, .02f).Move(0, .03f, -2.97f).Paint(Gold));
        // Without a valance the condition fails at once and nothing is hung. The step of .74 must
        // equal wide in Valance. The test is for 0 because -7 % 2 is -1 and not 1.
        for (var i = -7; i <= 7 && hasValance; i++)
            stage.Add(Valance(i * .74f, 3.30f + higher, i % 2 == 0 ? Hex("7A5FC4") : Hex("5C44A2")));
        return stage;
    }

    static void DrawRays(SKCanvas canvas)
    {
        // The count has to be even, or two rays of the same width would meet where the circle
        // closes.
        const int count = 18, half = 1024;
        using (var sky = new SKPaint())
        {
            sky.Shader = SKShader.CreateRadialGradient(SKPoint.Empty, half * 1.12f,
                [SKColor.Parse("FFDF90"), SKColor.Parse("F7A85C"), SKColor.Parse("A85A9E"), SKColor.Parse("4E3F96"), SKColor.Parse("2C2B6C")],
                [.05f, .17f, .36f, .64f, 1], SKShaderTileMode.Clamp);
            canvas.DrawPaint(sky);
        }
        using var light = new SKPaint { IsAntialias = true };
        light.Shader = SKShader.CreateRadialGradient(SKPoint.Empty, half * 1.12f,
            [SKColor.Parse("E6FFF8D6"), SKColor.Parse("99FFCE7A"), SKColor.Parse("29BE8CE6")], [.04f, .33f, 1], SKShaderTileMode.Clamp);
        for (var i = 0; i < count; i++)
        {
            // Rays are .349 apart, and a wide and a narrow neighbour cover .125 + .085 = .21 of
            // that, so .139 of sky stays between them.
            var (angle, wide) = (i * MathF.Tau / count + .1f, i % 2 == 0 ? .125f : .085f);
            using var ray = new SKPath();
            ray.AddPoly([SKPoint.Empty, On(angle - wide), On(angle + wide)]);
            canvas.DrawPath(ray, light);
        }

        // Angle 0 points up, as y grows downwards on the canvas. The ends lie 2048 from the
        // centre, beyond the corners at about 1448, so the straight far side of a ray stays out of
        // sight.
        static SKPoint On(float angle) => new(MathF.Sin(angle) * 2 * half, -MathF.Cos(angle) * 2 * half);
    }

    static Mesh Floor()
    {
        // The fixed seed gives the same planks at each build; one more call to the dice would
        // change those after it.
        var dice = new Random(3);
        var floor = new Mesh();
        for (var i = 0; i < 16; i++)
        {
            var color = Wood * (.92f + dice.NextSingle() * .14f);
            // The body sets end before the step reads it. Planks are 1.4 to 3.4 long with gaps of
            // .03, and the last is cut off at 6, whereupon from becomes 6.03 and the row ends.
            for (var (from, end) = (-3f, 0f); from < 6; from = end + .03f)
            {
                end = MathF.Min(6, from + 1.4f + dice.NextSingle() * 2);
                floor.Add(Box(.85f, .02f, end - from, .005f).Move((i - 7.5f) * .875f, -.21f, (from + end) / 2).WithoutOutline().Paint(color));
            }
        }
        // Lies just under the planks and shows as the dark colour in their gaps.
        return floor.Add(Box(14, .02f, 9).Move(0, -.225f, 1.5f).WithoutOutline().Paint("6F4552"));
    }

    /// <summary>A curtain from the outer edge to the inner one, gathered by a golden band.</summary>
    static Mesh Drape(float outer, float inner)
    {
        // Here u runs from the outer edge to the inner and v from the hem up. The pull is
        // strongest at v = .33, where it leaves 1 - .30 * 1.35 = .595 of the width: the right
        // curtain's inner edge moves from 1.95 to about 3.35.
        Vector3 At(float u, float v, float nearer)
        {
            var x = outer + (inner - outer) * u;
            var pull = MathF.Exp(-MathF.Pow((1 - v - .67f) / .175f, 2)) * .30f;
            return new(outer + (x - outer) * (1 - pull * 1.35f), 4.9f - 5.15f * (1 - v), -1.5f + .02f * MathF.Cos(u * 20) + nearer);
        }
        // The right curtain runs towards smaller x, so its u is reversed. Otherwise its sheets
        // would be mirrored and face away from the audience.
        var isLeft = inner < 0;
        Mesh Cloth(float from, float to, float low, float high, float nearer, int columns, int rows) =>
            Sheet((u, v) => At(from + (to - from) * (isLeft ? u : 1 - u), low + (high - low) * v, nearer), columns, rows).WithoutOutline();
        var drape = new Mesh();
        // Three strips of falling brightness make one fold, so the folds are mostly painted and
        // not modelled.
        for (var fold = 0; fold < 9; fold++)
            foreach (var (from, to, shade) in (ReadOnlySpan<(float, float, string)>)[(0, .52f, "FFFFFF"), (.52f, .78f, "B7A4E6"), (.78f, 1, "8F7BD0")])
                drape.Add(Cloth((fold + from) / 9, (fold + to) / 9, 0, 1, 0, 3, 30).Paint(Curtain * Hex(shade)));
        // Hem and band follow the same curve as the cloth, only nearer by .05 and .06, so neither
        // sinks into it and the band passes over the hem. Its .31 to .35 surrounds the narrowest
        // place in At.
        return drape.Add(Cloth(.955f, 1, 0, 1, .05f, 3, 30).Add(Cloth(0, 1, .31f, .35f, .06f, 60, 2)).Paint(Gold));
    }

    static Mesh Valance(float x, float top, Vector3 color)
    {
        // Each piece is 1.04 times as wide as the step between them, so neighbours overlap by
        // about .03.
        const float wide = .74f;
        Mesh Cloth(float low, float high, float nearer) => Sheet((u, v) =>
        {
            // At the bottom the cloth hangs .82 deep in the middle and .30 at the sides. Max keeps
            // a rounding error at the sides from giving the root of a negative number.
            var (a, down) = ((u - .5f) * 2, 1 - (low + (high - low) * v));
            return new(x + a * wide * .52f, top - down * (.30f + .52f * MathF.Sqrt(MathF.Max(0, 1 - a * a))), -1.05f + .1f * MathF.Cos(a * 6) * down + nearer);
        }, 26, 6).WithoutOutline();
        return Cloth(0, 1, 0).Paint(color).Add(Cloth(0, .1f, .012f).Paint(Gold)).Add(Ball(.055f).Move(x, top - .86f, -1).Paint("FFE6A8", Look.Metal));
    }

    static Mesh Dais()
    {
        var dais = Cylinder(1.30f, 1.18f, .20f, 56).Move(0, -.10f, 0).Paint("3F5FAE")
            .Add(Ring(1.18f, .045f, 72, 8).Add(Ring(1.30f, .05f, 72, 8).Move(0, -.19f, 0)).Paint(Gold, Look.Metal))
            .Add(Cylinder(1.14f, 1.14f, .01f, 64).Move(0, .004f, 0).WithoutOutline().Paint(Ivory));
        foreach (var radius in (ReadOnlySpan<float>)[1.06f, .86f])
            dais.Add(Ring(radius, .012f, 64, 4).Move(0, .012f, 0).WithoutOutline().Paint("E0A850"));
        // Moved out first and turned afterwards, so the 24 tiles go round the dais in steps of 15
        // degrees, midway between the two rings.
        for (var i = 0; i < 24; i++)
            dais.Add(Box(.06f, .01f, .10f).Move(0, .014f, .96f).Turn(0, i * 15).WithoutOutline().Paint(i % 2 == 0 ? Blue : Red));
        return dais;
    }

    /// <summary>Room for five bags on each.</summary>
    static Mesh Steps()
    {
        var steps = new Mesh();
        // Here y is the top of a step: the box is .34 high and sits .17 lower. The wall below
        // overlaps it by .02 and stands back by .16.
        foreach (var (y, z, color) in (ReadOnlySpan<(float, float, Vector3)>)[(1.50f, -.75f, Step), (.06f, .25f, Hex("4F6FC0"))])
            steps.Add(Box(7.6f, .34f, .9f, .05f).Move(0, y - .17f, z).Paint(color)).Add(Box(7.64f, .045f, .94f, .02f).Move(0, y - .01f, z).Paint(Gold))
                .Add(Box(7.5f, 1.6f, .7f, .02f).Move(0, y - 1.12f, z - .06f).Paint("3A4A96"));
        // Pairs share a column through the whole-number division: i = 5 gives (2 - 4) * .80 + .40
        // = -1.2 and a height of .62. The depth of -.44 is .02 before the wall of the upper step.
        for (var i = 0; i < 18; i++)
            steps.Add(Cut([(0, .10f), (-.07f, 0), (0, -.10f), (.07f, 0)]).Move((i / 2 - 4) * .80f + i % 2 * .40f, .98f - i % 2 * .36f, -.44f).WithoutOutline()
                .Paint(i % 2 == 0 ? "5A70C4" : "4F62B4"));
        return steps;
    }

    /// <summary>勾勾 on the dais, waiting for what others lose.</summary>
    static Diorama Watched(Diorama stage, params ReadOnlySpan<(float X, float Z, float Size, float Turn)> places)
    {
        // Height 0 puts the feet on the dais, so a stage without one would leave them in the air.
        foreach (var (x, z, size, turn) in places)
            stage.Add(Pets.Tick(""), new(x, 0, z), turn, size);
        return stage;
    }

    /// <summary>Friends in the first row, with their backs to us.</summary>
    static Diorama Audience(Diorama stage)
    {
        // The feet are far below the planks at -.20, so only the upper part of each friend rises
        // into the picture.
        foreach (var (name, x, y) in (ReadOnlySpan<(string, float, float)>)[("n106", -2.36f, -1.40f), ("n103", -1.56f, -1.24f), ("n104", 1.60f, -1.26f),
            ("n105", 2.42f, -1.42f)])
        {
            // First throws if nobody has that name, so renaming one of these people stops the
            // pictures with an audience.
            var friend = Townsfolk.People.First(person => person.Name == name);
            stage.Add(friend.Make(), new(x, y, 2.45f), 180 - x * 9, Rig.Unit * friend.Height);
        }
        return stage;
    }
}
