/*
 * Checks that generated shapes are closed, look outwards and have the right volume, and that the
 * hull directions used for outlines are sound. Each solid is walked triangle by triangle, pairing
 * its sides and adding up signed volumes. Round decides which corners count as the same place, and
 * the coarsening tests use it too.
 */
using System.Numerics;
using Velmora.Builder.Modelling;
using Xunit;

namespace Velmora.Builder.Tests.Modelling;

public class ShapesTests
{
    static readonly Vector3[] Bow = [new(0, 0, 1), new(.4f, .6f, 1.1f), new(0, 1.2f, .8f)];

    /// <summary>
    /// Many volumes follow from geometry: the ball of radius 1 has 4π/3 = 4.19, the cone π/3 =
    /// 1.05, the ring 2π² · 1 · .316² = 1.97.
    /// </summary>
    public static TheoryData<string, float> Solids => new()
    {
        { "ball", 4.19f }, { "lathe", 3.14f }, { "limb", .78f }, { "cylinder", 3.14f }, { "cone", 1.05f }, { "ring", 1.97f },
        { "box", 6 }, { "rounded box", 5.9f }, { "star", .19f }, { "lock", .035f }, { "tube", .18f },
    };

    static Mesh Make(string name) => name switch
    {
        "ball" => Shapes.Ball(1, 40, 24),
        "lathe" => Shapes.Lathe([(0, 0), (1, 0), (1, 1), (0, 1)], 60),
        "limb" => Shapes.Limb(.4f, .4f, 1, 40, 8),
        "cylinder" => Shapes.Cylinder(1, 1, 1, 60),
        "cone" => Shapes.Cylinder(1, 0, 1, 60),
        "ring" => Shapes.Ring(1, .316f, 60, 30),
        "box" => Shapes.Box(1, 2, 3),
        "rounded box" => Shapes.Box(1, 2, 3, .1f),
        "star" => Shapes.Extrude([(0, 1), (-.2f, .2f), (-1, 0), (-.2f, -.2f), (0, -1), (.2f, -.2f), (1, 0), (.2f, .2f)], .25f, .02f),
        "lock" => Shapes.Lock(Bow, .2f, .1f),
        _ => Shapes.Tube(Bow, .2f, around: 12),
    };

    /// <summary>The volume is right only when every face is there and looks outwards.</summary>
    [Theory, MemberData(nameof(Solids))]
    public void Solids_are_closed_and_look_outwards(string name, float volume)
    {
        var mesh = Make(name);
        var open = new HashSet<(Vector3, Vector3)>();
        var sum = 0f;
        for (var i = 0; i < mesh.Triangles.Count; i += 3)
        {
            var corners = mesh.Triangles.GetRange(i, 3).Select(corner => mesh.Vertices[corner]).ToArray();
            var p = corners.Select(v => Round(v.Position)).ToArray();
            // Neighbours walk their common side in opposite directions. A side waits in the set
            // until its reverse turns up, so whatever is left at the end borders a hole or a face
            // turned round.
            for (var j = 0; j < 3; j++)
                if (!open.Remove((p[(j + 1) % 3], p[j])))
                    open.Add((p[j], p[(j + 1) % 3]));
            var face = Vector3.Cross(p[1] - p[0], p[2] - p[0]);
            // This is the signed volume of the tetrahedron between the face and the origin. Over a
            // closed surface the parts outside cancel; a face looking inwards would count against
            // the sum.
            sum += Vector3.Dot(p[0], face) / 6;
            Assert.All(corners, v => Assert.True(Vector3.Dot(v.Normal, face) > -1e-6f, "a normal looks inwards"));
            Assert.All(corners, v => Assert.Equal(1, v.Hull.Length(), .001f));
        }
        Assert.Empty(open);
        // Flat faces only approximate round shapes, so 8 percent is allowed, and .01 more for the
        // small solids.
        Assert.Equal(volume, sum, volume * .08f + .01f);
    }

    [Fact]
    public void The_outline_of_cloth_lies_along_its_rim()
    {
        var cloth = Shapes.Sheet((u, v) => new(u, v, 0), 2, 2);
        // That is 2 × 2 fields of two triangles each, on both sides of the cloth.
        Assert.Equal(16, cloth.Triangles.Count / 3);
        Assert.All(cloth.Vertices.Where(v => v.Position == new Vector3(1, .5f, 0)), v => Assert.Equal(Vector3.UnitX, v.Hull));
    }

    /// <summary>Corners that meet there are one.</summary>
    internal static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 4), MathF.Round(v.Y, 4), MathF.Round(v.Z, 4));
}
