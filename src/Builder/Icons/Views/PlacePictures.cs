using SkiaSharp;
using Velmora.Builder.Places;

namespace Velmora.Builder.Icons.Views;

/// <summary>Photographs every place: large behind dialogues ("dialogBg"), small for travel, maps and banners ("img_place/pack").</summary>
sealed class PlacePictures : IMaker
{
    const int Width = 1600, Height = 900, SmallWidth = 640, SmallHeight = 360, Quality = 90;

    IEnumerable<string> IMaker.Code => ["Icons/Views", "Places", "Figures", "Modelling", "Photo"];

    /// <summary>All large ones come first: no small one then waits for its own.</summary>
    public IEnumerable<MadeFile> List(Content content) =>
    [
        .. PlaceMaker.Names.Select(static scene => new MadeFile(Large(scene), "", () => Photograph(scene))),
        .. PlaceMaker.Names.Select(scene =>
            new MadeFile($"img_place/pack/{scene}.jpg", "", () => Shrink(content.Read(Large(scene)))) { Uses = [Large(scene)] }),
    ];

    static string Large(string scene) => $"dialogBg/{scene}.jpg";

    static byte[] Photograph(string scene)
    {
        var place = PlaceMaker.Build(scene);
        var picture = PlaceCommand.Photograph(place, place.ToModels(), place.Hours[0], "DefaultAnchor", Width, Height);
        return picture.On(0xC9E4EF).ToJpeg(Quality);               // where nothing stands, there is mist
    }

    static byte[] Shrink(byte[] picture)
    {
        using var bitmap = SKBitmap.Decode(picture);
        using var small = bitmap.Resize(new SKSizeI(SmallWidth, SmallHeight), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var data = small.Encode(SKEncodedImageFormat.Jpeg, Quality);
        return data.ToArray();
    }
}
