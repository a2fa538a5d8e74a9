using System.Numerics;

namespace Velmora.Engine;

/// <summary>Lets some bones of the model beside or below it (hair, a cloak) swing after the movement.</summary>
public sealed class SpringBones : Component
{
    const float LongestStep = 1 / 30f;

    /// <summary>Names of bones, each swinging round its upper end.</summary>
    public string[] Bones = ["hair", "cloak", "hem"];

    /// <summary>0 moves as the animation says, 1 swings freely.</summary>
    public float Weight = 1;

    /// <summary>How hard it is pulled back, and how soon it rests.</summary>
    public float Stiffness = 60, Damping = 9;

    /// <summary>Metres from a bone's upper end to where its weight hangs.</summary>
    public float Length = .3f;

    ModelRenderer? _figure;
    Skeleton? _skeleton;
    int[] _places = [];
    (Vector3 Position, Vector3 Speed, Quaternion Still)[] _tips = [];
    double _time;

    protected override void Enabled()
    {
        _figure = Object.GetBelow<ModelRenderer>();
        if (_figure is not null)
            _figure.Springs = this;
        _skeleton = null;
    }

    protected override void Disabled()
    {
        if (_figure?.Springs == this)
            _figure.Springs = null;
    }

    /// <summary>Bends the pose; <paramref name="places"/> are those of the pose without it.</summary>
    internal void Swing(ModelRenderer figure, Matrix4x4[] places)
    {
        var seconds = (float)(GameTime.SinceStart - _time);
        _time = GameTime.SinceStart;
        var world = figure.Object.Matrix;
        var isNew = _skeleton != figure.Model!.Skeleton || seconds > 1;
        if (isNew)
        {
            _skeleton = figure.Model.Skeleton;
            _places = Array.ConvertAll(Bones, _skeleton.Find);
            _tips = new (Vector3, Vector3, Quaternion)[_places.Length];
        }
        for (var i = 0; i < _places.Length; i++)
            if (_places[i] >= 0)
                Swing(ref _tips[i], ref figure.Pose[_places[i]], places[_places[i]] * world, isNew ? 0 : seconds, isNew);
    }

    /// <summary>Takes the swing out of the pose again, which may stand still.</summary>
    internal void Undo(ModelRenderer figure)
    {
        for (var i = 0; i < _places.Length; i++)
            if (_places[i] >= 0)
                figure.Pose[_places[i]].Rotation = _tips[i].Still;
    }

    void Swing(ref (Vector3 Position, Vector3 Speed, Quaternion Still) tip, ref BonePose bone, in Matrix4x4 place, float seconds, bool isNew)
    {
        tip.Still = bone.Rotation;
        var rest = Vector3.Transform(new Vector3(0, -Length, 0), place);
        if (isNew || (tip.Position - rest).LengthSquared() > Length * Length * 16)
            (tip.Position, tip.Speed) = (rest, Vector3.Zero);             // it was put elsewhere
        for (; seconds > 0; seconds -= LongestStep)
        {
            var step = MathF.Min(seconds, LongestStep);
            tip.Speed += ((rest - tip.Position) * Stiffness - tip.Speed * Damping) * step;
            tip.Position += tip.Speed * step;
        }
        if (!Matrix4x4.Invert(place, out var toBone))
            return;
        var hangs = Vector3.Transform(tip.Position, toBone);
        if (hangs.LengthSquared() < 1e-8f)
            return;
        var to = Vector3.Normalize(hangs);
        var axis = Vector3.Cross(-Vector3.UnitY, to);
        var turn = Quaternion.Normalize(new Quaternion(axis, 1 + Vector3.Dot(-Vector3.UnitY, to)));
        bone.Rotation *= Quaternion.Slerp(Quaternion.Identity, turn, Math.Clamp(Weight, 0, 1));
    }
}
