/*
 * Builds the named animation clips of a knight's fight out of a few key poses. Blows picks a Blow
 * by class or by held weapon and threads its four poses, with a ready stance, through five timed
 * clips; Reactions makes the clips for being hit, blocking, dodging, falling, winning and the
 * conditions. Clips come from iterators, so each is built only when the caller reaches it. Shut
 * and Whirl write into the pose they are given, so a pose that serves several keys is copied
 * before it is altered. Crouch reads the hips' present height, so a lift it should reckon with has
 * to come first.
 */
using Velmora.Protocol;

namespace Velmora.Builder.Figures;

/// <summary>What knights do in a battle. A blow lands one second before its movement ends.</summary>
public static class Actions
{
    /// <summary>Swing back, hit, let it run out; and the weapon held high, for calls and magic.</summary>
    sealed record Blow(Pose Back, Pose Hit, Pose After, Pose High);

    /// <summary>Classes that hold the same weapon don't use it alike.</summary>
    static Blow With(EJob job) => job switch
    {
        // The shield first, then the other hand.
        EJob.paladin => new(
            new Pose().Stride(10, 8).Face(40, 0).Arm("L", 20, 16, 96, 20).Arm("R", 10, 30, 80).Aim("L", 0, 0, -6).Aim("R", 0, 20),
            new Pose().Stride(28, 6).Face(-34, 16).Arm("L", 88, -4, 20, 10).Arm("R", 20, 30, 90).Aim("L", 0, 0, -6).Aim("R", -20, 20),
            new Pose().Stride(-22, 6).Face(40, 18).Arm("L", 10, 20, 80).Arm("R", 70, 0, 10).Aim("L", 0, 10, 10).Aim("R", 100, -10),
            new Pose().Stride(0, 8).Face(0, -6, -8).Arm("L", 60, 100, 30).Arm("R", 20, 60, 70).Aim("L", 0, 0, 0).Aim("R", 0, 10)),
        // Calls from below: both hands draw somebody up.
        EJob.necromancer => new(
            new Pose().Stride(4, 8).Face(10, 34, 4).Arm("L", 30, 20, 20).Arm("R", 40, 20, 20).Aim("L", 30, 10).Crouch(.08f),
            new Pose().Stride(10, 8).Face(-6, -10, -10).Arm("L", 70, 40, 40).Arm("R", 104, 40, 50).Aim("L", 6, 10),
            new Pose().Stride(8, 8).Face(-4, -16, -18).Arm("L", 50, 60, 40).Arm("R", 124, 56, 30).Aim("L", -6, 12),
            new Pose().Stride(0, 10).Face(0, -14, -16).Arm("L", 20, 120, 20).Arm("R", 20, 134, 30).Aim("L", 0, 16)),
        // A short thrust, as with a needle, and a raised finger.
        EJob.priest => new(
            new Pose().Stride(6, 4).Face(16, -4, 4).Arm("L", 20, 30, 110).Arm("R", 96, 16, 110, 20).Aim("L", 70, 0),
            new Pose().Stride(24, 4).Face(-24, 10, 4).Arm("L", 84, 4, 6).Arm("R", 110, 20, 96).Aim("L", 88, 0),
            new Pose().Stride(14, 4).Face(-14, 2).Arm("L", 50, 14, 60).Arm("R", 112, 24, 60).Aim("L", 40, 4),
            new Pose().Stride(0, 4).Face(0, -8, -8).Arm("L", 30, 110, 20).Arm("R", 40, 100, 40).Aim("L", 0, 6)),
        // Stamps, shakes the staff, and asks.
        EJob.shaman => new(
            new Pose().Stride(-16, 12).Face(44, 10, -4).Arm("L", 110, 50, 50).Arm("R", 20, 60, 60).Aim("L", 0, 40),
            new Pose().Stride(20, 12).Face(-40, 20).Arm("L", 60, 20, 40).Arm("R", 10, 70, 50).Aim("L", 0, 0).Crouch(.08f),
            new Pose().Stride(12, 12).Face(-30, 12, 6).Arm("L", 50, 30, 56).Arm("R", 30, 80, 40).Aim("L", 0, -14),
            new Pose().Stride(0, 12).Face(0, -12, -14).Arm("L", 30, 128, 20).Arm("R", 60, 70, 60).Aim("L", 0, 30)),
        _ => With(Temper.All[job].Held),
    };

    /// <summary>
    /// Also the fallback for classes without a blow of their own. For fists After is a second
    /// punch, not a follow-through: the right arm goes out in Hit (88), the left in After (92), and
    /// the stride changes over from -28 to 28. The bow starts Hit from the drawn stance again and
    /// turns only the right arm and the chest, so the arm with the bow holds still.
    /// </summary>
    static Blow With(Held held) => held switch
    {
        Held.Shield => new(
            new Pose().Stride(8, 8).Face(-50, -6).Arm("L", 40, 10, 50).Arm("R", 130, 40, 70).Aim("L", 0, 0, -6).Aim("R", -50, 20),
            new Pose().Stride(-26, 6).Face(34, 18).Arm("L", -10, 24, 60).Arm("R", 76, 0, 6).Aim("L", 0, 20, 30).Aim("R", 96, -10),
            new Pose().Stride(-26, 6).Face(52, 22).Arm("L", -20, 26, 50).Arm("R", 40, -24, 10).Aim("L", 0, 20, 30).Aim("R", 140, -60),
            new Pose().Stride(6, 10).Face(10, -8, -10).Arm("L", 30, 34, 50).Arm("R", 20, 138, 6).Aim("L", 0, 10, 10).Aim("R", -6, 8)),
        Held.TwoWeapon => new(
            new Pose().Stride(10, 8).Face(0, -10).Arms(-30, 60, 70).Aim("L", -60, 40).Aim("R", -60, 40),
            new Pose().Stride(28, 6).Face(-10, 24).Arms(74, -6, 10).Aim("L", 92, -20).Aim("R", 92, -20),
            new Pose().Stride(28, 6).Face(-10, 28).Arms(40, -26, 20).Aim("L", 130, -70).Aim("R", 130, -70),
            new Pose().Stride(4, 10).Face(0, -8, -8).Arms(20, 130, 16).Aim("L", 0, 30).Aim("R", 0, 30)),
        Held.Lance => new(
            new Pose().Stride(-6, 8).Face(20, -12).Arm("L", 148, 14, 40).Arm("R", 140, 10, 50, 10).Aim("L", -50, 0),
            new Pose().Stride(28, 6).Face(-10, 22).Arm("L", 66, 2, 8).Arm("R", 60, 4, 16, 20).Aim("L", 94, 0),
            new Pose().Stride(28, 6).Face(-14, 30).Arm("L", 34, 2, 12).Arm("R", 30, 4, 20, 20).Aim("L", 128, 8),
            new Pose().Stride(6, 10).Face(0, -8, -10).Arm("L", 20, 138, 4).Arm("R", 20, 40, 80).Aim("L", 0, 4)),
        Held.Guitar => new(
            new Pose().Stride(10, 8).Face(-8, -14, -6).Arm("L", 40, 34, 80).Arm("R", 120, 50, 60).Aim("L", 0, 40, 0),
            new Pose().Stride(-14, 10).Face(10, 12).Arm("L", 30, 34, 86).Arm("R", 6, 20, 60, 50).Aim("L", 0, 64, 0),
            new Pose().Stride(-14, 10).Face(14, 6, -8).Arm("L", 30, 34, 86).Arm("R", -10, 50, 40).Aim("L", 0, 52, 0),
            new Pose().Stride(4, 10).Face(0, -10, -10).Arm("L", 20, 132, 14).Arm("R", 20, 120, 20).Aim("L", 0, 10, 0)),
        Held.Fist => new(
            new Pose().Stride(18, 8).Face(-44, 4).Arm("L", 60, 14, 70).Arm("R", -30, 30, 110),
            new Pose().Stride(-28, 6).Face(48, 14).Arm("L", 20, 26, 120).Arm("R", 88, 2, 0),
            new Pose().Stride(28, 6).Face(-44, 14).Arm("L", 92, 2, 0).Arm("R", 20, 26, 116),
            new Pose().Stride(2, 14).Face(0, -8, -10).Arms(0, 100, 84)),
        Held.Bow => new(
            Stances.Drawn(),
            Stances.Drawn().Turn("armR", 0, 30).Turn("elbowR", 70).Turn("chest", -6),
            new Pose().Stride(14, 6).Face(-46).Arm("L", 60, 34, 10).Arm("R", -10, 50, 40).Aim("L", 16, 6, -90),
            new Pose().Stride(10, 8).Face(-30, -16, -14).Arm("L", 140, 24, 4).Arm("R", 110, 40, 110, 20).Aim("L", -50, 6, -90)),
        _ => new(
            new Pose().Stride(-8, 8).Face(24, -10, -4).Arm("L", 130, 36, 30).Arm("R", 30, 20, 80).Aim("L", -30, 16),
            new Pose().Stride(26, 6).Face(-26, 16).Arm("L", 76, 10, 4).Arm("R", 40, 34, 70).Aim("L", 62, 4),
            new Pose().Stride(26, 6).Face(-20, 10).Arm("L", 68, 14, 8).Arm("R", 80, 20, 10).Aim("L", 50, 8),
            new Pose().Stride(4, 8).Face(0, -10, -12).Arm("L", 20, 134, 6).Arm("R", 20, 118, 16).Aim("L", 0, 8)),
    };

    /// <summary>What PoseDialog names in its column anim, followed by the number of the class.</summary>
    public static IEnumerable<Clip> Blows(EJob job) =>
        Blows(With(job), Stances.Of(Temper.All[job].Stance)).Select(clip => clip with { Name = clip.Name + (int)job });

    /// <summary>
    /// Names stay bare here, while the overload for a class appends its number: "common" becomes
    /// "common3" for a class whose value is 3. That overload also reads the stance from Temper.All,
    /// so a class needs its entry there even if its blow is written out above.
    /// </summary>
    public static IEnumerable<Clip> Blows(Held held) => Blows(With(held), Stances.ReadyWith(held));

    /// <summary>
    /// blow and ready are shared by all five clips, and by a second walk through the same sequence,
    /// so changes go on copies; a whirl left behind in blow.Hit would show up in the next clip. The
    /// last Hit key stands one second before the end: .8 of 1.8, 1.2 of 2.2, 1.3 of 2.3, 1.2 of 2.2
    /// and 1.8 of 2.8. Retime both ends together.
    /// </summary>
    static IEnumerable<Clip> Blows(Blow blow, Pose ready)
    {
        // Each Step starts from an unshifted copy, so the distances are measured from the starting
        // place and don't add up: .34, .38, then back to .34.
        yield return Poses.Through("common", (0, ready), (.3f, blow.Back), (.6f, blow.Back), (.8f, blow.Hit.Copy().Step(.34f)),
            (1.05f, blow.After.Copy().Step(.38f)),
            (1.3f, blow.After.Copy().Step(.34f)), (1.8f, ready));
        // Two swings, at .5 and 1.2. Between them the arm goes back while the hips stay .3 ahead,
        // so the second swing starts from where the first one led.
        yield return Poses.Through("strike", (0, ready), (.3f, blow.Back), (.5f, blow.Hit.Copy().Step(.2f)), (.7f, blow.After.Copy().Step(.3f)),
            (.95f, blow.Back.Copy().Step(.3f)),
            (1.2f, blow.Hit.Copy().Step(.5f)), (1.45f, blow.After.Copy().Step(.54f)), (1.7f, blow.After.Copy().Step(.5f)), (2.2f, ready));
        // Both leaps are high enough to reach the limits in Rise: .75 would give knees of 67.5 and
        // 45, and they stop at 50 and 36.
        yield return Poses.Through("heavy", (0, ready), (.35f, ready.Copy().Crouch(.16f)), (.75f, blow.Back.Copy().Rise(.75f)),
            (1.05f, blow.Back.Copy().Rise(.85f)),
            (1.3f, blow.Hit.Copy().Crouch(.06f)), (1.6f, blow.After.Copy().Crouch(.14f)), (1.9f, blow.After), (2.3f, ready));
        // As an orientation 360 degrees equals 0, so the spin exists only through the keys in
        // between. From -40 on they lie 140, 120 and 140 apart, each less than half a turn, which
        // keeps the direction unambiguous. Ending on 360 lets After follow without turning back.
        yield return Poses.Through("area", (0, ready), (.4f, blow.Back), (.65f, blow.Back.Copy().Whirl(-40)), (.85f, blow.Hit.Copy().Whirl(100)),
            (1.0f, blow.Hit.Copy().Whirl(220)),
            (1.2f, blow.Hit.Copy().Whirl(360)), (1.5f, blow.After), (1.8f, blow.After), (2.2f, ready));
        yield return Poses.Through("cast", (0, ready), (.4f, ready.Copy().Crouch(.1f)), (.8f, blow.High), (1.2f, blow.High.Copy().Rise(.05f)),
            (1.6f, blow.High.Copy().Rise(.02f)),
            (1.8f, blow.Hit), (2.2f, blow.After), (2.8f, ready));
    }

    /// <summary>
    /// Takes no class, so the names carry no number. Hurt, Block and Dodge return to the stand they
    /// began with; Death and WinPose end in a pose of their own.
    /// </summary>
    public static IEnumerable<Clip> Reactions()
    {
        var stand = Movements.AtEase(true);
        var pushed = new Pose().Stride(-20, 6).Face(10, -22, 12).Arms(30, 40, 40).Shut();
        yield return Poses.Through("Hurt", (0, stand), (.12f, pushed), (.35f, pushed), (.8f, stand));

        var shelter = new Pose().Stride(18, 8).Face(-10, 12, 12).Arms(74, 0, 110, 20).Crouch(.08f);
        yield return Poses.Through("Block", (0, stand), (.12f, shelter), (.25f, shelter.Copy().Move("hips", 0, 0, -.12f)), (.5f, shelter), (.9f, stand));

        // The hips are lifted by .12 here, before the crouch in the second key, and Crouch counts
        // that lift as leg length.
        var aside = new Pose().Stride(0, 16).Turn("hips", 0, 0, 14).Turn("chest", -8, 0, 10).Arms(10, 60, 30).Move("hips", -.7f, .12f, 0);
        yield return Poses.Through("Dodge", (0, stand), (.16f, aside), (.45f, aside.Copy().Crouch(.16f)), (.9f, stand));

        // Nobody dies: a beaten knight sits down for a while.
        var sitting = Sitting().Shut();
        // He comes down .08 above the seat, the chest nods on landing at 1.15, and the last key is
        // the plain sitting pose with shut eyes, the same one Dead is built on. Change Sitting and
        // both follow.
        yield return Poses.Through("Death", (0, stand), (.2f, pushed), (.6f, pushed.Copy().Crouch(.1f)), (1.0f, sitting.Copy().Rise(.08f)),
            (1.15f, sitting.Copy().Turn("chest", 10)), (1.6f, sitting));
        // Builds a new pose for every t, because Shut writes into it. The length 3.2 is given
        // twice, to the clip and to Alive; keep the two equal.
        yield return new Clip("Dead", 3.2f, t => Sitting().Alive(t, 3.2f, 1.4f).Shut());

        // The leap of .42 stays below the limits in Rise, with knees at 37.8 and 25.2. The cheer
        // is then held from 1.6 to 2.6.
        var cheer = new Pose().Stride(0, 8).Face(0, -8, -8).Arm("R", 12, 146, 6).Arm("L", 0, 44, 100, 20);
        yield return Poses.Through("WinPose", (0, stand), (.25f, stand.Copy().Crouch(.12f)), (.55f, cheer.Copy().Rise(.42f)), (.85f, cheer),
            (1.1f, cheer.Copy().Crouch(.05f)), (1.6f, cheer), (2.6f, cheer));

        yield return new Clip("Condition1", 2.4f, t =>
        {
            // One full turn over the clip's 2.4, so the end meets the beginning. Sine and cosine
            // are a quarter apart, which makes the body circle instead of rock: at 0 the chest
            // leans 6 on the first axis, at .6 it leans 5 on the third.
            var (sin, cos) = MathF.SinCos(t / 2.4f * MathF.Tau);
            return new Pose().Stride(0, 10).Turn("hips", 4 * cos, 0, 5 * sin).Turn("chest", 6 * cos, 0, 5 * sin).Turn("L11", 10 * cos, 0, 12 * sin)
                .Arms(10 + 6 * sin, 16, 20).Shut();
        });
        yield return new Clip("Condition2", 3.2f, t => new Pose().Stride(0, 6).Face(0, 10, 26).Arms(6, 8, 10).Alive(t, 3.2f, 2.4f).Shut());
        // Ignores the time, so the pose stands still whatever the length.
        yield return new Clip("Condition3", 1, _ => new Pose().Stride(8, 8).Face(-6, -4, -6).Arms(60, 40, 80, 10));
    }

    public static Pose Sitting() => new Pose().OnTheFloor().Arms(14, 26, 24).Turn("chest", 8).Turn("L11", 8);

    /// <summary>Short legs don't bend, they are pressed together; the feet stay where they are.</summary>
    public static Pose Crouch(this Pose pose, float depth)
    {
        // The share of leg left after sinking, measured from the hips' height including an earlier
        // move; without one the default adds zero. With legs of .5 and a depth of .1 it is .8, and
        // .8 of .5 is just the .4 that remains. The depth must stay below that height, or the legs
        // shrink to nothing or turn over. It has to be read before the next line moves the hips.
        var legs = 1 - depth / (Rig.At(Joint.LegL).Y + pose.Moves.GetValueOrDefault("hips").Y);
        return pose.Move("hips", 0, -depth, 0).Scale("legL", 1, legs, 1).Scale("legR", 1, legs, 1).Turn("chest", depth * 60);
    }

    /// <summary>Leaves the ground; the feet hang behind.</summary>
    public static Pose Rise(this Pose pose, float height) => pose.Move("hips", 0, height, 0)
        .Turn("kneeL", MathF.Min(height * 90, 50)).Turn("kneeR", MathF.Min(height * 60, 36));

    static Pose Step(this Pose pose, float ahead) => pose.Move("hips", 0, 0, ahead);

    /// <summary>
    /// Sets the lids instead of adding to them: calling it twice does no harm, and called last it
    /// wins over an earlier lid move.
    /// </summary>
    public static Pose Shut(this Pose pose)
    {
        pose.Moves["lids"] = new(0, 0, Head.LidDepth);
        return pose;
    }

    static Pose Whirl(this Pose pose, float degrees)
    {
        // Multiplied from the left, the whirl is laid over the hip turn the pose already has, so
        // the stride keeps its shape while the whole body spins.
        pose.Turns["hips"] = Angles.ToQuaternion(new(0, degrees, 0)) * pose.TurnOf("hips");
        return pose;
    }
}
