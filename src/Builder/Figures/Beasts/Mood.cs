namespace Velmora.Builder.Figures;

/// <summary>What a creature's face says. None of them is angry: small ones are ashamed, large ones hurt.</summary>
/// <param name="Aside">Where it looks: 1 is as far to its own left as its eyes go, -1 to its right.</param>
/// <param name="Up">1 is the sky, -1 its feet.</param>
/// <param name="Worry">Degrees by which the brows rise towards the middle.</param>
/// <param name="Lid">How far its lids have fallen, 0 to 1.</param>
sealed record Mood(float Aside, float Up, float Worry, float Lid = 0)
{
    static readonly Vector3 Pupil = Hex("54202E"), Tear = Hex("A8E4FF"), Cheek = Hex("F0958E");

    /// <summary>Of the eyeballs, the lids and the brows.</summary>
    public Vector3 White { get; init; } = Hex("FFE08C");
    public Vector3 Skin { get; init; } = Parts.Dark;
    public Vector3 Brow { get; init; } = Parts.Dark;
    public bool Weeps { get; init; }
    public bool Blushes { get; init; }

    /// <summary>Both eyes, looking to +z.</summary>
    /// <param name="place">Puts the left one, at +x, where it belongs; the other one follows in the mirror.</param>
    public Mesh Eyes(float size, Func<Mesh, Mesh> place) =>
        place(Eye(size)).Add(place((this with { Aside = -Aside, Weeps = false }).Eye(size)).Scale(-1, 1, 1));

    /// <summary>The left one.</summary>
    public Mesh Eye(float size)
    {
        var eye = Ball(1.16f, 1.32f, .5f, 14, 8).Paint(Parts.Dark).Add(Ball(1, 1.16f, .56f, 14, 8).Move(0, 0, .13f).Paint(White, Look.Glow))
            .Add(Ball(.5f, .62f, .26f, 10, 7).Move(Aside * .4f, Up * .42f, .5f - .1f * MathF.Abs(Aside)).Paint(Pupil, Look.Glow))
            .Add(Ball(.17f, 7, 5).Move(Aside * .4f + .17f, Up * .42f + .26f, .7f - .1f * MathF.Abs(Aside)).Paint(Ivory, Look.Glow));
        if (Lid > 0)
            eye.Add(Ball(1.2f, .3f + Lid * .62f, .72f, 14, 7).Move(0, 1.16f - Lid * .62f, .1f).Paint(Skin));
        if (Blushes)
            eye.Add(Ball(.66f, .36f, .2f, 10, 5).Move(.62f, -1.62f, .02f).Paint(Cheek));
        if (Weeps)
            eye.Add(SoftLathe([(0, -.42f), (.36f, -.18f), (.3f, .14f), (0, .72f)], 9, 7).Move(.5f, -1.5f, .56f).Paint(Tear, Look.Glow));
        eye.WithoutOutline()
            .Add(Lock([new(-1.2f, -.1f, .42f), new(0, .12f, .62f), new(1.25f, -.1f, .14f)], .3f, .3f, t => .7f + .4f * MathF.Sin(MathF.PI * t),
                new(0, 0, 1), along: 4)
            .Turn(0, 0, -Worry).Move(0, 1.78f - Lid * .3f, 0).Paint(Brow));
        return eye.Scale(size);
    }

    /// <summary>A closed mouth: its corners hang down, or up when negative; a wavy one trembles.</summary>
    public static Mesh Mouth(float width, float hangs, bool wavy = false) => Tube(
        [.. Enumerable.Range(0, 9).Select(i => i / 4f - 1)
            .Select(x => new Vector3(x * width, (wavy ? .2f * MathF.Cos(x * 3 * MathF.PI) : 0) * width - hangs * x * x * width, -.18f * x * x * width))],
        width * .13f, t => .75f + .5f * MathF.Sin(MathF.PI * t), along: 10, around: 5).Paint("7A2438").WithoutOutline();
}
