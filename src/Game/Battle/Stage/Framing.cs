using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What one sees of those on the stage from a place.</summary>
/// <param name="Eye">Where the camera stands.</param>
/// <param name="Turn">Where it looks.</param>
/// <param name="Lens">Degrees from top to bottom.</param>
readonly record struct Framing(Vector3 Eye, Quaternion Turn, float Lens)
{
    /// <summary>The part of the picture, from its middle to its edges, in which somebody is seen well; above and below the HUD begins.</summary>
    static readonly Vector2 Safe = new(.94f, .86f);

    /// <summary>Metres that a camera may step back to show somebody whole, and each of its steps.</summary>
    const float Farthest = 4.5f, Step = .3f;

    /// <summary>It looks into the stage, not past its ends.</summary>
    public bool LooksIn => Vector3.Transform(Vector3.UnitZ, Turn) is var ahead && -ahead.Z > MathF.Abs(ahead.X) * 1.15f;

    /// <summary>The same view from a little more to the side.</summary>
    /// <param name="middle">Stays where it is in the picture.</param>
    public Framing TurnedRound(Vector3 middle, float degrees)
    {
        var turn = Angles.ToRotation(new(0, degrees, 0));
        return this with { Eye = middle + Vector3.Transform(Eye - middle, turn), Turn = turn * Turn };
    }

    /// <summary>The same view from so far back that all of them are whole in it; nothing when there is no room for that.</summary>
    public Framing? Around(IReadOnlyList<CharacterMain> shown)
    {
        var back = Vector3.Transform(-Vector3.UnitZ, Turn);
        for (var far = 0f; far <= Farthest; far += Step)
            if (this with { Eye = Eye + back * far } is var view && shown.All(view.IsWhole))
                return view;
        return null;
    }

    /// <summary>
    /// The same direction, with all of them in the middle of the picture, the nearer the smaller they are; nothing when there is no room for that.
    /// A boss keeps the distance of its place, and stands a little higher: whoever strikes it would be behind the party's cards.
    /// </summary>
    public Framing? CloseTo(IReadOnlyList<CharacterMain> shown)
    {
        const float room = 2.7f, tall = 1.7f, wide = .9f;       // metres from the eye: at least, and for each of their own
        const float higher = .045f;                             // metres for each from the eye
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var unit in shown)
            for (var corner = 0; corner < 8; corner++)
                (low, high) = (Vector3.Min(low, unit.Corner(corner)), Vector3.Max(high, unit.Corner(corner)));
        var middle = (low + high) / 2;
        var wayBack = shown[0].IsBoss ? Vector3.Transform(new(0, -higher, -1), Turn) * Vector3.Distance(Eye, middle)
            : -Vector3.Transform(Vector3.UnitZ, Turn) * (room + MathF.Max((high.Y - low.Y) * tall, (high.X - low.X) * wide));
        return (this with { Eye = middle + wayBack }).Around(shown);
    }

    /// <summary>From the front or from the side.</summary>
    public bool SeesFaceOf(CharacterMain unit) => Vector3.Dot(Vector3.Normalize(Eye - unit.Object.Position), unit.Object.Forward) > .2f;

    bool IsWhole(CharacterMain unit) => See(unit) is var seen && Vector2.Abs(seen.Low) is var low && Vector2.Abs(seen.High) is var high
        && MathF.Max(low.X, high.X) <= Safe.X && MathF.Max(low.Y, high.Y) <= Safe.Y;

    /// <summary>Whether somebody stands before those who are to be seen, or is cut off by the picture's edge beside them.</summary>
    public bool IsSpoiltBy(CharacterMain other, IReadOnlyList<CharacterMain> shown)
    {
        const float beside = .6f, covered = .25f;
        if (!other.Object.ActiveSelf || See(other) is not { Low: { X: < 1, Y: < 1 }, High: { X: > -1, Y: > -1 } } seen)
            return false;
        var isCut = seen.Low.X < -1 || seen.High.X > 1 || seen.Low.Y < -1;
        foreach (var unit in shown)
            if (unit != other && See(unit) is var own && (isCut && seen.Near < own.Near + beside || seen.Near < own.Near && Overlap(seen, own) > covered))
                return true;
        return false;
    }

    /// <summary>The share of the second one's width that the first one covers.</summary>
    static float Overlap(Outline before, Outline behind) =>
        before.High.Y < behind.Low.Y ? 0 : (MathF.Min(before.High.X, behind.High.X) - MathF.Max(before.Low.X, behind.Low.X)) / (behind.High.X - behind.Low.X);

    Outline See(CharacterMain unit)
    {
        const float nearest = .2f;
        var (low, high, near, far) = (new Vector2(float.MaxValue), new Vector2(float.MinValue), float.MaxValue, float.MinValue);
        var (back, reach) = (Quaternion.Conjugate(Turn), MathF.Tan(Lens * MathF.PI / 360) * Screen.Tallness);
        for (var corner = 0; corner < 8; corner++)
        {
            var at = Vector3.Transform(unit.Corner(corner) - Eye, back);
            (near, far) = (MathF.Min(near, at.Z), MathF.Max(far, at.Z));
            var place = new Vector2(-at.X / (reach * Screen.Size.X / Screen.Size.Y), at.Y / reach) / MathF.Max(at.Z, nearest);
            (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
        }
        return far < nearest ? new(new(Outside), new(Outside), near) : new(low, high, near);
    }

    /// <summary>Where somebody is who stands behind the camera.</summary>
    const float Outside = 9;

    /// <summary>The edges of somebody, in shares of the way from the middle of the picture to its own.</summary>
    /// <param name="Near">Metres from the eye.</param>
    readonly record struct Outline(Vector2 Low, Vector2 High, float Near);
}
