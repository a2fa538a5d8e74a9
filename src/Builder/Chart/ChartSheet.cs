using SkiaSharp;
using Velmora.Builder.Places;
using Velmora.Builder.Stages;

namespace Velmora.Builder.Chart;

/// <summary>
/// A sheet of the sea chart, as large as the screen: toy islands sawn from boards on printed water. Whatever stands on it is placed by the pixel
/// below its feet, counted from the upper left. Seen from so far away that sheets fit together without a seam.
/// </summary>
sealed class ChartSheet(SeaPrint print)
{
    public const int Width = 1920, Height = 1080;

    /// <summary>Pixels of a metre, and how much the slanting view shortens what lies and what stands.</summary>
    public const float Metre = 40, Lying = .819f, Standing = .574f;

    const float Sand = .34f, Ground = .78f, Distance = 6000;

    readonly Diorama _scene = new();
    readonly List<Coast> _coasts = [];
    float _ground = Ground;

    /// <summary>Sand, and on it the ground that the next things stand on.</summary>
    /// <param name="wide">From coast to coast, in pixels, as <paramref name="deep"/>.</param>
    public ChartSheet Isle(float x, float y, float wide, float deep, string ground, int seed, string beach = "F6DFAE")
    {
        var coast = new Coast(Lay(x, y, 0), wide / 2 / Metre, deep / 2 / Metre / Lying, seed);
        _coasts.Add(coast);
        _scene.Add(coast.Board(0, Sand, Hex(beach))).Add(coast.Inset(.89f).Board(Sand - .02f, Ground - Sand + .02f, Hex(ground)));
        _ground = Ground;
        Strew(x, y, wide, deep, Hex(ground), Hex(beach), new Random(seed));
        return this;
    }

    /// <summary>Lighter and darker grass, and stones near the beach.</summary>
    void Strew(float x, float y, float wide, float deep, Vector3 ground, Vector3 stone, Random dice)
    {
        for (var i = 0; i < 5; i++)
        {
            var (side, down) = MathF.SinCos(i * 1.26f + dice.NextSingle());
            var patch = Lay(x + side * wide * .24f, y + down * deep * .22f, Ground);
            _scene.Add(new Coast(patch, wide * (.05f + .07f * dice.NextSingle()) / Metre, deep * (.05f + .06f * dice.NextSingle()) / Metre, i)
                .Board(Ground - .02f, .04f + .005f * i, ground.Shade(i % 2 == 0 ? 1.12f : .94f)));
        }
        for (var i = 0; i < 14; i++)
        {
            var (side, down) = MathF.SinCos(i * .45f + dice.NextSingle() * .4f);
            var at = Lay(x + side * wide * .41f, y + down * deep * .41f, Ground);
            var size = .1f + .14f * dice.NextSingle();
            _scene.Add(i % 3 == 0 ? Rock(size, 1).Move(at).Paint(stone.Shade(.86f), Look.NoRim) : Ball(size * 1.5f, size, size * 1.3f, 8, 5).Move(at)
                .WithoutOutline().Paint(ground.Shade(.84f), Look.NoRim));
        }
    }

    /// <summary>A step on the last island; what comes next stands on it.</summary>
    public ChartSheet Hill(float x, float y, float wide, float deep, string ground, int seed, float high)
    {
        var foot = new Coast(Lay(x, y, _ground), wide / 2 / Metre, deep / 2 / Metre / Lying, seed);
        _scene.Add(foot.Board(_ground - .02f, high + .02f, Hex(ground)));
        _ground += high;
        return this;
    }

    /// <summary>Down again.</summary>
    public ChartSheet Below()
    {
        _ground = Ground;
        return this;
    }

    public ChartSheet Set(Piece piece, float x, float y, float turn, float size = .66f)
    {
        var at = Lay(x, y, _ground);
        piece.At(at.X, at.Z, turn, size, _ground);
        _scene.Add(piece.Body);
        if (piece.Panes.Vertices.Count > 0)
            _scene.Add(piece.Panes.Paint(print.Windows));
        if (piece.Lamps.Vertices.Count > 0)
            _scene.AddShining(piece.Lamps.Paint("FFE9A0"));
        return this;
    }

    public ChartSheet Set(Mesh thing, float x, float y, float turn = 0, float size = .66f) => Set(new Piece().Add(thing), x, y, turn, size);

    /// <summary>The same thing in several places.</summary>
    public ChartSheet Each(Func<int, Mesh> thing, float size, params ReadOnlySpan<(float X, float Y)> places)
    {
        for (var i = 0; i < places.Length; i++)
            Set(thing(i), places[i].X, places[i].Y, i * 37 % 50 - 25, size);
        return this;
    }

    /// <summary>Somebody of the game; people are larger here, for whoever looks for them.</summary>
    public ChartSheet Meet(string name, float x, float y, float turn, float size = 1)
    {
        _scene.Meet(name, Lay(x, y, _ground), turn, name.StartsWith('v') ? size : 1.9f * size);
        return this;
    }

    /// <summary>Words on a board that stands on two legs.</summary>
    public ChartSheet Write(string words, float x, float y, float wide, float turn, string paper = "F7DDA4", string ink = "7A2430")
    {
        var (at, high) = (Lay(x, y, _ground), wide * (words.Length == 1 ? 1 : 1.3f / words.Length));
        Mesh Put(Mesh part) => part.Turn(-32).Turn(0, turn).Move(at.X, _ground, at.Z);
        _scene.Add(Put(Box(wide + .2f, high + .2f, .1f, .03f).Move(0, high / 2 + .6f, 0)
            .Add(Box(.12f, 1, .08f, .02f).Move(wide * .32f, .4f, -.06f).AndMirrored()).Paint(DarkLeather)))
            .Draw(wide, high, 512, canvas =>
            {
                canvas.Clear(SKColor.Parse(paper));
                Diorama.Write(canvas, words, 512 * .86f / words.Length, 0, ink);
            }, board => Put(board.Move(0, high / 2 + .6f, .07f)), shines: true);
        return this;
    }

    /// <summary>A 勾勾. There is one on every sheet, for those who look.</summary>
    public ChartSheet Hide(float x, float y, float turn) => Meet("", x, y, turn);

    /// <summary>Somebody who swims there.</summary>
    public ChartSheet Water(string name, float x, float y, float turn, float size)
    {
        _ground = 0;
        return Meet(name, x, y, turn, size).Below();
    }

    /// <summary>Drifts or flies above the water.</summary>
    public ChartSheet Float(Mesh thing, float x, float y, float high, float turn, float size)
    {
        _ground = high;
        Set(thing, x, y - high * Standing * Metre, turn, size);
        return Below();
    }

    /// <summary>The place on the sheet that is seen at a pixel.</summary>
    static Vector3 Lay(float x, float y, float high) => new((x - Width / 2f) / Metre, high, ((y - Height / 2f) / Metre + high * Standing) / Lying);

    public byte[] Photograph()
    {
        const float wide = Width / Metre + .1f, deep = Height / Metre / Lying + .1f;
        _scene.Draw(wide, deep, 2880, canvas => print.Draw(canvas, _coasts, wide, deep, 2880 / wide), static sea => sea.Turn(-90));
        return _scene.Photograph(new Shot
        {
            Eye = new(0, Lying * Distance, Standing * Distance), Target = default,
            FieldOfView = 2 * MathF.Atan(Height / 2f / Metre / Distance) * 180 / MathF.PI,
            Width = Width, Height = Height, Outline = 1.6f, Smooth = 2, Light = print.Light,
        }).On(0x3499C0).ToJpeg(90);
    }
}
