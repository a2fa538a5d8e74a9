/*
 * Builds a small shop as a diorama and photographs it into one PNG. List hands out a delegate, so
 * nothing is modelled until that file is asked for; then Photograph gathers Front, Awning and
 * Goods, sets the keeper, a pet and a lettered board among them, and takes the shot. The parts are
 * made apart but share one set of coordinates, so the heights of shelves and counter in Front are
 * repeated as plain numbers in Goods and Photograph and must change together.
 */
using Velmora.Builder.Figures;
using Velmora.Builder.Icons.Goods;

namespace Velmora.Builder.Stages;

/// <summary>金不換 behind his counter, for the left side of the mall: "ui/ui_mall/stall".</summary>
sealed class MallStall : IMaker
{
    const int Width = 724;
    /// <summary>
    /// Front and Awning stretch with these two. Goods, keeper, board and camera stand at fixed
    /// places and do not follow.
    /// </summary>
    const float Wide = 1.72f, Top = 2.36f;

    static readonly Vector3 Velvet = Hex("4A3A86"), Ice = Hex("5FC3EA"), Counter = Hex("D9A06C"), Shelf = Hex("A9694C");

    IEnumerable<string> IMaker.Code => ["Stages", "Icons/Goods", "Figures", "Modelling", "Photo"];

    public IEnumerable<MadeFile> List(Content content) => [new("ui/ui_mall/stall.png", "", static () => Photograph().ToPng())];

    static Picture Photograph()
    {
        var keeper = Townsfolk.People.First(static person => person.Name == "jinbuhuan");
        // The pose is copied first, because the keeper comes from the shared People list and the
        // turn is meant for this picture alone.
        var pose = keeper.Stands!.Copy().Turn("L11", 2, 6, -4);
        // The pet stands at .845, the top of the counter. The lettering gets the same turn as its
        // board and lies at z = .222, just before the board's face at .18 + .035 = .215; move one
        // and the other must follow.
        return new Diorama().Add(Front()).Add(Awning()).Add(Goods())
            .Add(keeper.Make(), new(-.06f, .28f, -.08f), 4, Rig.Unit * keeper.Height, pose)
            .Add(Pets.Tick(""), new(.64f, .845f, .47f), -22, .42f)
            .Add(Box(.56f, .44f, .07f, .03f).Turn(0, -4, 3).Move(.50f, 1.76f, .18f).Paint(DarkLeather))
            .Draw(.44f, .32f, 512, static canvas =>
            {
                canvas.Clear(SkiaSharp.SKColor.Parse("F2C67E"));
                Diorama.Write(canvas, "金不換", 150, -52, "7A2430");
                Diorama.Write(canvas, "貨也是。", 92, 92, "9A4A3C");
            }, static board => board.Turn(0, -4, 3).Move(.50f, 1.76f, .222f), shines: true)
            .Photograph(new Shot
            {
                Eye = new(.057f, 1.50f, 7.3f), Target = new(.057f, 1.33f, 0), FieldOfView = 20, Outline = 1.6f, Smooth = 3,
                Light = Light.Studio with
                {
                    Sun = Vector3.Normalize(new(-.40f, .62f, .74f)), SunColor = Hex("FFF3DA"), Shade = Hex("A08CC8"), Rim = Hex("FFE0A0"),
                    Lamps = [new(new(.45f, 1.15f, .75f), Hex("9FE6FF") * .8f, .5f)],
                },
            }.Grown(Width));
    }

    static Mesh Front()
    {
        // The cosine gives the cloth some nine and a half soft waves, and 80 columns leave about
        // eight to each, enough to look round.
        var front = Sheet((u, v) => new((u - .5f) * (Wide + .16f), Top - 2 + v * 1.9f, -.36f + .025f * MathF.Cos(u * 60)), 80, 4)
            .WithoutOutline().Paint(Velvet);
        // Shelves are centred at 1.18, 1.52 and 1.86 and .04 thick, so things stand on them at
        // 1.20 + shelf * .34, as Goods reckons.
        for (var shelf = 0; shelf < 3; shelf++)
            front.Add(Box(Wide + .1f, .04f, .16f, .01f).Move(0, 1.18f + shelf * .34f, -.27f).Paint(Shelf));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            front.Add(Cylinder(.06f, .055f, 2.5f, 12).Move(side * (Wide / 2 - .05f), 1.1f, .26f).Paint("8A5444"))
                .Add(Ball(.08f).Move(side * (Wide / 2 - .05f), Top + .03f, .26f).Paint(Gold, Look.Metal));
        // The top is .80 + .045 = .845. The body below reaches up to .78, into the slab, so no gap
        // shows between them.
        return front.Add(Box(Wide + .1f, .09f, .62f, .03f).Move(0, .80f, .26f).Paint(Counter))
            .Add(Box(Wide - .02f, .80f, .50f, .03f).Move(0, .38f, .24f).Paint("8A5444"))
            .Add(Box(Wide + .12f, .035f, .03f, .01f).Move(0, .755f, .57f).Paint(Gold, Look.Metal));
    }

    static Mesh Awning()
    {
        const int stripes = 8;
        // 1.88 / 8 = .235 for each stripe, counted from -.94 at the left edge.
        const float step = (Wide + .16f) / stripes;
        var awning = new Mesh();
        for (var i = 0; i < stripes; i++)
        {
            var (left, color) = (-(Wide + .16f) / 2 + i * step, i % 2 == 0 ? Red : Ivory);
            // v = 1 is the back edge at Top, v = 0 the front edge .30 lower. The sine lets the
            // cloth sag by .04 halfway and comes back to nearly nothing at the front, where the
            // hanging edge begins.
            awning.Add(Sheet((u, v) => new(left + step * u, Top - .30f * (1 - v) - .04f * MathF.Sin((1 - v) * 3.1f), -.35f + .95f * (1 - v)), 3, 8)
                .WithoutOutline().Paint(color));
            awning.Add(Sheet((u, v) =>
            {
                // a runs from -1 to 1 across the stripe, so the edge hangs .07 at its sides and
                // .145 in the middle: one half-round scallop for each stripe. Max keeps the root
                // from going below zero.
                var a = (u - .5f) * 2;
                return new(left + step * u, Top - .30f - (1 - v) * (.07f + .075f * MathF.Sqrt(MathF.Max(0, 1 - a * a))), .60f);
            }, 16, 4).WithoutOutline().Paint(color));
        }
        return awning.Add(Box(Wide + .18f, .035f, .035f, .01f).Move(0, Top - .295f, .605f).Paint(Gold, Look.Metal));
    }

    /// <summary>On the shelves and on the counter.</summary>
    static Mesh Goods()
    {
        var goods = new Mesh();
        foreach (var (x, shelf, color) in (ReadOnlySpan<(float, int, Vector3)>)[(-.70f, 0, Teal), (.62f, 0, Red), (-.66f, 1, Leather),
            (-.62f, 2, Blue), (.66f, 1, Teal)])
            goods.Add(Present(color).Move(x, 1.20f + shelf * .34f, -.22f));
        foreach (var (x, shelf, color) in (ReadOnlySpan<(float, int, Vector3)>)[(-.48f, 0, Leaf), (-.44f, 1, Sky), (.46f, 0, Pink)])
            goods.Add(Flask(color).Move(x, 1.20f + shelf * .34f, -.22f));
        for (var i = 0; i < 34; i++)
        {
            // 2.4 radians is close to the golden angle, so each gem turns away from the last and
            // no spokes form.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // Starts near 1 and ends at about .12: the first gems lie round the foot at .90, the
            // last near the middle at about 1.13. The root spreads them evenly over the area.
            // Turns and shades come from i, not from chance, so the heap is the same each time.
            var far = MathF.Sqrt(1 - (i + .5f) / 34);
            goods.Add(Toys.Gem(Ice.Shade(1 + i % 4 * .07f), .085f).Turn(12 * (i % 5) - 24, 40 * i, 17 * (i % 7) - 50)
                .Move(.34f + sin * far * .24f, .90f + (1 - far) * .26f, .40f + cos * far * .11f));
        }
        goods.Add(Toys.Gem(Ice.Shade(1.12f), .15f).Move(.33f, 1.19f, .44f));
        return goods.Add(Scales().Move(-.60f, .845f, .40f));
    }

    /// <summary>
    /// The ribbon is .15 high and .155 deep, a little more than the lid's top at .145 and its depth
    /// of .15, so it shows on top, in front and behind.
    /// </summary>
    static Mesh Present(Vector3 color) =>
        Box(.16f, .13f, .14f, .01f).Move(0, .065f, 0).Paint(color).Add(Box(.17f, .03f, .15f, .01f).Move(0, .13f, 0).Paint(color.Shade(.86f)))
        .Add(Box(.035f, .15f, .155f, .005f).Move(0, .075f, 0).Paint(Red))
        .Add(Ball(.04f, .025f, .02f).Turn(0, 0, 24).Move(.035f, .165f, 0).AndMirrored().Paint(Red));

    /// <summary>
    /// The cork reaches from .145 to .175 and so sits a little way inside the neck, which ends at
    /// .15.
    /// </summary>
    static Mesh Flask(Vector3 color) => Lathe([(0, 0), (.05f, .005f), (.065f, .05f), (.02f, .10f), (.02f, .15f)], 16, 80).Paint(color)
        .Add(Cylinder(.018f, .02f, .03f, 10).Move(0, .16f, 0).Paint(Leather));

    static Mesh Scales()
    {
        var scales = Cylinder(.13f, .10f, .05f, 20).Move(0, .025f, 0).Add(Cylinder(.02f, .016f, .40f, 8).Move(0, .22f, 0))
            .Add(Box(.46f, .022f, .022f, .005f).Turn(0, 0, 12).Move(0, .41f, 0));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The beam is tilted by 12 degrees, and .215 * sin 12° is about .045: the right end
            // rises to .455, the left sinks to .365, and each pan hangs from its own end.
            var (x, y) = (side * .215f, .41f + side * .045f);
            scales.Add(Cylinder(.004f, .004f, .17f, 4).Turn(0, 0, 24).Move(x - .035f, y - .08f, 0))
                .Add(Cylinder(.004f, .004f, .17f, 4).Turn(0, 0, -24).Move(x + .035f, y - .08f, 0))
                .Add(Lathe([(0, 0), (.06f, .008f), (.085f, .035f), (0, .03f)], 16).Move(x, y - .19f, 0));
        }
        // Gold goes over what has been joined so far, so the red ball must be added after it.
        return scales.Paint(Gold, Look.Metal).Add(Ball(.03f).Move(0, .43f, 0).Paint(Red));
    }
}
