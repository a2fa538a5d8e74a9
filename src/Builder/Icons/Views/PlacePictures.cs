using SkiaSharp;
using Velmora.Builder.Places;

namespace Velmora.Builder.Icons.Views;

/// <summary>Photographs every place: large behind dialogues ("dialogBg"), small for travel, maps and banners ("img_place/pack").</summary>
sealed class PlacePictures : IMaker
{
    const int Width = 1600, Height = 900, SmallWidth = 640, SmallHeight = 360, Quality = 90;

    IEnumerable<string> IMaker.Code => ["Icons/Views", "Places", "Figures", "Modelling", "Photo"];

    public IEnumerable<MadeFile> List(Content content)
    {
        foreach (var scene in PlaceMaker.Names)
        {
            var large = $"dialogBg/{scene}.jpg";
            yield return new(large, "", () => Photograph(scene));
            yield return new($"img_place/pack/{scene}.jpg", "", () => Shrink(content.Read(large))) { Uses = [large] };
        }
    }

    static byte[] Photograph(string scene)
    {
        var place = PlaceMaker.Build(scene);
        var hour = place.Hours[0];
        var picture = PlaceCommand.Photograph(place, place.ToModels(), hour, "DefaultAnchor", Width, Height);
        // Where nothing stands, there is mist.
        using var bitmap = SKBitmap.Decode(picture.ToPng());
        return Draw(bitmap, Width, Height);
    }

    static byte[] Shrink(byte[] picture)
    {
        using var bitmap = SKBitmap.Decode(picture);
        return Draw(bitmap, SmallWidth, SmallHeight);
    }

    static byte[] Draw(SKBitmap bitmap, int width, int height)
    {
        using var surface = new SKBitmap(width, height);
        using (var canvas = new SKCanvas(surface))
        using (var image = SKImage.FromBitmap(bitmap))
        {
            canvas.Clear(SKColor.Parse("C9E4EF"));
            canvas.DrawImage(image, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        using var data = surface.Encode(SKEncodedImageFormat.Jpeg, Quality);
        return data.ToArray();
    }
}
