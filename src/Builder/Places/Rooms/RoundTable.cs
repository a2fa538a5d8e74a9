using System.Numerics;
using Velmora.Builder.Modelling;
using Velmora.Builder.Places.Parts;
using static Velmora.Builder.Modelling.Palette;

namespace Velmora.Builder.Places;

/// <summary>圓桌, s005: twelve chairs, napkins folded into tired swans, and bread.</summary>
static class RoundTable
{
    /// <summary>Left and right of the king's chair in turn; the big ones sit beside it, where they hide nobody.</summary>
    static readonly int[] Guests = [105, 107, 106, 110, 104, 108, 101, 103, 109, 102, 111];

    public static Scenery Build()
    {
        const float Radius = 2.6f;
        var room = new Scenery("s005");
        room.Add(new Room(Hex("8E86B8"), Hex("54476E"), Hex("B9A8C4")) { Base = Hex("7A7299"), Tiled = true }.Build());
        var things = new Piece().Add(Furniture.Rug(9.4f, 9.4f, Hex("4F5FA0"), Gold));
        things.Add(Shapes.SoftLathe([(1.2f, 0), (.9f, .14f), (.5f, .3f), (.5f, .55f), (1.4f, .7f)], 20, 10).Paint(Hex("7A4F42")));
        things.Add(Shapes.Lathe([(Radius - .6f, .68f), (Radius, .7f), (Radius + .05f, .76f), (Radius, .82f), (0, .82f)], 48).Paint("B57A50"))
            .Add(Shapes.Disc(Radius - .75f, 40).Move(0, .826f, 0).Paint("C98F5E"))
            .Add(Shapes.Cut(Shape.Star(1.1f, 12, .5f)).Turn(-90).Move(0, .832f, 0).Paint(Gold));
        // The king's chair stands at the far side; heroes sit on both sides of it, and the near side stays open.
        for (var i = 0; i < 12; i++)
        {
            var turn = i == 0 ? 0 : (i % 2 == 1 ? -1 : 1) * ((i + 1) / 2) * 21;
            var (x, z) = MathF.SinCos(turn * MathF.PI / 180);
            things.Add(Furniture.Chair(i == 0 ? Red : new[] { Blue, Teal, Violet }[i % 3], i == 0 ? 2 : 1.3f, i == 0)
                .At(x * (Radius + .55f), -z * (Radius + .55f), -turn));
            things.Add(Setting(i).At(x * (Radius - .42f), -z * (Radius - .42f), -turn, 1, .83f));
            if (i > 0)
                Seat(room, $"hero{Guests[i - 1]}", new(x * (Radius + .46f), 0, -z * (Radius + .46f)), turn);
        }
        // The thirteenth place is a stool: yours, as soon as the soup is hot.
        var (stoolX, stoolZ) = MathF.SinCos(143 * MathF.PI / 180);
        things.Add(Furniture.Stool(Gold).At(stoolX * (Radius + .5f), -stoolZ * (Radius + .5f), 0, 1.1f))
            .Add(Furniture.Bowl(Red).At(stoolX * (Radius - .42f), -stoolZ * (Radius - .42f), 0, 1.1f, .83f));
        things.Add(Shapes.Ball(.3f, .16f, .2f, 14, 8).Paint("D99A54")
            .Add(Finish.Join(new[] { -.12f, 0, .12f }.Select(x => Shapes.Box(.03f, .03f, .22f).Turn(0, 24).Move(x, .15f, 0))).Paint("F6D9A0")).At(0, 0, 0, 1.3f, 1));
        room.Add(things);
        foreach (var x in (ReadOnlySpan<float>)[-7.5f, -4.5f, -1.5f, 1.5f, 4.5f, 7.5f])
            room.Add(Room.Window(x, 1.7f, Hex("54476E"), 1.5f, 2.9f));
        room.Add(Furniture.Chandelier(1.5f, 12, 3).At(0, -.4f, 0, 1, 4.3f));
        room.Spot("lamp1", 0, 4.4f, -.4f);
        room.Spot("lamp2", 0, 1.6f, 0);
        room.View("DefaultAnchor", new(0, 5.7f, 9.4f), new(0, .95f, -.3f));
        room.Hours.Add(new("evening", "inn", Heaven.Dome([(0, "54407A"), (40, "3A2F62")])) { Windows = Hex("8C8FD8"), Lamps = Hex("FFE2A0"),
            Shine = [Hex("FFB868") * .7f, Hex("FFC880") * .35f] });
        return room;
    }

    /// <summary>A guest's place. Its camera looks across the table, and leaves room at the right for what there is to say about the guest.</summary>
    static void Seat(Scenery room, string guest, Vector3 place, float turn)
    {
        room.Spot(guest, place.X, place.Y, place.Z, -turn);
        var from = Matrix4x4.CreateRotationY(-turn * .55f * MathF.PI / 180) * Matrix4x4.CreateTranslation(place);
        room.View(guest + "_view", Vector3.Transform(new(.95f, 1.9f, 4.6f), from), Vector3.Transform(new(.75f, .95f, 0), from));
    }

    /// <summary>A plate, a bowl without soup, a swan that has waited for three hundred years.</summary>
    static Mesh Setting(int guest)
    {
        var setting = Shapes.Lathe([(.12f, 0), (.27f, .03f), (.25f, .03f), (.1f, .012f), (0, .012f)], 16).Paint(Ivory);
        setting.Add(Shapes.Lathe([(.05f, 0), (.12f, .09f), (.1f, .09f), (.03f, .03f), (0, .03f)], 12).Move(.36f, 0, .02f)
            .Paint(guest == 0 ? Gold : Steel, Look.Metal));
        var lean = -20 - guest * 7 % 30;
        return setting.Add(Shapes.Ball(.1f, .07f, .13f, 8, 5).Move(0, .09f, 0).Paint(Vector3.One * .98f))
            .Add(Shapes.Tube([new(0, .1f, .1f), new(0, .22f, .15f), new(0, .28f, .08f), new(0, .25f, .16f)], .026f, t => 1 - .3f * t, 7, 5)
            .Turn(0, 0, lean).Paint(Vector3.One * .98f))
            .Add(Shapes.Cut([(0, 0), (.13f, .14f), (.02f, .12f)]).Turn(0, 90).Move(.08f, .1f, -.02f).Paint(Rose));
    }
}
