/*
 * Renders meshes to a pixel picture without a graphics card. The constructor does the geometry: it
 * sets up camera, shader, shadow and halos, projects the triangles and their ink copies onto a
 * canvas Smooth times larger than the picture, and lets the canvas draw. Each canvas sample then
 * has an index into _faces and a depth, from which Develop works out colours for visible faces
 * only, in parallel rows. _faces must not change once Develop runs, since the rows read it without
 * a lock.
 */
using System.Runtime.InteropServices;

namespace Velmora.Builder.Photo;

/// <summary>Draws meshes without a window, in the game's light.</summary>
public sealed class Photographer
{
    const float Near = .1f;

    readonly Shot _shot;
    readonly Canvas _canvas;
    readonly Matrix4x4 _view, _back;
    readonly float _lens;
    readonly Shader _shader;
    readonly List<Face> _faces = [];
    readonly (Vector2 Middle, float Radius, float Depth, Vector3 Color)[] _halos;

    struct Face
    {
        public Vertex A, B, C;
        public Vector3 Tint;
        public Picture? Picture;
        public bool Sky, Ink;
    }

    public static Picture Take(Mesh mesh, Shot shot) => Take([new Subject(mesh)], shot);

    /// <summary>What no mesh covers stays clear.</summary>
    public static Picture Take(IReadOnlyCollection<Subject> subjects, Shot shot) => new Photographer(subjects, shot).Develop();

    Photographer(IReadOnlyCollection<Subject> subjects, Shot shot)
    {
        _shot = shot;
        _canvas = new(shot.Width * shot.Smooth, shot.Height * shot.Smooth, 0);
        _view = Matrix4x4.CreateLookAt(shot.Eye, shot.Target, Vector3.UnitY);
        Matrix4x4.Invert(_view, out _back);
        // Dividing by 360 halves the angle while turning it into radians: 34 degrees give 1 /
        // tan(17°), about 3.27.
        _lens = 1 / MathF.Tan(shot.FieldOfView * MathF.PI / 360);
        _shader = new(shot.Light, shot.Eye, new(subjects, shot));
        // Lamps behind the eye or nearer than Near are left out, since HaloOf divides by their
        // distance.
        _halos = [.. shot.Light.Lamps.Where(lamp => lamp.Halo > 0 && ToView(lamp.Position).Z <= -Near).Select(HaloOf)];
        foreach (var subject in subjects)
            Place(subject);
        _canvas.Draw();
    }

    void Place(Subject subject)
    {
        var (vertices, triangles) = (subject.Mesh.Vertices, subject.Mesh.Triangles);
        for (var i = 0; i < triangles.Count; i += 3)
        {
            var face = new Face { A = vertices[triangles[i]], B = vertices[triangles[i + 1]], C = vertices[triangles[i + 2]], Tint = subject.Tint,
                Picture = subject.Picture, Sky = subject.Sky };
            Vector3 a = ToView(face.A.Position), b = ToView(face.B.Position), c = ToView(face.C.Position);
            if (subject.Double || IsTowardsEye(a, b, c))
            {
                // The id must be the index the face is about to get, so Project comes before Add,
                // here and for the ink below.
                Project(a, b, c, _faces.Count);
                _faces.Add(face);
            }
            if (_shot.Outline == 0 || face.A.Hull == default || face.B.Hull == default || face.C.Hull == default)
                continue;
            (a, b, c) = (Push(a, face.A.Hull), Push(b, face.B.Hull), Push(c, face.C.Hull));
            if (!subject.Double && IsTowardsEye(a, b, c))
                continue;    // of a body only the far side is inked, which shows round its edge
            Project(a, b, c, _faces.Count);
            _faces.Add(face with { Ink = true });
        }
    }

    /// <summary>
    /// In view space the eye is the origin, so a is also the way from the eye to the triangle. With
    /// a = (0, 0, -1), b = (1, 0, -1), c = (0, 1, -1) the normal is (0, 0, 1) and the product -1:
    /// corners that run anticlockwise on screen face the eye.
    /// </summary>
    static bool IsTowardsEye(Vector3 a, Vector3 b, Vector3 c) => Vector3.Dot(Vector3.Cross(b - a, c - a), a) < 0;

    Vector3 ToView(Vector3 position) => Vector3.Transform(position, _view);

    /// <summary>Moves a corner sideways by the outline's width, and a little back.</summary>
    Vector3 Push(Vector3 corner, Vector3 hull)
    {
        var side = Vector3.TransformNormal(hull, _view);
        var flat = new Vector2(side.X, side.Y);
        var length = flat.Length();
        // A hull that points straight along the view has no sideways direction, and dividing by
        // its length would blow up.
        if (length < 1e-5f)
            return corner * 1.0004f;
        // Turns pixels into view units at the corner's distance, so the line is equally wide near
        // and far: 1.5 pixels of 1080 at distance 5 and lens 3.27 give about .0042. Hulls with
        // less than .625 of their length sideways get a thinner line.
        flat *= _shot.Outline * 2 / _shot.Height / _lens * -corner.Z * MathF.Min(1, length * 1.6f) / length;
        // Scaling away from the eye keeps the place on screen and only adds depth, so the face
        // itself wins over its ink.
        return (corner + new Vector3(flat, 0)) * 1.0004f;
    }

    /// <summary>
    /// Cuts the triangle at the near plane before dividing by depth. One cut leaves at most four
    /// corners, hence the size of kept; they are drawn as a fan from the first, and nothing is
    /// drawn when all lie too near.
    /// </summary>
    void Project(Vector3 a, Vector3 b, Vector3 c, int id)
    {
        Span<Vector3> corners = [a, b, c], kept = stackalloc Vector3[4];
        var count = 0;
        for (var i = 0; i < 3; i++)
        {
            Vector3 from = corners[i], to = corners[(i + 1) % 3];
            if (from.Z <= -Near)
                kept[count++] = from;
            // An edge that crosses the plane adds the crossing point: from Z -.3 to .1 the share
            // is .2 / .4 = .5, which lands on -.1.
            if (from.Z <= -Near != to.Z <= -Near)
                kept[count++] = Vector3.Lerp(from, to, (-Near - from.Z) / (to.Z - from.Z));
        }
        for (var i = 2; i < count; i++)
            _canvas.Add(OnCanvas(kept[0]), OnCanvas(kept[i - 1]), OnCanvas(kept[i]), id);
    }

    /// <summary>
    /// Needs a negative Z. The third value is one over the distance: larger is nearer, and it runs
    /// evenly across the screen, which plain depth does not.
    /// </summary>
    Vector3 OnCanvas(Vector3 p)
    {
        var scale = _lens * _canvas.Height / 2 / -p.Z;
        return new(_canvas.Width / 2f + p.X * scale, _canvas.Height / 2f - p.Y * scale, -1 / p.Z);
    }

    Picture Develop()
    {
        var rgba = new byte[_shot.Width * _shot.Height * 4];
        Parallel.For(0, _shot.Height, y =>
        {
            var faces = CollectionsMarshal.AsSpan(_faces);
            for (var x = 0; x < _shot.Width; x++)
            {
                var (color, covered) = Pixel(faces, x, y);
                // The bytes stay zero, so a halo shows only on pixels that some mesh covers.
                if (covered == 0)
                    continue;
                var i = (y * _shot.Width + x) * 4;
                color = Vector3.Min(color + Halos(x, y), Vector3.One) * 255;
                rgba[i] = (byte)(color.X + .5f);
                rgba[i + 1] = (byte)(color.Y + .5f);
                rgba[i + 2] = (byte)(color.Z + .5f);
                rgba[i + 3] = (byte)(255 * covered);
            }
        });
        return new(_shot.Width, _shot.Height, rgba);
    }

    /// <summary>
    /// The middle colour of a pixel's samples, and the share that has one. Each face is looked at once, in the middle of the samples that see it;
    /// what is printed on it is finer, and needs them all.
    /// </summary>
    (Vector3 Color, float Covered) Pixel(ReadOnlySpan<Face> faces, int x, int y)
    {
        var smooth = _shot.Smooth;
        Span<int> seen = stackalloc int[smooth * smooth];
        for (var row = 0; row < smooth; row++)
            _canvas.Nearest.AsSpan((y * smooth + row) * _canvas.Width + x * smooth, smooth).CopyTo(seen[(row * smooth)..]);

        var (sum, covered) = (Vector3.Zero, 0);
        for (var first = 0; first < seen.Length; first++)
        {
            // Negative means that no face is here, or that an earlier round has already counted
            // the sample.
            if (seen[first] is not (>= 0 and var face))
                continue;
            var (middle, count) = (Vector2.Zero, 0);
            // A plain face gathers all its samples in one go; a face with a picture takes just
            // this one. Samples 5, 5, 7, -1 of plain faces need two looks, weighted 2 and 1, and
            // cover .75 of the pixel.
            for (var i = first; i < (faces[face].Picture is null ? seen.Length : first + 1); i++)
                if (seen[i] == face)
                {
                    middle += new Vector2(i % smooth, i / smooth);
                    count++;
                    seen[i] = -1;
                }
            sum += Sample(faces[face], new Vector2(x, y) * smooth + middle / count) * count;
            covered += count;
        }
        // Divided by the covered samples only, so edges are not darkened; the missing share goes
        // into alpha.
        return covered == 0 ? default : (sum / covered, (float)covered / seen.Length);
    }

    Vector3 Sample(in Face face, Vector2 at)
    {
        var scale = 2 / _lens / _canvas.Height;
        // Undoes OnCanvas for depth 1, from the middle of the sample. The ray is not of unit
        // length, which Look does not need.
        var ray = new Vector3((at.X + .5f - _canvas.Width / 2f) * scale, (_canvas.Height / 2f - at.Y - .5f) * scale, -1);
        return Vector3.Clamp(Look(face, Vector3.TransformNormal(ray, _back)), Vector3.Zero, Vector3.One);
    }

    /// <summary>The shine round lamps that nothing hides.</summary>
    Vector3 Halos(int x, int y)
    {
        var shine = Vector3.Zero;
        var (sx, sy) = (x * _shot.Smooth, y * _shot.Smooth);
        foreach (var (middle, radius, depth, color) in _halos)
        {
            var apart = Vector2.Distance(new(sx, sy), middle) / radius;
            // Depth is one over distance, so a larger value here is something before the lamp. One
            // sample, the pixel's upper left, decides.
            if (apart < 1 && _canvas.Depth[sy * _canvas.Width + sx] <= depth)
                shine += color * MathF.Pow(1 - apart, 2.2f);
        }
        return shine;
    }

    /// <summary>On the canvas, with the depth of what hides it.</summary>
    (Vector2 Middle, float Radius, float Depth, Vector3 Color) HaloOf(Lamp lamp)
    {
        var at = ToView(lamp.Position);
        var middle = OnCanvas(at);
        // The .3 lets things slightly before the lamp, such as its own housing, leave the halo
        // visible: at Z -5 the limit is 1 / 4.7.
        return (new(middle.X, middle.Y), lamp.Halo / 2 * _lens * _canvas.Height / 2 / -at.Z, -1 / (at.Z + .3f), lamp.Color * lamp.HaloStrength);
    }

    Vector3 Look(in Face face, Vector3 ray)
    {
        if (face.Ink)
            return _shader.Outline(face.A.Color * face.Tint, face.A.Position);
        // Where the ray meets the triangle's plane, as shares of its corners.
        Vector3 ab = face.B.Position - face.A.Position, ac = face.C.Position - face.A.Position, from = _shot.Eye - face.A.Position;
        var across = Vector3.Cross(ray, ac);
        var inverse = 1 / Vector3.Dot(ab, across);
        // Clamping keeps the three shares within 0 to 1 with a sum of 1, even if rounding puts the
        // ray just beside the triangle.
        var b = Math.Clamp(Vector3.Dot(from, across) * inverse, 0, 1);
        var c = Math.Clamp(Vector3.Dot(ray, Vector3.Cross(from, ab)) * inverse, 0, 1 - b);
        var a = 1 - b - c;

        var albedo = (face.A.Color * a + face.B.Color * b + face.C.Color * c) * face.Tint;
        if (face.Picture is { } picture)
        {
            var laid = picture.At(face.A.Uv * a + face.B.Uv * b + face.C.Uv * c);
            albedo = Vector3.Lerp(albedo, new(laid.X, laid.Y, laid.Z), laid.W);
        }
        if (face.Sky)
            return albedo;
        var position = face.A.Position + ab * b + ac * c;
        var normal = Vector3.Normalize(face.A.Normal * a + face.B.Normal * b + face.C.Normal * c);
        // The ray meets the back, as on double-sided sheets, so the normal is turned to the side
        // that is seen.
        if (Vector3.Dot(Vector3.Cross(ab, ac), ray) > 0)
            normal = -normal;
        return _shader.Color(albedo, normal, position, face.A.Look);
    }
}
