using Velmora.Protocol;

namespace Velmora.Builder.Figures;

/// <summary>How a class takes a blow, sits down beaten, and wins.</summary>
/// <param name="Stance">In which its attacks begin and end.</param>
/// <param name="Down">Arms and head of somebody who sits on the ground; the legs follow by themselves.</param>
/// <param name="Cheer">What it goes through when it has won, half a second each; the last one stays.</param>
sealed record Temper(Held Held, int Stance, Pose Hurt, Pose Down, params Pose[] Cheer)
{
    /// <summary>Seconds of a class's victory that are the same for all.</summary>
    const float Before = .25f, Each = .45f, After = 1;

    static Pose Arms(float forward, float outward, float elbow, float inward = 0) => new Pose().Arms(forward, outward, elbow, inward);

    public static readonly Dictionary<EJob, Temper> All = new()
    {
        // First in, last down, and then on one fist.
        [EJob.warrior] = new(Held.Shield, 3, new Pose().Stride(-24, 8).Face(14, -18, 10).Arm("L", 70, 10, 90).Arm("R", -20, 40, 30),
            Arms(30, 20, 40).Turn("chest", 14).Turn("L11", -16),
            new Pose().Stride(0, 10).Face(0, -8, -10).Arm("R", 10, 150, 4).Arm("L", 0, 40, 100, 20).Rise(.4f),
            new Pose().Stride(0, 14).Face(0, -6, -8).Arm("R", 10, 148, 6).Arm("L", 0, 44, 100, 20)),
        // Nobody behind them saw it happen.
        [EJob.paladin] = new(Held.Shield, 1, new Pose().Stride(22, 8).Face(-14, 14, 12).Arm("L", 84, 4, 96, 20).Arm("R", 10, 30, 60).Crouch(.08f),
            new Pose().Arm("L", 62, 6, 70, 30).Arm("R", 20, 18, 30).Turn("chest", 2).Turn("L11", 4),
            new Pose().Stride(0, 6).Face(0, -4).Arm("L", 60, 10, 80, 20).Arm("R", 60, 0, 90, 50),
            new Pose().Stride(0, 4).Face(0, 22, 14).Arm("L", 20, 16, 40).Arm("R", 50, 0, 110, 50),
            new Pose().Stride(0, 6).Face(0, -4, -4).Arm("L", 50, 10, 70, 20).Arm("R", 0, 16, 16)),
        // The hat comes first, the lecture second.
        [EJob.mage] = new(Held.Wand, 14, new Pose().Stride(-14, 4).Face(8, -20, 16).Arm("L", 30, 40, 40).Arm("R", 130, 36, 116, 10),
            new Pose().Arm("L", 20, 20, 40).Arm("R", 66, -4, 130, 20).Turn("chest", 12).Turn("L11", 2, 0, 12),
            new Pose().Stride(0, 4).Face(-10, -4, -6).Arm("L", 10, 24, 50).Arm("R", 120, 20, 40),
            new Pose().Stride(0, 4).Face(6, -2, 4).Arm("L", 10, 24, 50).Arm("R", 110, 30, 96, 20),
            new Pose().Stride(0, 4).Face(0, -6, -8).Arm("L", 10, 24, 50).Arm("R", 126, 26, 26)),
        // Was asleep anyway.
        [EJob.necromancer] = new(Held.Wand, 18, new Pose().Stride(-8, 6).Face(20, -10, 24).Turn("chest", 0, 0, 16).Arms(-10, 50, 20).Shut(),
            Arms(40, 4, 120, 40).Turn("chest", 30).Turn("L11", 22, 0, 22).Shut(), new Pose().Stride(0, 8).Face(0, -20, -22).Arms(0, 146, 30).Shut(),
            new Pose().Stride(0, 8).Face(0, -22, -24).Turn("chest", 0, 0, 10).Arms(0, 138, 50).Shut(),
            new Pose().Stride(0, 4).Face(6, 4, 12).Arm("L", 16, 30, 60).Arm("R", 76, 6, 130, 20).Shut()),
        // Steps aside a moment too late, and looks for the hat.
        [EJob.ranger] = new(Held.Bow, 25, new Pose().Stride(10, 16).Face(-30, 10, 8).Turn("hips", 0, 0, 12).Arm("L", 20, 60, 20).Arm("R", 60, 20, 110),
            new Pose().Arm("L", 10, 30, 20).Arm("R", 120, 30, 120, 10).Turn("chest", 4).Turn("L11", -8, 26),
            new Pose().Stride(12, 6).Face(-20, -2).Arm("L", 10, 30, 30).Arm("R", 116, 26, 124, 16),
            new Pose().Stride(12, 6).Face(28, -2).Arm("L", 10, 30, 30).Arm("R", 116, 26, 124, 16),
            new Pose().Stride(0, 8).Face(0, -8, -10).Arm("L", 20, 128, 6).Arm("R", -10, 40, 92, 44)),
        // Not the lute!
        [EJob.bard] = new(Held.Guitar, 27, new Pose().Stride(-12, 6).Face(60, 18, 10).Arms(40, 10, 100, 40),
            Arms(30, 16, 90, 40).Turn("chest", 16).Turn("L11", 8, 0, -14),
            new Pose().Stride(0, 10).Face(0, -16, -14).Arm("L", 20, 60, 60).Arm("R", 10, 130, 10),
            new Pose().Stride(14, 4).Face(0, 52, 16).Arm("L", -30, 30, 20).Arm("R", 40, 0, 96, 40),
            new Pose().Stride(0, 8).Face(0, -10, -10).Arms(10, 104, 16)),
        // Counts it as an exercise.
        [EJob.fighter] = new(Held.Fist, 33, new Pose().Stride(-20, 8).Face(-40, -10, 6).Arm("L", 60, 14, 110).Arm("R", 30, 30, 130),
            Arms(96, 4, 6).Turn("chest", 46).Turn("L11", -10),
            new Pose().Stride(0, 14).Face(-20, 0).Arm("L", 84, 6, 10).Arm("R", 20, 30, 120),
            new Pose().Stride(0, 14).Face(20, 0).Arm("R", 84, 6, 10).Arm("L", 20, 30, 120),
            new Pose().Stride(0, 16).Face(0, -8, -10).Arms(0, 96, 96)),
        // Was never here.
        [EJob.assassin] = new(Held.TwoWeapon, 9, new Pose().Stride(0, 10).Face(0, -44, 20).Arms(-30, 50, 20).Crouch(.12f),
            Arms(58, 2, 100, 50).Turn("chest", 34).Turn("L11", 20),
            new Pose().Stride(14, 6).Face(46, 8).Arms(20, 30, 90), new Pose().Stride(14, 6).Face(-46, 8).Arms(20, 30, 90),
            new Pose().Stride(4, 4).Face(0, 10, 12).Arm("L", 0, 14, 20).Arm("R", 84, -2, 132, 26)),
        // Notes it down, and will come back to it.
        [EJob.priest] = new(Held.Wand, 20, new Pose().Stride(-10, 4).Face(-6, -12, 2).Arm("L", 14, 34, 70).Arm("R", 0, 44, 96, 50),
            new Pose().Arm("L", 14, 24, 50).Arm("R", 112, 10, 128, 24).Turn("chest", 10).Turn("L11", 10),
            new Pose().Stride(0, 4).Face(0, 4, 8).Arms(60, -6, 70, 40), new Pose().Stride(0, 4).Face(0, 4, 8).Arm("L", 70, -10, 60, 40)
                .Arm("R", 50, -6, 86, 40), new Pose().Stride(0, 5).Face(0, -4, -4).Arms(-8, 42, 88, 50)),
        // It doesn't matter.
        [EJob.shaman] = new(Held.Wand, 17, new Pose().Stride(-4, 4).Face(4, -5, 6).Turn("L11", 0, 0, 10).Arm("L", 14, 34, 66).Arm("R", 10, 30, 40),
            Arms(34, 34, 76).Turn("chest", -2).Turn("L11", -4).Shut(),
            new Pose().Stride(16, 10).Face(40, 8, -6).Arm("L", 20, 120, 20).Arm("R", 40, 60, 60),
            new Pose().Stride(-16, 10).Face(-40, 8, -6).Arm("R", 20, 120, 20).Arm("L", 40, 60, 60),
            new Pose().Stride(0, 4).Face(0, -2).Arms(10, 50, 70, -30)),
    };

    /// <summary>Clips called "Hurt", "Death", "Dead" and "WinPose", with the number of the class.</summary>
    public IEnumerable<Clip> Moments(int job)
    {
        var (stands, hurt, sits) = (Stances.Of(Stance), Holding(Hurt), Sitting());
        yield return Poses.Through($"Hurt{job}", (0, stands), (.12f, hurt), (.36f, hurt), (.8f, stands));
        yield return Poses.Through($"Death{job}", (0, stands), (.2f, hurt), (.6f, hurt.Copy().Crouch(.1f)), (1, sits.Copy().Rise(.08f)),
            (1.15f, sits.Copy().Turn("chest", 8)), (1.6f, sits));
        yield return new Clip($"Dead{job}", 3.2f, t => Sitting().Alive(t, 3.2f, 1.4f));
        yield return Poses.Through($"WinPose{job}",
            [(0, stands), (Before, stands.Copy().Crouch(.1f)), .. Cheer.Select((pose, i) => (Before + (i + 1) * Each, Holding(pose))),
            (Before + Cheer.Length * Each + After, Holding(Cheer[^1]))]);
    }

    Pose Sitting() => Holding(Down, isDown: true).OnTheFloor();

    /// <summary>With its weapons upright; blades lie down with whoever sits.</summary>
    Pose Holding(Pose pose, bool isDown = false) => Held switch
    {
        Held.Shield => pose.Copy().Aim("L", 0, 6, 8).Aim("R", isDown ? 84 : 0, isDown ? 60 : 14),
        Held.TwoWeapon => pose.Copy().Aim("L", isDown ? 84 : 40, 50).Aim("R", isDown ? 84 : 40, 50),
        Held.Wand => pose.Copy().Aim("L", 0, 10),
        Held.Bow => pose.Copy().Aim("L", 10, 12, -90),
        Held.Guitar => pose.Copy().Aim("L", 0, 58),
        _ => pose.Copy(),
    };
}
