using SkiaSharp;

namespace Velmora.Builder.Figures;

/// <summary>A painted face: what knights choose, and what townspeople have.</summary>
/// <param name="Brow">-1 for none.</param>
public sealed record Face(Eye Eye, Vector3 EyeColor, int Brow, Vector3 BrowColor, int Mouth)
{
    /// <summary>The other eye, on the viewer's left, where it differs.</summary>
    public Eye? Wink { get; init; }

    /// <summary>A moustache, spectacles and the like, drawn last in pixels of the face picture.</summary>
    public Action<SKCanvas>? More { get; init; }
}

/// <summary>Brow, eye and mouth laid into the 512-pixel picture on the front of a head.</summary>
public static class FacePicture
{
    public static Picture Paint(Face face, int size = 512)
    {
        return Picture.FromPng(Draw(size, canvas =>
        {
            DrawCheeks(canvas);
            foreach (var feature in Head.Features)
                foreach (var side in feature.Aside == 0 ? [1] : (ReadOnlySpan<int>)[1, -1])
                {
                    canvas.Save();
                    canvas.Translate(256 + side * feature.Aside, feature.Down);
                    canvas.Scale(side, 1);
                    Draw(canvas, side < 0 && face.Wink is { } other ? face with { Eye = other } : face, feature);
                    canvas.Restore();
                }
            face.More?.Invoke(canvas);
        }));
    }

    static byte[] Draw(int size, Action<SKCanvas> draw) => Picture.Draw(size, size, canvas =>
    {
        canvas.Scale(size / 512f);
        draw(canvas);
    }, SKAlphaType.Premul);

    static void Draw(SKCanvas canvas, Face face, Head.Feature feature)
    {
        if (feature.Name == "eye")
            face.Eye.Draw(canvas, face.EyeColor);
        else if (feature.Name == "mouth")
            Mouths.Draw(canvas, face.Mouth);
        else if (face.Brow >= 0)
            Brows.Draw(canvas, face.Brow, face.BrowColor);
    }

    /// <summary>The picture on a knight's skin, under brows, eyes and mouth.</summary>
    public static byte[] Cheeks() => Draw(256, DrawCheeks);

    /// <summary>What every face has: a soft shade under the hair, red cheeks, a dot of a nose.</summary>
    public static void DrawCheeks(SKCanvas canvas)
    {
        using var shade = new SKPaint
        {
            IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14),
            Shader = SKShader.CreateLinearGradient(new(0, 90), new(0, 232),
                [Paints.Color(Hex("C46860"), .38f), Paints.Color(Hex("CE7464"), .18f), Paints.Color(Hex("D27864"), 0)], [0, .55f, 1],
                SKShaderTileMode.Clamp),
        };
        canvas.DrawOval(256, 150, 205, 90, shade);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            canvas.Save();
            canvas.Translate(256 + side * 146, 338);
            canvas.Scale(1, .74f);
            using var blush = new SKPaint
            {
                IsAntialias = true,
                Shader = SKShader.CreateRadialGradient(new(0, 0), 46, [Paints.Color(Hex("F06E60"), .5f), Paints.Color(Hex("F07864"), 0)],
                    SKShaderTileMode.Clamp),
            };
            canvas.DrawCircle(0, 0, 46, blush);
            canvas.Restore();
        }
        using var nose = Paints.Line(Paints.Color(Hex("BE5A46"), .55f), 7);
        using var stroke = Paints.Path((250, 334), (257, 337.5f), (264, 334));
        canvas.DrawPath(stroke, nose);
    }
}
