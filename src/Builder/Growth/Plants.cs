/*
 * Builds pot plants as meshes, from a bare seedling to plants shaped by a level. A levelled method
 * starts with a stalk or a lathed body, adds parts to that same mesh in place as the level passes
 * their thresholds, and returns it. Left and right parts come from one description with a side of
 * -1 or 1 multiplied into X. Paint covers what a mesh holds at that moment, so pieces of another
 * colour are painted before they are added. Levels are not checked; above 8 nothing further
 * appears.
 */
namespace Velmora.Builder.Growth;

/// <summary>What grows in the pots. Each level, from 1 to 8, brings something new.</summary>
static class Plants
{
    static readonly Vector3 Green = Hex("6FAE4C"), Dark = Hex("4F8F4A"), Light = Hex("9CCB5E"), Glow = Hex("FFE27A");

    static Mesh Stalk(float thick, params Vector3[] path) => Tube(path, thick, Even, 9, 6).Paint(Dark);

    static Mesh Leaf(Vector3 from, Vector3 over, Vector3 to, float width, Vector3? color = null) =>
        Lock([from, over, to], width, .035f, up: new(0, 1, .3f)).Paint(color ?? Light);

    public static Mesh Seedling() => Stalk(.028f, default, new(.02f, .12f, 0), new(0, .22f, 0))
        .Add(Leaf(new(0, .2f, 0), new(.12f, .3f, .02f), new(.26f, .27f, .04f), .07f))
        .Add(Leaf(new(0, .2f, 0), new(-.11f, .28f, .02f), new(-.22f, .22f, .04f), .06f, Green));

    /// <summary>Strength: a cactus that trains.</summary>
    public static Mesh Cactus(int level)
    {
        var cactus = SoftLathe([(0, 0), (.26f, .02f), (.33f, .3f), (.3f, .7f), (.2f, .98f), (0, 1.05f)], 18, 12).Paint(Green);
        // A rib is drawn once at the front and swung about Y by 51.4 degrees a step. Its Z values
        // follow the body's radii, so reshaping the body means reshaping the ribs.
        for (var i = 0; i < 7; i++)
            cactus.Add(Tube([new(0, .06f, .27f), new(0, .34f, .335f), new(0, .7f, .3f), new(0, 1, .16f)], .02f, Even, 7, 4).Turn(0, i * 360f / 7).Paint(Dark));
        // Grows from .33 at level 2 to 1 at level 6 and then stays there. The float divisor keeps
        // the fraction.
        var muscle = MathF.Min(1, level / 6f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            if (level >= 2)
            {
                // The width factor is .85 at both ends and swells in the middle to 1.05 at level 2
                // and 1.45 from level 6, so training shows as a thicker upper arm.
                cactus.Add(Tube([new(side * .24f, .56f, 0), new(side * .52f, .5f, 0), new(side * .72f, .54f, 0)], .1f + .04f * muscle,
                    t => .85f + .6f * muscle * MathF.Sin(MathF.PI * t), 9, 8).Paint(Green));
                cactus.Add(Tube([new(side * .7f, .5f, 0), new(side * .77f, .8f, 0), new(side * .62f, 1.02f, 0)], .11f,
                    static t => .95f + .2f * MathF.Sin(t * 3), 8, 8).Add(Ball(.15f, .17f, .15f, 10, 7).Move(side * .58f, 1.08f, 0)).Paint(Green));
                if (level >= 5)
                    cactus.Add(Ball(.17f, .14f, .15f, 10, 7).Move(side * .52f, .61f, .02f).Paint(Light));
            }
        if (level >= 4)
            cactus.Add(Ring(.27f, .045f, 20, 5).Move(0, .84f, 0).Paint(Red));
        // Below level 6 the condition fails at once. Moving out by .12 before turning spreads the
        // petals in a circle; turning first would pile them up in one place.
        for (var i = 0; i < 6 && level >= 6; i++)
            cactus.Add(Ball(.1f, .05f, .07f, 8, 5).Move(0, 1.09f, .12f).Turn(0, i * 60).Paint("F28FA0"));
        return level >= 6 ? cactus.Add(Ball(.07f, 8, 6).Move(0, 1.13f, 0).Paint("FFD463")) : cactus;
    }

    /// <summary>Intellect: books for leaves, a bright idea for a flower.</summary>
    public static Mesh Idea(int level)
    {
        var plant = Stalk(.05f, default, new(.05f, .4f, 0), new(-.04f, .8f, 0), new(0, 1.08f, 0));
        foreach (var (side, y, color, from) in new[] { (1, .34f, Red, 2), (-1, .56f, Blue, 4), (1, .8f, Green, 7) })
            if (level >= from)
                plant.Add(Stalk(.032f, new(0, y - .12f, 0), new(side * .2f, y - .02f, 0), new(side * .38f, y + .06f, 0)))
                    .Add(Book(color).Turn(20, 0, side * -6).Move(side * .38f, y + .1f, .06f));
        var light = level < 3 ? .6f : level < 6 ? .8f : 1;
        // The centre rises with the scale, from 1.332 at .6 to 1.42 at 1, so a bigger bulb grows
        // upwards from its socket instead of down over it.
        plant.Add(Ball(.27f * light, .29f * light, .27f * light, 14, 10).Move(0, 1.2f + .22f * light, 0)
            .Paint(Glow, level < 3 ? Look.Plain : Look.Glow | Look.NoRim))
            .Add(Cylinder(.1f, .12f, .17f, 10).Move(0, 1.11f, 0).Paint(Steel, Look.Metal));
        // Seven rays fan from -90 to 90 degrees. The first Move sets their distance, and the last
        // one centres the fan on 1.42, the bulb's centre at full scale.
        for (var i = 0; i < 7 && level >= 5; i++)
            plant.Add(Box(.045f, .15f, .04f).Move(0, .44f, 0).Turn(0, 0, (i - 3) * 30).Move(0, 1.42f, 0).Paint("FFD463", Look.Glow | Look.NoRim));
        return plant;
    }

    static Mesh Book(Vector3 cover)
    {
        var book = new Mesh();
        // The halves tilt 12 degrees in opposite directions to lie open. The cover is painted
        // before the pages join it, or its colour would run over them.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            book.Add(Box(.3f, .035f, .34f).Paint(cover).Add(Box(.27f, .04f, .3f).Move(0, .03f, 0).Paint("FFF6E2")).Turn(0, 0, side * 12)
                .Move(side * .145f, 0, 0));
        return book;
    }

    /// <summary>Constitution: a stout little tree, whose fruit are hearts.</summary>
    public static Mesh HeartTree(int level)
    {
        var tree = SoftLathe([(.22f, 0), (.15f, .14f), (.13f, .45f), (.18f, .62f)], 12, 8).Paint("8A5A44");
        (float X, float Y, float Size, Vector3 Color)[] crown =
            [(0, .98f, .46f, Green), (.4f, .78f, .3f, Dark), (-.4f, .8f, .31f, Dark), (.2f, 1.24f, .28f, Light), (-.2f, 1.2f, .28f, Light)];
        // Integer division adds a ball at each even level: one at level 1, two at 2 and 3, five at
        // 8. The array's order is therefore the order of growth.
        foreach (var (x, y, size, color) in crown.Take(1 + level / 2))
            tree.Add(Ball(size, size * .9f, size, 12, 9).Move(x, y, .02f).Paint(color));
        (float X, float Y, float Z)[] hearts = [(-.18f, .92f, .44f), (.22f, 1.05f, .42f), (.44f, .72f, .32f), (-.44f, .7f, .3f), (.02f, 1.34f, .28f),
            (.02f, .74f, .44f)];
        // Hearts start at level 3 and the sixth comes at 8. Their turn follows x, so the one at
        // .44 faces 13.2 degrees sideways.
        foreach (var (x, y, z) in hearts.Take(level - 2 < 0 ? 0 : level - 2))
            tree.Add(Extrude([(0, -.16f), (-.14f, -.02f), (-.17f, .08f), (-.12f, .15f), (-.05f, .15f), (0, .09f), (.05f, .15f), (.12f, .15f), (.17f, .08f),
                (.14f, -.02f)], .08f, .02f).Turn(-6, x * 30, x * -15).Move(x, y, z).Paint("E0463F"));
        return tree;
    }

    /// <summary>Spirit: a lotus that waits without minding.</summary>
    public static Mesh Lotus(int level)
    {
        var lotus = Stalk(.05f, default, new(0, .2f, 0), new(0, .42f, 0));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            lotus.Add(Ball(.34f, .035f, .24f, 14, 6).Turn(0, 0, side * 9).Move(side * .4f, .12f, .1f).Paint(Green));
        (int Count, float Lean, Vector3 Color, int From)[] rows = [(5, 12, Hex("FBD3D6"), 1), (7, 34, Hex("F7B9C4"), 3), (8, 58, Hex("F2A0B4"), 5),
            (9, 78, Hex("E888A4"), 7)];
        // A row opens at its From level and the earlier ones stay, so level 5 shows 5 + 7 + 8 = 20
        // petals. A petal leans while its base is at the origin, then moves out, swings to its
        // place and rises to the stem's tip at .42. Adding from * 13 staggers the rows.
        foreach (var (count, lean, color, from) in rows.Where(row => level >= row.From))
            for (var i = 0; i < count; i++)
                lotus.Add(Lock([default, new(0, .19f, .06f), new(0, .38f, -.01f)], .12f, .035f,
                    static t => MathF.Pow(MathF.Sin(MathF.PI * MathF.Min(1, t * .88f + .1f)), .8f), Vector3.UnitZ)
                    .Turn(lean).Move(0, 0, .05f).Turn(0, i * 360f / count + from * 13).Move(0, .42f, 0).Paint(color));
        return level >= 6 ? lotus.Add(Ball(.09f, 9, 6).Move(0, .72f, 0).Paint("FFD463", Look.Glow | Look.NoRim)) : lotus;
    }

    /// <summary>Speed: a bean that has already left, in winged shoes.</summary>
    public static Mesh WingedBean(int level)
    {
        var bean = Stalk(.05f, default, new(-.12f, .35f, 0), new(.08f, .75f, 0), new(.42f, 1.06f, 0))
            .Add(Leaf(new(-.02f, .45f, 0), new(.22f, .44f, .08f), new(.42f, .34f, .1f), .11f));
        if (level >= 3)
            bean.Add(Leaf(new(.12f, .84f, 0), new(-.1f, .98f, .06f), new(-.34f, .98f, .06f), .11f));
        if (level < 2)
            return bean.Add(Ball(.1f, .16f, .1f, 9, 7).Turn(0, 0, -50).Move(.46f, 1.1f, 0).Paint(Light));
        bean.Add(Shoe(level >= 4).Turn(0, 0, 16).Turn(0, -20).Move(.52f, 1.1f, .04f));
        // The second shoe has its own twig and gets wings at 7. Scaling before the move shrinks it
        // without shifting where it hangs.
        if (level >= 5)
            bean.Add(Stalk(.03f, new(-.06f, .3f, 0), new(-.2f, .42f, .04f), new(-.3f, .54f, .08f)))
                .Add(Shoe(level >= 7).Scale(.84f).Turn(0, 0, -14).Turn(0, -20).Move(-.34f, .62f, .1f));
        return bean;
    }

    static Mesh Shoe(bool isWinged)
    {
        var shoe = Ball(.3f, .13f, .15f, 12, 8).Move(.06f, 0, 0).Add(Lathe([(.13f, .02f), (.125f, .2f), (.145f, .26f), (0, .26f)], 12).Move(-.12f, 0, 0))
            .Paint(Red).Add(Box(.6f, .06f, .3f, .02f).Move(.05f, -.12f, 0).Paint("FFF6E2"));
        for (var i = 0; i < 3; i++)
        {
            shoe.Add(Box(.035f, .02f, .22f).Turn(0, 0, -11).Move(.04f + .08f * i, .125f - .02f * i, 0).Paint("FFF6E2"));
            if (isWinged)
                shoe.Add(Lock([new(-.18f, .08f + .05f * i, .12f), new(-.34f, .18f + .08f * i, .16f), new(-.54f, .22f + .13f * i, .14f)], .07f, .025f,
                    up: Vector3.UnitZ).Paint("FFFAF0"));
        }
        return shoe;
    }

    /// <summary>Dexterity: leaves like hands, juggling buttons.</summary>
    public static Mesh Juggler(int level)
    {
        var plant = Stalk(.06f, default, new(.03f, .3f, 0), new(0, .62f, 0));
        // Hand sets its own position near this stalk's end, so the two must be changed together.
        // It has two fingers at level 2 and four from level 3.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            if (level >= 2)
                plant.Add(Stalk(.05f, new(0, .42f, 0), new(side * .28f, .42f, .02f), new(side * .48f, .68f, .04f))).Add(Hand(side, level >= 3 ? 4 : 2));
        plant.Add(Ball(.2f, .18f, .16f, 12, 8).Move(0, .7f, 0).Paint(Green));
        for (var i = 0; i < 6; i++)
            plant.Add(Ball(.085f, .085f, .04f, 8, 5).Move(0, .17f, 0).Turn(0, 0, i * 60).Move(0, .72f, .1f).Paint("FFF6E2"));
        plant.Add(Ball(.1f, .1f, .06f, 9, 6).Move(0, .72f, .14f).Paint("FFD463"));
        (float X, float Y, Vector3 Color)[] buttons = [(0, 1.6f, Gold), (-.4f, 1.36f, Red), (.4f, 1.36f, Blue), (-.22f, 1.82f, Violet), (.24f, 1.84f, Teal)];
        // One button at level 4, five at 8; the clamp gives none below that.
        foreach (var (x, y, color) in buttons.Take(Math.Max(0, level - 3)))
        {
            plant.Add(Cylinder(.12f, .12f, .045f, 16).Turn(78).Move(x, y, .05f).Paint(color));
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                plant.Add(Ball(.018f, 5, 4).Move(x + side * .035f, y, .08f).Paint("FFF6E2"));
        }
        return plant;
    }

    static Mesh Hand(int side, int fingers)
    {
        var hand = Ball(.15f, .14f, .08f, 10, 7);
        // Radians times 57.3 give degrees. Four fingers on side 1 stand at about 16, -8, -32 and
        // -56, fanned round a 20 degree outward lean. Dividing by 2f keeps the half step that an
        // even count needs.
        for (var i = 0; i < fingers; i++)
            hand.Add(Tube([new(0, .08f, 0), new(0, .2f, .03f), new(0, .3f, .04f)], .052f, static t => 1 - .25f * t, 5, 6)
                .Turn(0, 0, -(side * .35f + (i - (fingers - 1) / 2f) * .42f) * 57.3f));
        return hand.Add(Tube([new(-side * .08f, -.02f, .01f), new(-side * .2f, .02f, .04f), new(-side * .26f, .1f, .04f)], .05f, static t => 1 - .25f * t, 5,
            6)).Move(side * .52f, .78f, .05f).Paint(Light);
    }
}
