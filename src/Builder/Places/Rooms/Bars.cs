/*
 * Builds three inns on one pattern: an Inn is given its colours, shelf goods and rug, its Build
 * returns the Scenery, and each method then adds what only its own house has. Moving things are
 * handed over as functions of t, the share of the loop that has passed. Places are plain numbers,
 * so a thing and the steam above it have to be moved together.
 */
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>The three inns: 續碗 s022 for soup, 最後五分鐘 s023 for the hour before seven, 杯子要還 s024 for tea.</summary>
static class Bars
{
    public static Scenery Soup()
    {
        var bar = new Inn("s022", "續碗", new Room(Hex("F0DDBE"), Hex("7A4F42"), Hex("C58F62")), Red, "soupHouse")
        {
            // Steps of 5 modulo 6 lead six neighbours through all six cases, so a board never
            // repeats itself at once. Results 0 to 2 give stacks of one to three bowls, 3 and 4 a
            // bottle, 5 a mug: board 1, place 0 gives 7 % 6 = 1, two bowls in Rose.
            OnShelf = static (board, i) => ((i * 5 + board * 7) % 6) switch
            {
                < 3 and var bowls => Stack(bowls + 1, i % 3 == 0 ? Rose : i % 3 == 1 ? Ivory : Hex("8FC4D8")),
                3 or 4 => Furniture.Bottle(new[] { Teal, Orange, Leaf, Blue }[(board + i) % 4]),
                _ => Furniture.Mug(Gold),
            },
            Offer = "第一碗不賣", Step = 0, Rug = HallThings.Rug().Scale(.82f, 1, .72f),
        }.Build();
        bar.Add(Furniture.Hearth(Hex("B9B3BD")).At(5.5f, -5.7f, -6));
        Furniture.AddFire(bar, "fire", new(5.5f, .45f, -5.5f), 1);
        // The prefix "lamp" is what makes PlaceCommand.LightOf put a light here, before the
        // hearth.
        bar.Spot("lamp4", 5.4f, .9f, -4.9f);
        bar.Add(SoftLathe([(0, 0), (.3f, .02f), (.42f, .2f), (.36f, .36f), (.42f, .42f), (.37f, .42f)], 18, 10).Paint("D98A5A", Look.Metal)
            .Add(Disc(.36f, 18).Move(0, .37f, 0).Paint("F0B45A")).Move(-1, 1.1f, -4.5f));
        // The pot stands at 1.1 and its rim is .42 higher, so the steam starts just above it, at
        // 1.6.
        Windy.AddSmoke(bar, "steam", new(-1, 1.6f, -4.5f), Hex("FFF3E2"), 3, .4f);
        bar.Add(Stack(7, Rose).Move(1, 1.1f, -4.5f)).Add(Furniture.Bowl(Ivory).Move(.55f, 1.1f, -4.3f));
        return bar;
    }

    public static Scenery FiveMinutes()
    {
        var bar = new Inn("s023", "最後五分鐘", new Room(Hex("E9C9A4"), Gears.Iron, Hex("B7A79A")) { Base = Works.Brick[1], Tiled = true },
            Gears.DarkVerdigris, "lastHour")
        {
            OnShelf = static (board, i) => Furniture.Bottle(new[] { Gears.Copper, Gears.Verdigris, Gold }[(board * 2 + i) % 3]), Offer = "七點恢復原價",
            Windows = Hex("FFCF7A"),
            Rug = Furniture.Rug(4.6f, 3.4f, Gears.DarkVerdigris * .9f, Gears.Brass),
        }.Build();
        bar.Add(Gears.Boiler(Gears.Copper).At(5.6f, -5.3f, -10, .95f)).Add(Gears.Boiler(Gears.Brass).At(-1, -4.5f, 10, .2f, 1.1f));
        Windy.AddSmoke(bar, "steam", new(-1, 1.75f, -4.5f), Hex("FFF3E2"), 3, .3f);
        // Happy hour ends at seven.
        var (at, turn) = (new Vector3(3.9f, 3.9f, -6.15f), -207.5f);
        var clock = Gears.Wheel(1.1f, 18, .2f, .2f, .78f).Paint(Gears.Brass, Look.Metal).Add(Disc(.82f, 28).Turn(90).Move(0, 0, .02f).Paint("FFF6E0"));
        // Each mark is moved out before it is turned, so it travels round the centre in steps of
        // 30 degrees; the marks at 12, 3, 6 and 9 are larger.
        for (var i = 0; i < 12; i++)
            clock.Add(Plate(i % 3 == 0 ? .08f : .045f, i % 3 == 0 ? .17f : .11f).Move(0, .67f, .04f).Turn(0, 0, i * 30).Paint(Gears.DarkIron));
        // The hour hand shows 6:55: 6 11/12 hours of 30 degrees are 207.5, negative because
        // clockwise is negative seen from the front.
        bar.Add(clock.Add(Works.Hand(.41f, .04f).Turn(0, 0, turn).Move(0, 0, .07f)).Move(at));
        // Twelve ticks in a loop: each throws the hand 4 degrees off and brings it back within the
        // first fifth of the tick. It never moves on, so it stays five minutes before the hour.
        bar.Move("minutehand", Works.Hand(.64f, .026f), at + new Vector3(0, 0, .1f),
            static t => new() { Turn = new(0, 0, -4 * MathF.Max(0, 1 - t * 12 % 1 * 5)) }, new(0, 0, 30));
        // Turns are divided by the teeth, so each wheel passes 24 teeth in a loop: 12 teeth make 2
        // turns, 10 make 2.4. The neighbours 1 and 2 need opposite ways to mesh.
        foreach (var (i, x, y, radius, teeth, way) in new[] { (1, 5.45f, 4.35f, .62f, 12, 1), (2, 6.45f, 3.95f, .5f, 10, -1), (3, -5.2f, 4.3f, .7f, 14, 1) })
            bar.Move($"gear{i}", Gears.Wheel(radius, teeth, .14f, spokes: 5).Paint(i == 1 ? Gears.Copper : Gears.Brass, Look.Metal), new(x, y, -6.2f),
                t => new() { Turn = new(0, 0, way * t * 360 * 24 / teeth) });
        return bar;
    }

    /// <summary>
    /// The floating cups add their own number to t, which keeps the four from bobbing in step.
    /// </summary>
    public static Scenery Tea()
    {
        var bar = new Inn("s024", "杯子要還", new Room(Hex("C4B2E0"), Hex("6A4468"), Hex("C09CB4")) { Base = Magic.Stone }, Violet, "teaHouse")
        {
            OnShelf = static (board, i) => board % 2 == 0 ? Furniture.Mug(new[] { Magic.Cyan, Magic.Rosy, Gold }[i % 3])
                : Furniture.Bottle(Magic.Cyan * .9f), Offer = "已還：○個",
            Glass = Hex("BFF6FF"), Windows = Hex("8F9BF0"), Rug = Furniture.Rug(4.6f, 3.4f, Hex("5A4AA8"), Magic.Cyan * .8f),
        }.Build();
        // The whole part of x, 4 or 5, shifts the choice of books by one, so the two shelves don't
        // look alike.
        foreach (var x in (ReadOnlySpan<float>)[4.1f, 5.9f])
            bar.Add(Furniture.Shelf(1.7f, 5, (board, i) => Furniture.Book(i + board * 3 + 9 + (int)x), .13f).At(x, -6.15f, 0, 1, 1.2f));
        // Cups that nobody has returned yet.
        foreach (var (i, position) in new[] { (1, new Vector3(-3.6f, 3.6f, -4.6f)), (2, new(-1.1f, 2.7f, -4.3f)), (3, new(2.9f, 3.5f, -4.4f)),
            (4, new(5.4f, 3.9f, -4.8f)) })
            bar.Move($"cup{i}", Furniture.Mug(i % 2 == 0 ? Magic.Cyan : Magic.Rosy).Scale(1.5f)
                .Add(Lathe([(.08f, -.04f), (.24f, 0), (.2f, 0)], 12).Paint(Ivory)), position,
                t => new() { Move = new(Wave(t + i * .2f, 2, .4f), Wave(t + i * .3f, 3, .2f), 0), Turn = new(0, Wave(t + i * .1f, 1, 60), Wave(t, 4, 9)) });
        return bar;
    }

    static Mesh Stack(int bowls, Vector3 color) => Finish.Join(Enumerable.Range(0, bowls).Select(i => Furniture.Bowl(color).Move(0, i * .055f, 0)));
}
