namespace Velmora.Builder.Places;

/// <summary>How far something has moved from its place, and turned in degrees.</summary>
public readonly record struct Swing()
{
    public Vector3 Move { get; init; }
    public Vector3 Turn { get; init; }
    public float Scale { get; init; } = 1;
}

/// <summary>A time of day: the light and the sky that go with it, and what shines.</summary>
/// <param name="Name">The end of its file's name.</param>
/// <param name="Light">A name in <see cref="Engine.Light.Places"/>.</param>
public sealed record Hour(string Name, string Light, Mesh Sky)
{
    /// <summary>Colours of window panes, and of the glass of lamps.</summary>
    public Vector3 Windows { get; init; } = Hex("5F88A8");
    public Vector3 Lamps { get; init; } = Hex("DFEEF2");
    /// <summary>What shines from the spots "lamp1", "lamp2" … by colour; none by day.</summary>
    public Vector3[] Shine { get; init; } = [];
    /// <summary>What has a light of its own then, in its own colours.</summary>
    public Mesh? Aglow { get; init; }
}

/// <summary>
/// A scene's whole model: what stands still joined into one mesh, all that moves joined into another, skies, and the spots
/// that scenes look for by name.
/// </summary>
public sealed class Scenery(string name)
{
    /// <summary>Seconds after which everything that moves is back where it was.</summary>
    public const float Loop = 24;
    /// <summary>The one movement in the file of moving things; an animator without states of its own plays it by itself.</summary>
    public const string Life = "Stand01";

    readonly List<(string Bone, Func<float, Swing> At)> _swings = [];
    readonly Model _life = new Model(name + "_life") { Outline = false, Bones = [new("root", null, default)] }.With("set", new());

    public string Name => name;
    public Piece Set { get; } = new();
    public Mesh Floor { get; } = new();
    /// <summary>Shafts of light and the like.</summary>
    public Mesh Haze { get; } = new();
    /// <summary>Boards with words on them.</summary>
    public List<Slot> Boards { get; } = [];
    /// <summary>The scene shows one of them; the first is the usual one.</summary>
    public List<Hour> Hours { get; } = [];
    public List<Bone> Anchors { get; } = [];
    /// <summary>Things with movements of their own, each a file.</summary>
    public List<Model> Extras { get; } = [];
    /// <summary>Degrees of the lens that the place was composed for.</summary>
    public float FieldOfView { get; init; } = 34;
    /// <summary>What is no higher is floor, in a slot of its own: a fight may take all the rest away for a moment.</summary>
    public float FloorHeight { get; init; } = float.MinValue;

    public Scenery Add(Piece piece)
    {
        Set.Add(piece);
        return this;
    }

    public Scenery Add(Mesh mesh)
    {
        if (mesh.Vertices.TrueForAll(corner => corner.Position.Y < FloorHeight))
            Floor.Add(mesh);
        else
            Set.Add(mesh);
        return this;
    }

    /// <summary>Adds something that moves for ever.</summary>
    /// <param name="mesh">Round its own origin, about which it turns.</param>
    /// <param name="at">How it has moved at each moment of the loop, from 0 to 1.</param>
    /// <param name="parent">What carries it along; the position is then counted from there.</param>
    public void Move(string thing, Mesh mesh, Vector3 position, Func<float, Swing> at, Vector3 turn = default, string? parent = null)
    {
        _life.Bones.Add(new(thing, parent ?? "root", position, turn));
        _swings.Add((thing, at));
        _life.Slots[0].Mesh.Add(mesh.Transform(_life.Stand()[thing]).On(_life.Bones.Count - 1));
    }

    /// <summary>Where somebody stands, turned to the left by degrees, with a camera in front: "name" and "name_view".</summary>
    /// <param name="aside">Degrees by which the camera stands further round, where something would hide the view.</param>
    /// <param name="taller">Metres by which the head is higher than those of others.</param>
    public void Person(string person, float x, float z, float turn, float aside = 0, float taller = 0)
    {
        Spot(person, x, 0, z, turn);
        var from = Matrix4x4.CreateRotationY((turn + aside) * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, taller, z);
        View(person + "_view", Vector3.Transform(new(.5f, 1.55f, 3.4f), from), Vector3.Transform(new(.3f, 1.15f, 0), from));
    }

    /// <summary>Where the balloon waits that leads to other towns: "travel", with a camera that sees it rise.</summary>
    public void Travel(float x, float z, float turn)
    {
        Spot("travel", x, 0, z, turn);
        var from = Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, 0, z);
        View("travel_view", Vector3.Transform(new(0, 1.5f, 7.2f), from), Vector3.Transform(new(0, 2.3f, 0), from));
    }

    /// <summary>A way for passers-by, given as x and z: "walk1_1", "walk1_2" …</summary>
    public void Walk(int way, params ReadOnlySpan<Vector2> steps)
    {
        for (var i = 0; i < steps.Length; i++)
            Spot($"walk{way}_{i + 1}", steps[i].X, 0, steps[i].Y);
    }

    public void Spot(string spot, float x, float y, float z, float turn = 0) =>
        Anchors.Add(new(spot, null, new(x, y, z), new(0, turn, 0)) { IsJoint = false });

    /// <summary>A camera: its front, +z, is what it films.</summary>
    public void View(string view, Vector3 eye, Vector3 target)
    {
        var way = Vector3.Normalize(target - eye);
        var (yaw, pitch) = (MathF.Atan2(way.X, way.Z), MathF.Asin(-way.Y));
        // Upright, written as turns round z, then y, then x.
        var m = Matrix4x4.CreateRotationX(pitch) * Matrix4x4.CreateRotationY(yaw);
        var turn = new Vector3(MathF.Atan2(-m.M32, m.M33), MathF.Asin(Math.Clamp(m.M31, -1, 1)), MathF.Atan2(-m.M21, m.M11)) * (180 / MathF.PI);
        Anchors.Add(new(view, null, eye, turn) { IsJoint = false });
    }

    /// <summary>
    /// The files of the scene: "s012" with what stands still and the anchors, "s012_life" with what moves, "s012_day" with a sky, windows and lamps.
    /// </summary>
    public IEnumerable<Model> ToModels()
    {
        var still = new Model(name) { Outline = false, Bones = Anchors }.With("set", Set.Body);
        if (Floor.Triangles.Count > 0)
            still.With("floor", Floor);
        still.Slots.AddRange(Boards);
        if (Haze.Triangles.Count > 0)
            still.Slots.Add(new("haze", Haze) { IsGlass = true });
        yield return still;
        if (_swings.Count > 0)
        {
            _life.Clips.Clear();
            _life.Clips.Add(new(Life, Loop, Pose));
            yield return _life;
        }
        foreach (var extra in Extras)
            yield return extra;
        foreach (var hour in Hours)
        {
            var model = new Model($"{name}_{hour.Name}") { Outline = false };
            model.Slots.Add(new("sky", hour.Sky) { IsSky = true });
            foreach (var (slot, mesh, color) in new[] { ("windows", Set.Panes, hour.Windows), ("lamps", Set.Lamps, hour.Lamps) })
                if (mesh.Triangles.Count > 0)
                    model.With(slot, mesh.Copy().Each(v => v with { Look = Look.Glow | Look.NoRim }), color);
            if (hour.Aglow is { } aglow)
                model.With("aglow", aglow.Copy().Each(v => v with { Look = Look.Glow | Look.NoRim }));
            yield return model;
        }
    }

    Pose Pose(float seconds)
    {
        var pose = new Pose();
        foreach (var (bone, at) in _swings)
        {
            var swing = at(seconds / Loop % 1);
            pose.Move(bone, swing.Move.X, swing.Move.Y, swing.Move.Z).Turn(bone, swing.Turn.X, swing.Turn.Y, swing.Turn.Z)
                .Scale(bone, swing.Scale, swing.Scale, swing.Scale);
        }
        return pose;
    }

    /// <summary>A little darker towards the ground, as everything that has stood for long.</summary>
    public static Mesh Grounded(Mesh mesh, float height = 2.2f, float dark = .16f) => mesh.Each(v =>
    {
        var t = Math.Clamp(v.Position.Y / height, 0, 1);
        return v with { Color = v.Color * (1 - dark * (1 - t * t * (3 - 2 * t))) };
    });

    /// <summary>Swings to and fro a whole number of times in a loop.</summary>
    public static float Wave(float t, int times, float wide) => MathF.Sin(t * times * MathF.Tau) * wide;
}
