/*
 * Builds two small companions as rigged models: a round chick-like one and an owl. Each method
 * names joints, hangs coloured meshes on them in the joint's own space, and passes a local Live
 * function to Companions, which lays it over breathing and hopping poses and yields the clips that
 * go to Make. Companions itself moves root and scales body, so Live turns only the other joints,
 * by the names given while building.
 */
using static Velmora.Builder.Figures.Instincts;

namespace Velmora.Builder.Figures;

/// <summary>Creatures that live among people.</summary>
static class Pets
{
    /// <summary>勾勾: a kept promise, round and proud, with a tick for a tail and a button that it found.</summary>
    public static Model Tick(string name)
    {
        var (down, belly) = (Hex("FFD97E"), Hex("FFF6E2"));
        // The button sits on wingR with its x already negative, because it belongs to one side
        // only and rides along when that wing flaps. Its two dark dots lie .015 in front of its
        // centre, so that they show on its face.
        var creature = new Creature(name).Joint("body", "root", 0, .07f, 0).Joint("tail", "body", 0, .36f, -.24f).Pair("wing", "body", .25f, .30f, 0)
            .Pair("foot", "root", .10f, 0, .02f)
            .Add("body", Ball(.29f, .28f, .28f, 18, 12).Move(0, .24f, 0), down, Look.Face)
            .Add("body", Ball(.20f, .20f, .12f, 14, 8).Move(0, .18f, .18f).WithoutOutline(), belly, Look.Face)
            .Add("body", Parts.Bead(.036f).Move(.105f, .32f, .245f).AndMirrored()).Add("body", Cylinder(.045f, 0, .09f, 6).Turn(90).Move(0, .27f, .31f), Orange)
            .Add("body", Ball(.035f, .022f, .02f, 8, 5).Move(.17f, .25f, .225f).AndMirrored().WithoutOutline(), Rose, Look.Face)
            .Add("body", Lock([new(0, .50f, 0), new(.02f, .60f, .03f), new(.09f, .64f, .05f)], .045f, .03f)
                .Add(Lock([new(0, .50f, 0), new(-.03f, .58f, 0), new(-.09f, .59f, .02f)], .04f, .03f)), Gold)
            .Add("tail", Extrude([(-.17f, .02f), (-.11f, .10f), (-.03f, .02f), (.16f, .24f), (.23f, .18f), (-.03f, -.12f)], .07f, .02f).Turn(0, 62)
                .Move(0, .06f, -.05f), Green)
            .Both("wing", () => Lock([new(0, .04f, 0), new(.07f, -.05f, .02f), new(.05f, -.17f, .03f)], .08f, .035f, up: new(1, .2f, 0)), Gold)
            .Both("foot", () => Parts.Foot(.05f), Orange)
            .Add("wingR", Cylinder(.05f, .05f, .02f, 12).Turn(90).Move(-.05f, -.15f, .10f).Paint(Red)
                .Add(Ball(.009f, 5, 4).Move(-.065f, -.15f, .115f).Paint(Ink)).Add(Ball(.009f, 5, 4).Move(-.035f, -.15f, .115f).Paint(Ink)));
        // With lively 0 the wings rest at 10 degrees and the tail swings by 6; at the .8 of a hop
        // they become 10 + 40 and 18.8 times their Sway. The absolute value keeps the wings from
        // beating into the body, and the right one takes the opposite sign to mirror the left.
        Pose Live(Pose pose, float t, float lively) => pose.Turn("tail", 0, 0, (6 + 16 * lively) * Sway(t, 2))
            .Turn("wingL", 0, 0, 10 + 50 * lively * MathF.Abs(Sway(t, 4))).Turn("wingR", 0, 0, -10 - 50 * lively * MathF.Abs(Sway(t, 4)));
        return creature.Make(Companions(Live, hop: .12f));
    }

    /// <summary>咕咕: the mail owl, cap over the eyes, easily insulted.</summary>
    public static Model Owl(string name)
    {
        var (feathers, chest) = (Hex("9A6F4C"), Hex("F0DFB8"));
        // Each eye is three flat balls, smaller and further forward in turn (z .245, .285, .325),
        // so none hides the next. The peak of the cap is a bent sheet, hence TwoSided: its front
        // edge reaches z .44 in the middle but only about .30 at the corners.
        var owl = new Creature(name).Joint("body", "root", 0, .10f, 0).Joint("head", "body", 0, .62f, 0).Pair("wing", "body", .30f, .54f, 0)
            .Pair("foot", "root", .12f, 0, .02f)
            .Add("body", SoftLathe([(0, 0), (.20f, .02f), (.33f, .18f), (.33f, .38f), (.24f, .58f), (0, .66f)], 16, 9), feathers)
            .Add("body", Ball(.24f, .27f, .12f, 14, 8).Move(0, .28f, .23f).WithoutOutline(), chest)
            .Add("head", Ball(.32f, .26f, .29f, 18, 11).Move(0, .14f, 0), feathers)
            .Add("head", Ball(.15f, .15f, .06f, 14, 7).Turn(0, 22).Move(.125f, .12f, .245f).AndMirrored().WithoutOutline(), chest)
            .Add("head", Ball(.095f, .095f, .045f, 12, 7).Turn(0, 18).Move(.125f, .11f, .285f).AndMirrored().Paint(Gold, Look.Glow).WithoutOutline())
            .Add("head", Ball(.05f, .065f, .03f, 8, 6).Move(.12f, .11f, .325f).AndMirrored().Paint(Ink, Look.Glow).WithoutOutline())
            .Add("head", Cylinder(.055f, 0, .13f, 6).Turn(118).Move(0, .04f, .34f), Orange)
            .Add("head", Ball(.335f, .17f, .31f, 18, 8).Move(0, .27f, 0).Paint(Blue)
                .Add(Ring(.325f, .025f, 20, 4).Scale(1, 1, .92f).Move(0, .235f, 0).Paint(Gold)))
            .Add("head", Grid((u, v) => new((u - .5f) * .46f, .215f - .035f * (1 - v),
                .27f + (1 - v) * (.17f - .24f * MathF.Pow(MathF.Abs(u - .5f) * 2, 2) * .6f)), 8, 2).Smooth(70).TwoSided(), Night)
            .Add("head", Box(.11f, .075f, .02f, .006f).Move(0, .33f, .295f), Ivory)
            .Both("wing", () => Lock([new(0, .04f, .04f), new(.10f, -.18f, .04f), new(.04f, -.44f, -.02f)], .17f, .05f, up: new(1, .1f, 0)),
                feathers.Shade(.85f)).Both("foot", () => Parts.Foot(.075f), Orange)
            .Add("body", Box(.24f, .20f, .10f, .02f).Move(.26f, .14f, .24f).Paint(Leather)
                .Add(Box(.20f, .14f, .015f).Turn(-10).Move(.26f, .27f, .27f).Paint(Ivory)))
            .Add("body", Lock([new(-.26f, .52f, .10f), new(0, .38f, .34f), new(.26f, .20f, .26f)], .03f, .014f, Even, new(0, 0, 1)), DarkLeather);
        // Side changes x alone, which mirrors the tuft. Its root at height .34 lies inside the
        // cap, so the feathers seem to push through it.
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            owl.Add("head", Lock([new(side * .16f, .34f, .08f), new(side * .25f, .48f, .06f), new(side * .30f, .56f, .02f)], .06f, .04f), feathers);
        // The two rates are one and two full turns of the sine in 4.8 seconds, the length of the
        // standing clip, so the head ends where it began.
        Pose Live(Pose pose, float t, float lively) => pose.Turn("head", 0, 14 * MathF.Sin(t * 1.309f), 4 * MathF.Sin(t * 2.618f))
            .Turn("wingL", 0, 0, 3 + 70 * lively * MathF.Abs(Sway(t, 3))).Turn("wingR", 0, 0, -3 - 70 * lively * MathF.Abs(Sway(t, 3)));
        // Sleep freezes Live at time 0, where the head's own sway is 0, then bows the head by 23
        // to 29 degrees. Nod and breath share one sine, 2.4 seconds long against 1.6 when awake.
        return owl.Make([.. Companions(Live, hop: .1f),
            new("sleep", 4.8f, t => Live(new Pose(), 0, 0).Turn("head", 26 + 3 * MathF.Sin(t / 4.8f * MathF.Tau * 2))
                .Scale("body", 1, 1 + .025f * MathF.Sin(t / 4.8f * MathF.Tau * 2), 1))]);
    }

    /// <summary>The same names as those of people; who hops has no need to walk.</summary>
    static IEnumerable<Clip> Companions(Func<Pose, float, float, Pose> live, float hop)
    {
        // Three breaths fit the 4.8 seconds of the clips that use it, so body height is back at 1
        // at the end.
        Pose Breath(float t) => live(new Pose().Scale("body", 1, 1 + .025f * MathF.Sin(t / 1.6f * MathF.Tau), 1), t, 0);
        // Squash stretches the body when positive and flattens it when negative, with the width
        // changing half as much the other way: -.24 gives .76 of the height and 1.12 of the width.
        Pose Up(float t, float height, float squash, float turn = 0) => live(new Pose().Move("root", 0, height, 0).Turn("root", 0, turn)
            .Scale("body", 1 - squash * .5f, 1 + squash, 1 - squash * .5f), t, .8f);
        yield return new("stand01", 4.8f, Breath);
        yield return new("sit01", 4.8f, Breath);
        // Over half a second the height makes a single arc, 0 to hop to 0, and never dips below
        // ground. The squash runs twice as fast: stretched while rising, flat while falling.
        yield return new("walk01", .5f, t => Up(t, hop * MathF.Sin(t * 2 * MathF.PI), .10f * MathF.Sin(t * 4 * MathF.PI)));
        yield return Poses.Through("hello01", (0, Breath(0)), (.15f, Up(.15f, 0, -.2f)), (.4f, Up(.4f, hop * 1.6f, .14f)), (.6f, Up(.6f, 0, -.14f)),
            (.85f, Up(.85f, hop * 1.6f, .14f)), (1.05f, Up(1.05f, 0, -.12f)), (1.4f, Breath(0)));
        // Crouch, then spin once in the air. The last key keeps the turn at 360, which looks like
        // 0, so the body does not unwind after landing.
        yield return Poses.Through("click01", (0, Breath(0)), (.15f, Up(.15f, 0, -.24f)), (.45f, Up(.45f, hop * 2, .16f, 180)), (.75f, Up(.75f, 0, -.2f, 360)),
            (1.1f, Up(0, 0, 0, 360)));
        yield return Poses.Through("idle01", (0, Breath(0)), (.4f, Up(.4f, 0, .1f, 30)), (1.2f, Up(1.2f, 0, .1f, 30)), (1.7f, Up(1.7f, 0, .1f, -30)),
            (2.4f, Up(2.4f, 0, .1f, -30)), (3, Breath(0)));
    }
}
