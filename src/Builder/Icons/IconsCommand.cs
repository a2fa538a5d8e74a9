/*
 * Draws a contact sheet of the pictures in the chosen bundles and writes it as one PNG. Run checks
 * the arguments, picks and decodes the assets, and passes them with their pictures to Lay, which
 * places them in a grid with their names below. The two lists are matched by index and must stay
 * in the same order.
 */
using SkiaSharp;

namespace Velmora.Builder.Icons;

/// <summary>Lays the pictures of bundles side by side, on dark and on light ground, so that their maker can compare them.</summary>
public static class IconsCommand
{
    const string Help = """
        icons PICTURE.png SIZE BUNDLE[:PREFIX] ...
          SIZE: of one picture in pixels; 48 shows whether it can still be read
          BUNDLE: "icon_item/pack", or a part of it by how the names begin: "icon_item/pack:i17"
        """;

    public static int Run(IReadOnlyList<string> args)
    {
        if (args.Count < 3 || !int.TryParse(args[1], out var size))
        {
            Console.Error.WriteLine(Help);
            return 1;
        }
        var content = new Content(Repository.Root);
        var wanted = args.Skip(2).Select(bundle => bundle.Split(':')).ToList();
        // The sort covers the whole result, so pictures from several bundles are mixed by name.
        // Without a prefix the empty text matches every name.
        var assets = (from bundle in wanted
                      from asset in content.Assets
                      where asset.Place.Bundle == bundle[0] && asset.Place.File[^4..] is ".png" or ".jpg"
                      && asset.Place.Asset.StartsWith(bundle.ElementAtOrDefault(1) ?? "")
                      orderby asset.Place.Asset
                      select asset).ToList();
        // AsOrdered is needed because Lay takes pictures[i] to belong to assets[i].
        var pictures = assets.AsParallel().AsOrdered().Select(asset => SKBitmap.Decode(asset.Read())).ToList();
        File.WriteAllBytes(args[0], Lay(assets, pictures, size));
        return 0;
    }

    static byte[] Lay(List<Asset> assets, List<SKBitmap> pictures, int size)
    {
        const int width = 1920, gap = 10, line = 14;
        // Size 48 gives 1920 / 58 = 33 columns; a size wider than the sheet still gets one.
        var columns = Math.Max(1, width / (size + gap));
        // Rounds up: 100 pictures in 33 columns need 4 rows.
        var rows = (assets.Count + columns - 1) / columns;
        using var sheet = new SKBitmap(width, rows * (size + gap + line) + gap);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColor.Parse("3A4A82"));
        using var parchment = new SKPaint { Color = SKColor.Parse("F7EBD0") };
        canvas.DrawRect(width / 2f, 0, width / 2f, sheet.Height, parchment);
        using var font = new SKFont(SKTypeface.Default, 11);
        using var ink = new SKPaint { IsAntialias = true, Color = SKColor.Parse("909AA8") };
        for (var i = 0; i < assets.Count; i++)
        {
            var (x, y, picture) = (i % columns * (size + gap) + gap / 2, i / columns * (size + gap + line) + gap, pictures[i]);
            // Fits the longer side to size and keeps the proportions: 128 by 64 at size 48 becomes
            // 48 by 24.
            var scale = (float)size / Math.Max(picture.Width, picture.Height);
            using var image = SKImage.FromBitmap(picture);
            canvas.DrawImage(image, SKRect.Create(x, y, picture.Width * scale, picture.Height * scale),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            // Placed by size and not by the picture's own height, so the names in a row line up.
            canvas.DrawText(assets[i].Place.Asset, x, y + size + line - 3, font, ink);
        }
        using var data = sheet.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
