using System.Numerics;
using Velmora.Builder.Modelling;

namespace Velmora.Builder.Figures;

/// <summary>
/// How creatures move: their middle is the joint "body", which squashes and leaps; what else swings says each for itself.
/// Names as PoseDialog.anim has them. A blow lands one second before its end.
/// </summary>
static class Instincts
{
    /// <summary>To and fro between -1 and 1, so many times in 1.6 seconds.</summary>
    /// <param name="ahead">Radians by which it runs before the others.</param>
    public static float Sway(float t, float times = 1, float ahead = 0) => MathF.Sin(t / 1.6f * MathF.Tau * times + ahead);

    /// <param name="live">Moves ears, legs, wings: seconds of a movement that repeats every 1.6 s, and how excited it is, 0 to 1.</param>
    /// <param name="size">Metres; the larger, the heavier it moves.</param>
    /// <param name="width">Metres from its middle to its side, on which it falls.</param>
    public static IEnumerable<Clip> Of(float size, float width, Func<Pose, float, float, Pose> live)
    {
        Pose Still(float t) => live(Squash(new Pose(), .03f * MathF.Sin(t / 1.6f * MathF.Tau)), t, .15f);
        // On the ground only the middle leans, in the air everything does.
        Pose At(float t, float excited, float squash, float ahead = 0, float up = 0, float lean = 0, float turn = 0) =>
            live(Squash(new Pose(), squash).Move("root", 0, up * size, ahead * size).Turn("root", up > 0 ? lean : 0, turn)
                .Turn("body", up > 0 ? 0 : lean * .5f), t, excited);
        // Tipped over, as far as its width allows.
        Pose Fallen(float t, float excited, float roll) => live(new Pose().Move("root", 0, width * MathF.Sin(roll * MathF.PI / 180), -.5f * size)
            .Turn("root", 0, 0, roll), t, excited);

        yield return new("battle", 3.2f, Still);
        yield return Through("common", (0, Still(0)), (.35f, At(.35f, .6f, -.18f, -.15f, 0, -14)), (.6f, At(.6f, .8f, -.22f, -.2f, 0, -16)),
            (.8f, At(.8f, 1, .2f, .75f, .12f, 22)), (1.0f, At(1, .8f, -.12f, .7f, 0, 10)), (1.8f, Still(.2f)));
        yield return Through("strike", (0, Still(0)), (.4f, At(.4f, .8f, -.28f, -.2f)), (.8f, At(.8f, 1, .2f, .2f, .9f, -20)),
            (1.2f, At(1.2f, 1, .12f, .8f, .5f, 34)), (1.35f, At(1.35f, 1, -.3f, .9f, 0, 12)), (1.7f, At(1.7f, .5f, .05f, .7f)), (2.4f, Still(.8f)));
        yield return Through("area", (0, Still(0)), (.4f, At(.4f, .7f, -.26f)), (.8f, At(.8f, 1, .22f, 0, 1.1f)), (1.2f, At(1.2f, 1, .1f, 0, .9f, 0, 180)),
            (1.5f, At(1.5f, 1, -.36f, 0, 0, 0, 360)), (1.8f, At(1.8f, .6f, .08f, 0, 0, 0, 360)), (2.5f, At(.9f, .15f, 0, 0, 0, 0, 360)));
        yield return new("cast", 2.4f, t =>
        {
            var power = MathF.Sin(MathF.Min(1, t / 2.4f) * MathF.PI);
            return live(Squash(new Pose(), .16f * power + .04f * MathF.Sin(t * 40) * power).Turn("body", -14 * power), t, power);
        });
        yield return Through("hurt", (0, Still(0)), (.1f, At(.1f, 1, -.25f, -.35f, .05f, -24)), (.3f, At(.3f, .8f, .1f, -.4f, 0, -10)), (.8f, Still(.8f)));
        yield return Through("death", (0, Still(0)), (.15f, At(.15f, 1, -.25f, -.3f, .1f, -24)), (.5f, At(.5f, 1, .1f, -.45f, .3f, -34)),
            (.8f, Fallen(.8f, .8f, 60)), (1.0f, Fallen(1, .5f, 92)), (1.2f, Fallen(1.2f, .3f, 80)), (1.8f, Fallen(1.6f, 0, 84)));
        yield return new("dead", 1.6f, _ => Fallen(1.6f, 0, 84));
        yield return new("condition", 2.4f, t => live(Squash(new Pose(), -.1f + .03f * MathF.Sin(t / 2.4f * MathF.Tau))
            .Turn("body", 6, 0, 10 * MathF.Sin(t / 2.4f * MathF.Tau)), 0, 0));
        yield return Through("activate", (0, Still(0)), (.6f, At(.6f, .6f, -.25f, -.1f, 0, 16)), (1.1f, At(1.1f, 1, .2f, .1f, .1f, -30)),
            (1.6f, At(1.6f, 1, .16f, .1f, 0, -26)), (2.0f, At(2, 1, -.12f, .2f, 0, 10)), (2.6f, Still(1)));
    }

    /// <summary>Higher and thinner, or flatter and wider.</summary>
    static Pose Squash(Pose pose, float by) => pose.Scale("body", 1 - by * .6f, 1 + by, 1 - by * .6f);

    static Clip Through(string name, params (float, Pose)[] keys) => Poses.Through(name, keys);
}
