/*
 * Draws eyes from a few measures and lists those one can choose. An eye is drawn around the canvas
 * origin with y pointing down; FacePicture moves the canvas there and mirrors it for the other
 * side. Draw fills the clipped shape with white, iris and shade, then lays glints and lashes over
 * it unclipped. Shape and DrawLashes both take the lid from Top, so the ink follows the edge of
 * the white. Female and Male are used by index, on which FirstSpecial and SpecialColor depend.
 */
using SkiaSharp;

namespace Velmora.Builder.Figures;

/// <summary>
/// Round comes first and is thus what an Eye has unless told otherwise. None leaves the iris plain,
/// as DrawIris has no case for it.
/// </summary>
public enum Pupil { Round, Slit, Star, Heart, None }

/// <summary>An eye as seen on the knight's left: outward is to the right. Sizes are pixels of the 512-pixel face.</summary>
public sealed record Eye(float Width, float Height)
{
    /// <summary>How far the lid is open, 1 being all round.</summary>
    public float Open { get; init; } = 1;
    /// <summary>Degrees by which the outer corner of the lid stands higher.</summary>
    public float Tilt { get; init; }
    /// <summary>
    /// The width of the lid's line; the flicks are drawn thinner in proportion.
    /// </summary>
    public float Lash { get; init; } = 11;
    /// <summary>
    /// How far a flick reaches outwards, in pixels; 0 draws none, whatever Flicks says.
    /// </summary>
    public float Flick { get; init; } = 10;
    public int Flicks { get; init; } = 1;
    /// <summary>
    /// The iris as a share of the eye, .12 more in height than in width. Width and Height are
    /// measured from the centre, so 45 by 62 with .8 gives an iris reaching 36 aside and 57 up and
    /// down.
    /// </summary>
    public float Iris { get; init; } = .8f;
    public Pupil Pupil { get; init; }

    /// <summary>Points of a closed eye's line instead of an open eye.</summary>
    public (float X, float Y)[]? Closed { get; init; }

    public void Draw(SKCanvas canvas, Vector3 color)
    {
        // A closed eye is only this line: colour, size, lid and lashes have no effect on it.
        if (Closed is { } line)
        {
            using var ink = Paints.Line(Paints.Ink, 11);
            using var path = Paints.Path(line);
            canvas.DrawPath(path, ink);
            return;
        }
        using var shape = Shape();
        // The clip holds until Restore. Glints and lashes come after it, or the lid's line would
        // lose its outer half and the flicks would vanish.
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        using (var white = Paints.Fill("FFFAF0"))
            canvas.DrawPaint(white);
        DrawIris(canvas, color);
        // The lid's shadow, drawn after the iris so that it darkens that too. It begins 12 above
        // the lid: for a height of 62 fully open, it goes from -74 to -43.
        using (var shade = Paints.Fill("28143C", .26f))
            canvas.DrawRect(-80, -Height * Open - 12, 160, Height * .5f, shade);
        canvas.Restore();
        DrawGlints(canvas);
        DrawLashes(canvas);
    }

    /// <summary>An oval, cut off by the lid above.</summary>
    float Top(float x)
    {
        // Max keeps rounding at the corners from asking for the root of a negative number.
        var oval = -Height * MathF.Sqrt(MathF.Max(0, 1 - x * x / (Width * Width)));
        var lid = -Height * Open - x * MathF.Tan(Tilt * MathF.PI / 180);
        // A soft corner where both meet.
        var gap = (oval - lid) / 9;
        // With y pointing down, the larger value is the lower edge, and that one wins. Where both
        // are equal the result lies 9 * ln 2, about 6 pixels, lower still, so a fully open eye 62
        // high tops out near -56. Beyond a gap of 8 the curve differs from the plain maximum by
        // less than .01, and skipping it keeps Exp from overflowing.
        return gap > 8 ? oval : gap < -8 ? lid : lid + 9 * MathF.Log(1 + MathF.Exp(gap));
    }

    /// <summary>
    /// Goes along the lid from left to right, then back along the lower half. The cosine sets
    /// points closer together near the corners, where the oval bends most. The caller disposes of
    /// the path.
    /// </summary>
    SKPath Shape()
    {
        var path = new SKPath();
        for (var i = 0; i <= 24; i++)
        {
            var x = -MathF.Cos(i * MathF.PI / 24) * Width;
            if (i == 0)
                path.MoveTo(x, Top(x));
            else
                path.LineTo(x, Top(x));
        }
        // Both ends are left out, since the upper edge has already set them.
        for (var i = 1; i < 24; i++)
        {
            var x = MathF.Cos(i * MathF.PI / 24) * Width;
            // Where the lid hangs below the oval's lower half, the edge follows the lid, so the
            // outline can't cross itself.
            path.LineTo(x, MathF.Max(Top(x), Height * MathF.Sqrt(MathF.Max(0, 1 - x * x / (Width * Width)))));
        }
        path.Close();
        return path;
    }

    void DrawIris(SKCanvas canvas, Vector3 color)
    {
        // Relies on the clip in Draw: with an Iris of 1.3 the oval is larger than the eye and
        // leaves no white at all.
        var (wide, high) = (Width * Iris, Height * (Iris + .12f));
        var dark = color.Shade(.35f);
        using var iris = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(0, -Height), new(0, Height),
                [Paints.Color(dark), Paints.Color(color), Paints.Color(color.Shade(1.4f))], [0, .45f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawOval(-2, 3, wide, high, iris);
        using var pupil = Paints.Fill(dark);
        using var light = Paints.Fill("FFF6E2");
        switch (Pupil)
        {
            case Pupil.Round: canvas.DrawOval(-2, -1, wide * .5f, high * .5f, pupil); break;
            case Pupil.Slit: canvas.DrawOval(-2, 1, wide * .22f, high * .7f, pupil); break;
            case Pupil.Star: Paints.DrawStar(canvas, -2, 4, wide * .72f, light); break;
            case Pupil.Heart: Paints.DrawHeart(canvas, -2, 4, wide * .8f, light); break;
        }
    }

    void DrawGlints(SKCanvas canvas)
    {
        using var white = Paints.Fill("FFFFFF");
        // Glints aren't clipped, so this one has to keep below the lid by itself. At height 62
        // fully open, -26 wins over -45; at height 59 half open, -12.5 wins over -24.8, and the
        // top of the glint stays 4.5 under the lid's height.
        var top = MathF.Max(-Height * .42f, -Height * Open + 17);
        canvas.DrawOval(-9, top, 10.5f, 12.5f, white);
        canvas.DrawOval(11, Height * .46f, 6, 7, white);
    }

    void DrawLashes(SKCanvas canvas)
    {
        using var ink = Paints.Line(Paints.Ink, Lash);
        using var lid = new SKPath();
        for (var i = 0; i <= 16; i++)
        {
            var x = Width * (-.98f + 1.96f * i / 16);
            var y = Top(x) - 1;
            if (i == 0)
                lid.MoveTo(x, y);
            else
                lid.LineTo(x, y);
        }
        canvas.DrawPath(lid, ink);
        // Flicks start at .92 of the width and step inwards by .26, each steeper than the last.
        // With a Flick of 10 the first ends 4.5 pixels above its root, the second 8.5.
        for (var i = 0; i < Flicks && Flick > 0; i++)
        {
            var x = Width * (.92f - .26f * i);
            var y = Top(x);
            using var lash = new SKPath();
            lash.MoveTo(x, y + 2);
            lash.QuadTo(x + Flick * .7f, y - 1, x + Flick, y - Flick * (.45f + .4f * i));
            using var thin = Paints.Line(Paints.Ink, Lash * (i == 0 ? .8f : .62f));
            canvas.DrawPath(lash, thin);
        }
        using var under = Paints.Line(Paints.Color(Hex("33233A"), .5f), 4);
        using var lower = new SKPath();
        lower.MoveTo(-Width * .4f, Height * 1.02f);
        lower.QuadTo(0, Height * 1.12f, Width * .5f, Height * .98f);
        canvas.DrawPath(lower, under);
    }
}

/// <summary>The 24 eyes of each gender, in the order of the creation screen. The last seven have no colour to choose.</summary>
public static class Eyes
{
    /// <summary>
    /// Has to stand above Female and Male: static fields are set in the order they are written, and
    /// "with" on a Round still null would throw.
    /// </summary>
    static readonly Eye Round = new(45, 62);

    /// <summary>
    /// Seventeen eyes of their own, then the seven special ones. Adding or removing one shifts the
    /// special eyes away from FirstSpecial and the indices in SpecialColor.
    /// </summary>
    public static readonly Eye[] Female =
    [
        Round,
        Round with { Open = .84f, Tilt = -5, Flicks = 2 },
        Round with { Open = .72f, Tilt = 9, Flick = 14 },
        Round with { Width = 49, Height = 65, Iris = .86f, Flicks = 3 },
        Round with { Width = 41, Height = 65, Flick = 0 },
        Round with { Open = .78f, Tilt = -12, Flick = 12 },
        Round with { Width = 48, Height = 55, Open = .9f, Tilt = 6, Flicks = 2, Flick = 14 },
        Round with { Height = 57, Open = .62f, Tilt = 0, Lash = 13 },
        Round with { Width = 39, Height = 55, Lash = 9 },
        Round with { Width = 50, Height = 61, Open = .8f, Tilt = 14, Flick = 18, Pupil = Pupil.Slit },
        Round with { Width = 47, Height = 68, Open = .92f, Iris = .9f, Flick = 12, Flicks = 2 },
        Round with { Open = .7f, Tilt = -8, Lash = 14, Flick = 14, Flicks = 3 },
        Round with { Width = 44, Height = 50, Flicks = 2, Iris = .78f },
        Round with { Width = 50, Height = 52, Open = .74f, Tilt = 4, Flick = 16 },
        Round with { Width = 44, Height = 65, Pupil = Pupil.None, Iris = .86f, Flicks = 2 },
        Round with { Width = 46, Height = 59, Open = .66f, Tilt = 16, Lash = 13, Flick = 12 },
        Round with { Width = 52, Height = 68, Open = .95f, Tilt = -4, Iris = .88f, Lash = 9, Flick = 14, Flicks = 3 },
        .. Special,
    ];

    /// <summary>
    /// Needs as many eyes before the special ones as Female has, since FirstSpecial and
    /// SpecialColor serve both.
    /// </summary>
    public static readonly Eye[] Male =
    [
        Round with { Height = 58, Flick = 7 },
        Round with { Open = .72f, Tilt = 9, Height = 56, Flick = 8, Lash = 13 },
        Round with { Width = 43, Height = 59, Open = .82f, Tilt = -6, Flick = 6 },
        Round with { Width = 47, Height = 52, Open = .62f, Tilt = 5, Lash = 14, Flick = 8 },
        Round with { Width = 39, Height = 61, Flick = 0, Lash = 10 },
        Round with { Width = 46, Height = 50, Open = .7f, Tilt = 15, Lash = 13, Flick = 10 },
        Round with { Width = 48, Height = 63, Iris = .84f, Flick = 0 },
        Round with { Height = 55, Open = .56f, Tilt = -4, Lash = 13, Flick = 6 },
        Round with { Width = 37, Height = 50, Flick = 0, Lash = 12 },
        Round with { Width = 49, Height = 57, Open = .74f, Tilt = 12, Flick = 12, Pupil = Pupil.Slit },
        Round with { Width = 41, Height = 55, Open = .76f, Tilt = -13, Flick = 5, Lash = 12 },
        Round with { Width = 50, Height = 55, Open = .84f, Tilt = 6, Iris = .7f, Flick = 8 },
        Round with { Width = 44, Height = 48, Flick = 6, Iris = .84f },
        Round with { Width = 50, Height = 48, Open = .68f, Tilt = 8, Iris = .66f, Lash = 15, Flick = 9 },
        Round with { Width = 43, Height = 61, Pupil = Pupil.None, Iris = .84f, Flick = 7 },
        Round with { Width = 45, Height = 59, Open = .5f, Tilt = 3, Lash = 12, Flick = 0 },
        Round with { Width = 48, Height = 63, Open = .9f, Tilt = 4, Iris = .82f, Lash = 12, Flick = 12, Flicks = 2 },
        .. Special,
    ];

    /// <summary>From this one on there is no colour to choose.</summary>
    public const int FirstSpecial = 17;

    /// <summary>
    /// A property and not a field, so that it can stand below the arrays that use it while they are
    /// being set. Its entries take the indices 17 to 23: four closed eyes, whose colour is never
    /// drawn, then the three that SpecialColor names as 21, 22 and 23.
    /// </summary>
    static Eye[] Special =>
    [
        Round with { Closed = [(-34, 10), (0, -26), (36, 10)] },
        Round with { Closed = [(-34, -2), (0, 26), (36, -4)] },
        Round with { Closed = [(-30, 8), (34, 8)] },
        Round with { Closed = [(32, -24), (-26, 2), (32, 26)] },
        Round with { Width = 19, Height = 27, Pupil = Pupil.None, Iris = 1.3f, Lash = 8, Flick = 0 },
        Round with { Width = 48, Height = 61, Pupil = Pupil.Star, Iris = .9f },
        Round with { Width = 48, Height = 61, Pupil = Pupil.Heart, Iris = .9f },
    ];

    /// <summary>The one colour of eyes without a choice.</summary>
    public static Vector3 SpecialColor(int index) => Hex(index switch { 21 => "4A3550", 22 => "3F86D0", 23 => "E8566E", _ => "33233A" });
}
