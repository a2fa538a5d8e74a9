namespace Velmora.Builder.Figures;

/// <summary>
/// Carves hair: a cap with a window for the face, and locks over it. Places are degrees aside of the face, degrees up,
/// and how far out, as in <see cref="Head.Around"/>. The hair is its model's last slot, so that the game can dye it.
/// </summary>
public sealed partial class Hair
{
    public const float Scale = 1.07f;

    readonly Mesh _hair = new();
    readonly Mesh _ties = new();
    readonly Vector3 _tie;
    int _count;

    public Hair(Vector3 tie) => _tie = tie;

    public Mesh Strands => _hair;
    public Mesh Ties => _ties;

    /// <summary>The close hair on the skull, with its line over the forehead, beside the face and at the neck.</summary>
    public Hair Cap(float front, float side, float neck = -34, float distance = 1.12f)
    {
        _hair.Add(Grid((u, v) =>
        {
            var aside = u * 360;
            var away = MathF.Min(aside, 360 - aside);
            var share = Math.Clamp((away - side + 8) / 26, 0, 1);
            var line = front + (neck - front) * share * share * (3 - 2 * share);
            var row = MathF.Max(0, v * 7 - 1) / 6;
            var up = line + (90 - line) * row;
            var cheeks = MathF.Max(0, 1.1f - distance) * Math.Clamp((20 - up) / 40, 0, 1);
            return Head.Around(aside, up, v == 0 ? .96f : distance + cheeks + Crown(up) * MathF.Min(1, (distance - 1) * 9));
        }, 24, 7).Smooth(80).Paint(Vector3.One));
        return this;
    }

    /// <summary>Hair stands higher on top of the head, or it looks cut off.</summary>
    static float Crown(float up) => .16f * MathF.Pow(Math.Clamp((up - 48) / 34, 0, 1), 1.2f);

    /// <summary>A lock through places on the skull.</summary>
    public Hair Lock(float width, float thickness, params ReadOnlySpan<(float Aside, float Up, float Distance)> places) =>
        Lock(width, thickness, null, places);

    public Hair Lock(float width, float thickness, Func<float, float>? profile, params ReadOnlySpan<(float Aside, float Up, float Distance)> places)
    {
        var path = new Vector3[places.Length];
        for (var i = 0; i < path.Length; i++)
            path[i] = Head.Around(places[i].Aside, places[i].Up, places[i].Distance + Crown(places[i].Up));
        return Strand(width, thickness, profile, default, path);
    }

    /// <summary>A lock through points in heads from the middle of the skull.</summary>
    public Hair Strand(float width, float thickness, Func<float, float>? profile, Vector3 centre, params Vector3[] path)
    {
        var along = path.Length > 3 && _count < 15 ? 7 : 5;         // many locks are lighter ones
        // Neighbours differ a little, or they melt into one.
        var tone = _count++ % 2 == 0 ? Vector3.One : new Vector3(.94f);
        _hair.Add(Shapes.Lock(path, width * Scale, thickness * Scale, profile, null, centre, along: along).Paint(tone));
        return this;
    }

    /// <param name="isCurl">One of so many that each has to be light.</param>
    public Hair Bun(float x, float y, float z, float radius, bool isCurl = false)
    {
        var isFine = radius > .18f && !isCurl;
        var bun = Ball(radius * Scale, isFine ? 14 : 7, isFine ? 9 : 5).Move(new Vector3(x, y, z) * Scale);
        _hair.Add(bun.Paint(_count++ % 2 == 0 ? Vector3.One : new Vector3(.95f)));
        return this;
    }

    /// <summary>A band round a tail or bun.</summary>
    public Hair Tie(float x, float y, float z, float radius, float turn = 70)
    {
        _ties.Add(Ball(radius * 1.36f * Scale, radius * .5f * Scale, radius * 1.36f * Scale, 8, 4).Turn(turn).Move(new Vector3(x, y, z) * Scale).Paint(_tie));
        return this;
    }

    /// <summary>The same on both sides; the action gets 1 and -1.</summary>
    public Hair Both(Action<int> part)
    {
        part(1);
        part(-1);
        return this;
    }

    /// <summary>Puts hair on the neck; what hangs free of the skull swings behind.</summary>
    public static Mesh Hang(Mesh hair) => hair.Each(v =>
    {
        var free = Math.Clamp((v.Position / Head.Size).Length() * 1.1f - 1.55f, 0, 1);
        return v with { Position = v.Position + Head.Middle, BoneA = 1, BoneB = 0, Weight = free };
    });

    /// <summary>The joints that hair and hats hang on: "head" lies on "L11", "hair" on the knight's own.</summary>
    public static List<Bone> Bones => [new("head", null, default), new("hair", "head", new(0, Rig.HeadHeight, -.2f))];

    public Model ToModel(string name)
    {
        var model = new Model(name) { Bones = Bones };
        if (_ties.Triangles.Count > 0)
            model.With("tie", Hang(_ties));
        return model.With(name, Hang(_hair), Skins.Hair[2]);
    }
}
