namespace Velmora.Builder.Places;

/// <summary>Pictures for the pages that open in the player's browser: the first town in the evening, and the game's name.</summary>
sealed class WebPictures : IMaker
{
    const string Logo = "ui/entrance/logo.png";

    public IEnumerable<MadeFile> List(Content content) =>
    [
        new("pictures/evening.png", "", PhotographEvening),
        new("pictures/logo.png", "", () => content.Read(Logo)) { Uses = [Logo] },
    ];

    static byte[] PhotographEvening()
    {
        var town = WindTown.Build();
        return PlaceCommand.Photograph(town, town.ToModels(), town.Hours.First(hour => hour.Name == "dusk"), "LoginAnchor", 1920, 1080).ToPng();
    }
}
