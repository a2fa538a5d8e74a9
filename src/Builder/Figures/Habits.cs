/*
 * Makes the knights' clips for the time outside battle, each a name, a length and a function from
 * time to pose. Some are key poses joined by Poses.Through, others work out their angles from
 * sines. Pose methods change the pose they are called on, so a pose that serves several keys is
 * copied before it is altered; stand is shared by many clips and has to stay as it is.
 */
namespace Velmora.Builder.Figures;

/// <summary>What knights do between battles: greet, thank, read, drink, cheer.</summary>
public static class Habits
{
    public static IEnumerable<Clip> Of(bool isMale)
    {
        var stand = Movements.AtEase(isMale);
        yield return Hello(stand);

        // Looks about: somebody was looking for them
        yield return new Clip("Stand02", 6.4f, t => Movements.AtEase(isMale).Turn("L11", 0, 26 * MathF.Sin(t / 6.4f * MathF.Tau))
            .Turn("chest", 0, 8 * MathF.Sin((t - .2f) / 6.4f * MathF.Tau)).Alive(t, 6.4f));
        yield return Resting("Stand03", new Pose().Stride(0, 8).Face(6, -2).Arms(-8, 40, 84, 50));

        // With a mug, in the left hand and in the right
        foreach (var (number, side, other) in ((string, string, string)[])[("04", "L", "R"), ("05", "R", "L")])
        {
            yield return Drinking("Stand" + number, side, other);
            yield return OnSeat(Drinking("Sit" + number, side, other));
        }

        var ready = new Pose().Stride(0, 6).Face(0, -4).Arm("R", 60, 10, 118, 30).Arm("L", 0, 14, 16).Aim("R");
        yield return Poses.Through("Stand06", (0, stand), (.4f, ready), (1.6f, ready.Copy().Turn("L11", 10)), (2.2f, stand));
        var bow = new Pose().Stride(10).Face(0, 34, 14).Arm("R", 40, 0, 100, 40).Arm("L", -30, 30, 20);
        yield return Poses.Through("Stand07", (0, stand), (.5f, bow), (1.3f, bow), (2, stand));
        var stretch = new Pose().Stride(0, 8).Face(0, -14, -14).Arms(0, 142, 20).Shut();
        yield return Poses.Through("Stand08", (0, stand), (.7f, stretch), (1.6f, stretch.Copy().Turn("chest", 0, 0, 8)), (2.4f, stand));

        var jump = new Pose().Stride(0, 8).Face(0, -6, -8).Arms(10, 142, 10);
        // Crouches by .12 to take off, is highest at .45 and .95 with a landing after each, and
        // ends on jump instead of stand, so the arms stay up.
        yield return Poses.Through("Win1h01", (0, stand), (.2f, stand.Copy().Crouch(.12f)), (.45f, jump.Copy().Rise(.4f)), (.7f, jump.Copy().Crouch(.08f)),
            (.95f, jump.Copy().Rise(.4f)),
            (1.2f, jump.Copy().Crouch(.08f)), (1.5f, jump), (2.2f, jump));

        yield return Resting("Quest06", new Pose().Stride(0, 4).Face(0, 4, 22).Arms(34, 6, 84, 26).Aim("L", -40).Aim("R", -40));
        // The sines take 1.6 and .8 seconds, two and four whole cycles in 3.2, so the gesture has
        // no jump where the clip repeats.
        var talk = new Clip("Talk", 3.2f, t => new Pose().Stride(0, 5).Face(0, -2).Arm("L", 0, 14, 16)
            .Arm("R", 30 + 10 * MathF.Sin(t / 1.6f * MathF.Tau), 26, 76 + 14 * MathF.Sin((t + .2f) / .8f * MathF.Tau), 10).Alive(t, 3.2f));
        yield return talk;
        yield return OnSeat(talk with { Name = "SitTalk" });

        var glad = new Pose().Stride(0, 4).Face(0, -4, -6).Arms(56, 6, 118, 40).Shut();
        yield return Poses.Through("GiftGood", (0, stand), (.3f, glad), (.55f, glad.Copy().Rise(.18f)), (.8f, glad), (1.05f, glad.Copy().Rise(.18f)),
            (1.3f, glad), (2.4f, glad), (2.8f, stand));
        var puzzled = new Pose().Stride(0, 4).Face(0, 2, 10).Turn("L11", 0, 0, 14).Arm("R", 110, 40, 130, 10).Arm("L", 0, 14, 30);
        yield return Poses.Through("GiftBad", (0, stand), (.5f, puzzled), (1.2f, puzzled.Copy().Turn("elbowR", -12)), (1.5f, puzzled), (2.2f, puzzled),
            (2.8f, stand));
    }

    /// <summary>Raises a hand and waves.</summary>
    /// <param name="side">That of the hand.</param>
    public static Clip Hello(Pose stand, string side = "R")
    {
        // Mirrors the sideways angles for the left hand. The side is also appended to bone names,
        // so it has to be "R" or "L".
        var sign = side == "R" ? 1 : -1;
        var up = stand.Copy();
        // Clears what the resting pose had set on this arm, so that nothing of it is left in the
        // raised one.
        foreach (var bone in (ReadOnlySpan<string>)["arm", "elbow", "hand"])
            up.Turns.Remove(bone + side);
        up.Arm(side, 20, 120, 40).Turn("L11", -4, 0, sign * -6);
        // Each key starts from a fresh copy of up, so swings such as -16 and 22 are measured from
        // the same raised arm.
        Pose Wave(float aside) => up.Copy().Turn("elbow" + side, 0, 0, sign * aside);
        return Poses.Through("Hello", (0, stand), (.35f, Wave(-16)), (.6f, Wave(22)), (.85f, Wave(-16)), (1.1f, Wave(22)), (1.35f, Wave(-10)), (1.9f, stand));
    }

    /// <summary>
    /// The lambda calls the clip passed in, not the new one, so it doesn't call itself. The name is
    /// kept, so the caller has to give the sitting name, as SitTalk does.
    /// </summary>
    static Clip OnSeat(Clip clip) => clip with { At = t => clip.At(t).Seated() };

    /// <summary>
    /// The pose is captured once for all samples, so each works on a copy and leaves no changes
    /// behind for the next.
    /// </summary>
    static Clip Resting(string name, Pose pose) => new(name, 6.4f, t => pose.Copy().Alive(t, 6.4f));

    static Clip Drinking(string name, string side, string other)
    {
        var holds = new Pose().Stride(0, 5).Face(0, -2).Arm(side, 26, 18, 84, 10).Arm(other, 0, 12, 18).Aim(side);
        var drinks = new Pose().Stride(0, 5).Face(0, -6, -14).Arm(side, 70, 14, 112, 26).Arm(other, 0, 12, 18).Aim(side, -50).Shut();
        // Begins and ends with the same pose, so the 6.4 seconds can repeat; the sip is held from
        // 3.9 to 4.8.
        return Poses.Through(name, (0, holds), (2.4f, holds.Copy().Turn("L11", 0, 14)), (3.4f, holds), (3.9f, drinks), (4.8f, drinks), (5.3f, holds),
            (6.4f, holds));
    }
}
