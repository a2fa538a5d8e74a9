using System.Numerics;
using SharpGLTF.Schema2;
using Velmora.Builder.Modelling;
using Xunit;
using Mesh = Velmora.Builder.Modelling.Mesh;

namespace Velmora.Builder.Tests.Modelling;

public class CoarseningTests
{
    static readonly Vector3 Red = new(1, 0, 0), Gold = new(1, .8f, 0);

    /// <summary>
    /// After the name come the largest shares of the triangles that may remain, far away and in the
    /// shadow; the box may keep all of its own.
    /// </summary>
    public static TheoryData<string, float, float> Cases =>
        new() { { "striped ball", .5f, .25f }, { "limb", .6f, .35f }, { "cloth", .7f, .5f }, { "box", 1, 1 } };

    static Mesh Make(string name) => name switch
    {
        "striped ball" => Shapes.Ball(.3f, 32, 20).Turn(20, 30).Paint(place => MathF.Abs(place.Y) < .05f ? Gold : Red),
        "limb" => Shapes.Limb(.12f, .08f, .5f, 20, 6).Turn(20, 30),
        "cloth" => Shapes.Sheet((u, v) => new(u, v, .1f * MathF.Sin(u * 3)), 20, 20),
        _ => Shapes.Box(1, 2, 3),
    };

    /// <summary>A hole would show the outline behind it, as a black line in the middle of a face.</summary>
    [Theory, MemberData(nameof(Cases))]
    public void A_figure_far_away_has_fewer_corners_and_no_holes(string name, float far, float shadow)
    {
        var mesh = Make(name);
        // Corners that share a place but not a normal or colour have to count as one here, or
        // every seam would look like a hole.
        var places = Array.ConvertAll([.. mesh.Vertices], static v => ShapesTests.Round(v.Position));
        var fewer = ModelRoot.ParseGLB(GltfWriter.Write(new Velmora.Builder.Modelling.Model("").With("", mesh))).LogicalMeshes[0].Primitives[0]
            .GetVertexAccessor("_FEWER").AsVector2Array();

        Assert.InRange(Count(corner => (int)fewer[corner].X), 1, Count(corner => corner) * far);
        Assert.InRange(Count(corner => (int)fewer[corner].Y), 1, Count(corner => corner) * shadow);
        for (var i = 0; i < fewer.Count; i++)
            Assert.Equal(mesh.Vertices[i].Color, mesh.Vertices[(int)fewer[i].X].Color);

        // The triangles that are left, which have to be as closed as they were.
        int Count(Func<int, int> standIn)
        {
            var (count, sides) = (0, new Dictionary<(Vector3, Vector3), int>());
            for (var i = 0; i < mesh.Triangles.Count; i += 3)
            {
                var p = mesh.Triangles.GetRange(i, 3).ConvertAll(corner => places[standIn(corner)]);
                if (p.Distinct().Count() < 3)
                    continue;
                count++;
                for (var j = 0; j < 3; j++)
                    sides[(p[j], p[(j + 1) % 3])] = sides.GetValueOrDefault((p[j], p[(j + 1) % 3])) + 1;
            }
            // Each side has to be walked as often one way as the other. These are numbers and not
            // a set because folding can bring several triangles to one side.
            Assert.All(sides, side => Assert.Equal(side.Value, sides.GetValueOrDefault((side.Key.Item2, side.Key.Item1))));
            return count;
        }
    }
}
