using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Places;

/// <summary>
/// What all inns share: whoever pours stands in the middle under the sign, guests sit at the
/// counter with one stool between them, the board hangs at the left, the owl sits at the right.
/// </summary>
/// <param name="Accent">Of counter and stools.</param>
/// <param name="Light">Its own, a row of the engine's lights.</param>
sealed record Inn(string Scene, string Name, Room Room, Vector3 Accent, string Light)
{
    const float Counter = -4.4f, Stools = -3.5f;

    /// <summary>Metres by which a stool at a counter is higher than others.</summary>
    const float Higher = .2f;

    /// <summary>Stands on the shelf behind the counter, by board and place.</summary>
    public required Func<int, int, Mesh> OnShelf { get; init; }

    /// <summary>What the small blackboard says.</summary>
    public required string Offer { get; init; }

    /// <summary>Of its lanterns.</summary>
    public Vector3 Glass { get; init; } = Hex("FFE2A0");
    public Vector3 Windows { get; init; } = Hex("F7B98A");
    public Mesh Rug { get; init; } = new();

    /// <summary>Metres of the step behind the counter, for whoever would hardly look over it.</summary>
    public float Step { get; init; } = .42f;

    public Scenery Build()
    {
        var inn = new Scenery(Scene) { FieldOfView = 30 };
        inn.Add(Room.Build()).Add(Room.Window(-6.6f, 1.7f, Room.Timber, 1.3f)).Add(Rug.At(0, -1.8f));
        inn.Add(Bar()).Add(Furniture.Shelf(4.9f, 4, OnShelf, .36f).At(0, -6.15f, 0, 1, 1.15f));
        foreach (var x in (ReadOnlySpan<float>)[-1.5f, 0, 1.5f])
            inn.Add(Furniture.Stool(Accent).Scale(1, 1 + Higher / .44f, 1).At(x, Stools));
        inn.Add(Market.Board(Room.Timber, roof: Accent).At(-5.1f, -5.2f, 16, .95f)).Add(Furniture.Mailbox(Red).At(4.75f, -3.3f, -22))
            .Add(Furniture.Door(Accent * .8f, Room.Timber, 1.2f, 2.3f).At(-3.45f, -6.3f));
        foreach (var (from, to) in new[] { (new Vector3(-7.4f, 4.5f, -5.6f), new Vector3(-1.2f, 4.3f, -4.9f)),
            (new(1.2f, 4.3f, -4.9f), new(7.4f, 4.5f, -5.6f)) })
            inn.Add(Market.Bunting(from, to, .4f));
        AddSigns(inn);
        AddLanterns(inn);
        AddPlaces(inn);
        inn.Hours.Add(new("evening", Light, Heaven.Dome([(0, "54407A"), (40, "3A2F62")])) { Windows = Windows, Lamps = Glass, Shine = [Glass * .6f] });
        return inn;
    }

    Mesh Bar()
    {
        var bar = Box(5.6f, 1, .8f, .04f).Move(0, .5f, Counter).Paint(Room.Timber)
            .Add(Box(5.7f, .18f, .12f, .03f).Move(0, .09f, Counter + .42f).Paint(Room.Timber * .8f))
            .Add(Box(6, .13f, 1.06f, .05f).Move(0, 1.03f, Counter).Paint(Room.Floor.Shade(1.2f)))
            .Add(Box(6, .05f, .05f).Move(0, .95f, Counter + .52f).Paint(Gold));
        for (var i = -3; i <= 3; i++)
            bar.Add(Box(.68f, .68f, .06f, .02f).Move(i * .79f, .54f, Counter + .41f).Paint(Accent))
                .Add(Cut(Shape.Diamond(.22f, .3f)).Move(i * .79f, .54f, Counter + .445f).Paint(Gold));
        return bar;
    }

    void AddSigns(Scenery inn)
    {
        var (sign, width) = (new Vector3(0, 3.5f, -4.7f), .42f + .44f * Name.Length);
        inn.Add(Box(width + .16f, .82f, .1f, .03f).Move(sign).Paint(Room.Timber * .85f)
            .Add(Box(width, .66f, .04f, .01f).Move(sign + new Vector3(0, 0, .05f)).Paint("F2C67E")));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            inn.Add(Cylinder(.018f, .018f, 2, 5).Move(sign + new Vector3(side * width * .4f, 1.4f, 0)).Paint(House.Iron));
        inn.Boards.Add(new("name", Lettering.Board(width, .66f).Paint("E9B46A", Look.NoRim)
            .Move(sign + new Vector3(0, 0, .08f))) { Picture = Lettering.Write(Name, (int)(width * 256), 168, Hex("7A2430")) });

        var slate = new Vector3(2.52f, 1.42f, Counter - .1f);
        inn.Add(Box(1, .58f, .06f, .02f).Paint("B8824A").Add(Box(.9f, .48f, .02f).Move(0, 0, .03f).Paint("3E3A56")).Turn(-8, -14).Move(slate));
        inn.Boards.Add(new("offer", Lettering.Board(.86f, .4f).Paint("3E3A56", Look.Face | Look.NoRim).Move(0, 0, .045f).Turn(-8, -14)
            .Move(slate)) { Picture = Lettering.Write(Offer, 344, 160, Hex("FFF0D0")) });
    }

    static void AddLanterns(Scenery inn)
    {
        foreach (var (i, x, z) in new[] { (1, -1.9f, -4f), (2, 1.9f, -4f), (3, -5.3f, -3.6f) })
        {
            inn.Add(Furniture.Lantern(3).At(x, z, 0, 1, 3.1f));
            inn.Spot($"lamp{i}", x, 3.1f, z);
        }
    }

    void AddPlaces(Scenery inn)
    {
        inn.View("DefaultAnchor", new(0, 2.75f, 8.6f), new(0, 1.5f, -2.9f));
        // The first two sit: so many come to see everybody.
        foreach (var (i, x, z, turn, aside) in new[] { (0, -1.5f, Stools, 16f, 0f), (1, 1.5f, Stools, -16, -4), (2, -2.75f, -1.3f, 26, -28),
            (3, 2.65f, -1.4f, -24, 26), (4, 1.85f, -.9f, -18, 0) })
            Guest(inn, $"guestPosAnchor_{i}", x, z, turn, i < 2 ? Higher : 0, aside);
        Guest(inn, "search", 0, -1.6f, 0, aside: -17);               // else whoever pours would stand behind its head

        // The numbers of the people's table: 8 pours, 10 keeps the board.
        Guest(inn, "npc8", 0, -5.35f, 0, Step);                     // recruits, too
        inn.Person("npc10", -4.5f, -3.9f, 20, aside: 20);
        inn.Person("board", -5.1f, -4.9f, 16);
        inn.Person("npc1", 3.45f, -1.9f, -26, aside: 28);
        inn.Person("npc2", -1.95f, -1, 18, aside: -10);
        inn.Person("npc3", -4.1f, -1.2f, 32, aside: -12);
        inn.Spot("perch", 4.75f, 1.95f, -3.3f, -22);
        inn.View("perch_view", new(3.2f, 2.2f, .9f), new(4.9f, 2.1f, -3.3f));
        inn.Spot("exit", -3.45f, 0, -6, 0);
        inn.View("exit_view", new(-3.3f, 1.7f, -2.4f), new(-3.45f, 1.3f, -6));
    }

    /// <summary>Seen at the right of the picture, beside the list of guests.</summary>
    static void Guest(Scenery inn, string name, float x, float z, float turn, float y = 0, float aside = 0)
    {
        inn.Spot(name, x, y, z, turn);
        var from = Matrix4x4.CreateRotationY((turn + aside) * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, 0, z);
        inn.View(name + "_view", Vector3.Transform(new(.1f, 1.65f, 5.3f), from), Vector3.Transform(new(-1, 1.08f, 0), from));
    }
}
