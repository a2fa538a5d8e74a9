using Velmora.Builder.Places;

namespace Velmora.Builder.Stages;

/// <summary>
/// Places with whoever talks there. The table Dialog names them in bg_id: "s111_caoxin_tianyan" is the place s111 with these two,
/// and whoever joins them later is added at the end. They stand at the right, beside the lines.
/// </summary>
sealed class TalkStages : IMaker
{
    const int Width = 1600, Height = 900, Quality = 90;

    /// <summary>From the first who speaks to the last, in metres from the middle of the group.</summary>
    static readonly (float X, float Z)[] Spots = [(-.25f, 0), (.6f, -.15f), (1.35f, -.6f), (-1.05f, -.45f), (.2f, -1.6f), (1.1f, -1.7f), (-.65f, -1.7f)];

    /// <summary>From the middle of the group, whose feet are in the picture, too.</summary>
    static readonly Vector3 Eye = new(-1.75f, 1.9f, 6.9f), At = new(-1.75f, 1, 0);

    IEnumerable<string> IMaker.Code => ["Stages", "Places", "Figures", "Modelling", "Photo"];

    public IEnumerable<MadeFile> List(Content content) => !content.HasTables ? [] : content.Tables.Dialog.param.Select(static line => line.bg_id).Distinct()
        .Where(static name => name.Split('_') is [var scene, _, ..] && PlaceMaker.Names.Contains(scene))
        .Select(static name => new MadeFile($"dialogBg/{name}.jpg", "", () => Photograph(name.Split('_'))));

    /// <summary>Where there is room for a group, and how much of the light there is: in one kitchen nobody dares to light a lamp.</summary>
    static (Vector3 Middle, Vector3 Light) Room(string scene) => scene switch
    {
        "s005" => (new(0, 0, 4.6f), Vector3.One),
        "s013" => (new(-.4f, 0, 2), Vector3.One),
        "s014" => (new(0, 0, 1.3f), Vector3.One),
        "s022" => (new(0, 0, .8f), Hex("7A78C0")),
        _ => (default, Vector3.One),
    };

    static byte[] Photograph(string[] names)
    {
        var (place, (middle, share)) = (PlaceMaker.Build(names[0]), Room(names[0]));
        var stage = new Diorama().Add(place);
        foreach (var (person, spot) in names.Skip(1).Zip(Spots))
            stage.Meet(person, middle + new Vector3(spot.X, 0, spot.Z), -12 - 8 * spot.X);
        var light = PlaceCommand.LightOf(place, place.Hours[0]);
        return stage.Photograph(new Shot
        {
            Eye = middle + Eye, Target = middle + At, FieldOfView = 30, Width = Width, Height = Height, Outline = 1.5f, Smooth = 2, Shadowed = middle,
            Light = light with { SunColor = light.SunColor * share, Shade = light.Shade * share },
        }).On(0xC9E4EF).ToJpeg(Quality);
    }
}
