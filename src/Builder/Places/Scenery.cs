using System.Numerics;
using Velmora.Builder.Modelling;

namespace Velmora.Builder.Places;

/// <summary>A named spot. Its front, +z, is where a person looks or what a camera films.</summary>
public sealed record Anchor(string Name, Vector3 Position, Quaternion Rotation);

/// <summary>Something that moves for ever: its mesh round its own origin, and its pose at each moment of the loop, from 0 to 1.</summary>
public sealed record Mover(string Name, Mesh Mesh, Func<float, Pose> At);

public readonly record struct Pose(Vector3 Position)
{
    public Quaternion Rotation { get; init; } = Quaternion.Identity;
    public float Scale { get; init; } = 1;
    /// <summary>The rotation in degrees about x, y and z.</summary>
    public Vector3 Turn { init => Rotation = Quaternion.CreateFromYawPitchRoll(value.Y * MathF.PI / 180, value.X * MathF.PI / 180, value.Z * MathF.PI / 180); }

    public Matrix4x4 Matrix => Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);
}

/// <summary>A whole scene's model: what stands still joined into few meshes, what moves, and the spots that scenes look for.</summary>
public sealed class Scenery(string name)
{
    /// <summary>Seconds after which everything that moves is back where it was.</summary>
    public const float Loop = 24;

    public string Name => name;
    public Piece Set { get; } = new();
    /// <summary>The colours of windows and lamps; a scene changes them when night falls.</summary>
    public Vector3 Panes { get; init; } = Palette.Hex("5F88A8");
    public Vector3 Lamps { get; init; } = Palette.Hex("DFEEF2");
    /// <summary>Skies by name; a scene shows one of them.</summary>
    public Dictionary<string, Mesh> Skies { get; } = [];
    public List<Mover> Movers { get; } = [];
    public List<Anchor> Anchors { get; } = [];

    public Scenery Add(Piece piece)
    {
        Set.Add(piece);
        return this;
    }

    public Scenery Add(Mesh mesh)
    {
        Set.Add(mesh);
        return this;
    }

    public void Move(string mover, Mesh mesh, Func<float, Pose> at) => Movers.Add(new(mover, mesh, at));

    /// <summary>Where somebody stands, turned to the left by degrees, with a camera in front: "name" and "name_view".</summary>
    /// <param name="aside">Degrees by which the camera stands further round, where something would hide the view.</param>
    public void Person(string person, float x, float z, float turn, float y = 0, float aside = 0)
    {
        var position = new Vector3(x, y, z);
        var anchor = new Anchor(person, position, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180));
        Anchors.Add(anchor);
        var from = Quaternion.CreateFromAxisAngle(Vector3.UnitY, (turn + aside) * MathF.PI / 180);
        View(person + "_view", position + Vector3.Transform(new(.5f, 1.55f, 3.4f), from), position + Vector3.Transform(new(.3f, 1.15f, 0), from));
    }

    /// <summary>A way for passers-by, given as x and z: "walk1_1", "walk1_2" …</summary>
    public void Walk(int way, params ReadOnlySpan<Vector2> steps)
    {
        for (var i = 0; i < steps.Length; i++)
            Spot($"walk{way}_{i + 1}", steps[i].X, 0, steps[i].Y);
    }

    public void Spot(string spot, float x, float y, float z, float turn = 0) =>
        Anchors.Add(new(spot, new(x, y, z), Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180)));

    public void View(string view, Vector3 eye, Vector3 target)
    {
        var way = target - eye;
        Anchors.Add(new(view, eye, Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Atan2(way.Y, MathF.Sqrt(way.X * way.X + way.Z * way.Z)), 0)));
    }

    /// <summary>A little darker towards the ground, as everything that has stood for long.</summary>
    public static Mesh Grounded(Mesh mesh, float height = 2.2f, float dark = .16f) => mesh.Each(v =>
    {
        var t = Math.Clamp(v.Position.Y / height, 0, 1);
        return v with { Color = v.Color * (1 - dark * (1 - t * t * (3 - 2 * t))) };
    });
}
