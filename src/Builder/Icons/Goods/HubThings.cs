/*
 * Models small toys from turned, extruded and bent primitives, each toy ending as a single Mesh.
 * All gives each one a key and wraps its builder in a function that returns a Good. The builders
 * share no state: parts are shaped at the origin, painted, turned, moved into place and joined,
 * and a turn at the very end tilts the toy as a whole. Because of that order, a part added after
 * the last turn would stand askew to the rest.
 */
using Velmora.Builder.Figures;

namespace Velmora.Builder.Icons.Goods;

/// <summary>The toys that stand for the hub's features.</summary>
static class HubThings
{
    /// <summary>
    /// Holds builders and not finished meshes, since a Good turns, moves and scales its meshes in
    /// place; each call has to start from new ones.
    /// </summary>
    public static readonly Dictionary<string, Func<Good>> All = new Dictionary<string, Func<Mesh>>
    {
        ["mall"] = Purse, ["order"] = Shield, ["island"] = Ship, ["challenge"] = Tower, ["arena"] = Cup, ["vault"] = Potion, ["vip"] = Crown,
            ["setting"] = Gear, ["diamond"] = () => Toys.Gem(Hex("5FC3EA")),
        ["scroll"] = Scroll, ["key"] = Key,
    }.ToDictionary(thing => thing.Key, thing => (Func<Good>)(() => new Good(thing.Value())));

    static Mesh Coin(float x, float y, float z, float turn) => Cylinder(.19f, .19f, .07f, 20).Paint(Gold, Look.Metal).Turn(11, turn, 9).Move(x, y, z);

    /// <summary>
    /// The ring of radius .255 sits at height .34, where the bag's outline is narrowest at .24, and
    /// so hides the neck. The clasp is a cylinder turned by 80, ten short of facing front, and the
    /// extruded lozenge on it is turned by -10 to lie in the same plane.
    /// </summary>
    static Mesh Purse() => Finish.Join(
        Lathe([(0, -.62f), (.42f, -.60f), (.62f, -.36f), (.60f, -.06f), (.38f, .24f), (.24f, .34f), (.30f, .48f), (.40f, .58f)], 28, 80).Scale(1, 1, .92f)
            .Paint("C9623F"),
        Ring(.255f, .06f, 24, 8).Move(0, .34f, 0).Paint(Gold, Look.Metal),
        Cylinder(.3f, .3f, .07f, 24).Turn(80).Move(.02f, -.12f, .53f).Paint(Gold, Look.Metal),
        Extrude([(0, .16f), (.12f, 0), (0, -.16f), (-.12f, 0)], .03f, .01f).Turn(-10).Move(.02f, -.11f, .6f).Paint("FFF0C0").WithoutOutline(),
        Coin(.58f, -.54f, .42f, 17), Coin(.4f, -.6f, .62f, 74), Coin(.74f, -.58f, .2f, 52));

    static Mesh Shield()
    {
        // Side is 1 or -1 and flips both the lean and the x offset, so the two swords cross behind
        // the shield.
        Mesh Sword(int side) => Weapons.Of(0, 1, 3).Scale(1.5f).Turn(0, 0, -46 * side).Move(-.55f * side, -.55f, -.14f);
        (float, float)[] outline = [(0, -.68f), (.27f, -.46f), (.46f, -.11f), (.49f, .35f), (.49f, .57f), (.24f, .51f), (0, .6f), (-.24f, .51f), (-.49f, .57f),
            (-.49f, .35f), (-.46f, -.11f), (-.27f, -.46f)];
        // One outline serves twice: at 1.08 in gold and at .9 in blue, moved forward by .05, which
        // leaves an even gold rim.
        return Finish.Join(Sword(1), Sword(-1), Extrude(outline, .16f, .04f).Scale(1.08f).Paint(Gold, Look.Metal),
            Extrude(outline, .16f, .03f).Scale(.9f).Move(0, 0, .05f).Paint(Blue),
            Charges.Shape(Charge.Crown).Scale(.62f).Move(0, .04f, .14f).Paint(Gold, Look.Metal));
    }

    static Mesh Ship()
    {
        // Half the hull's width at t, from -1 at one end to 1 at the other: .34 amidships, about
        // .29 at t = .5 and 0 at both ends. Max keeps rounding from giving Pow a negative base,
        // which would yield NaN.
        static float Half(float t) => .34f * MathF.Pow(MathF.Max(0, 1 - t * t), .6f);
        // The rail's height sags from .08 at the ends to -.12 amidships.
        static float Rail(float t) => -.12f + .2f * t * t;
        var ship = new Mesh();
        // Each side hangs .4 down from the rail and draws in towards the keel, to 88% of its
        // length and 65% of its width. The two meet at the ends, where Half is 0.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            ship.Add(Sheet((u, v) => new((u * 2 - 1) * .85f * (1 - .12f * v), Rail(u * 2 - 1) - .4f * v, side * Half(u * 2 - 1) * (1 - .35f * v)), 20, 6)
            .Paint("A8623C"));
        // Built on the same Rail and Half as the sides, so the deck's edge follows them, .01 below
        // the rail.
        ship.Add(Sheet((u, v) => new((u * 2 - 1) * .85f, Rail(u * 2 - 1) - .01f, Half(u * 2 - 1) * (v * 2 - 1)), 20, 4).Paint("C98A58"));
        ship.Add(Cylinder(.05f, .045f, 1.25f, 8).Move(0, .45f, 0).Paint(DarkLeather));
        // A point of the bulging sail, with v running from the top at .98 down to .12. The stripes
        // use it too, so they follow the same curve, and off lifts them clear of the cloth.
        static Vector3 Sail(float u, float v, float off) => new((u - .5f) * 1.1f * (1 - .12f * MathF.Abs(v - .5f)), .98f - .86f * v,
            .08f + off + .24f * MathF.Sin(u * MathF.PI) * MathF.Sin(v * 3.14f + .1f));
        ship.Add(Sheet((u, v) => Sail(u, v, 0), 14, 10).Paint(Ivory));
        // The right stripe covers u from .665 to .855, the left one .145 to .335.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            ship.Add(Sheet((u, v) => Sail(.5f + side * .26f + (u - .5f) * .19f, .04f + v * .92f, .025f), 3, 10).Paint(Red).WithoutOutline());
        ship.Add(Extrude([(0, .12f), (.34f, 0), (0, -.12f)], .02f, .008f).Move(0, 1.12f, 0).Paint(Red));
        return ship.Add(Ring(.8f, .09f, 30, 8).Scale(1.1f, 1, .55f).Move(0, -.5f, 0).Paint("7FCBE0")).Turn(0, -20);
    }

    static Mesh Tower()
    {
        var stone = Hex("CFC8D4");
        var tower = Lathe([(.52f, -.72f), (.44f, -.62f), (.40f, -.2f), (.38f, .30f), (.52f, .42f), (.52f, .55f), (0, .55f)], 16, 30).Paint(stone);
        // Turns a part by the angle and sets it on a circle by the same angle, so its front looks
        // outward: 0 is the front at +z, 90 is +x.
        Mesh Round(Mesh part, float angle, float radius, float height) => part.Turn(0, angle)
            .Move(MathF.Sin(angle * MathF.PI / 180) * radius, height, MathF.Cos(angle * MathF.PI / 180) * radius);
        // Seven blocks .2 wide on a circle about 2.9 round stand some .41 apart, so the gaps are
        // about as wide as the blocks. They sink .02 into the top at .55.
        for (var i = 0; i < 7; i++)
            tower.Add(Round(Box(.2f, .2f, .12f, .03f).Paint(stone), i * 360f / 7, .46f, .63f));
        tower.Add(Extrude([(-.14f, 0), (.14f, 0), (.14f, .28f), (.1f, .38f), (0, .42f), (-.1f, .38f), (-.14f, .28f)], .06f).Move(0, -.7f, .48f)
            .Paint(DarkLeather));
        tower.Add(Box(.13f, .24f, .06f, .02f).Move(0, .05f, .39f).Paint(Charcoal));
        // The angles stay between -40 and 46, which keeps these stones on the side that is
        // photographed.
        foreach (var (angle, height) in new[] { (34f, -.3f), (-40, -.1f), (-28, -.5f), (46, .12f) })
            tower.Add(Round(Box(.2f, .09f, .05f, .02f).Paint("A9A2B2").WithoutOutline(), angle, .41f, height));
        return tower.Add(Cylinder(.03f, .03f, .7f, 6).Move(0, .86f, 0).Paint(DarkLeather))
            .Add(Extrude([(0, .17f), (.52f, .04f), (.40f, -.06f), (.52f, -.17f), (0, -.17f)], .03f, .012f).Move(.02f, 1.02f, 0).Paint(Red));
    }

    static Mesh Cup()
    {
        // The outline climbs the outside to the lip at .66 and comes back down the inside to the
        // axis, which makes the cup hollow.
        var cup = Lathe([(0, -.70f), (.38f, -.68f), (.36f, -.56f), (.12f, -.44f), (.09f, -.18f), (.16f, -.06f), (.42f, .12f), (.52f, .44f), (.55f, .66f),
            (.48f, .66f), (.42f, .42f), (0, .2f)], 28, 80).Paint(Gold, Look.Metal);
        // Both ends lie inside the cup's wall, so no gap shows where the handle joins.
        var handle = Tube([new(.47f, .56f, 0), new(.74f, .58f, 0), new(.78f, .34f, 0), new(.58f, .16f, 0), new(.4f, .12f, 0)], .055f, along: 16, around: 8)
            .Paint(Gold, Look.Metal);
        return cup.Add(handle.AndMirrored()).Add(Box(.86f, .18f, .62f, .04f).Move(0, -.78f, 0).Paint("7A3F4A"))
            .Add(Extrude([(0, .22f), (.07f, .07f), (.22f, .05f), (.10f, -.06f), (.14f, -.21f), (0, -.12f), (-.14f, -.21f), (-.10f, -.06f), (-.22f, .05f),
            (-.07f, .07f)], .04f, .015f).Turn(9).Move(0, .36f, .5f).Paint(Red));
    }

    static Mesh Potion() => Finish.Join(
        Lathe([(0, -.62f), (.34f, -.60f), (.52f, -.36f), (.50f, -.08f), (.28f, .18f), (.17f, .28f), (.17f, .52f)], 24, 80).Paint("57C6D0"),
        Ring(.185f, .045f, 20, 8).Move(0, .5f, 0).Paint(Ivory), Ring(.185f, .04f, 20, 8).Move(0, .26f, 0).Paint(Gold, Look.Metal),
        Cylinder(.14f, .16f, .24f, 16).Move(0, .64f, 0).Paint(Leather),
        Ball(.07f, .2f, .03f).Turn(0, -24, 14).Move(-.27f, -.14f, .42f).Paint("D6F6F6", Look.Glow).WithoutOutline());

    static Mesh Crown()
    {
        // A zigzag with five points round the crown: 0 at u = 0, 1 at u = .1, and 0 again at u =
        // .2.
        static float Peak(float u) => MathF.Abs((u * 5 + .5f) % 1 - .5f) * 2;
        // The 90 steps give 18 to a point, so each tip falls on a column of the sheet; a count
        // that is no multiple of 10 would blunt the tips.
        var crown = Sheet((u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            return new(sin * (.6f + .1f * v), -.36f + v * (.36f + .56f * Peak(u)), cos * (.6f + .1f * v));
        }, 90, 4).Paint(Gold, Look.Metal).Add(Ring(.61f, .09f, 40, 10).Move(0, -.36f, 0).Paint(Gold, Look.Metal));
        for (var i = 0; i < 5; i++)
        {
            // Half a step on, at u = .1, .3 and so forth, where Peak is 1: the balls sit just over
            // tips that reach .56.
            var (sin, cos) = MathF.SinCos((i + .5f) / 5 * MathF.Tau);
            crown.Add(Ball(.105f).Move(sin * .72f, .62f, cos * .72f).Paint(i % 2 == 1 ? "4A86C8" : "D2463F"));
            (sin, cos) = MathF.SinCos(i / 5f * MathF.Tau);
            // These stones sit under the dips. At height -.14 the wall there is about .66 from the
            // axis, and i * 72 is the same angle in degrees, so each lies flat against it.
            crown.Add(Ball(.11f, .13f, .055f, 4, 2).Turn(0, i * 72).Move(sin * .66f, -.14f, cos * .66f).Paint(i % 2 == 1 ? "D2463F" : "57B0B8"));
        }
        return crown.Turn(16);
    }

    static Mesh Gear()
    {
        // Four corners to a tooth, in order of rising angle so that the outline never crosses
        // itself. A tooth spans .48 of the .785 radians it has, and the rest is the gap.
        var teeth = Enumerable.Range(0, 8).SelectMany(i => new[] { (.5f, -.24f), (.72f, -.15f), (.72f, .15f), (.5f, .24f) }
            .Select(p => (MathF.Sin(i * MathF.Tau / 8 + p.Item2) * p.Item1, MathF.Cos(i * MathF.Tau / 8 + p.Item2) * p.Item1)));
        // The hole is not cut: a dark disc on the front, rimmed by the ring, stands for it.
        return Extrude([.. teeth], .22f, .05f).Paint("B9C4D6", Look.Metal).Add(Cylinder(.24f, .24f, .06f, 28).Turn(90).Move(0, 0, .1f).Paint(Charcoal))
            .Add(Ring(.27f, .06f, 28, 8).Turn(90).Move(0, 0, .14f).Paint(Gold, Look.Metal));
    }

    static Mesh Scroll()
    {
        var scroll = Sheet((u, v) => new((u - .5f) * .8f, -.46f + .92f * v, .05f * MathF.Sin(v * MathF.Tau)), 4, 14).Paint("F6E3B8");
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The rods at .5 have a radius of .11 and so cover the paper's edges at .46.
            scroll.Add(Cylinder(.11f, .11f, .86f, 14).Turn(0, 0, 90).Move(0, side * .5f, .02f).Paint("ECD2A0"));
            scroll.Add(Ball(.09f).Move(.52f, side * .5f, .02f).AndMirrored().Paint("C9483F"));
        }
        // The lines lie at z = .075, clear of the paper's wave, which comes forward by .05 at
        // most. Their widths alternate between .52 and .42.
        for (var line = 0; line < 4; line++)
            scroll.Add(Box(.52f - .1f * (line % 2), .045f, .01f).Move(0, .24f - .15f * line, .075f).Paint("A9806A").WithoutOutline());
        return scroll.Add(Ball(.11f, .11f, .04f).Move(.22f, -.3f, .08f).Paint(Red)).Turn(0, 0, -17);
    }

    static Mesh Key() => Finish.Join(
        Ring(.27f, .085f, 26, 10).Turn(90).Move(0, .42f, 0).Paint(Gold, Look.Metal), Cylinder(.075f, .075f, .95f, 10).Move(0, -.24f, 0).Paint(Gold, Look.Metal),
        Box(.3f, .13f, .11f, .02f).Move(.16f, -.62f, 0).Paint(Gold, Look.Metal), Box(.22f, .12f, .11f, .02f).Move(.14f, -.4f, 0).Paint(Gold, Look.Metal),
        Ball(.13f, 4, 2).Move(0, .42f, 0).Paint("57B0B8")).Turn(0, -17, -40);
}
