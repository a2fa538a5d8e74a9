/*
 * Puts together the castle's hall and names the spots and cameras in it. Build sets up the room,
 * then its helpers add arches, lamps, fire, anchors and plants to the same Scenery. Many things
 * appear twice, once as a mesh and once as an anchor with the same numbers, so both have to change
 * together. The names count as well: "lamp" at the start makes a light, and "chest" is where the
 * model s003_chest stands.
 */
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>後門堡, s003: the hall behind the back door. The hearth is its middle, every way out an arch with a keystone in its own colour.</summary>
static class Castle
{
    /// <summary>
    /// Hearth, motto, fire, pot and steam are all placed from this; lamp3 and the cameras have
    /// numbers of their own.
    /// </summary>
    const float HearthZ = -5;

    public static Scenery Build()
    {
        var hall = new Scenery("s003");
        hall.Add(Hall.Build()).Add(Hearth.Build().At(0, HearthZ));
        AddWaysOut(hall);
        hall.Add(HallThings.Bed().At(-7.1f, -1.3f, 54)).Add(HallThings.OrderTable().At(5.5f, -2.2f, -24)).Add(HallThings.Rug().At(0, 1.55f))
            .Add(HallThings.LuckyBag().At(5.55f, .55f, -20)).Add(Market.Barrel().At(3.4f, -4.9f, 0, 1.05f)).Add(Market.Crate().At(-3.35f, -5, 12, .7f));
        AddLights(hall);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            hall.Add(Market.Line(new(side * 6.3f, 6.7f, -5.3f), new(side * 2.1f, 6.5f, -5.2f), .22f, .62f, HallThings.Sock));
        hall.Boards.Add(Hearth.Motto(0, HearthZ));
        // The same place and turn as the lucky bag above and the "gacha" anchor in AddPlaces.
        hall.Boards.Add(HallThings.Fortune(5.55f, .55f, -20));
        AddFire(hall);
        AddPlaces(hall);
        AddPlants(hall);
        // These become models with files of their own, which PlaceMaker lists as "_chest" and
        // "_shutter".
        hall.Extras.AddRange([HallThings.Chest(), HallThings.Shutter()]);
        // The hour's name is also the end of its sky's file, "_evening" in PlaceMaker. With a
        // single Shine colour all lamps are alike.
        hall.Hours.Add(new("evening", "castle", Heaven.Dome([(0, "3A2C5E"), (40, "2E2450")])) { Lamps = Hex("FFDF96"), Shine = [Hex("FFB868") * .7f] });
        return hall;
    }

    static void AddWaysOut(Scenery hall)
    {
        // The open door: moving it by half its width puts its left edge on the axis, so the turn
        // of -56 degrees swings it on its hinge, and the way back sets that hinge at the arch's
        // left side.
        var country = HallThings.Country(2, 2.95f).Add(Hall.Boards(1.96f, 2.95f, Hex("B0643C")).Move(.98f, 0, 0).Turn(0, -56).Move(-.98f, 0, .3f)
            .Move(-.02f, 0, 0));
        hall.Add(Hall.Arch(2, 2.95f, Gold, country).At(-4.75f, Hall.Back));
        hall.Add(Hall.Arch(2, 2.95f, Gold, Hall.Boards(2, 2.95f, Hex("4A74B4")).Add(HallThings.TableSign())).At(4.75f, Hall.Back));
        // At(0, 0) moves nothing; OnSide brings the arch to its wall, -1 for the left and 1 for
        // the right.
        hall.Add(Hall.Arch(1.64f, 2.42f, Hex("6FAE4C"), Hall.Boards(1.64f, 2.42f, Hex("6F9A56")).Add(HallThings.BullsEye().Move(0, 1.62f, .1f))).At(0, 0)
            .OnSide(-1, 2.15f));
        hall.Add(Hall.Arch(2.36f, 2.93f, Hex("E8603A"), HallThings.Forge()).At(0, 0).OnSide(1, 2.05f));
    }

    static void AddLights(Scenery hall)
    {
        foreach (var (i, x, y) in new[] { (1, -3.35f, 4.35f), (2, 3.35f, 4.2f) })
        {
            hall.Add(Furniture.Lantern(3).At(x, -4, 0, 1, y));
            hall.Spot($"lamp{i}", x, y, -3.7f);
        }
        // These two smaller lanterns have no anchor, so they give no light of their own.
        foreach (var (x, y) in new[] { (-5.15f, 4.75f), (5.7f, 4.8f) })
            hall.Add(Furniture.Lantern(3).At(x, -4, 0, .8f, y));
        // Light without a lantern: this one for the hearth, the next for the forge.
        hall.Spot("lamp3", 0, 1.5f, -3.4f);
        hall.Spot("lamp4", 6.8f, 1.7f, -3.4f);
    }

    /// <summary>The pot is always warm.</summary>
    static void AddFire(Scenery hall)
    {
        Furniture.AddFire(hall, "fire", new(0, .5f, HearthZ + .3f), 1.5f);
        // The pot turns about the point where it is placed, 3.7 up; its steam starts a metre lower
        // and a little further forward.
        hall.Move("pot", Hearth.Pot(), new(0, 3.7f, HearthZ + .46f), t => new() { Turn = new(0, 0, Wave(t, 4, 1.6f)) });
        Windy.AddSmoke(hall, "steam", new(0, 2.7f, HearthZ + .7f), Hex("FFF3E2"), 3, .6f);
    }

    static void AddPlaces(Scenery hall)
    {
        // PlaceCommand photographs this view when none is named, so the name has to stay.
        hall.View("DefaultAnchor", new(0, 3.5f, 13.4f), new(0, 1.95f, 0));
        hall.Spot("character", 0, 0, 2.35f);
        hall.View("character_view", new(.75f, 1.5f, 6.3f), new(.95f, 1.12f, 2.35f));
        hall.Person("ChivalryUIAnchor", 0, 2.35f, 0);
        hall.View("getGift", new(.25f, 1.45f, 4.3f), new(0, 1.2f, 2.4f));
        Thing(hall, "chivalry", 5.5f, -2.2f, -24);
        hall.View("chivalry_view", new(3.7f, 2.1f, 2.6f), new(5.3f, 1.2f, -2.2f));
        hall.Spot("chest", -4.95f, 0, -.35f, 26);
        hall.View("chest_view", new(-3, 2.2f, 3.8f), new(-4.7f, .9f, -.35f));
        Thing(hall, "smithy", 7.838f, -4.442f, -Hall.Turn);                         // exactly before its arch, for the shutter
        hall.View("smithy_view", new(4.4f, 1.9f, -1), new(6.8f, 1.8f, -5));         // the anvil at the right, beside the screen's list
        Thing(hall, "roundTable", 4.75f, -5.7f, 0);
        hall.View("roundTable_view", new(4.1f, 1.8f, -.8f), new(4.7f, 1.5f, -5.7f));
        Thing(hall, "gacha", 5.55f, .55f, -20);
        hall.View("gacha_view", new(4.6f, 1.7f, 4.6f), new(5.3f, .8f, .55f));
        Thing(hall, "exit", -4.75f, -5.7f, 0);
        hall.View("exit_view", new(-4.1f, 1.8f, -.8f), new(-4.7f, 1.5f, -5.7f));
        Thing(hall, "bar", -7.9f, -4.35f, Hall.Turn);
        hall.View("bar_view", new(-4.6f, 1.8f, -1.2f), new(-7.7f, 1.3f, -4.2f));
        // Those left of the middle have positive turns and those right of it negative ones, so all
        // face inwards and to the front.
        ReadOnlySpan<(float X, float Z, float Turn)> members = [(-2.35f, -.75f, 26), (2.3f, -.75f, -20), (-3.05f, 1.35f, 28), (3.45f, 1.05f, -26),
            (-1.15f, -2.5f, 8)];
        for (var i = 0; i < members.Length; i++)
            hall.Person($"member{i + 1}", members[i].X, members[i].Z, members[i].Turn);
    }

    /// <summary>Places for the knight's flowerpots: three on their bench, three before it.</summary>
    static void AddPlants(Scenery hall)
    {
        const float x = -5.35f, z = 1.45f, turn = 20;
        hall.Add(HallThings.PlantBench().At(x, z, turn));
        // Turn first, then move, as Piece.At does for the bench itself; in another order the pots
        // would leave it.
        var bench = Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, 0, z);
        for (var i = 0; i < 6; i++)
        {
            // Places 0 to 2 are on the bench, .46 up, and 3 to 5 on the floor before it, at -.52,
            // 0 and .52 along it. So plant2 comes to about (-5.45, .46, 1.19).
            var place = Vector3.Transform(i < 3 ? new((i - 1) * .52f, .46f, -.28f) : new((i - 4) * .52f, 0, .28f), bench);
            hall.Spot($"plant{i + 1}", place.X, place.Y, place.Z, turn);
        }
    }

    /// <summary>Where somebody would stand who uses it, a metre before it.</summary>
    static void Thing(Scenery hall, string name, float x, float z, float turn)
    {
        // Sine and cosine of the turn are the way the thing faces: with turn 0 the round table at
        // z -5.7 gets its spot at z -4.7.
        var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
        hall.Spot(name, x + sin, 0, z + cos, turn);
    }
}
