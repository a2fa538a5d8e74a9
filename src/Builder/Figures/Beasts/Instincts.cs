namespace Velmora.Builder.Figures;

/// <summary>How a creature gets at somebody.</summary>
enum Attack
{
    /// <summary>Runs into them.</summary>
    Bump,
    /// <summary>Snaps shut.</summary>
    Bite,
    /// <summary>Turns with whatever it holds.</summary>
    Swing,
    /// <summary>Bends down, and something comes over it.</summary>
    Sting,
    /// <summary>Leans back and throws.</summary>
    Fling,
    /// <summary>Jumps up and sits down on them.</summary>
    Sit,
    /// <summary>Paws the ground, then gallops.</summary>
    Charge,
    /// <summary>Flies up and comes down slanting.</summary>
    Swoop,
    /// <summary>Takes a deep breath.</summary>
    Shout,
}

/// <summary>
/// How creatures move: their middle is the joint "body", which squashes and leaps; what else swings says each for itself.
/// Names as PoseDialog.anim has them. A blow lands one second before its end.
/// </summary>
static class Instincts
{
    /// <summary>Seconds after which a waiting creature begins anew.</summary>
    public const float Patience = 6.4f;

    /// <summary>To and fro between -1 and 1, so many times in 1.6 seconds.</summary>
    /// <param name="ahead">Radians by which it runs before the others.</param>
    public static float Sway(float t, float times = 1, float ahead = 0) => MathF.Sin(t / 1.6f * MathF.Tau * times + ahead);

    /// <summary>1 between two moments, 0 before and after, with soft ends.</summary>
    public static float During(float t, float from, float to, float soft = .3f)
    {
        var share = Math.Clamp(MathF.Min(t - from, to - t) / soft, 0, 1);
        return share * share * (3 - 2 * share);
    }

    /// <param name="live">Moves ears, legs, wings: seconds of a movement that repeats every 1.6 s, and how excited it is, 0 to 1.</param>
    /// <param name="size">Metres; the larger, the heavier it moves.</param>
    /// <param name="habit">What it can't help doing while it waits: seconds within <see cref="Patience"/>, at whose ends nothing may be seen of it.</param>
    public static IEnumerable<Clip> Of(float size, Func<Pose, float, float, Pose> live, Attack attack, Func<Pose, float, Pose>? habit,
        Entrance entrance = Entrance.Roar)
    {
        Pose Still(float t) => live(Squash(new Pose(), .03f * MathF.Sin(t / 1.6f * MathF.Tau)), t, .15f);
        // On the ground only the middle leans, in the air everything does.
        Pose At(float t, float excited, float squash, float ahead = 0, float up = 0, float lean = 0, float turn = 0) =>
            live(Squash(new Pose(), squash).Move("root", 0, up * size, ahead * size).Turn("root", up > 0 ? lean : 0, turn)
                .Turn("body", up > 0 ? 0 : lean * .5f), t, excited);
        // A broken promise gets small again.
        Pose Small(float t, float share, float up = 0) =>
            live(Squash(new Pose(), -.1f).Scale("root", share, share, share).Move("root", 0, up, -.3f * size).Turn("body", 10), t, 0);

        // From the first movement to the blow at .8 s, and back.
        (float, Pose)[] Blow(float far) => attack switch
        {
            Attack.Bite => [(.3f, At(.3f, .5f, -.12f, -.2f, 0, -12)), (.55f, At(.4f, 1, .06f, .1f, 0, -24)), (.72f, At(.4f, 1, .14f, .7f * far, .06f, 8)),
                (.8f, At(1.6f, 0, -.1f, .8f * far, 0, 30)), (.95f, At(.4f, .9f, .04f, .78f * far, 0, 6)), (1.08f, At(1.6f, 0, -.06f, .8f * far, 0, 24))],
            Attack.Swing => [(.35f, At(.35f, .5f, -.08f, -.1f, 0, -6, -50 * far)), (.62f, At(.6f, .7f, -.1f, -.1f, 0, -8, -66 * far)),
                (.8f, At(.8f, 1, .05f, .45f, 0, 14, 34 * far)),
                (1, At(1, .9f, -.05f, .45f, 0, 10, 70 * far)), (1.25f, At(1.2f, .5f, 0, .4f, 0, 4, 54 * far))],
            Attack.Sting => [(.35f, At(.35f, .2f, -.22f, .1f, 0, 14)), (.62f, At(.6f, .5f, -.26f, .2f, 0, 20)), (.8f, At(.8f, 1, -.1f, .5f * far, 0, 34)),
                (1.05f, At(1, .85f, -.12f, .45f * far, 0, 28))],
            Attack.Fling => [(.35f, At(.35f, .7f, .06f, -.25f, 0, -30)), (.62f, At(.6f, .9f, .1f, -.3f, 0, -40)), (.8f, At(.8f, 1, .06f, .1f, .14f * far, 28)),
                (1, At(1, .4f, -.12f, .15f, 0, 22))],
            Attack.Sit => [(.3f, At(.3f, .4f, -.3f)), (.58f, At(.6f, 1, .18f, .5f * far, 1.1f * far, -8)), (.8f, At(.8f, 1, -.36f, .85f * far)),
                (.95f, At(1, .6f, .12f, .85f * far, .1f)),
                (1.1f, At(1.1f, .5f, -.16f, .85f * far))],
            Attack.Charge => [(.18f, At(.2f, 1, -.06f, -.25f, 0, 6)), (.32f, At(.4f, 1, .04f, -.3f, .05f, -4)), (.46f, At(.6f, 1, -.06f, -.3f, 0, 8)),
                (.64f, At(.8f, 1, .04f, .25f * far, .09f, 4)),
                (.8f, At(1, 1, -.08f, far, 0, 30)), (1, At(1.2f, .5f, -.16f, .85f * far, 0, -6))],
            Attack.Swoop => [(.35f, At(.35f, .8f, .05f, -.3f, .55f * far, -14)), (.6f, At(.6f, 1, .04f, -.2f, .75f * far, -6)),
                (.8f, At(.8f, 1, .08f, .85f, .08f, 44)), (1, At(1, 1, 0, .6f, .4f, -16))],
            Attack.Shout => [(.35f, At(.35f, .1f, -.2f, -.1f, 0, 12)), (.65f, At(.6f, .4f, .16f * far, -.15f, 0, -20)),
                (.8f, At(.8f, 1, .24f * far, .12f, 0, 14)), (.92f, At(.9f, 1, .1f, .05f, 0, 6)),
                (1.04f, At(1, 1, .22f * far, .12f, 0, 14)), (1.16f, At(1.1f, 1, .08f, .05f, 0, 6)), (1.28f, At(1.2f, .9f, .18f * far, .1f, 0, 10))],
            _ => [(.35f, At(.35f, .6f, -.18f, -.15f, 0, -14)), (.6f, At(.6f, .8f, -.22f, -.2f, 0, -16)), (.8f, At(.8f, 1, .2f, .75f * far, .12f, 22)),
                (1, At(1, .8f, -.12f, .7f * far, 0, 10))],
        };

        // The ground shakes at 1.6 s.
        (float, Pose)[] Enter() => entrance switch
        {
            Entrance.Burst => [(.25f, At(.25f, .8f, .1f, 0, .12f)), (.7f, At(.7f, .6f, -.1f, 0, -1.5f)), (1.15f, At(1.1f, 1, .1f, 0, -1.5f)),
                (1.4f, At(1.4f, 1, .36f, 0, 0, -16)),
                (1.6f, At(1.6f, 1, -.26f, .1f, 0, 12)), (1.85f, At(1.8f, 1, .18f, .1f, 0, -30)), (2.15f, At(2.1f, .9f, .12f, .1f, 0, -24))],
            Entrance.Land => [(.4f, At(.4f, .3f, -.08f)), (.85f, At(.85f, .6f, -.34f)), (1.1f, At(1.1f, 1, .24f, 0, .8f)),
                (1.36f, At(1.3f, 1, .2f, 0, .8f)), (1.6f, At(1.6f, 1, -.42f, .1f)),
                (1.8f, At(1.8f, .8f, .16f, .1f, .12f)),
                (1.98f, At(2, 1, -.14f, .1f)), (2.2f, At(2.2f, 1, .1f, .1f, 0, -20))],
            Entrance.Gallop => [(.35f, At(.35f, 1, -.04f, -.9f, 0, 6)), (.55f, At(.55f, .9f, -.1f, -1, 0, 16)), (.75f, At(.75f, .9f, 0, -1, 0, -4)),
                (.95f, At(.95f, .9f, -.1f, -1, 0, 16)),
                (1.3f, At(1.3f, 1, .04f, -.3f, .12f, 4)), (1.6f, At(1.6f, 1, -.16f, .3f, 0, 30)), (1.9f, At(1.9f, 1, .14f, .2f, .1f, -30)),
                (2.2f, At(2.2f, 1, -.08f, .1f, 0, 6))],
            Entrance.Stamp => [(.3f, At(.3f, .7f, .06f, 0, .1f, 0, -16)), (.5f, At(.5f, 1, -.14f, .05f, 0, 8, -16)),
                (.85f, At(.85f, .7f, .06f, .1f, .1f, 0, 16)), (1.05f, At(1.05f, 1, -.14f, .15f, 0, 8, 16)),
                (1.4f, At(1.4f, .8f, .18f, .2f, .3f, -16)), (1.6f, At(1.6f, 1, -.28f, .25f, 0, 20)), (1.9f, At(1.9f, 1, .16f, .2f, 0, -28)),
                (2.2f, At(2.2f, 1, .12f, .2f, 0, -22))],
            Entrance.Wake => [(.2f, At(0, 0, -.06f)), (.8f, At(0, 0, -.06f)), (.86f, At(0, .1f, -.06f, 0, 0, 0, 4)), (.92f, At(0, 0, -.06f)),
                (1.15f, At(0, 0, -.06f)), (1.2f, At(0, .15f, -.06f, 0, 0, 0, -6)),
                (1.26f, At(0, 0, -.1f)), (1.45f, At(1.4f, .4f, -.24f)), (1.6f, At(1.6f, 1, .28f, .15f, .12f, -26)), (1.8f, At(1.8f, 1, .1f, .15f, 0, -20)),
                (2.1f, At(2.1f, 1, .16f, .15f, 0, -28))],
            Entrance.Grow => [(.4f, Small(.4f, .35f)), (.8f, Small(.8f, .35f)), (.92f, Small(.9f, .62f)), (1.1f, Small(1.1f, .55f)), (1.22f, Small(1.2f, .86f)),
                (1.4f, Small(1.4f, .78f)),
                (1.6f, At(1.6f, 1, .22f, .1f, 0, -20)), (1.8f, At(1.8f, 1, .04f, .1f, 0, -12)), (2.1f, At(2.1f, 1, .14f, .1f, 0, -26))],
            Entrance.Swell => [(.22f, At(.2f, 0, -.72f)), (.7f, At(.6f, 0, -.76f)), (.78f, At(.7f, .2f, -.66f, 0, 0, 0, 6)), (.88f, At(.8f, 0, -.74f)),
                (1.3f, At(1.3f, .5f, -.3f, 0, 0, 14)),
                (1.6f, At(1.6f, 1, .3f, .1f, .1f, -24)), (1.8f, At(1.8f, 1, -.06f, .1f, 0, 4)), (2.1f, At(2.1f, 1, .12f, .1f, 0, -16))],
            _ => [(.6f, At(.6f, .6f, -.25f, -.1f, 0, 16)), (1.1f, At(1.1f, 1, .2f, .1f, .1f, -30)), (1.6f, At(1.6f, 1, .16f, .1f, 0, -26)),
                (2.0f, At(2, 1, -.12f, .2f, 0, 10))],
        };

        yield return new("battle", Patience, t => habit is null ? Still(t) : habit(Still(t), t));
        yield return Poses.Through("common", [(0, Still(0)), .. Blow(1), (1.8f, Still(.2f))]);
        // The same with all its heart: it gathers itself first.
        yield return Poses.Through("strike", [(0, Still(0)), (.3f, At(.3f, .6f, -.3f, -.2f)), (.5f, At(.5f, .9f, .16f, -.2f, .3f)),
            (.68f, At(.7f, .6f, -.26f, -.2f)),
            .. Blow(1.3f).Where(key => key.Item1 > .5f).Select(key => (key.Item1 + .6f, key.Item2)), (2.4f, Still(.8f))]);
        yield return Poses.Through("area", (0, Still(0)), (.4f, At(.4f, .7f, -.26f)), (.8f, At(.8f, 1, .22f, 0, 1.1f)),
            (1.2f, At(1.2f, 1, .1f, 0, .9f, 0, 180)),
            (1.5f, At(1.5f, 1, -.36f, 0, 0, 0, 360)), (1.8f, At(1.8f, .6f, .08f, 0, 0, 0, 360)), (2.5f, At(.9f, .15f, 0, 0, 0, 0, 360)));
        yield return new("cast", 2.4f, t =>
        {
            var power = MathF.Sin(MathF.Min(1, t / 2.4f) * MathF.PI);
            return live(Squash(new Pose(), .16f * power + .04f * MathF.Sin(t * 40) * power).Turn("body", -14 * power), t, power);
        });
        yield return Poses.Through("hurt", (0, Still(0)), (.1f, At(.1f, 1, -.25f, -.35f, .05f, -24)), (.3f, At(.3f, .8f, .1f, -.4f, 0, -10)),
            (.8f, Still(.8f)));
        yield return Poses.Through("death", (0, Still(0)), (.12f, At(.15f, 1, -.25f, -.3f, .1f, -24)), (.4f, At(.4f, .8f, .08f, -.3f, 0, -12)),
            (.7f, At(.7f, .2f, -.3f, -.3f, 0, 16)),
            (1, Small(1, .8f)), (1.2f, Small(1.2f, .46f, .3f)), (1.4f, Small(1.4f, .4f)), (1.8f, Small(1.6f, .42f)));
        yield return new("dead", 1.6f, t => Small(t, .42f));
        yield return new("condition", 2.4f, t => live(Squash(new Pose(), -.1f + .03f * MathF.Sin(t / 2.4f * MathF.Tau))
            .Turn("body", 6, 0, 10 * MathF.Sin(t / 2.4f * MathF.Tau)), 0, 0));
        yield return Poses.Through("activate", [(0, Still(0)), .. Enter(), (2.6f, Still(1))]);
    }

    /// <summary>Higher and thinner, or flatter and wider.</summary>
    static Pose Squash(Pose pose, float by) => pose.Scale("body", 1 - by * .6f, 1 + by, 1 - by * .6f);
}
