/*
 * Builds one model from turned profiles, rings and balls on a single joint, and writes it when the
 * lambda in List is called. Heights count from the floor: the tray's top is at .115, the plate's
 * middle at .128. Its one clip is an empty pose, so nothing moves in it.
 */
namespace Velmora.Builder.Interface;

/// <summary>The order's stage: the turning tray of a dinner table with its blue and white plate. A knight stands .13 above the floor.</summary>
sealed class OrderStage : IMaker
{
    static readonly Vector3 Wood = Hex("C47A45"), China = Hex("F7F4EC");

    public IEnumerable<MadeFile> List(Content content)
    {
        yield return new("others/tray.glb", "", static () => GltfWriter.Write(Tray()));
    }

    static Model Tray()
    {
        // Joint comes before Add, which throws for a joint it doesn't know.
        var tray = new Creature("tray").Joint("body", "root", 0, 0, 0)
            .Add("body", Lathe([(0, 0), (1.30f, 0), (1.42f, .04f), (1.42f, .09f), (1.36f, .115f), (0, .115f)], 56, 40), Wood)
            .Add("body", Ring(1.40f, .035f, 56, 6).Move(0, .085f, 0), Gold, Look.Metal)
            .Add("body", Ring(1.16f, .012f, 56, 5).Move(0, .115f, 0), Wood.Shade(.7f))
            .Add("body", Lathe([(.66f, .11f), (.87f, .165f), (.85f, .172f), (.62f, .128f), (0, .128f)], 48, 40), China)
            .Add("body", Ring(.86f, .012f, 48, 5).Move(0, .17f, 0), Blue)
            .Add("body", Ring(.60f, .007f, 48, 4).Move(0, .129f, 0), Blue);
        // At .735 the rim, rising from (.62, .128) to (.85, .172), is .15 high and slopes about 11
        // degrees, as the first Turn does. The Turn after Move swings the ball round the axis.
        for (var i = 0; i < 12; i++)
            tray.Add("body", Ball(.055f, .012f, .03f, 8, 4).Turn(0, 0, 11).Move(.735f, .151f, 0).Turn(0, i * 30), Blue);
        return tray.Make([new("stand01", 1, static _ => new Pose())]);
    }
}
