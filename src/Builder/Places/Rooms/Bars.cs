using System.Numerics;
using Velmora.Builder.Modelling;
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Modelling.Palette;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>Three inns built alike: 續碗 s022 for soup, 最後五分鐘 s023 for the hour before seven, 杯子要還 s024 for tea.</summary>
static class Bars
{
    static readonly (float X, float Z, float Turn)[] Guests = [(-4.6f, .9f, 24), (-2.1f, -1.5f, 12), (-.7f, 2.4f, 4), (2.7f, -.7f, -14), (5.1f, 1, -26)];

    public static Scenery Soup()
    {
        var bar = Inn("s022", new Room(Hex("F0DDBE"), Hex("7A4F42"), Hex("C58F62")), Red, (board, i) => board == 1
            ? Furniture.Bowl(i % 2 == 0 ? Ivory : Rose) : Furniture.Bottle(new[] { Teal, Orange, Leaf }[(board + i) % 3]));
        bar.Add(Furniture.Hearth(Hex("B9B3BD")).At(-3.2f, -5.7f));
        bar.Move("pot", Furniture.Pot(), new(-3.2f, 1.85f, -5.35f), t => new() { Turn = new(0, 0, Wave(t, 4, 2)) });
        Furniture.AddFire(bar, "fire", new(-3.2f, .45f, -5.6f), 1);
        Windy.AddSmoke(bar, "steam", new(-3.2f, 1.95f, -5.3f), Hex("FFF3E2"), 3, .55f);
        bar.Spot("lamp4", -3.2f, .9f, -4.9f);
        return bar;
    }

    public static Scenery FiveMinutes()
    {
        var bar = Inn("s023", new Room(Hex("E9C9A4"), Gears.Iron, Hex("B7A79A")) { Base = Works.Brick[1], Tiled = true }, Gears.DarkVerdigris,
            (board, i) => Furniture.Bottle(new[] { Gears.Copper, Gears.Verdigris, Gold }[(board * 2 + i) % 3]));
        bar.Add(Gears.Boiler(Gears.Copper).At(-5.6f, -5.2f, 10, .95f));
        // Happy hour ends at seven.
        var clock = Gears.Wheel(1.35f, 18, .2f, .2f, .95f).Paint(Gears.Brass, Look.Metal).Add(Shapes.Disc(1, 28).Turn(90).Move(0, 0, .02f).Paint("FFF6E0"));
        for (var i = 0; i < 12; i++)
            clock.Add(Shapes.Plate(i % 3 == 0 ? .09f : .05f, i % 3 == 0 ? .2f : .13f).Move(0, .82f, .04f).Turn(0, 0, i * 30).Paint(Gears.DarkIron));
        bar.Add(clock.Add(Works.Hand(.5f, .045f).Turn(0, 0, -207.5f).Move(0, 0, .07f)).Move(-2.6f, 4.1f, -6.15f));
        bar.Move("minutehand", Works.Hand(.78f, .03f), new(-2.6f, 4.1f, -6.05f), t =>
            new() { Turn = new(0, 0, -4 * MathF.Max(0, 1 - t * 12 % 1 * 5)) }, new(0, 0, 30));
        foreach (var (i, x, y, radius, teeth, way) in new[] { (1, -4.6f, 5.1f, .75f, 12, 1), (2, -5.75f, 4.5f, .62f, 10, -1) })
            bar.Move($"gear{i}", Gears.Wheel(radius, teeth, .14f, spokes: 5).Paint(i == 1 ? Gears.Copper : Gears.Brass, Look.Metal), new(x, y, -6.2f), t => new() { Turn = new(0, 0, way * t * 360 * 24 / teeth) });
        return bar;
    }

    public static Scenery Tea()
    {
        var bar = Inn("s024", new Room(Hex("B7A2DC"), Hex("5F4490"), Hex("9C88C8")) { Base = Magic.Stone }, Violet, (board, i) => board % 2 == 0
            ? Furniture.Mug(new[] { Magic.Cyan, Magic.Rosy, Gold }[i % 3]) : Furniture.Bottle(Magic.Cyan * .9f));
        foreach (var x in (ReadOnlySpan<float>)[-5.7f, -3, -.9f])
            bar.Add(Furniture.Shelf(1.8f, 5, (board, i) => Furniture.Book(i + board * 3 + 9 + (int)x), .13f).At(x, -6.15f, 0, 1, 1.2f));
        // Cups that nobody has returned yet.
        foreach (var (i, position) in new[] { (1, new Vector3(-3.9f, 3.3f, -2.6f)), (2, new(-.6f, 3.8f, -3.4f)), (3, new(2.1f, 4, -2.5f)),
            (4, new(6.2f, 3.6f, -1.9f)) })
            bar.Move($"cup{i}", Furniture.Mug(i % 2 == 0 ? Magic.Cyan : Magic.Rosy).Scale(1.5f).Add(Shapes.Lathe([(.08f, -.04f), (.24f, 0), (.2f, 0)], 12).Paint(Ivory)), position,
                t => new() { Move = new(Wave(t + i * .2f, 2, .5f), Wave(t + i * .3f, 3, .22f), 0), Turn = new(0, Wave(t + i * .1f, 1, 60), Wave(t, 4, 9)) });
        return bar;
    }

    /// <summary>What all three share: counter, tables, board, mailbox, doors, and where everybody stands.</summary>
    static Scenery Inn(string name, Room room, Vector3 accent, Func<int, int, Mesh> onShelf)
    {
        var bar = new Scenery(name);
        bar.Add(room.Build()).Add(Room.Window(-7.6f, 1.9f, room.Timber, 1.3f));
        var things = new Piece().Add(Furniture.Rug(5.4f, 3.6f, accent.Mix(room.Floor, .35f) * .86f, Gold.Mix(room.Floor, .3f)).Move(0, 0, .4f));
        things.Add(Shapes.Box(6, .95f, .8f, .05f).Move(4.6f, .48f, -3.3f).Paint(room.Timber * 1.15f))
            .Add(Shapes.Box(6.3f, .12f, 1.1f, .04f).Move(4.6f, 1, -3.3f).Paint(room.Floor.Shade(1.15f)));
        for (var i = 0; i < 6; i++)
            things.Add(Shapes.Box(.8f, .66f, .06f, .02f).Move(2.1f + i, .5f, -2.87f).Paint(accent));
        foreach (var (i, x) in new[] { (0, 2.3f), (1, 3.1f), (2, 6.4f), (3, 7.1f) })
            things.Add(onShelf(i, i).Move(x, 1.06f, -3.2f));
        things.Add(Furniture.Shelf(5.4f, 4, onShelf).At(4.7f, -6.15f, 0, 1, 1.25f));
        foreach (var x in (ReadOnlySpan<float>)[2.5f, 4.6f, 6.7f])
            things.Add(Furniture.Stool(accent).At(x, -2.3f, 0, 1.1f));
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-6, -.6f), (-3.4f, .2f), (6.6f, .1f)])
        {
            things.Add(Furniture.Table(x < -5 ? accent : null).At(x, z)).Add(Furniture.Mug(Gold).At(x + .3f, z, 0, 1, .8f))
                .Add(Furniture.Bowl(Ivory).At(x - .25f, z + .2f, 0, 1, .8f));
            things.Add(Furniture.Stool().At(x - .9f, z - .7f)).Add(Furniture.Stool().At(x + .7f, z - .95f));
        }
        things.Add(Market.Board(room.Timber, roof: accent).At(-.2f, -5.4f, 4)).Add(Furniture.Mailbox(Red).At(-7.5f, -3.7f, 34))
            .Add(Furniture.Door(Hex("8C5638")).At(-9.1f, -.6f, 84));
        bar.Add(things).Add(Market.Bunting(new(-8.6f, 5.7f, -5.7f), new(0, 5.6f, -5.5f), .5f)).Add(Market.Bunting(new(0, 5.6f, -5.5f), new(8.6f, 5.7f, -5.7f), .5f));
        foreach (var (i, x, z) in new[] { (1, -4.4f, -1.2f), (2, .4f, -1.8f), (3, 4.8f, -2.6f) })
        {
            bar.Add(Furniture.Lantern(3).At(x, z, 0, 1, 4.1f));
            bar.Spot($"lamp{i}", x, 4.1f, z);
        }
        AddPlaces(bar);
        bar.Hours.Add(new("evening", "inn", Heaven.Dome([(0, "54407A"), (40, "3A2F62")])) { Windows = Hex("F7B98A"), Lamps = Hex("FFE2A0"),
            Shine = [Hex("FFB868") * .7f] });
        return bar;
    }

    static void AddPlaces(Scenery bar)
    {
        bar.View("DefaultAnchor", new(0, 3.5f, 11.4f), new(0, 1.9f, 0));
        for (var i = 0; i < Guests.Length; i++)
            bar.Person($"guestPosAnchor_{i}", Guests[i].X, Guests[i].Z, Guests[i].Turn);
        bar.Person("searchFakeObj", .1f, -.7f, 0);
        // The numbers of the people's table: 8 pours, 10 keeps the board.
        bar.Person("npc8", 4.7f, -4.4f, 0);
        bar.Person("npc10", -1.2f, -4.3f, 12);
        bar.Person("board", -.2f, -5, 4);
        bar.Spot("owl", -7.5f, 0, -3.7f, 34);
        bar.Spot("perch", -7.5f, 1.95f, -3.7f, 34);
        bar.View("perch_view", new(-5.4f, 2.7f, -.5f), new(-7.5f, 2.4f, -3.7f));
        bar.Person("exit", -8.1f, -.5f, 84);
        ReadOnlySpan<(float X, float Z, float Turn)> others = [(-5.3f, -2.6f, 24), (4.3f, .3f, -22), (-3.9f, -3.3f, 16), (1.5f, -2.7f, -6)];
        for (var i = 0; i < others.Length; i++)
            bar.Person($"npc{i + 1}", others[i].X, others[i].Z, others[i].Turn);
    }
}
