using Velmora.Builder.Figures;

namespace Velmora.Builder.Effects;

/// <summary>What a thing does with whoever a skill is meant for.</summary>
enum Way
{
    /// <summary>Falls on them, and off to the side.</summary>
    Drop,
    /// <summary>Falls over, across them.</summary>
    Topple,
    /// <summary>Comes flying from the party's side.</summary>
    Poke,
    /// <summary>Two of them come flying, from both sides.</summary>
    Clap,
    /// <summary>Hangs over them for a while.</summary>
    Over,
    /// <summary>Grows round them, or beside them.</summary>
    Stand,
    /// <summary>Rises from their feet to their lips.</summary>
    Rise,
    /// <summary>Is drawn across them, to and fro.</summary>
    Wipe,
}

/// <summary>A skill is an everyday phrase taken literally; this is the thing that does it.</summary>
/// <param name="Make">Standing on y = 0, about a metre high, looking to +z. What pokes points to +x.</param>
/// <param name="Size">How much larger it is than that.</param>
sealed record Gag(Way Way, Func<Mesh> Make, float Size = 1)
{
    /// <summary>Seconds until it has gone again.</summary>
    const float Length = 1.4f;
    /// <summary>Metres to the side, where it hides nobody's face: of its middle, and of its edge where it is wide.</summary>
    const float Off = 1.15f, Apart = .75f;
    /// <summary>Metres towards the player, so that it isn't lost inside of somebody large; and what stands, when it is larger than anybody.</summary>
    const float Before = .7f, Behind = -3;
    /// <summary>Metres above a knight's helmet.</summary>
    const float High = 2;

    /// <summary>It is there when the blow is felt, and stays long enough to be read.</summary>
    public Model Hit(string name)
    {
        var mesh = Make().Scale(Size);
        var aside = MathF.Max(Off, Apart + mesh.Vertices.Max(v => v.Position.X));
        var model = Thing(name, mesh, new(0, Way == Way.Over ? High : 0, Way is Way.Stand or Way.Over ? 0 : Before));
        model.Clips.Add(Through(1, aside));
        return model;
    }

    /// <summary>
    /// Much larger, before a <see cref="Backdrop"/>. It takes its time: the blow comes after <see cref="Finale"/> seconds.
    /// Enemies have it beside them; the party, which stands all over the picture, has it over its heads.
    /// </summary>
    public Model Grand(string name, bool isForParty)
    {
        var (large, far, rest) = isForParty ? (1.3f, 1, new Vector3(0, .25f, 0)) : (2.6f, 2.6f, new Vector3(-2.7f, .4f, 0));
        var model = Thing(name, Make().Scale(Size * large), new(0, isForParty || Way == Way.Over ? High : 0, Way == Way.Stand ? Behind : Before));
        var blow = Through(far, Off);
        // First it shows itself, turning; then it does what it is for.
        model.Clips.Add(new("play", Finale + Length, t => t < Finale - .2f ? Waiting(t, rest) : blow.At(MathF.Max(0, t - Finale))));
        return model;
    }

    public const float Finale = 1.5f;

    Model Thing(string name, Mesh thing, Vector3 at)
    {
        thing.Move(at.X, at.Y, at.Z).On(1);
        var model = new Model(name) { Bones = [new("root", null, default), new("thing", "root", at)] };
        if (Way != Way.Clap)
            return model.With("thing", thing);
        model.Bones.Add(new("other", "root", at));
        return model.With("thing", thing.Add(thing.Copy().Scale(-1, 1, 1).On(2)));
    }

    /// <summary>Rays from behind the middle, as on a poster; bent towards the camera, so that nothing of the place looks round them.</summary>
    public static Model Backdrop(string name, Vector3 color)
    {
        const int Rays = 28;
        var paper = new Mesh();
        for (var i = 0; i < Rays; i++)
        {
            static Vector3 At(float ray, float far)
            {
                var (x, y) = MathF.SinCos(ray / Rays * MathF.Tau);
                return new(x * far, 1.8f + y * far, -4.7f + .045f * far * far);
            }
            var shade = color.Mix(Ink, i % 2 == 0 ? .12f : .34f);
            float a = i, b = i + 1;
            paper.Facet(shade.Mix(Ivory, .3f), At(0, 0), At(b, 2.6f), At(a, 2.6f));
            foreach (var (from, to, dark) in (ReadOnlySpan<(float, float, float)>)[(2.6f, 6, 0), (6, 13, .22f)])
                paper.Facet(shade.Mix(Ink, dark), At(a, from), At(b, from), At(b, to), At(a, to));
        }
        paper.TwoSided().Each(static v => v with { Look = Look.NoRim, Normal = Vector3.Normalize(new(0, .7f, .7f)) });
        return new(name) { Outline = false, Slots = { new("rays", paper) { IsGlass = true } } };            // which casts no shadow
    }

    /// <param name="x">Where it stands; the other one of two does the same on the other side.</param>
    /// <param name="y">From where it is at rest; everything happens a little before whoever it happens to.</param>
    static Pose At(float x, float y, float scale = 1, float turn = 0, float lean = 0, float squash = 0)
    {
        var pose = new Pose();
        foreach (var (part, side) in (ReadOnlySpan<(string, int)>)[("thing", 1), ("other", -1)])
            pose.Move(part, side * x, y, 0).Turn(part, 0, side * turn, side * lean)
                .Scale(part, scale * (1 - squash * .5f), scale * (1 + squash), scale * (1 - squash * .5f));
        return pose;
    }

    static Pose Waiting(float t, Vector3 rest)
    {
        var grown = Math.Clamp(t / .35f, .001f, 1);
        return At(rest.X, rest.Y + .2f * MathF.Sin(t * 5), grown * (1.35f - .35f * grown), 360 * (1 - grown) + 10 * MathF.Sin(t * 7));
    }

    /// <param name="far">How far it comes from, in metres.</param>
    /// <param name="off">How far aside it comes to rest.</param>
    Clip Through(float far, float off)
    {
        var gone = At(0, 0, .001f);
        return Poses.Through("play", Way switch
        {
            Way.Drop => [(0, At(0, 1.3f * far, 1, 0, 8)), (.07f, At(0, 0, 1, 0, 0, -.3f)), (.14f, At(-.5f * far, .3f * far, 1, 0, 12, .1f)),
                (.22f, At(-off * far, 0, 1, 0, 0, -.1f)), (.32f, At(-off * far, 0)),
                (1, At(-off * far, 0)), (1.12f, At(-off * far, .1f, 1.1f)), (1.3f, At(-off * far, 0, .001f)), (Length, At(-off * far, 0, .001f))],
            Way.Topple => [(0, At(-1.1f * far, 0, 1, 0, -20)), (.12f, At(-1.1f * far, 0, 1, 0, -84)), (.2f, At(-1.1f * far, .05f, 1, 0, -74)),
                (.3f, At(-1.1f * far, 0, 1, 0, -84)),
                (1, At(-1.1f * far, 0, 1, 0, -84)), (1.3f, At(-1.1f * far, -.2f, .001f, 0, -84)), (Length, At(-1.1f * far, -.2f, .001f, 0, -84))],
            Way.Poke or Way.Clap => [(0, At(-2.2f * far, .1f)), (.07f, At(-.5f * far, 0, 1, 0, 0, .14f)), (.16f, At(-(off + .1f) * far, 0)),
                (.26f, At(-(off - .05f) * far, 0, 1, 0, 4)), (.36f, At(-off * far, 0)),
                (.9f, At(-off * far, 0)), (1.2f, At(-2.2f * far, .1f, .001f)), (Length, At(-2.2f * far, .1f, .001f))],
            Way.Over => [(0, At(0, -.4f, .3f, -90)), (.16f, At(0, .1f, 1.2f)), (.26f, At(0, 0)), (.45f, At(0, .05f, 1, 0, 9)), (.65f, At(0, 0, 1, 0, -9)),
                (.85f, At(0, .05f, 1, 0, 6)), (1.05f, At(0, 0)), (1.3f, At(0, .4f, .001f, 90)), (Length, At(0, .4f, .001f, 90))],
            Way.Stand => [(0, At(0, 0, .2f)), (.12f, At(0, 0, 1.14f, 0, 0, .12f)), (.22f, At(0, 0, 1, 0, 0, -.08f)), (.32f, At(0, 0)), (1.05f, At(0, 0)),
                (1.15f, At(0, 0, 1.1f)), (1.3f, gone),
                (Length, gone)],
            Way.Rise => [(0, At(0, 0, .2f, -180)), (.35f, At(0, .4f, 1.05f)), (.6f, At(0, .36f)), (.8f, At(0, .46f, 1, 0, 24)), (1, At(0, .4f)),
                (1.3f, At(0, .9f, .001f, 120)),
                (Length, At(0, .9f, .001f, 120))],
            _ => [(0, At(-.7f, .7f, .6f, 0, 14)), (.1f, At(.55f, .7f, 1, 0, -14)), (.21f, At(-.9f, .4f, 1, 0, 14)), (.33f, At(.55f, .4f, 1, 0, -14)),
                (.45f, At(-off, .3f)), (1, At(-off, .35f)),
                (1.3f, At(-off, .9f, .001f, 90)), (Length, At(-off, .9f, .001f, 90))],
        });
    }
}
