using System.Numerics;
using Velmora.Builder.Modelling;
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Modelling.Palette;
using static Velmora.Builder.Places.Scenery;

namespace Velmora.Builder.Places;

/// <summary>後門堡, s003: the hall behind the back door, with a bed, a forge and the pot.</summary>
static class Castle
{
    static readonly Vector3 Stone = Hex("A9A0BC"), Timber = Hex("6F4A4A");

    public static Scenery Build()
    {
        var hall = new Scenery("s003");
        hall.Add(new Room(Hex("C9BBD0"), Timber, Hex("C9A07A")) { Base = Stone }.Build());
        var things = new Piece();
        things.Add(Furniture.Hearth(Stone).At(0, -5.7f));
        things.Add(Furniture.Door(Hex("8C5638")).At(-5.1f, -6.45f)).Add(Furniture.Door(Hex("4F74A8"), Hex("D8B25E")).At(5.1f, -6.45f))
            .Add(RoundTableSign().Move(5.1f, 3.55f, -6.2f));
        things.Add(Furniture.Door(Hex("9A6A3C"), width: 1.4f, height: 2.3f).At(-7.6f, -6.45f)).Add(Furniture.Mug(Gold).Scale(2.6f).Move(-7.65f, 3, -6.15f));
        AddForge(things);
        things.Add(Furniture.Bed(Red).At(-2.95f, -5)).Add(Furniture.Rug(6.4f, 4.2f, Hex("A84A56"), Gold).Move(0, 0, .9f));
        things.Add(Stand()).Add(Shapes.Cylinder(.62f, .52f, .5f, 16).Paint(Stone * 1.08f)
            .Add(Shapes.Ring(.53f, .05f, 16, 5).Move(0, .25f, 0).Paint(Gold, Look.Metal)).At(4.3f, 1.3f, 0, 1, .25f));
        foreach (var (x, color) in new[] { (-2.55f, Blue), (2.55f, Red) })
            things.Add(Market.Banner(color).At(x, -6.1f, 0, 1.15f, 4.7f));
        things.Add(Market.Barrel().At(2.7f, -5.6f)).Add(Market.Crate().At(3.5f, -5.9f, 12, .6f));
        hall.Add(things).Add(Room.Window(8.1f, 1.9f, Timber, 1.2f));
        foreach (var (i, x) in new[] { (1, -3.4f), (2, 3.4f) })
        {
            hall.Add(Furniture.Chandelier(.9f, 8, 3).At(x, -2.2f, 0, 1, 4.6f));
            hall.Spot($"lamp{i}", x, 4.8f, -2.2f);
        }
        hall.Spot("lamp3", 0, .9f, -4.9f);
        hall.Spot("lamp4", 7.4f, 1.2f, -3.2f);
        Furniture.AddFire(hall, "fire", new(0, .45f, -5.6f), 1);
        Furniture.AddFire(hall, "forge", new(7.45f, .98f, -3.75f), .62f);
        hall.Move("pot", Furniture.Pot(), new(0, 1.85f, -5.35f), t => new() { Turn = new(0, 0, Wave(t, 4, 2)) });
        Windy.AddSmoke(hall, "steam", new(0, 1.95f, -5.3f), Hex("FFF3E2"), 3, .55f);
        hall.Move("gacha", LuckyBag(), new(4.3f, .54f, 1.3f), t => new() { Turn = new(0, 0, Wave(t, 12, 4)) });
        AddPlaces(hall);
        hall.Extras.Add(Chest());
        hall.Hours.Add(new("evening", "inn", Heaven.Dome([(0, "54407A"), (40, "3A2F62")])) { Windows = Hex("F7B98A"), Lamps = Hex("FFE2A0"),
            Shine = [Hex("FFB868") * .7f] });
        return hall;
    }

    static void AddPlaces(Scenery hall)
    {
        hall.View("DefaultAnchor", new(0, 3.6f, 11.6f), new(0, 2, 0));
        hall.Person("Player", 0, 1.4f, 0);
        hall.Person("Character", 0, 1.4f, 0);
        hall.Person("ChivalryUIAnchor", 0, 1.4f, 0);
        hall.View("getGift", new(.25f, 1.45f, 3.3f), new(0, 1.2f, 1.4f));
        hall.Person("Chivalry", -4.3f, .7f, 38);
        hall.Spot("chest", -2.95f, 0, -3.15f);
        hall.Person("Inventory", -2.95f, -2.2f, 0);
        hall.Person("Smithy", 5.4f, -2.2f, -35, aside: 15);
        hall.Person("RoundTable", 5.1f, -5.6f, 0);
        hall.Spot("Gacha", 4.3f, 0, 1.3f);
        hall.View("Gacha_view", new(3.6f, 1.7f, 5.2f), new(4, 1.2f, 1.3f));
        hall.Person("Exit", -5.1f, -5.6f, 0);
        hall.Person("Bar", -7.6f, -5.6f, 0);
        ReadOnlySpan<(float X, float Z, float Turn)> members = [(-1.5f, -1.9f, 14), (2.1f, -1.5f, -16), (-2.7f, 1.1f, 24), (4, -2.1f, -20), (.9f, -3.4f, -4)];
        for (var i = 0; i < members.Length; i++)
            hall.Person($"Members_{i}", members[i].X, members[i].Z, members[i].Turn);
    }

    /// <summary>An anvil, a furnace and tools on the right.</summary>
    static void AddForge(Piece hall)
    {
        hall.Add(Shapes.Box(1.9f, .9f, 1.3f, .08f).Move(0, .45f, 0).Paint(Stone * .9f).Add(Shapes.Box(1.5f, .1f, .9f).Move(0, .93f, 0).Paint("4A3550"))
            .Add(Shapes.Disc(.55f, 14).Scale(1, 1, .7f).Move(0, .99f, 0).Paint(Hex("FF9A3E"), Look.Glow))
                .Add(Shapes.Lathe([(1, 2.3f), (.5f, 3.2f), (.42f, 6)], 10, 20).Paint(House.Iron)).At(7.45f, -3.75f, -35));
        var anvil = Shapes.Cylinder(.38f, .32f, .5f, 10).Move(0, .25f, 0).Paint("8A5A44");
        anvil.Add(Shapes.Extrude([(-.3f, 0), (.3f, 0), (.18f, .14f), (.34f, .3f), (.34f, .42f), (-.34f, .42f), (-.7f, .36f), (-.34f, .26f),
            (-.18f, .14f)], .3f, .03f).Move(0, .5f, 0).Paint(House.Iron, Look.Metal));
        hall.Add(anvil.At(5.5f, -3.3f, -20)).Add(Market.Barrel().At(8.6f, -1.9f))
            .Add(Furniture.Shelf(1.6f, 2, (_, i) => Shapes.Box(.1f, .42f, .1f).Move(0, .21f, 0).Paint(i % 2 == 0 ? Steel : Gold, Look.Metal))
            .At(9.3f, -.6f, -84, 1, 1.6f));
    }

    /// <summary>The order's table: helmet, banner and book of members.</summary>
    static Piece Stand()
    {
        var stand = new Piece().Add(Shapes.Box(2.1f, .9f, .9f, .05f).Move(0, .45f, 0).Paint(Blue))
            .Add(Shapes.Box(2.2f, .08f, 1, .02f).Move(0, .92f, 0).Paint(Gold, Look.Metal));
        stand.Add(Market.Banner(Red).Scale(.42f).Move(0, 1.86f, -.1f)).Add(Shapes.Cylinder(.03f, .03f, .95f, 6).Move(0, 1.42f, -.14f).Paint(Timber));
        stand.Add(Shapes.SoftLathe([(.26f, 0), (.3f, .2f), (.24f, .44f), (0, .52f)], 14, 9).Move(-.55f, .96f, 0).Paint(Steel, Look.Metal))
            .Add(Shapes.Box(.6f, .1f, .44f, .02f).Move(.45f, 1.01f, .05f).Paint(Red)).Add(Shapes.Box(.56f, .06f, .4f).Move(.45f, 1.06f, .05f).Paint(Ivory));
        return stand.At(-5.2f, -.4f, 38);
    }

    static Mesh RoundTableSign()
    {
        var sign = Shapes.Disc(.42f, 24).Turn(90).Paint(Gold).Add(Shapes.Disc(.3f, 24).Turn(90).Move(0, 0, .01f).Paint(Blue));
        for (var i = 0; i < 12; i++)
            sign.Add(Shapes.Disc(.05f, 8).Turn(90).Move(0, .36f, .012f).Turn(0, 0, i * 30).Paint(Red));
        return sign;
    }

    static Mesh LuckyBag()
    {
        var bag = Shapes.SoftLathe([(.1f, 0), (.5f, .08f), (.58f, .36f), (.36f, .72f), (.2f, .84f), (.34f, 1.06f), (.22f, 1.02f)], 16, 16).Paint(Red);
        bag.Add(Shapes.Ring(.22f, .06f, 14, 5).Move(0, .84f, 0).Paint(Gold, Look.Metal))
            .Add(Shapes.Disc(.24f, 18).Turn(84).Move(0, .4f, .575f).Paint(Ivory)).Add(Shapes.Cut(Shape.Star(.19f)).Turn(-6).Move(0, .4f, .6f).Paint(Gold));
        return bag;
    }

    /// <summary>The chest of belongings; its lid goes up with "open" and down with "close".</summary>
    static Model Chest()
    {
        Vector3 wood = Hex("A8653F"), hinge = new(0, .62f, -.4f);
        var body = Shapes.Box(1.3f, .62f, .8f, .05f).Move(0, .31f, 0).Paint(wood).Add(Shapes.Box(1.1f, .06f, .6f).Move(0, .6f, 0).Paint("4A3040"));
        var lid = Shapes.Extrude([.. Shape.Arc(.42f, 0, MathF.PI, 10).Select(p => (p.X, p.Y * .8f))], 1.32f, .03f).Turn(0, 90).Move(0, .63f, 0).Paint(wood * 1.06f);
        foreach (var x in (ReadOnlySpan<float>)[-.5f, .5f])
        {
            body.Add(Shapes.Box(.16f, .64f, .86f).Move(x, .31f, 0).Paint(Gold, Look.Metal));
            lid.Add(Shapes.Extrude([.. Shape.Arc(.45f, 0, MathF.PI, 10).Select(p => (p.X, p.Y * .8f))], .16f).Turn(0, 90).Move(x, .63f, 0).Paint(Gold, Look.Metal));
        }
        lid.Add(Shapes.Box(.24f, .26f, .08f, .03f).Move(0, .66f, .44f).Paint(Gold, Look.Metal));
        var chest = new Model("s003_chest") { Outline = false, Bones = [new("root", null, default), new("lid", "root", hinge)] };
        chest.With("set", body.On(0).Add(lid.On(1)));
        static float Ease(float t) => t * t * (3 - 2 * t);
        chest.Clips.Add(new("open", .5f, t => new Pose().Turn("lid", -105 * Ease(t * 2))));
        chest.Clips.Add(new("close", .4f, t => new Pose().Turn("lid", -105 * (1 - Ease(t * 2.5f)))));
        return chest;
    }
}
