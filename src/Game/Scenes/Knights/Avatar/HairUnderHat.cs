using System.Runtime.CompilerServices;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lets every hair style go with every hat that a knight puts on.</summary>
public static class HairUnderHat
{
    /// <summary>Worked out once for each hat, whoever wears it.</summary>
    static readonly ConditionalWeakTable<Model, RoomUnderHat> Rooms = [];

    /// <summary>The hair as it looks under the hat. Both hang on the same bone.</summary>
    public static Model Fit(Model hair, Model hat)
    {
        var room = Rooms.GetValue(hat, static hat => new(Array.ConvertAll(hat.Mesh.Triangles, corner => hat.Mesh.Vertices[corner].Position)));
        var still = (byte)Array.FindIndex(hair.Joints, joint => hair.Skeleton.Names[joint.Bone] == "head");
        var vertices = hair.Mesh.Vertices.ToArray();
        var lain = room.Lay(Array.ConvertAll(vertices, static vertex => vertex.Position));
        for (var i = 0; i < vertices.Length; i++)
        {
            ref var vertex = ref vertices[i];
            vertex.Position = lain[i].Position;
            vertex.Look |= Look.Face;                       // in the hat's shadow, blond would be brown
            if (lain[i].IsPressed)
                (vertex.Hull, vertex.BoneA, vertex.BoneB, vertex.Weight) = (0, still, still, 255);
        }

        var triangles = new List<int>();
        var slots = new Slot[hair.Slots.Length];
        for (var i = 0; i < slots.Length; i++)
        {
            var (slot, first) = (hair.Slots[i], triangles.Count);
            foreach (var corners in hair.Mesh.Triangles.AsSpan(slot.First, slot.Count).ToArray().Chunk(3))
                if (!corners.All(corner => lain[corner].IsHidden))
                    triangles.AddRange(corners);
            slots[i] = slot with { First = first, Count = triangles.Count - first };
        }
        return new Model(hair.Name, new Mesh(vertices, [.. triangles], hair.Mesh.Fewer), slots, hair.Skeleton, hair.Joints, []);
    }
}
