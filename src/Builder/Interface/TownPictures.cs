using Velmora.Builder.Places;
using Velmora.Engine;

namespace Velmora.Builder.Interface;

/// <summary>Photographs the towns: tall for the list of places to travel to, wide for what is shown while the game is downloaded.</summary>
sealed class TownPictures : IMaker
{
    static readonly string[] Towns = ["s012", "s013", "s014"];

    public IEnumerable<MadeFile> List(Content content) => Towns.SelectMany(static town => new MadeFile[]
    {
        new($"ui/ui_changescene/{town}.png", "", () => Photograph(town, 400, 520)),
        new($"{Bundle.BuiltIn}/{town}.png", "", () => Photograph(town, 1280, 720)),
    });

    IEnumerable<string> IMaker.Code => ["Interface", "Places", "Modelling", "Photo"];

    static byte[] Photograph(string town, int width, int height)
    {
        var place = PlaceMaker.Build(town);
        return PlaceCommand.Photograph(place, place.ToModels().ToList(), place.Hours[0], "DefaultAnchor", width, height).ToPng();
    }
}
