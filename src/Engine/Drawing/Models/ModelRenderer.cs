using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// Shows a model. Its bones are plain numbers; one becomes an object of the scene, following the movement, when something is to hang on it.
/// </summary>
public sealed class ModelRenderer : Component, IHasParts, IDrawnInPlace
{
    internal static readonly List<ModelRenderer> Active = [];

    [Authored] Model? _model;
    [Authored] Material[] _materials = [];
    readonly List<(int Bone, SceneObject Object)> _attached = [];
    BonePose[] _pose = [];
    Matrix4x4[] _places = [];
    bool _isPlaced;

    /// <summary>Its movement, called when the pose is needed.</summary>
    internal IPoser? Poser { get; set; }

    /// <summary>What swings after it.</summary>
    internal SpringBones? Springs { get; set; }

    /// <summary>Where its rows lie among those of the frame.</summary>
    internal int FirstRow = -1;

    /// <summary>So small in the picture now that nobody misses the finest of its shape.</summary>
    internal bool IsFar;

    /// <summary>One of a crowd: its shadow is round, and it has no outline but one in a colour of its own, which tells something.</summary>
    internal bool IsInCrowd;

    /// <summary>From the camera that draws now.</summary>
    internal float Distance;

    /// <summary>In the hand of a figure: it moves as often, and is drawn by the same shaders.</summary>
    public bool IsHeld { get; set; }

    /// <summary>It stands still, or moves as a whole now and then.</summary>
    internal bool IsStiff => _model is { IsStiff: true } && !IsHeld;

    int _changes, _stamp, _moves = -1, _movedIn;

    /// <summary>Changes with its place and its look.</summary>
    internal int Stamp => _stamp;

    /// <summary>Nothing about it has moved for some frames. Asked once a frame.</summary>
    internal bool IsStill(int frames)
    {
        if (!IsStiff)
            return false;
        var isNew = _movedIn == 0;
        _ = Object.Matrix;                      // a move counts only after somebody has looked
        if (Object.MoveCount != _moves)
            (_moves, _movedIn) = (Object.MoveCount, GameTime.Frame);
        _stamp = HashCode.Combine(_moves, _changes);
        return isNew || GameTime.Frame - _movedIn >= frames;
    }

    public Model? Model
    {
        get => _model;
        set
        {
            if (_model == value)
                return;
            _model = value;
            _materials = value is null ? [] : Array.ConvertAll(value.Slots, static slot => slot.Material);
            Prepare();
        }
    }

    /// <summary>One for each slot, shared with other figures. Replace one, or a value of it; see <see cref="OwnMaterials"/>.</summary>
    public Material[] Materials
    {
        get => _materials;
        set
        {
            _materials = value;
            _changes++;
        }
    }

    /// <summary>The pose of every bone, to be written by whoever moves it.</summary>
    internal Span<BonePose> Pose => _pose;

    /// <summary>Gives it materials that no other figure has.</summary>
    public Material[] OwnMaterials() => Materials = Array.ConvertAll(_materials, static material => material.Copy());

    protected override void Created() => Prepare();

    void Prepare()
    {
        _changes++;
        _pose = _model is null ? [] : [.. _model.Skeleton.Rest];
        _places = new Matrix4x4[_pose.Length];
        _isPlaced = false;
        for (var i = _attached.Count - 1; i >= 0; i--)
            _attached[i] = (_model?.Skeleton.Find(_attached[i].Object.Name) ?? -1, _attached[i].Object);
    }

    protected override void Enabled() => Active.Add(this);
    protected override void Disabled() => Active.Remove(this);

    /// <summary>A bone or attachment point as an object below this one; null when the model has none of this name.</summary>
    public SceneObject? Bone(string name)
    {
        var bone = _model?.Skeleton.Find(name) ?? -1;
        if (bone < 0)
            return null;
        foreach (var known in _attached)
            if (known.Bone == bone && !known.Object.IsDestroyed)
                return known.Object;
        var made = new SceneObject(name, Object) { Layer = Object.Layer };
        _attached.Add((bone, made));
        Place(bone, made);
        return made;
    }

    void IDrawnInPlace.DrawInPlace(in Matrix4x4 toClip, float alpha)
    {
        if (_model is not null)
            Renderer.DrawInPlace(this, toClip);
    }

    SceneObject? IHasParts.FindPart(string name) => Bone(name);

    /// <summary>From the model to the world, round everything it shows.</summary>
    public Box Bounds
    {
        get
        {
            if (_model is null)
                return new Box(Object.Position, Object.Position);
            var (low, high) = _model.Bounds;
            var box = Box.Nothing;
            for (var corner = 0; corner < 8; corner++)
                box = box.With(
                    Object.ToWorld(new Vector3((corner & 1) == 0 ? low.X : high.X, (corner & 2) == 0 ? low.Y : high.Y, (corner & 4) == 0 ? low.Z : high.Z)));
            return box;
        }
    }

    /// <summary>Holds it in every pose, in the world.</summary>
    internal (Vector3 Middle, float Radius) Sphere
    {
        get
        {
            var (matrix, bounds) = (Object.Matrix, _model!.Bounds);
            var scale = MathF.Max(matrix.GetRow(0).Length(), MathF.Max(matrix.GetRow(1).Length(), matrix.GetRow(2).Length()));
            return (Vector3.Transform(bounds.Middle, matrix), bounds.Size.Length() * scale * (_model.IsStiff ? .5f : .8f));
        }
    }

    /// <summary>The round shadow of figures where there is no other.</summary>
    internal void SendBlob()
    {
        if (_model!.IsStiff || IsHeld || !Array.Exists(_materials, static material => material.HasOutline))
            return;
        var size = _model.Bounds.Size;
        if (size.Y < MathF.Max(size.X, size.Z) / 4)
            return;                                             // lies about
        ParticleDrawing.Add(new Flake
        {
            Place = Object.ToWorld(new Vector3(0, .06f, 0)), Size = MathF.Max(size.X, size.Z) * Object.Matrix.GetRow(0).AsVector3().Length(),
            Figure = ParticleFigure.Glow, LiesOnGround = 1, Color = new Color(.2f, .13f, .3f).ToBytes(),
        });
    }

    /// <summary>Brings pose and attached objects up to date; once a frame, after all steps.</summary>
    internal void Place()
    {
        _isPlaced = false;
        for (var i = _attached.Count - 1; i >= 0; i--)
            if (_attached[i].Object.IsDestroyed)
                _attached.RemoveAt(i);
            else if (_attached[i].Bone >= 0)
                Place(_attached[i].Bone, _attached[i].Object);
    }

    void Place(int bone, SceneObject at)
    {
        var matrix = Places[bone];
        if (!Matrix4x4.Decompose(matrix, out var scale, out var rotation, out var position))
            return;
        at.LocalPosition = position;
        at.LocalRotation = rotation;
        at.LocalScale = scale;
    }

    /// <summary>From each bone to the model.</summary>
    internal Matrix4x4[] Places
    {
        get
        {
            if (_isPlaced || _model is null)
                return _places;
            _isPlaced = true;
            Poser?.Pose(this);
            _model.Skeleton.Place(_pose, _places);
            if (Springs is not null)
            {
                Springs.Swing(this, _places);
                _model.Skeleton.Place(_pose, _places);
                Springs.Undo(this);
            }
            return _places;
        }
    }

    /// <summary>Its triangles run the other way round.</summary>
    internal bool IsMirrored => Object.Matrix.GetDeterminant() < 0;

    internal int RowCount => _model is null ? 0 : _model.Joints.Length * 3;

    /// <summary>Three rows for each joint, from the mesh at rest to the world.</summary>
    internal void WriteRows(Span<Vector4> rows)
    {
        for (var i = 0; i < _model!.Joints.Length; i++)
        {
            var m = FromRest(i);
            rows[i * 3] = new Vector4(m.M11, m.M21, m.M31, m.M41);
            rows[i * 3 + 1] = new Vector4(m.M12, m.M22, m.M32, m.M42);
            rows[i * 3 + 2] = new Vector4(m.M13, m.M23, m.M33, m.M43);
        }
    }

    /// <summary>From the mesh at rest to the world, for what moves with a joint.</summary>
    internal Matrix4x4 FromRest(int joint)
    {
        var (bone, toBone) = _model!.Joints[joint];
        return toBone * Places[bone] * Object.Matrix;
    }

    internal static void PlaceAll()
    {
        for (var i = 0; i < Active.Count; i++)
            Active[i].Place();
    }
}

/// <summary>Moves the bones of a model, when somebody looks.</summary>
interface IPoser
{
    void Pose(ModelRenderer figure);
}
