using System.Numerics;

namespace Velmora.Engine;

/// <summary>Places an object by rules of its own (a rect by its anchors) in place of a fixed local position.</summary>
public interface IPlacement
{
    /// <summary>Brings the object's local position up to date, if anything it depends on changed.</summary>
    void Place();

    /// <summary>Somebody set the local position from outside: the rules have to give it from now on.</summary>
    void Moved(Vector3 localPosition);

    /// <summary>It has been put under another parent.</summary>
    void ParentChanged();
}

public sealed partial class SceneObject
{
    Vector3 _position;
    Quaternion _rotation = Quaternion.Identity;
    Vector3 _scale = Vector3.One;
    Matrix4x4 _matrix = Matrix4x4.Identity;
    bool _stale = true;

    internal IPlacement? Placement { get; private set; }

    /// <summary>Grows whenever its place in the world may have changed.</summary>
    public int MoveCount { get; private set; }

    public Vector3 LocalPosition
    {
        get
        {
            Placement?.Place();
            return _position;
        }
        set
        {
            if (Placement is null)
                PutAt(value);
            else
                Placement.Moved(value);
        }
    }

    /// <summary>The local position's z, which no placement changes.</summary>
    internal float Depth => _position.Z;

    /// <summary>Sets the local position as it is; for placements.</summary>
    internal void PutAt(Vector3 position)
    {
        if (_position == position)
            return;
        _position = position;
        MarkMoved();
    }

    public Quaternion LocalRotation
    {
        get => _rotation;
        set
        {
            if (_rotation == value)
                return;
            _rotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => _scale;
        set
        {
            if (_scale == value)
                return;
            _scale = value;
            MarkMoved();
        }
    }

    /// <summary>Degrees about x, y and z, applied z first, then x, then y.</summary>
    public Vector3 LocalAngles
    {
        get => Angles.From(_rotation);
        set => LocalRotation = Angles.ToRotation(value);
    }

    /// <summary>From local to world, for row vectors. Setting it keeps the parent and changes position, rotation and scale.</summary>
    public Matrix4x4 Matrix
    {
        get
        {
            Placement?.Place();
            if (!_stale)
                return _matrix;
            _stale = false;
            var local = Matrix4x4.CreateScale(_scale) * Matrix4x4.CreateFromQuaternion(_rotation);
            local.Translation = _position;
            return _matrix = Parent is null ? local : local * Parent.Matrix;
        }
        set
        {
            var local = value;
            if (Parent is not null && Matrix4x4.Invert(Parent.Matrix, out var inverse))
                local = value * inverse;
            if (!Matrix4x4.Decompose(local, out var scale, out var rotation, out var position))
                (scale, rotation, position) = (_scale, _rotation, local.Translation);
            LocalScale = scale;
            LocalRotation = rotation;
            LocalPosition = position;
        }
    }

    public Vector3 Position
    {
        get => Matrix.Translation;
        set => LocalPosition = Parent is not null && Matrix4x4.Invert(Parent.Matrix, out var inverse) ? Vector3.Transform(value, inverse) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is null ? _rotation : Quaternion.Normalize(Parent.Rotation * _rotation);
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    /// <summary>Its own front, +z, in the world.</summary>
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, Matrix);

    public Vector3 ToLocal(Vector3 world) => Matrix4x4.Invert(Matrix, out var inverse) ? Vector3.Transform(world, inverse) : world;

    /// <summary>Turns its front towards a point of the world.</summary>
    public void LookAt(Vector3 target)
    {
        var to = target - Position;
        if (to.LengthSquared() > 1e-10f)
            Rotation = Angles.Towards(to);
    }

    internal void MarkMoved()
    {
        if (_stale)
            return;                 // nobody has read it since, so everything below is stale too
        _stale = true;
        MoveCount++;
        foreach (var child in ChildList)
            child.MarkMoved();
    }
}
