using System.Numerics;

namespace Velmora.Builder.Modelling;

/// <summary>How bones stand at one moment: turned in degrees from rest, moved in the model's unit.</summary>
public sealed class Pose
{
    public Dictionary<string, Vector3> Turns { get; } = [];
    public Dictionary<string, Vector3> Moves { get; } = [];
    public Dictionary<string, Vector3> Scales { get; } = [];

    public Pose Turn(string bone, float x, float y = 0, float z = 0)
    {
        Turns[bone] = Turns.GetValueOrDefault(bone) + new Vector3(x, y, z);
        return this;
    }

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
/// <param name="KeysPerSecond">Poses written; between them the game goes straight.</param>
public sealed record Clip(string Name, float Seconds, Func<float, Pose> At, int KeysPerSecond = 12);
