/*
 * Does on the processor what a skinned mesh goes through when drawn. Stand works out a matrix for
 * each bone from its rest place and the pose, and Posed moves copies of the slots' meshes by the
 * difference between those matrices and the rest ones.
 */
namespace Velmora.Builder.Modelling;

/// <summary>Puts models into a pose without the game, for photographs and tests.</summary>
public static class Posing
{
    /// <summary>Where every bone of the model stands, by name.</summary>
    public static Dictionary<string, Matrix4x4> Stand(this Model model, Pose? pose = null) => Stand(model.Bones, pose);

    public static Dictionary<string, Matrix4x4> Stand(IEnumerable<Bone> bones, Pose? pose)
    {
        var places = new Dictionary<string, Matrix4x4>();
        foreach (var bone in bones)
        {
            var turn = Angles.ToQuaternion(bone.Turn) * (pose?.TurnOf(bone.Name) ?? Quaternion.Identity);
            var local = Matrix4x4.CreateScale(pose?.Scales.GetValueOrDefault(bone.Name, Vector3.One) ?? Vector3.One)
                * Matrix4x4.CreateFromQuaternion(turn)
                * Matrix4x4.CreateTranslation(bone.Position + (pose?.Moves.GetValueOrDefault(bone.Name) ?? default));
            // Row vectors: the bone's own scale, turn and move come first, then the parent's
            // place, which must already be in the dictionary.
            places[bone.Name] = bone.Parent is null ? local : local * places[bone.Parent];
        }
        return places;
    }

    /// <summary>The slots as they look with their bones at these places.</summary>
    public static IEnumerable<Slot> Posed(this Model model, Dictionary<string, Matrix4x4> places)
    {
        var rest = model.Stand();
        var moves = model.Bones.Where(bone => bone.IsJoint).Select(bone =>
        {
            // Takes a vertex from its rest place into the bone's own space, from where the new
            // place carries it out again.
            Matrix4x4.Invert(rest[bone.Name], out var back);
            return back * places[bone.Name];
        }).ToArray();
        return model.Slots.Select(slot => slot with
        {
            Mesh = slot.Mesh.Copy().Each(v =>
            {
                if (moves.Length == 0)
                    return v;
                // The joints are numbered as in GltfWriter's skin, and their matrices are blended
                // by weight before they are applied.
                var move = moves[v.BoneA] * v.Weight + moves[v.BoneB] * (1 - v.Weight);
                v.Position = Vector3.Transform(v.Position, move);
                v.Normal = Surface.Unit(Vector3.TransformNormal(v.Normal, move));
                v.Hull = Surface.Unit(Vector3.TransformNormal(v.Hull, move));
                return v;
            }),
        });
    }
}
