namespace Velmora.Builder.Figures;

/// <summary>The ball with the face: origin at the neck, as everything that is attached to "L11".</summary>
public static class Head
{
    /// <summary>Half sizes of the skull.</summary>
    public static readonly Vector3 Size = new Vector3(.555f, .50f, .51f) * 1.07f;

    /// <summary>Width and height of the square that the face picture covers, seen from the front.</summary>
    public const float PictureSize = 1.16f * 1.07f;

    public static readonly Vector3 Middle = new(0, Rig.HeadHeight, 0);

    /// <summary>A place round the skull: degrees to the left of the face and up, and how far out, 1 being the skin.</summary>
    public static Vector3 Around(float aside, float up, float distance)
    {
        var (x, z) = MathF.SinCos(aside * MathF.PI / 180);
        var (y, flat) = MathF.SinCos(up * MathF.PI / 180);
        return Size * new Vector3(x * flat, y, z * flat) * distance;
    }

    /// <summary>
    /// Four slots. The skin's picture (cheeks, nose) is laid over the whole front; eyebrow, eye and mouth are patches
    /// just above the skin, each with a picture of its own. Left and right share one, mirrored.
    /// </summary>
    public static Model Make(string name)
    {
        var skin = Skull().Add(Shapes.Ball(.07f, .12f, .08f, 8, 6).Turn(0, 0, -9).Move(.575f, -.06f, -.02f).AndMirrored().Paint(Vector3.One, Look.Face));
        var model = new Model(name) { Bones = [new("head", null, default), new("lids", "head", new(0, Rig.LidHeight, 0))] };
        model.With("skin", skin.Add(Lids()).Move(Middle), Skins.Colors[0]);
        foreach (var feature in Features)
            model.With(feature.Name, feature.Patch().Move(Middle));
        return model;
    }

    /// <summary>Where on the face picture of 512 pixels a feature sits, and how large its own picture is there.</summary>
    public sealed record Feature(string Name, float Aside, float Down, float Width, float Height, int Columns, int Rows)
    {
        /// <summary>Larger than the picture, so that players can move and enlarge it.</summary>
        const float Room = 1.45f;

        public Mesh Patch()
        {
            var patch = Grid((u, v) => OnFace(256 + Aside + (u - .5f) * Width * Room, Down + (.5f - v) * Height * Room), Columns, Rows)
                .Smooth(180).WithoutOutline();
            for (var i = 0; i < patch.Vertices.Count; i++)
            {
                var at = patch.Vertices[i].Position / PictureSize * 512;
                patch.Vertices[i] = patch.Vertices[i] with
                {
                    Color = Vector3.One, Look = Look.Face | Look.NoRim,
                    Uv = new((at.X - Aside) / Width + .5f, (256 - at.Y - Down) / Height + .5f),
                };
            }
            return Aside == 0 ? patch : patch.AndMirrored();
        }
    }

    public static readonly Feature[] Features =
    [
        new("eyebrow", 96, 200, 112, 64, 4, 2),
        new("eye", 96, 284, 128, 144, 4, 4),
        new("mouth", 0, 382, 104, 72, 4, 3),
    ];

    /// <summary>Metres of a head by which lids lie hidden behind the eyes; brought forward, they close.</summary>
    public const float LidDepth = .1f;

    static Mesh Lids()
    {
        var eye = Features[1];
        var lid = Grid((u, v) =>
        {
            var (x, y) = (u * 2 - 1, v * 2 - 1);                // a square drawn in to an oval
            return OnFace(256 + eye.Aside + x * MathF.Sqrt(1 - y * y / 2) * 64, eye.Down - y * MathF.Sqrt(1 - x * x / 2) * 74);
        }, 6, 4).Smooth(180).Paint(Vector3.One, Look.Face);
        var lash = Grid((u, v) =>
        {
            var x = (u - .5f) * 2;
            return OnFace(256 + eye.Aside + x * 41, eye.Down + 28 - 16 * x * x - v * 11 * (1 - x * x * .6f)) + new Vector3(0, 0, .006f);
        }, 6, 1).Smooth(180).Paint(Ink, Look.Face);
        return lid.Add(lash).WithoutOutline().AndMirrored().Each(v => v with
        {
            Position = v.Position - new Vector3(0, 0, LidDepth), Uv = new(.001f, .001f), BoneA = 1, BoneB = 1,
        });
    }

    static Mesh Skull() => Grid((u, v) =>
    {
        var (y, flat) = MathF.SinCos((v - .5f) * MathF.PI);
        var (x, z) = MathF.SinCos(u * MathF.Tau);
        return Shape(new(x * flat, y, z * flat));
    }, 22, 14).Smooth(180).Each(v => v with
    {
        Color = Vector3.One, Look = Look.Face,
        // A ball's own normals: softer cheeks than the mesh has.
        Normal = Vector3.Normalize(v.Position / (Size * Size)),
        Uv = PlaceInPicture(v.Position),
    });

    /// <summary>Flat from the front. The back of the head lies on the picture's clear edges, reached without crossing the face.</summary>
    static Vector2 PlaceInPicture(Vector3 p)
    {
        var height = .5f - p.Y / PictureSize;
        return p.Z > 0 ? new(p.X / PictureSize + .5f, height) : new(p.X > 0 ? .995f : .005f, p.Z > -.2f ? height : .002f);
    }

    /// <summary>From a ball to a head: narrower at the chin, full cheeks, a flat front.</summary>
    static Vector3 Shape(Vector3 p)
    {
        var low = MathF.Max(0, -p.Y);
        p.X *= 1 - .17f * MathF.Pow(low, 2.6f) + .07f * MathF.Exp(-MathF.Pow((p.Y + .36f) / .34f, 2));
        if (p.Z > 0)
            p.Z = (p.Z + .1f * low * (1 - low)) * .97f;
        if (p.Y < 0)
            p.Y *= .95f;
        return p * Size;
    }

    /// <summary>Just above the skin, at a pixel of the face picture.</summary>
    static Vector3 OnFace(float x, float y) => FrontAt(new Vector2(x - 256, 256 - y) / 512 * PictureSize) + new Vector3(0, 0, .006f);

    /// <summary>The point of the skin under a point of the face picture.</summary>
    static Vector3 FrontAt(Vector2 goal)
    {
        var p = goal / new Vector2(Size.X, Size.Y);
        for (var i = 0; i < 8; i++)
        {
            var on = Shape(Ball(p));
            p += (goal - new Vector2(on.X, on.Y)) / new Vector2(Size.X, Size.Y);
        }
        return Shape(Ball(p));
    }

    static Vector3 Ball(Vector2 p) => new(p, MathF.Sqrt(MathF.Max(0, 1 - p.LengthSquared())));
}
