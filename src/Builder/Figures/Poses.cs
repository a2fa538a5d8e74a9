namespace Velmora.Builder.Figures;

/// <summary>Words for how a knight stands. Angles are degrees; a side is "L" or "R", the knight's own.</summary>
public static class Poses
{
    /// <summary>An arm raised forward and outward from hanging, turned inward, its elbow bent.</summary>
    public static Pose Arm(this Pose pose, string side, float forward, float outward, float elbow, float inward = 0) => pose
        .Turn("arm" + side, -forward, Sign(side) * -inward, Sign(side) * outward)
        .Turn("elbow" + side, -elbow);

    /// <summary>Feet apart, one before the other, soles flat: positive puts the left foot forward.</summary>
    public static Pose Stride(this Pose pose, float step, float apart = 4)
    {
        foreach (var (side, sign) in (ReadOnlySpan<(string, int)>)[("L", 1), ("R", -1)])
            pose.Turn("leg" + side, -sign * step, 0, sign * apart).Turn("knee" + side, sign * step, 0, -sign * apart);
        return pose.Move("hips", 0, -.33f * (1 - MathF.Cos(step * MathF.PI / 180) * MathF.Cos(apart * MathF.PI / 180)), 0);
    }

    /// <summary>Turns hips and chest to the knight's left, while the face still looks ahead.</summary>
    public static Pose Face(this Pose pose, float left, float lean = 0, float chin = 0) => pose
        .Turn("hips", 0, left * .4f).Turn("chest", lean, left * .6f).Turn("L11", chin - lean * .7f, -left * .9f);

    /// <summary>
    /// Bends the wrist so that what the hand holds stands upright, looking ahead, but for these degrees. Comes last: it
    /// depends on how the arm is held.
    /// </summary>
    public static Pose Aim(this Pose pose, string side, float forward = 0, float outward = 0, float left = 0)
    {
        var elbow = Quaternion.Identity;
        foreach (var bone in (ReadOnlySpan<string>)["hips", "chest", "arm" + side, "elbow" + side])
            elbow *= pose.TurnOf(bone);
        var goal = Angles.ToQuaternion(new(forward, 0, -Sign(side) * outward)) * Angles.ToQuaternion(new(0, left, 0));
        pose.Turns["hand" + side] = Quaternion.Conjugate(elbow) * goal * Angles.ToQuaternion(new(-90, 0, 0));
        return pose;
    }

    /// <summary>Metres: as high as the chairs and stools of all rooms.</summary>
    const float SeatHeight = .44f;

    /// <summary>The same on a chair: legs too short for it, feet free. The origin is the floor below the seat.</summary>
    /// <param name="size">Against a knight.</param>
    /// <param name="tall">How much higher the body is built.</param>
    public static Pose Seated(this Pose stands, float size = 1, float tall = 1)
    {
        var pose = stands.Copy();
        foreach (var bone in (ReadOnlySpan<string>)["hips", "legL", "legR", "kneeL", "kneeR"])
        {
            pose.Turns.Remove(bone);
            pose.Moves.Remove(bone);
        }
        var higher = SeatHeight / (Rig.Unit * size) + .13f - Rig.At(Joint.Hips).Y * tall;
        return pose.Move("hips", 0, higher, .15f).Turn("legL", -84, 0, 10).Turn("legR", -84, 0, -10).Turn("kneeL", 26).Turn("kneeR", 26)
            .Turn("cloak", 14).Turn("hem", 30);
    }

    /// <summary>Sits there with stretched legs.</summary>
    public static Pose OnTheFloor(this Pose pose) => pose.Move("hips", 0, -.47f, -.1f)
        .Turn("legL", -84, 0, 14).Turn("legR", -84, 0, -14).Turn("kneeL", 8).Turn("kneeR", 8).Turn("cloak", 24).Turn("hem", 50);

    /// <summary>Both arms alike.</summary>
    public static Pose Arms(this Pose pose, float forward, float outward, float elbow, float inward = 0) =>
        pose.Arm("L", forward, outward, elbow, inward).Arm("R", forward, outward, elbow, inward);

    public static Pose Copy(this Pose pose)
    {
        var copy = new Pose();
        foreach (var (bone, turn) in pose.Turns)
            copy.Turns[bone] = turn;
        foreach (var (bone, move) in pose.Moves)
            copy.Moves[bone] = move;
        foreach (var (bone, scale) in pose.Scales)
            copy.Scales[bone] = scale;
        return copy;
    }

    public static Pose Mix(Pose from, Pose to, float share)
    {
        var mixed = new Pose();
        foreach (var bone in from.Turns.Keys.Union(to.Turns.Keys))
            mixed.Turns[bone] = Quaternion.Slerp(from.TurnOf(bone), to.TurnOf(bone), share);
        foreach (var bone in from.Moves.Keys.Union(to.Moves.Keys))
            mixed.Moves[bone] = Vector3.Lerp(from.Moves.GetValueOrDefault(bone), to.Moves.GetValueOrDefault(bone), share);
        foreach (var bone in from.Scales.Keys.Union(to.Scales.Keys))
            mixed.Scales[bone] = Vector3.Lerp(from.Scales.GetValueOrDefault(bone, Vector3.One), to.Scales.GetValueOrDefault(bone, Vector3.One), share);
        return mixed;
    }

    /// <summary>A movement through poses at given seconds, soft at each; the last one's time is its length.</summary>
    public static Clip Through(string name, params (float Time, Pose Pose)[] keys) => new(name, keys[^1].Time, t =>
    {
        var i = Math.Clamp(Array.FindLastIndex(keys, key => key.Time <= t), 0, keys.Length - 2);
        var share = Math.Clamp((t - keys[i].Time) / (keys[i + 1].Time - keys[i].Time), 0, 1);
        return Mix(keys[i].Pose, keys[i + 1].Pose, share * share * (3 - 2 * share));
    });

    /// <summary>Lids that are half way out of the head look half closed instead.</summary>
    static Pose WithLids(this Pose pose)
    {
        var closed = (pose.Moves.GetValueOrDefault("lids").Z / Head.LidDepth - .2f) / .8f;
        if (closed >= .99f)
            return pose;
        pose.Moves.Remove("lids");
        return closed <= 0 ? pose : pose.Move("lids", 0, 0, Head.LidDepth + .015f * (1 - closed)).Scale("lids", 1, MathF.Max(closed, .05f), 1);
    }

    /// <summary>Lets hair and cloak arrive after the body that carries them.</summary>
    public static Clip Trailing(this Clip clip) => clip with
    {
        At = t =>
        {
            var pose = clip.At(t);
            var before = clip.At(MathF.Max(0, t - .12f));
            Vector3 Behind(string bone)
            {
                var back = before.TurnOf(bone) * Quaternion.Conjugate(pose.TurnOf(bone));
                return new Vector3(back.X, back.Y, back.Z) * (back.W < 0 ? -115 : 115);
            }
            var turned = Vector3.Clamp(Behind("hips") + Behind("chest"), new(-30), new(30));
            var fallen = before.Moves.GetValueOrDefault("hips").Y - pose.Moves.GetValueOrDefault("hips").Y;
            var nodded = Vector3.Clamp(turned + Behind("L11"), new(-25), new(25));
            var lift = Math.Clamp(fallen * 120, -12, 40);
            return pose.Copy().Turn("cloak", turned.X * .5f + lift * .6f, turned.Y * .5f, turned.Z * .5f)
                .Turn("hem", turned.X * .4f + lift * .5f, turned.Y * .4f)
                .Turn("hair", nodded.X * .5f + lift * .5f, nodded.Y * .3f, nodded.Z * .4f).WithLids();
        },
    };

    /// <summary>Lifts the figure whenever a sole would go into the ground.</summary>
    /// <param name="build">How much larger its body is than a knight's.</param>
    public static Clip OnGround(this Clip clip, Vector3? build = null)
    {
        var size = build ?? Vector3.One;
        Bone[] legs = [.. from bone in Rig.Bones where bone.Name is "hips" or "legL" or "legR" or "kneeL" or "kneeR"
            select bone with { Position = bone.Position * size }];
        return clip with
        {
            At = t =>
            {
                var pose = clip.At(t);
                var places = Posing.Stand(legs, pose);
                var low = Body.Sole.Min(corner =>
                    MathF.Min(Vector3.Transform(corner * size, places["kneeL"]).Y, Vector3.Transform(corner * size, places["kneeR"]).Y));
                return low < 0 ? pose.Copy().Move("hips", 0, -low, 0) : pose;
            },
        };
    }

    static int Sign(string side) => side == "L" ? 1 : -1;
}
