namespace Velmora.Builder.Figures;

/// <summary>How knights move. One library for each gender; every body has the joints that it names.</summary>
public static class Movements
{
    /// <summary>A model without slots: the skeleton and all movements.</summary>
    public static Model Library(string name, bool isMale)
    {
        var model = new Model(name) { Bones = Rig.Bones };
        model.Clips.Add(new Clip("Stand01", 6.4f, t => AtEase(isMale).Alive(t, 6.4f)));
        for (var number = 1; number <= Stances.Count; number++)
        {
            var stance = Stances.Of(number);
            model.Clips.Add(new Clip($"Battle{number:00}", 3.2f, t => stance.Copy().Alive(t, 3.2f, 1.6f)));
        }
        model.Clips.AddRange([.. Temper.All.SelectMany(temper => (IEnumerable<Clip>)[.. Actions.Blows(temper.Key), .. temper.Value.Moments((int)temper.Key)]),
            .. Actions.Reactions(), .. Habits.Of(isMale)]);
        for (var i = 0; i < model.Clips.Count; i++)
            model.Clips[i] = model.Clips[i].Trailing().OnGround();
        return model;
    }

    /// <summary>Arms hang, weight on both feet; men stand a little wider.</summary>
    public static Pose Standing(bool isMale) => new Pose().Arms(0, isMale ? 14 : 10, 16).Stride(0, isMale ? 4 : 1);

    /// <summary>The same with weapons: a blade points to the ground, staff, bow and shield stand upright.</summary>
    public static Pose AtEase(bool isMale) => Standing(isMale).Aim("L", 0, 8).Aim("R", 126, 14);

    /// <summary>Breathes, blinks, and lets arms, hair and cloak follow late. The length is a whole number of breaths.</summary>
    public static Pose Alive(this Pose pose, float t, float length, float depth = 1)
    {
        const float breath = 1.6f;
        float Wave(float late) => MathF.Sin((t - late) / breath * MathF.Tau) * depth;
        pose.Scale("chest", 1 + .008f * Wave(0), 1 + .012f * Wave(0), 1 + .014f * Wave(0));
        pose.Turn("L11", 1.2f * Wave(.3f)).Turn("armL", 0, 0, 1.4f * Wave(.25f)).Turn("armR", 0, 0, -1.4f * Wave(.25f));
        pose.Turn("elbowL", -1.5f * Wave(.4f)).Turn("elbowR", -1.5f * Wave(.4f));
        pose.Turn("cloak", 2 * Wave(.45f)).Turn("hem", 3 * Wave(.8f)).Turn("hair", 1.6f * Wave(.7f));
        return pose.Blink(t, length * .7f);
    }

    /// <summary>Closes the eyes for a moment.</summary>
    public static Pose Blink(this Pose pose, float t, float at)
    {
        var closed = Math.Clamp(1.5f - MathF.Abs(t - at) * 14, 0, 1);
        return pose.Move("lids", 0, 0, Head.LidDepth * closed);
    }
}
