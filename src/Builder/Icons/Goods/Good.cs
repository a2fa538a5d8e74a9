using SkiaSharp;
using Velmora.Builder.Icons.Signs;

namespace Velmora.Builder.Icons.Goods;

/// <summary>A thing that lies in a cell: put together from meshes about one unit high, looking to +z, and photographed.</summary>
sealed class Good(params Mesh[] meshes)
{
    const int Grain = 256;

    readonly List<Subject> _parts = [.. meshes.Select(mesh => new Subject(mesh))];

    public Good Add(params ReadOnlySpan<Mesh> meshes)
    {
        foreach (var mesh in meshes)
            _parts.Add(new(mesh));
        return this;
    }

    public Good Add(Good other)
    {
        _parts.AddRange(other._parts);
        return this;
    }

    /// <summary>A mesh with shapes drawn on its front. Their field is 64 wide, and as high as the mesh.</summary>
    public Good Print(Mesh mesh, params ReadOnlySpan<(SKPath Shape, string Color)> inks)
    {
        var low = mesh.Vertices.Select(v => v.Position).Aggregate(Vector3.Min);
        var size = mesh.Vertices.Select(v => v.Position).Aggregate(Vector3.Max) - low;
        mesh.Each(v => v with { Uv = new((v.Position.X - low.X) / size.X, 1 - (v.Position.Y - low.Y) / size.Y) });
        var drawn = inks.ToArray();
        var png = Medal.Draw(canvas =>
        {
            foreach (var (shape, color) in drawn)
            {
                using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse(color) };
                canvas.DrawPath(shape, paint);
            }
        }, Grain, (int)(Grain * size.Y / size.X), 64);
        _parts.Add(new(mesh) { Picture = Picture.FromPng(png) });
        return this;
    }

    /// <summary>Turns all that is there so far.</summary>
    public Good Turn(float x, float y = 0, float z = 0) => Each(mesh => mesh.Turn(x, y, z));

    public Good Move(float x, float y, float z) => Each(mesh => mesh.Move(x, y, z));

    public Good Scale(float all) => Each(mesh => mesh.Scale(all));

    Good Each(Action<Mesh> change)
    {
        foreach (var part in _parts)
            change(part.Mesh);
        return this;
    }

    /// <summary>As one mesh, without what is printed on it.</summary>
    public Mesh Whole => Finish.Join(_parts.Select(part => part.Mesh));

    public byte[] Photograph(int size = 256) =>
        Photographer.Take(_parts, Shot.Of(_parts, new(0, .12f, 1), fill: .92f, width: size, height: size) with { Outline = size / 128f, Smooth = 2 }).ToPng();
}
