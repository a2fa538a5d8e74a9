using Velmora.Builder.Places.Parts;

namespace Velmora.Builder.Places;

/// <summary>What every battle ground has: a floor open to the camera, five places on the left, six and a boss's on the right, and their cameras.</summary>
static class BattleField
{
    /// <summary>Degrees by which both sides are turned towards each other: not all the way, so that one sees their faces.</summary>
    const float KnightsTurn = 68, EnemiesTurn = -58;

    static readonly Vector3[] Knights = [new(-6.5f, 0, -.4f), new(-4.75f, 0, -2.7f), new(-4.6f, 0, 1.5f), new(-3.2f, 0, -1.3f), new(-1.65f, 0, 1.9f)];
    static readonly Vector3[] Enemies = [new(3.5f, 0, 2.4f), new(5.6f, 0, .7f), new(1.4f, 0, 1.3f), new(4.4f, 0, .4f), new(4.2f, 0, -2), new(6.5f, 0, -1.8f)];
    static readonly Vector3 Boss = new(4.1f, 0, -1.6f);
    /// <summary>Views of the whole field: from the front, the corners, both sides, and from above.</summary>
    static readonly (Vector3 Eye, Vector3 Target)[] Sights =
    [
        (new(0, 2.2f, 11), new(0, 1.5f, 0)), (new(-8, 3, 9), new(0, 1, -1)), (new(8, 3, 9), new(0, 1, -1)), (new(-9.5f, 2, 1), new(0, 1.2f, -1)),
        (new(9.5f, 2, 1), new(0, 1.2f, -1)), (new(0, 9, 9), new(0, 0, -1)), (new(0, 1, 7), new(0, 2.2f, -6)), (new(-4, 1.4f, 6), new(-4, 1, 0)),
        (new(4, 1.8f, 7), new(4, 1.4f, 0)),
    ];
    static readonly Vector3[] Objects = [new(-1.5f, 0, -3.7f), new(1.1f, 0, -3.9f), new(-3.6f, 0, -4.4f), new(3.3f, 0, -4.4f)];

    /// <summary>Lies on the ground, lit like the land around.</summary>
    public static Mesh Lying(this Mesh mesh) => mesh.Each(v => v with { Normal = Vector3.UnitY, Look = v.Look | Look.NoRim });

    /// <summary>An outline given as x and z, lying a little above the ground.</summary>
    public static Mesh Flat(float high, Vector3 color, params ReadOnlySpan<(float X, float Z)> outline)
    {
        var corners = new (float, float)[outline.Length];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = (outline[i].X, -outline[i].Z);
        return Cut(corners).Turn(-90).Move(0, high, 0).Paint(color).Lying();
    }

    public static Mesh Tile(float width, float depth, float high, Vector3 color) =>
        Flat(high, color, (-width / 2, -depth / 2), (width / 2, -depth / 2), (width / 2, depth / 2), (-width / 2, depth / 2));

    /// <summary>Rings round the middle, wider than deep as the floor is.</summary>
    public static Mesh Hoop(float from, float to, float high, Vector3 color, int around = 56, float rough = 0) => Grid((u, v) =>
    {
        var (x, z) = MathF.SinCos(-u * MathF.Tau);
        var radius = (from + (to - from) * v) * (1 + rough * (MathF.Sin(u * MathF.Tau * 3) + .6f * MathF.Sin(u * MathF.Tau * 7 + 1)));
        return new(x * radius * Wide, high, z * radius * Deep);
    }, around, 1).Paint(color).Lying();

    const float Wide = 1.05f, Deep = .74f;

    public static Mesh Floor(Vector3 stone, Vector3 gap, Vector3 accent, Vector3 verge) =>
        new Paving(stone, gap, accent) { Radius = 8.6f, Inner = .8f, Size = .52f }.Build().Move(0, .02f, 0)
            .Add(Disc(9.1f, 48).Paint(verge, Look.NoRim)).Scale(1.05f, 1, .72f).Move(0, 0, -.2f);

    public static Scenery Ground(string name) => new(name) { FieldOfView = 31, FloorHeight = .15f };

    /// <summary>The land as far as one can see.</summary>
    public static Mesh Plain(Vector3 color) => Disc(90, 40).Move(0, -.04f, -25).Paint(color, Look.NoRim);

    public static void AddLamps(Scenery field, params ReadOnlySpan<Vector3> lamps)
    {
        for (var i = 0; i < lamps.Length; i++)
            field.Spot($"lamp{i + 1}", lamps[i].X, lamps[i].Y, lamps[i].Z);
    }

    /// <summary>Sets up what stands round the floor, a little darker towards the ground.</summary>
    /// <param name="litter">What lies about, about 20 cm long; it is given a number.</param>
    public static Scenery Finished(Scenery field, Piece things, Func<int, Mesh> litter, float high = 1.8f, float dark = .2f)
    {
        Scenery.Grounded(things.Body, high, dark);
        field.Add(things);
        field.Extras.Add(Litter(field.Name, litter));
        AddAnchors(field);
        return field;
    }

    /// <summary>Small things round the boss's place: when it comes down, they jump ("activate").</summary>
    static Model Litter(string place, Func<int, Mesh> make)
    {
        const int Count = 18;
        var litter = new Model(place + "_platform") { Bones = [new("root", null, default)] };
        var mesh = new Mesh();
        var dice = new Random(Count);
        for (var i = 0; i < Count; i++)
        {
            var (x, z) = MathF.SinCos((i + .8f * dice.NextSingle()) / Count * MathF.Tau);
            var far = 2.3f + 1.8f * dice.NextSingle();
            var at = Boss + new Vector3(x * far, .03f, z * far * .8f);
            var turn = new Vector3(0, dice.Next(360), 0);
            litter.Bones.Add(new($"thing{i + 1}", "root", at, turn));
            mesh.Add(make(i).Turn(0, turn.Y).Move(at).On(i + 1));
        }
        litter.With("things", mesh);

        // It roars, and comes down.
        Pose At(float t)
        {
            var pose = new Pose();
            for (var i = 0; i < Count; i++)
            {
                var hop = Hop(t - 1.05f - i % 5 * .03f, .3f) * .35f + Hop(t - 1.95f - i % 5 * .03f, .5f) * (.7f + .12f * (i % 4));
                pose.Move($"thing{i + 1}", 0, hop, 0).Turn($"thing{i + 1}", 0, 0, 360 * Math.Clamp((t - 1.95f) / .5f, 0, 1) * (i % 2 == 0 ? 1 : -1));
            }
            return pose;
        }
        static float Hop(float t, float length) => t < 0 || t > length ? 0 : MathF.Sin(t / length * MathF.PI);
        litter.Clips.AddRange([new("battle", 1, _ => new()), new("activate", 2.6f, At)]);
        return litter;
    }

    /// <param name="places">False in the arena, whose file says where the teams stand: the second like the first, turned round.</param>
    public static void AddAnchors(Scenery field, bool places = true)
    {
        void Stand(string name, Vector3 at, float turn)
        {
            if (places)
                field.Spot(name, at.X, at.Y, at.Z, turn);
        }

        var enemies = places ? Enemies : [.. Knights.Select(at => -at)];
        // The names are those of the battle's own fields.
        field.View("DefaultAnchor", new(.15f, 3.7f, 14.3f), new(-.05f, 1.36f, 0));
        // Two teams of knights need the same room on both sides, and a little more of it.
        field.View("AerialViewCameraAnchor", places ? new(.15f, 3.7f, 14.3f) : new(.2f, 3.8f, 15), new(places ? -.05f : .2f, 1.36f, 0));
        var middle = places ? 0 : .3f;
        // While the party is chosen: the right third belongs to its panel.
        field.View("originalCameraAnchor", new(-1, 2.5f, 9.6f), new(-2.28f, 1.25f, 0));
        for (var i = 0; i < Sights.Length; i++)
            field.View($"cameraAnchors_{i}", Sights[i].Eye, Sights[i].Target);
        for (var i = 0; i < Knights.Length; i++)
        {
            var at = Knights[i];
            Stand($"KnightPos_{i}", at, KnightsTurn);
            // Whoever chooses must see everybody, over the cards and nobody's shoulder.
            field.View($"StandbyCam_K{i}_0", new(-1.2f, 4.4f, 15.3f), new(-.05f, .5f, 0));
            field.View($"StandbyCam_K{i}_1", new(at.X * .06f + middle, 3.3f, 14.9f), new(at.X * .05f + .1f + middle, .6f, 0));
            AddAttackViews(field, $"AttackCam_K{i}", at, 1);
            field.View($"HurtCam_K{i}", Eye(at, new(3.2f, 1.5f, 3.5f), Knights), at + new Vector3(0, .74f, 0));
        }
        for (var i = 0; i < enemies.Length; i++)
        {
            var at = enemies[i];
            Stand($"EnemyPos_{i}", at, EnemiesTurn);
            if (i < 3)
                field.View($"AttackCam_E{i}", at + new Vector3(-3, 1.7f, 5.2f), at + new Vector3(-.9f, .6f, 0));
            if (i == 5)
                break;
            AddAttackViews(field, $"AttackCams_E{i}", at, -1);
            field.View($"HurtCam_E{i}", Eye(at, new(-3.4f, 1.7f, 4), enemies[..3]), at + new Vector3(0, .66f, 0));
        }
        Stand("EnemyBossPos", Boss, EnemiesTurn + 8);
        field.View("HurtCam_BOSS", Boss + new Vector3(-5.1f, 3.5f, 6.3f), Boss + new Vector3(0, 1.85f, 0));
        for (var i = 0; i < Objects.Length; i++)
        {
            Stand($"SceneObjPos_{i}", Objects[i], 0);
            field.View($"HurtCam_S{i}", Objects[i] + new Vector3(.6f, 1.5f, 3.6f), Objects[i] + new Vector3(0, .6f, 0));
        }
    }

    /// <summary>
    /// Where somebody is seen from near with nobody in front: from the side that is wished for, or the next one that is free, if need be from nearer.
    /// </summary>
    static Vector3 Eye(Vector3 at, Vector3 wish, Vector3[] all)
    {
        foreach (var (share, turn) in from share in (float[])[1, .9f, .8f] from turn in (int[])[0, 10, -10, 20, -20, 30, -30, 40, -40, 50, -50]
            select (share, turn))
        {
            var way = Vector3.Transform(wish * share, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180));
            if (way.Z > .6f && !Array.Exists(all, other => other != at && IsInFront(other - at, way)))
                return at + way;
        }
        return at + wish with { Y = wish.Y + 2 };               // over their heads
    }

    /// <summary>Whether somebody beside the one who is looked at would stand in the picture before that one, or be cut off by its edge.</summary>
    /// <param name="way">From the one who is looked at to the eye.</param>
    static bool IsInFront(Vector3 who, Vector3 way)
    {
        const float half = .5f, body = .4f;                     // of the picture, for each metre from the eye; of a figure
        var (flat, line) = (new Vector2(who.X, who.Z), new Vector2(way.X, way.Z));
        var (far, ahead) = (line.Length(), Vector2.Normalize(line));
        var (depth, aside) = (far - Vector2.Dot(flat, ahead), MathF.Abs(flat.X * ahead.Y - flat.Y * ahead.X));
        return depth > -body && depth < far + body / 2 && aside < body + half * MathF.Max(depth, 0);
    }

    /// <summary>Over the shoulder, from the side, and low from the front; the attacker runs towards <paramref name="ahead"/> x.</summary>
    static void AddAttackViews(Scenery field, string name, Vector3 at, int ahead)
    {
        field.View($"{name}_0", at + new Vector3(-3.4f * ahead, 2.5f, 4.2f), new(at.X + 3.6f * ahead, .7f, at.Z * .5f));
        field.View($"{name}_1", new(at.X * .35f, 1.8f, 7.2f), new(at.X * .25f + ahead, 1, 0));
        field.View($"{name}_2", at + new Vector3(3.4f * ahead, .8f, 4.2f), at + new Vector3(.9f * ahead, 1.1f, 0));
    }
}
