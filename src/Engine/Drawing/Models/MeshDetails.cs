namespace Velmora.Engine;

/// <summary>Corners of a mesh that are enough in the place of one; often it is itself.</summary>
/// <param name="Far">Where the figure is small in the picture.</param>
/// <param name="Shadow">In its shadow.</param>
public readonly record struct StandIn(int Far, int Shadow);

/// <summary>
/// How much of a mesh is drawn. Outlines and shadows know no normals, for which hard edges double corners, and an outline has nothing of parts without one.
/// </summary>
enum Detail { Full, Outline, Far, FarOutline, Shadow }

/// <summary>The triangles of a mesh, and once more for each detail that needs fewer corners.</summary>
sealed class MeshDetails
{
    readonly int[] _first = new int[5];             // where the triangles of each detail begin
    readonly int[]?[] _left = new int[]?[5];        // how many corners are left before each triangle of the mesh, and of it all; none: every one
    int[]? _corners;

    public MeshDetails(Mesh mesh)
    {
        _corners = mesh.Triangles;
        if (!Array.Exists(mesh.Vertices, static v => v.Hull != 0))      // no figure: its shadow is seldom drawn
            return;
        var bare = FindBare(mesh.Vertices);
        var corners = new List<int>(mesh.Triangles);
        Add(Detail.Outline, corner => bare[corner]);
        if (mesh.Fewer is { } fewer)
        {
            Add(Detail.Far, corner => fewer[corner].Far);
            Add(Detail.FarOutline, corner => bare[fewer[corner].Far]);
            Add(Detail.Shadow, corner => bare[fewer[corner].Shadow]);
        }
        else
            (_first[(int)Detail.FarOutline], _left[(int)Detail.FarOutline]) = (_first[(int)Detail.Outline], _left[(int)Detail.Outline]);
        _corners = [.. corners];

        void Add(Detail detail, Func<int, int> standIn)
        {
            _first[(int)detail] = corners.Count;
            var left = _left[(int)detail] = new int[mesh.Triangles.Length / 3 + 1];
            for (var i = 0; i < mesh.Triangles.Length; i += 3)
            {
                var (a, b, c) = (standIn(mesh.Triangles[i]), standIn(mesh.Triangles[i + 1]), standIn(mesh.Triangles[i + 2]));
                var (atA, atB, atC) = (mesh.Vertices[a].Position, mesh.Vertices[b].Position, mesh.Vertices[c].Position);
                var isDrawn = detail is Detail.Far or Detail.Shadow || (mesh.Vertices[a].Hull | mesh.Vertices[b].Hull | mesh.Vertices[c].Hull) != 0;
                if (isDrawn && atA != atB && atB != atC && atC != atA)
                    corners.AddRange([a, b, c]);
                left[i / 3 + 1] = corners.Count - _first[(int)detail];
            }
        }
    }

    /// <summary>For each corner the first that looks the same without normals.</summary>
    static int[] FindBare(MeshVertex[] vertices)
    {
        var known = new Dictionary<(System.Numerics.Vector3, uint, uint, int), int>(vertices.Length);
        var first = new int[vertices.Length];
        for (var i = 0; i < first.Length; i++)
        {
            ref readonly var v = ref vertices[i];
            var looks = (v.Position, v.Hull, v.Color, v.BoneA | v.BoneB << 8 | v.Weight << 16);
            first[i] = known.TryAdd(looks, i) ? i : known[looks];
        }
        return first;
    }

    /// <summary>All of them, for the graphics card; they are not kept here.</summary>
    public int[] TakeCorners()
    {
        var corners = _corners!;
        _corners = null;
        return corners;
    }

    /// <summary>Where some of the mesh's triangles lie in a detail.</summary>
    public (int First, int Count) Find(Detail detail, int first, int count) => _left[(int)detail] is { } left
        ? (_first[(int)detail] + left[first / 3], left[(first + count) / 3] - left[first / 3]) : (_first[(int)detail] + first, count);
}
