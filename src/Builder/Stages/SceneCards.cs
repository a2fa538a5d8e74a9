/*
 * Turns a table of story moments into one JPEG each. A Card names a place, a camera and an action
 * that fills the stage; its Photograph builds the place, lets the action add props and figures,
 * lights it by the place's first hour and takes the picture. List only pairs file names with those
 * methods, so a card costs nothing until its file is made. The helpers at the end model props that
 * the cards add themselves.
 */
using SkiaSharp;
using Velmora.Builder.Figures;
using Velmora.Builder.Places;
using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Stages;

/// <summary>Moments of the story, which unfold over its talks: "img_scenario/pack".</summary>
sealed class SceneCards : IMaker
{
    /// <summary>
    /// Shared by the whole table, so each card must be composed for the same 16 to 9 frame; only
    /// the camera and Lens differ.
    /// </summary>
    const int Width = 1280, Height = 720, Quality = 90;

    /// <param name="Name">As the table Dialog calls it in bg_s_id.</param>
    /// <param name="Scene">Where it happens.</param>
    /// <param name="Eye">Where we stand, in metres, looking to <paramref name="At"/>.</param>
    sealed record Card(string Name, string Scene, Vector3 Eye, Vector3 At, Action<Diorama> People)
    {
        /// <summary>
        /// The field of view in degrees. A larger one takes in more from the same spot, as "bites"
        /// needs for its three figures.
        /// </summary>
        public float Lens { get; init; } = 30;

        /// <summary>What all light is multiplied with, where somebody has left the lamps off.</summary>
        public Vector3 Dim { get; init; } = Vector3.One;

        public byte[] Photograph()
        {
            // Built afresh for each card, so what one card adds does not turn up in another that
            // uses the same scene, such as the four in "s005".
            var place = PlaceMaker.Build(Scene);
            var diorama = new Diorama().Add(place);
            People(diorama);
            // Hours must hold at least one entry; the first one lights the card.
            var light = PlaceCommand.LightOf(place, place.Hours[0]);
            // Dim multiplies SunColor and Shade part by part, and the rest of the light goes
            // through as it is. Vector3.One changes nothing. JPEG has no transparency, so the
            // picture is laid on a plain colour before it is encoded.
            return diorama.Photograph(new Shot
            {
                Eye = Eye, Target = At, FieldOfView = Lens, Width = Width, Height = Height, Outline = 1.6f, Smooth = 2,
                Light = light with { SunColor = light.SunColor * Dim, Shade = light.Shade * Dim },
            }).On(0xC9E4EF).ToJpeg(Quality);
        }
    }

    /// <summary>
    /// These must stand above Cards. Static fields are set in the order they are written, and below
    /// it the cards would be built with zero vectors for eye and target.
    /// </summary>
    static readonly Vector3 Near = new(0, 2, 8.4f), Middle = new(0, .95f, 0);

    /// <summary>
    /// Name becomes the file name, so it must be unique here and match the dialogue table.
    /// Positions are those of the scene, and figures left of the middle mostly get positive turns,
    /// those on the right negative ones, so that they face inward. In "sitting" the figure has the
    /// same 70 degrees as its chair and nearly the same place, so the two must move together.
    /// "kitchen" is dimmed with a colour strongest in blue, so red and green light fall further and
    /// the room looks like night.
    /// </summary>
    static readonly Card[] Cards =
    [
        new("haystack", "s111", new(0, 2.2f, 10), new(0, 1.25f, 0), static card => card.Add(Wilds.Bale().Scale(1.25f).Move(-.9f, 0, 0))
            .Add(Wilds.Bale().Scale(1.25f).Turn(0, 14).Move(.9f, 0, -.1f)).Add(Wilds.Bale().Scale(1.2f).Move(0, 1.6f, -.1f))
            .Meet("v112", new(-2.3f, 0, -.5f), 30, 1.2f).Meet("v111", new(2.4f, 0, -.4f), -26, 1.1f).Meet("tianyan", new(.7f, 0, -1.5f), 8)
            .Meet("huakai", new(-1.5f, 0, -1.5f), -8).Meet("caoxin", new(3, 0, 1.5f), -130)),
        new("quiet", "s171", new(0, 1.5f, 7), new(0, .9f, 0),
            static card => card.Meet("n102", new(-.2f, 0, 1), 6, 1.15f).Meet("guanxin", new(1.9f, 0, -.3f), -24).Meet("n101", new(-2.2f, 0, -.4f), 30)),
        new("chairs", "s005", new(0, 3.3f, 12.4f), new(0, 1, .8f),
            static card => card.Meet("n101", new(-1.9f, 0, 4.5f), 34).Meet("n102", new(1.9f, 0, 4.4f), -28)),
        new("clock", "s013", new(0, 2, 9.6f), new(0, 2.1f, 0), static card => card.Add(Body(Works.StoppedClock(7).At(1.1f, -2.4f, -6, .42f)))
            .Meet("shizhong", new(-1, 0, 2.4f), 16).Meet("ganquan", new(-2.7f, 0, 1.8f), 40)),
        new("tuesday", "s151", Near, Middle, static card => card.Add(Market.Stall(4, Violet, "D2463F").Move(.4f, 0, -.9f)).Meet("xiaci", new(-1.6f, 0, .2f), 20)
            .Meet("n104", new(2.4f, 0, .5f), -34)
            .Draw(.8f, .95f, 256, static canvas =>
            {
                // Clear fills the page with paper colour first; the sign written after it lies on
                // top.
                canvas.Clear(SKColor.Parse("FFFBEA"));
                Diorama.Write(canvas, "二", 150, 18, "C9362F");
            }, static page => page.Turn(-16).Move(.4f, 1.5f, .15f), shines: true)),
        new("dawn", "s151", new(0, 1.6f, 8), new(0, 1.1f, 0), static card => card.Add(Furniture.Door(Red, width: 1.7f, height: 2.7f).Move(1.5f, 0, -1))
            .Meet("n111", new(-.9f, 0, .3f), 60)),
        new("letters", "s201", Near, Middle, static card => card.Meet("n101", new(-1.7f, 0, .3f), 24).Meet("n105", new(1.9f, 0, -.2f), -24)
            .Meet("v201", new(.2f, 0, 1.6f), -10, 1)),
        new("bites", "s014", new(0, 2, 8.6f), new(0, 1.3f, 0), static card => card.Meet("wenshu", new(-1.5f, 0, 1.4f), 24).Meet("n106", new(.4f, 0, 1.1f), -14)
            .Meet("jianyue", new(2, 0, 1.5f), -26)) { Lens = 32 },
        new("shade", "s131", Near, Middle, static card => card.Add(Umbrella().Move(.3f, 0, 0)).Meet("wenshu", new(-1.4f, 0, .3f), 26)
            .Meet("yuting", new(1.9f, 0, .2f), -28)),
        new("song", "s141", Near, Middle, static card => card.Meet("n102", new(-.6f, 0, 1.5f), 6).Meet("n110", new(.8f, 0, .9f), -8)
            .Meet("v141", new(2.2f, 0, .4f), -20, 1.1f).Meet("v142", new(-2.2f, 0, .3f), 22, 1.1f)),
        new("contract", "s181", new(0, 1.9f, 8.6f), new(0, 1.2f, 0),
            static card => card.Meet("v902", new(0, 0, -.2f), 0).Meet("jianyue", new(-2.2f, 0, .7f), 40).Meet("n108", new(2.3f, 0, .6f), -34)),
        new("sitting", "s161", new(0, 1.8f, 7.4f), new(0, .9f, 0),
            static card => card.Add(Furniture.Table(Red).Scale(1.1f).Move(0, 0, .2f)).Add(Furniture.Chair(Violet, 1.5f).Turn(0, 70).Move(-1.5f, 0, 0))
            .Add(Furniture.Chair(Gold).Turn(0, -70).Move(1.5f, 0, 0)).Meet("n111", new(-1.45f, 0, .05f), 70, pose: Actions.Sitting())),
        new("kitchen", "s022", new(0, 2, 6.6f), new(0, 1.1f, 0), static card => card.Meet("n101", new(-1.9f, 0, .6f), 40).Meet("n103", new(-.9f, 0, .1f), 14)
            .Meet("n102", new(.1f, 0, 1), 0).Meet("n105", new(1, 0, 0), -14)
            .Meet("n109", new(2, 0, .5f), -40)) { Dim = Hex("7A78C0") },
        new("soup", "s005", new(0, 3.5f, 7.4f), new(0, 1.55f, 0), static card => card.Add(Hearth.Pot().Scale(.8f).Move(0, 2.7f, 0)).Add(Steam().Move(0, 2, 0))),
        new("home", "s005", new(0, 3.3f, 12.4f), new(0, 1, .8f),
            static card => card.Meet("n120", new(0, 0, 4.2f), 4, 1.1f).Meet("n102", new(-1.8f, 0, 4.7f), 50).Meet("n101", new(1.9f, 0, 4.6f), -50)),
        new("dinner", "s005", new(0, 4.4f, 8.2f), new(0, 1.1f, -.9f), static card =>
        {
            // Pot and steam are shrunk and moved apart from each other, so a new place or scale
            // for one has to be worked out for the other too. n13001 is given hero107, the same
            // seat as n107 gets below, with two extra numbers of its own.
            card.Add(Hearth.Pot().Scale(.5f).Move(0, 1.95f, 1.1f)).Add(Steam().Scale(.7f).Move(0, 1.55f, 1.1f)).Seat("n120", "king")
                .Seat("n13001", "hero107", .6f, .36f);
            // Both ends count, so eleven guests, and guest and seat share a number: n101 goes to
            // hero101, n111 to hero111.
            for (var guest = 101; guest <= 111; guest++)
                card.Seat($"n{guest}", $"hero{guest}");
        }),
    ];

    IEnumerable<string> IMaker.Code => ["Stages", "Places", "Figures", "Modelling", "Photo"];

    /// <summary>
    /// The method itself is handed over, not its result, so the picture is taken only when the file
    /// is wanted.
    /// </summary>
    public IEnumerable<MadeFile> List(Content content) => Cards.Select(static card => new MadeFile($"img_scenario/pack/{card.Name}.jpg", "", card.Photograph));

    /// <summary>
    /// A piece keeps its panes as a mesh of their own. They get a plain blue here and join the
    /// body, so that the card can add both as one.
    /// </summary>
    static Mesh Body(Piece piece) => piece.Body.Add(piece.Panes.Paint("6FA0C8"));

    /// <summary>
    /// Three wisps of unequal height, .85 to 1.25, each swaying from side to side. Paint and
    /// WithoutOutline come last and so cover them all at once.
    /// </summary>
    static Mesh Steam() => new Mesh().Add(Tube([new(-.3f, 0, .1f), new(-.42f, .3f, .1f), new(-.24f, .6f, .1f), new(-.36f, .95f, .1f)], .06f, Thinner, 16, 8))
        .Add(Tube([new(.05f, 0, .2f), new(.17f, .4f, .2f), new(-.03f, .8f, .2f), new(.1f, 1.25f, .2f)], .075f, Thinner, 16, 8))
        .Add(Tube([new(.36f, 0, 0), new(.26f, .25f, 0), new(.44f, .55f, 0), new(.34f, .85f, 0)], .055f, Thinner, 16, 8)).Paint("FFF6E6", Look.Glow | Look.NoRim)
        .WithoutOutline();

    /// <summary>
    /// The share of a tube's radius left at t, from 1 at the start to .15 at the end. Halfway it is
    /// .575, which makes a .06 wisp about .035 thick.
    /// </summary>
    static float Thinner(float t) => 1 - .85f * t;

    /// <summary>
    /// The pole reaches from 0 to 2 and ends just under the canopy's peak at 2.04. The rim hangs at
    /// 1.5, 1.15 from the pole.
    /// </summary>
    static Mesh Umbrella() => Cylinder(.03f, .03f, 2, 8).Move(0, 1, 0).Paint(DarkLeather)
        .Add(Lathe([(1.15f, 1.5f), (.95f, 1.72f), (.5f, 1.95f), (0, 2.04f)], 10, 10).Paint(Gold));
}
