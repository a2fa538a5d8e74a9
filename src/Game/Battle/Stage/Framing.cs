using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What one sees of those on the stage from a place.</summary>
/// <param name="Eye">Where the camera stands.</param>
/// <param name="Turn">Where it looks.</param>
/// <param name="Lens">Degrees from top to bottom.</param>
readonly record struct Framing(Vector3 Eye, Quaternion Turn, float Lens)
{
    /// <summary>In shares of the way from the middle of the picture to its edges: between the boss's bar and the party's cards, and without the HUD.</summary>
    public static readonly Area Free = new(new(-.9f, -.52f), new(.9f, .7f)), Whole = new(new(-.9f, -.86f), new(.9f, .8f));

    /// <summary>Where a monster's words may come, and how many commands are left, in the same shares.</summary>
    static readonly Area Words = new(new(-1, .44f), new(.05f, 1));

    /// <summary>Metres from which one sees somebody still better than from above, and each step of a camera that looks for room.</summary>
    const float Farthest = 12, Step = .3f;

    /// <summary>The same without a HUD: whoever has the picture for itself is always seen.</summary>
    const float FarthestAlone = 24;

    /// <summary>It looks into the stage, not past its ends.</summary>
    public bool LooksIn => Ahead is var ahead && -ahead.Z > MathF.Abs(ahead.X) * 1.15f;

    Vector3 Ahead => Vector3.Transform(Vector3.UnitZ, Turn);

    /// <summary>How far one sees up and down, and to the sides, for each metre from the eye.</summary>
    Vector2 Reach => MathF.Tan(Lens * MathF.PI / 360) * Screen.Tallness * new Vector2(Screen.Size.X / Screen.Size.Y, 1);

    /// <summary>The same view from a little more to the side.</summary>
    public Framing TurnedRound(float degrees) => this with { Turn = Angles.ToRotation(new(0, degrees, 0)) * Turn };

    /// <summary>The same view from so far back that somebody very tall doesn't reach behind its bar.</summary>
    public Framing BackFor(CharacterMain boss)
    {
        const float bar = .8f, most = 4;                        // of the way up; metres
        var view = this;
        for (var back = 0f; back < most && view.See(boss).Area.Max.Y > bar; back += Step)
            view = this with { Eye = Eye - Ahead * back };
        return view;
    }

    /// <summary>
    /// The same direction, with all of them whole in a part of the picture; the smaller they are, the nearer.
    /// They are in the middle of it, or a little to the right, where no card's balloon reaches. Nothing when there is no room for that.
    /// </summary>
    /// <param name="above">The share of its height that the first one needs over its head.</param>
    public Framing? On(IReadOnlyList<CharacterMain> shown, float above, Area room)
    {
        const float least = 2.7f, tall = 1.9f, wide = .9f;      // metres from the eye: at least, and for each of their own
        const float lowest = .5f;                               // metres from the ground
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var unit in shown)
            for (var corner = 0; corner < 8; corner++)
                (low, high) = (Vector3.Min(low, unit.Corner(corner)), Vector3.Max(high, unit.Corner(corner)));
        var more = (high.Y - low.Y) * above;
        var nearest = least + MathF.Max((high.Y - low.Y) * tall, (high.X - low.X) * wide) * MathF.Min(1 + above, 1);
        high.Y += more;
        for (var far = nearest; far <= (room == Free ? Farthest : FarthestAlone); far += Step)
        {
            var half = (high.X - low.X) / 2 / (Reach.X * far);
            var place = room.Center with { X = room == Free ? MathF.Max(MathF.Min(Balloons + half, room.Max.X - half), 0) : 0 };
            var view = this with { Eye = (low + high) / 2 + Vector3.Transform(new(place.X * Reach.X, -place.Y * Reach.Y, -1), Turn) * far };
            if (view.Eye.Y > shown[0].Object.Position.Y + lowest && view.Holds(shown, above, room))
                return view;
        }
        return null;
    }

    /// <summary>Where the last card's balloon ends.</summary>
    const float Balloons = .1f;

    public bool Holds(IReadOnlyList<CharacterMain> shown, float above, Area room)
    {
        foreach (var unit in shown)
            if (See(unit, unit == shown[0] ? above : 0).Area is var area && area.Cut(room) != area)
                return false;
        return true;
    }

    /// <summary>From the front or from the side: whoever strikes stands right before the face.</summary>
    public bool SeesFaceOf(CharacterMain unit) => Vector3.Dot(Vector3.Normalize(Eye - unit.Object.Position), unit.Object.Forward) > .35f;

    /// <summary>
    /// Whether somebody isn't seen, or is cut off by the picture's edge, the party's cards
    /// or a monster's words, stands nearer to the eye than the one whom it is about,
    /// or right before or behind anybody who is seen: two heads look like one.
    /// </summary>
    public bool IsSpoiltBy(CharacterMain other, IReadOnlyList<CharacterMain> shown)
    {
        const float covered = .1f, before = .8f;                // share of its width that nobody minds; metres
        var (seen, room) = (See(other), new Area(new(-.93f, Free.Min.Y - .06f), new(.93f, Free.Max.Y + .06f)));
        if (seen.Area.Cut(room) != seen.Area || seen.Area.Overlaps(Words) || seen.Near < See(shown[0]).Near - before)
            return true;
        foreach (var unit in shown)
            if (See(unit).Area is var own && own.Overlaps(seen.Area) && own.Cut(seen.Area).Size.X > covered * own.Size.X)
                return true;
        return false;
    }

    /// <summary>How much of the first one the second one hides, from 0 to 1.</summary>
    public float Hidden(CharacterMain unit, CharacterMain by)
    {
        var (own, other) = (See(unit), See(by));
        var share = own.Area.Cut(other.Area).Size / own.Area.Size;
        return other.Near < own.Near ? share.X * share.Y : 0;
    }

    /// <summary>The edges of somebody, in the same shares as <see cref="Free"/>.</summary>
    /// <returns>Also how many metres it is from the eye.</returns>
    (Area Area, float Near) See(CharacterMain unit, float above = 0)
    {
        const float nearest = .2f, risen = .12f;                // a boss draws itself up, or opens its lid
        var (low, high, near) = (new Vector2(float.MaxValue), new Vector2(float.MinValue), float.MaxValue);
        var back = Quaternion.Conjugate(Turn);
        for (var corner = 0; corner < 8; corner++)
        {
            var at = Vector3.Transform(unit.Corner(corner, above + (unit.IsBoss ? risen : 0)) - Eye, back);
            near = MathF.Min(near, at.Z);
            var place = new Vector2(-at.X, at.Y) / Reach / MathF.Max(at.Z, nearest);
            (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
        }
        return (new(low, high), near);
    }
}
