/*
 * Builds one room, photographs it and returns it as a JPEG. Photograph does the whole work when
 * the listed file is asked for: it fills a Diorama with the room, the doorway, the furniture, the
 * figures and a written note, takes the shot and encodes it. Cupboard and Fireside only build
 * meshes about their own origin, which Photograph then moves into place. Depths are counted from
 * Wall, so the furnishings follow the back wall if it moves.
 */
using System.Numerics;
using SkiaSharp;
using Velmora.Builder.Bundles;
using Velmora.Builder.Figures;
using Velmora.Builder.Modelling;
using Velmora.Builder.Photo;
using Velmora.Builder.Places;
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Modelling.Palette;
using static Velmora.Builder.Modelling.Shapes;

namespace Velmora.Builder.Stages;

/// <summary>Where the story begins: the hut above the first town, its pot, and somebody at the door. "dialogBg/hut"; the left half is for what is said.</summary>
sealed class Hut : IMaker
{
    const int Width = 1600, Height = 900, Quality = 92;
    const float Wall = Room.Back, Door = 1.9f;                      // where the wall stands, and in it the door

    static readonly Vector3 Planks = Hex("8A5C58"), Timber = Hex("5C3A4C"), Boards = Hex("C07E58");

    IEnumerable<string> IMaker.Code => ["Stages", "Places", "Figures", "Modelling", "Photo"];

    public IEnumerable<MadeFile> List(Content content) => [new("dialogBg/hut.jpg", "", Photograph)];

    static byte[] Photograph()
    {
        // The view through the door is made of layers before the wall: the sky at .24 and the
        // country at .26, so that the sky doesn't hide it.
        var hut = new Diorama().Add(new Room(Planks, Timber, Boards) { Base = Hex("6A4A5C") }.Build().Body)
            .AddShining(Cut(Shape.Arch(2.7f, 3.5f, 14)).Move(Door, 0, Wall + .24f).Paint("BFE6F4"))
            .AddShining(HallThings.Country(2, 2.6f).Scale(1.35f).Move(Door, 0, Wall + .26f))
            .Add(Hall.Arch(2.7f, 3.5f, Red, new Mesh()).Move(Door, 0, Wall + .2f))
            .Add(Cupboard().Move(-3.9f, 0, Wall + .7f)).Add(Fireside().Move(4.1f, 0, Wall + 2.4f))
            .Add(Furniture.Stool().Scale(1.3f).Move(.1f, 0, Wall + 2.6f)).Add(Furniture.Bowl(Red).Scale(2.6f).Move(.1f, .66f, Wall + 2.6f))
            .Meet("n101", new(Door - .1f, 0, Wall + 1.3f), -8, 1.35f).Meet("", new(2.5f, 0, Wall + 3.2f), -34)
            .Draw(1.1f, 1.2f, 512, static canvas =>
            {
                canvas.Clear(SKColor.Parse("FBEBD0"));
                Diorama.Write(canvas, "今天顧湯", 108, -180, "B5343A");
                Diorama.Write(canvas, "你", 220, 40, "3B2C47");
                using var ring = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 14, Color = SKColor.Parse("C9362F") };
                canvas.DrawOval(0, 40, 170, 136, ring);
            }, static note => note.Turn(0, 0, -4).Move(4.7f, 3.6f, Wall + .3f));
        // Eye and target share x = .6, so the camera looks straight at the wall with the door
        // right of the middle. The warm lamp stands by the fire and the pale one by the door; both
        // follow Wall.
        var picture = hut.Photograph(new Shot
        {
            Eye = new(.6f, 2.1f, 4.2f), Target = new(.6f, 1.8f, Wall), FieldOfView = 31, Width = Width, Height = Height, Outline = 1.5f, Smooth = 2,
            Light = Light.Places["hall"] with
            {
                Sun = Vector3.Normalize(new(-.30f, .62f, .72f)), Lamps = [new(new(4, .5f, Wall + 3), Hex("FF9648"), 5) { Halo = 2.6f }, new(new(Door, 1.8f, Wall + 1.2f), Hex("BFD8E8") * .5f, 3.4f)], FogStrength = 0,
            },
        });
        // JPEG has no transparency, so the picture is first laid on the colour of Timber. PNG
        // carries it over to SkiaSharp without loss.
        using var bitmap = SKBitmap.Decode(picture.On(0x5C3A4C).ToPng());
        using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, Quality);
        return data.ToArray();
    }

    /// <summary>Somebody looks out of it, and ladles hang above.</summary>
    static Mesh Cupboard()
    {
        // The dark plate at z = .47 lies just before the front at .45 and passes for an opening;
        // the eyes at .5 come before both.
        var cupboard = Box(3.6f, 1.5f, .9f, .05f).Move(0, .75f, 0).Paint(Timber.Shade(1.12f)).Add(Box(3.8f, .14f, 1.05f, .04f).Move(0, 1.55f, 0).Paint(Boards))
            .Add(Box(1.3f, 1.1f, .06f, .03f).Move(-.95f, .74f, .45f).Paint(Timber.Shade(1.25f))).Add(Plate(1.2f, 1.1f).Move(.85f, .74f, .47f).Paint("241A46"));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(.55f, .62f), (1.05f, .92f)])
            cupboard.Add(Ball(.07f, .1f, .03f).Move(x - .1f, y, .5f).Add(Ball(.07f, .1f, .03f).Move(x + .1f, y, .5f)).Paint("FFCF4A", Look.Glow));
        // The stack begins at 1.62, the upper side of the board: 1.55 + .07.
        for (var i = 0; i < 4; i++)
            cupboard.Add(Furniture.Bowl(i % 2 == 0 ? Ivory : Red).Scale(1.9f).Move(-1.2f, 1.62f + i * .12f, 0));
        // Built downwards from the hook, so the move sets where a ladle hangs. Every second one
        // hangs .16 lower.
        for (var i = 0; i < 4; i++)
            cupboard.Add(Cylinder(.03f, .03f, .8f, 6).Move(0, -.4f, 0).Add(Ball(.17f, .1f, .1f).Move(0, -.86f, .03f)).Move(-1.2f + i * .8f, 3.9f - i % 2 * .16f, -.3f).Paint(Steel, Look.Metal));
        return cupboard.Add(Box(3.4f, .1f, .12f, .02f).Move(0, 3.94f, -.34f).Paint(Boards));
    }

    /// <summary>The king's soup, three hundred years warm.</summary>
    static Mesh Fireside()
    {
        var fire = Hearth.Pot().Scale(1.25f).Move(0, 3.2f, 0);
        // Nine stones, 40 degrees apart, on an oval of 1.25 by .9, in three shades by turns.
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
            fire.Add(Rock(.3f, 1).Scale(1.2f, .8f, 1).Move(sin * 1.25f, .16f, cos * .9f).Paint(House.Stone.Shade(.9f + i % 3 * .08f)));
        }
        foreach (var (x, high, color) in (ReadOnlySpan<(float, float, string)>)[(-.5f, .8f, "FF8A3A"), (0, 1.1f, "FFB04A"), (.45f, .75f, "FF8A3A"), (.1f, .6f, "FFE08A")])
            fire.Add(Lathe([(0, 0), (.28f, .16f), (.16f, high * .6f), (0, high)], 10, 80).Move(x, .1f, .2f).WithoutOutline().Paint(color, Look.Glow));
        return fire;
    }
}
