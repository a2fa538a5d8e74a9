namespace Velmora.Builder.Modelling;

/// <summary>How bones stand at one moment: turned from rest, moved in the model's unit.</summary>
public sealed class Pose
{
    public Dictionary<string, Quaternion> Turns { get; } = [];
    public Dictionary<string, Vector3> Moves { get; } = [];
    public Dictionary<string, Vector3> Scales { get; } = [];

    /// <summary>Degrees round z, then y, then x, on top of what it is turned already.</summary>
    public Pose Turn(string bone, float x, float y = 0, float z = 0)
    {
        Turns[bone] = TurnOf(bone) * Angles.ToQuaternion(new(x, y, z));
        return this;
    }

    public Quaternion TurnOf(string bone) => Turns.GetValueOrDefault(bone, Quaternion.Identity);

    public Pose Move(string bone, float x, float y, float z)
    {
        Moves[bone] = Moves.GetValueOrDefault(bone) + new Vector3(x, y, z);
        return this;
    }

    public Pose Scale(string bone, float x, float y, float z)
    {
        Scales[bone] = new Vector3(x, y, z);
        return this;
    }
}

/// <summary>A movement: the pose at each moment, in seconds.</summary>
public sealed record Clip(string Name, float Seconds, Func<float, Pose> At);

public static class Angles
{
    /// <summary>Degrees round z, then y, then x.</summary>
    public static Quaternion ToQuaternion(Vector3 degrees)
    {
        var half = degrees * (MathF.PI / 360);
        var x = new Quaternion(MathF.Sin(half.X), 0, 0, MathF.Cos(half.X));
        var y = new Quaternion(0, MathF.Sin(half.Y), 0, MathF.Cos(half.Y));
        var z = new Quaternion(0, 0, MathF.Sin(half.Z), MathF.Cos(half.Z));
        return x * y * z;
    }
}
