using System.Numerics;

namespace Velmora.Engine;

// What comes on top of the state's own movement: breathing, and a head that follows something.
public sealed partial class Animator
{
    const string HeadBone = "L11", BodyBone = "chest";

    int[] _breathPlaces = [];
    Skeleton? _breathing;
    Clip? _breath;
    Vector3 _lookAt;
    float _lookWeight, _bodyShare, _headShare, _farthest;

    /// <summary>Turns head and body towards a point of the world, until it is called again with another weight.</summary>
    /// <param name="point">What it looks at.</param>
    /// <param name="weight">0 to 1; 0 follows the movement alone.</param>
    /// <param name="body">How much of the turn the body takes, 0 to 1.</param>
    /// <param name="head">How much head and body take together.</param>
    /// <param name="clamp">How soon it gives up: 0 never, .5 beside it, 1 at once.</param>
    public void LookAt(Vector3 point, float weight, float body = .3f, float head = .8f, float clamp = .5f) =>
        (_lookAt, _lookWeight, _bodyShare, _headShare, _farthest) = (point, weight, body, head, MathF.PI * (1 - clamp));

    void Breathe(ModelRenderer figure)
    {
        if (_controller?.Always is not { } always)
            return;
        var skeleton = figure.Model!.Skeleton;
        if (_breathing != skeleton)
        {
            _breathing = skeleton;
            _breath = ClipOf(_model, always) ?? ClipOf(_library, always);
            _breathPlaces = _breath?.PlacesIn(skeleton) ?? [];
        }
        _breath?.Add(figure.Pose, _breathPlaces, skeleton.Rest, (float)(GameTime.SinceStart % _breath.Length));
    }

    void TurnHead(ModelRenderer figure)
    {
        if (_lookWeight <= 0)
            return;
        var skeleton = figure.Model!.Skeleton;
        var (head, body) = (skeleton.Find(HeadBone), skeleton.Find(BodyBone));
        if (head < 0)
            return;
        var to = figure.Object.ToLocal(_lookAt) - skeleton.PlaceOf(head, figure.Pose).Translation;
        var aside = MathF.Atan2(to.X, to.Z);
        var down = -MathF.Atan2(to.Y, MathF.Sqrt(to.X * to.X + to.Z * to.Z));
        // Beyond the farthest turn it looks ahead again, softly.
        var weight = _lookWeight * Math.Clamp((_farthest - MathF.Abs(aside)) * 3 + 1, 0, 1);
        aside = Math.Clamp(aside, -_farthest, _farthest) * weight;
        down = Math.Clamp(down, -.6f, .6f) * weight;
        var bodyTurn = body < 0 ? 0 : _bodyShare * _headShare;
        if (body >= 0)
            Turn(ref figure.Pose[body], aside * bodyTurn, 0);
        Turn(ref figure.Pose[head], aside * (_headShare - bodyTurn), down * _headShare);

        static void Turn(ref BonePose bone, float aside, float down) =>
            bone.Rotation = Quaternion.CreateFromYawPitchRoll(aside, down, 0) * bone.Rotation;
    }
}
