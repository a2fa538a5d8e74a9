/*
 * Draws the casting meshes once as seen from the sun, without perspective, and keeps the depth
 * nearest to the sun for each texel. Sun then compares a point with the texels round it. The map
 * is complete when the constructor ends and is only read afterwards.
 */
using System.Runtime.Intrinsics;

namespace Velmora.Builder.Photo;

/// <summary>What the sun sees first; everything behind lies in shadow.</summary>
sealed class Shadow
{
    /// <summary>Metres round the target that have shadows.</summary>
    const float Reach = 22;

    readonly int _size;
    readonly Canvas _canvas;
    readonly Matrix4x4 _view;
    readonly float _scale;

    public Shadow(IReadOnlyCollection<Subject> subjects, Shot shot)
    {
        _size = Math.Clamp(2 * Math.Max(shot.Width, shot.Height), 512, 2048);       // small pictures need no fine shadows
        // Depths here are plain view Z and may be negative, so empty texels start at the lowest
        // value and shade nothing.
        _canvas = new(_size, _size, float.MinValue);
        var casting = subjects.Where(s => !s.Sky).ToList();
        var middle = shot.Shadowed ?? shot.Target;
        var farthest = casting.SelectMany(s => s.Mesh.Vertices).Select(v => (v.Position - middle).Length()).DefaultIfEmpty(1).Max();
        // Texels per metre. Small scenes fill the map and get finer shadows; beyond Reach there
        // are none.
        _scale = _size / 2f / (MathF.Min(farthest, Reach) * 1.02f);
        _view = Matrix4x4.CreateLookAt(middle + shot.Light.Sun, middle, Vector3.UnitY);
        foreach (var mesh in casting.Select(s => s.Mesh))
            for (var i = 0; i < mesh.Triangles.Count; i += 3)
                _canvas.Add(At(mesh.Vertices[mesh.Triangles[i]].Position), At(mesh.Vertices[mesh.Triangles[i + 1]].Position),
                    At(mesh.Vertices[mesh.Triangles[i + 2]].Position), 0);
        _canvas.Draw();
    }

    Vector3 At(Vector3 position)
    {
        var p = Vector3.Transform(position, _view);
        return new(p.X * _scale + _size / 2f, p.Y * _scale + _size / 2f, p.Z);
    }

    /// <summary>The share of sunlight that gets there: soft over a texel.</summary>
    public float Sun(Vector3 position, Vector3 normal)
    {
        // Moved off the surface by 2.5 texels, and below by 1.5 towards the sun, so that a surface
        // does not shade itself.
        var p = At(position + normal * (2.5f / _scale));
        var z = p.Z + 1.5f / _scale;
        float x = p.X - .5f, y = p.Y - .5f;
        int left = (int)MathF.Floor(x), top = (int)MathF.Floor(y);
        // Leaves room for the 4 by 4 block read below, from left - 1 to left + 2.
        if (left < 1 || top < 1 || left >= _size - 2 || top >= _size - 2)
            return 1;
        float fx = x - left, fy = y - top;
        // Outer texels share one weight by the fraction, so each direction sums to 3 and the whole
        // to 9.
        var across = Vector128.Create(1 - fx, 1, 1, fx);
        var sum = Vector128<float>.Zero;
        for (var row = 0; row < 4; row++)
        {
            var depth = Vector128.Create<float>(_canvas.Depth.AsSpan((top - 1 + row) * _size + left - 1, 4));
            sum += (Vector128.LessThanOrEqual(depth, Vector128.Create(z)) & across) * (row == 0 ? 1 - fy : row == 3 ? fy : 1);
        }
        return Vector128.Sum(sum) / 9;
    }
}
