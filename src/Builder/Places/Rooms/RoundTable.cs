using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Places;

/// <summary>圓桌, s005: a room of the castle with the king's table. Candles burn, the bread waits, behind the windows it is evening.</summary>
static class RoundTable
{
    const float Step = 21, Throne = -3.45f, Sill = 1.75f;           // degrees from chair to chair; metres

    /// <summary>Left and right of the king's chair in turn; the big ones sit beside it, where they hide nobody.</summary>
    static readonly int[] Guests = [105, 107, 106, 110, 104, 108, 101, 103, 109, 102, 111];

    public static Scenery Build()
    {
        var room = new Scenery("s005");
        var hall = Hall.Build();
        hall.Body.Each(static v => v with { Color = v.Color.Mix(v.Color * Hex("A08CF0"), .62f) });
        room.Add(hall).Add(TableThings.Rug(4.9f).At(0, .2f)).Add(TableThings.Table()).Add(TableThings.Bread().At(0, 0, 12, 1, TableThings.Top));
        AddChairs(room);
        AddLights(room);
        var window = 0;
        foreach (var x in (ReadOnlySpan<float>)[-5.1f, -2.75f, 2.75f, 5.1f])
            room.Add(TableThings.Window(++window).At(x, Hall.Back, 0, 1, Sill));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            foreach (var along in (ReadOnlySpan<float>)[1.9f, 4.4f, 6.9f])
                room.Add(TableThings.Window(++window).At(0, 0, 0, 1, Sill).OnSide(side, along, .02f));
        room.View("DefaultAnchor", new(0, 5.7f, 9.4f), new(0, .95f, -.3f));
        room.Hours.Add(new("evening", "inn", Heaven.Dome([(0, "54407A"), (40, "3A2F62")])) { Lamps = Hex("FFF0A4"),
            Shine = [Hex("FFB868") * .7f, Hex("FFC880") * .35f] });
        return room;
    }

    /// <summary>The king's chair stands at the far side; heroes sit on both sides of it, and the near side stays open.</summary>
    static void AddChairs(Scenery room)
    {
        for (var i = 0; i < 12; i++)
        {
            var turn = (i % 2 == 1 ? -1 : 1) * ((i + 1) / 2) * Step;
            var (x, z) = MathF.SinCos(turn * MathF.PI / 180);
            var plate = TableThings.Radius - .45f;
            room.Add(TableThings.Setting(i).At(x * plate, -z * plate, -turn, 1, TableThings.Top + .01f));
            if (i == 0)
                continue;
            var place = new Vector3(x, 0, -z) * (TableThings.Radius + .5f);
            var height = i < 11 ? 1.62f : 1.12f;                    // the nearest one hides nobody
            room.Add(TableThings.Chair(new[] { Blue, Teal, Violet }[i % 3], height).At(place.X + x * .06f, place.Z - z * .06f, Facing(turn)));
            Seat(room, $"hero{Guests[i - 1]}", place, turn);
        }
        room.Add(TableThings.Throne().At(0, Throne)).Add(TableThings.SignBoard().At(0, Throne + .3f, 0, 1, 1.12f));
        room.Boards.Add(TableThings.Sign(0, 1.12f, Throne + .3f));
        room.Spot("king", 0, 0, Throne + .1f);
        // The thirteenth place is a stool: yours, as soon as the soup is hot.
        var (stoolX, stoolZ) = MathF.SinCos(143 * MathF.PI / 180);
        room.Add(Furniture.Stool(Gold).At(stoolX * (TableThings.Radius + .5f), -stoolZ * (TableThings.Radius + .5f), 0, 1.1f))
            .Add(Furniture.Bowl(Red).At(stoolX * (TableThings.Radius - .42f), -stoolZ * (TableThings.Radius - .42f), 0, 1.1f, TableThings.Top));
    }

    /// <summary>Whoever sits at the side turns a little away from the table, to whoever comes in.</summary>
    static float Facing(float turn) => -turn * .6f;

    static void AddLights(Scenery room)
    {
        foreach (var (x, z, height) in new[] { (-1.12f, -.3f, .42f), (1.12f, -.25f, .36f), (-.98f, .42f, .18f), (1.02f, .45f, .24f) })
            room.Add(TableThings.Candle(height).At(x, z, 0, 1, TableThings.Top + .02f));
        room.Spot("lamp1", 0, 3.6f, -1.2f);
        room.Spot("lamp2", 0, 3, -5.4f);
    }

    /// <summary>A guest's place. Its camera looks across the table, and leaves room at the right for what there is to say about the guest.</summary>
    static void Seat(Scenery room, string guest, Vector3 place, float turn)
    {
        room.Spot(guest, place.X, place.Y, place.Z, Facing(turn));
        var from = Matrix4x4.CreateRotationY(-turn * .55f * MathF.PI / 180) * Matrix4x4.CreateTranslation(place);
        room.View(guest + "_view", Vector3.Transform(new(.95f, 1.9f, 4.6f), from), Vector3.Transform(new(.75f, .95f, 0), from));
    }
}
