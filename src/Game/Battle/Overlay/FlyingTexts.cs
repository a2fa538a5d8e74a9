using System.Numerics;
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>
/// All numbers and words that are in the air. They follow whom they are about, above the head, and cover neither each other nor what is
/// <see cref="KeptClear"/>, nor anybody's face.
/// </summary>
sealed class FlyingTexts(FlyingText template, SceneObject layer)
{
    const float AboveHead = 40;                                   // canvas units

    /// <summary>Share of its way aside that a text comes back in a second, as soon as it can: whom it gave way to may have gone, or the camera.</summary>
    const float Return = 10;

    /// <summary>The same of its way out of where it can't stay.</summary>
    const float Hurry = 20;

    /// <summary>Where the HUD leaves room, from the middle of the screen.</summary>
    static readonly Area Room = new(new(-930, -200), new(930, 378));

    /// <summary>Where the numbers of one blow stand, one after another.</summary>
    static readonly Vector2[] Places = [default, new(-30, -20), new(70, 70), new(-90, -80), new(15, -70), new(-100, 100), new(100, -5), new(0, 95)];

    readonly ObjectPool<FlyingText> _texts = new(template, layer);

    /// <summary>What the text that is placed just now must not cover, and what it covers only where it would have to go too far.</summary>
    readonly List<Area> _taken = [], _faces = [];

    /// <summary>Canvas units, there and back, that a text goes farther rather than cover a whole face; for a part of one it goes less far.</summary>
    const float WorthOfFace = 2400;

    const float SizeForMany = .75f;

    /// <summary>Breaks out of critical numbers.</summary>
    public ParticleSystem? Burst;

    /// <param name="place">Which number of its blow it is.</param>
    /// <param name="isOfMany">The same blow has more of them: there must be room for all.</param>
    public FlyingText AddNumber(CharacterMain unit, int amount, bool isHeal, bool isCritical, int place, bool isOfMany)
    {
        var text = _texts.Get();
        text.ShowNumber(unit, amount, isHeal, isCritical, Burst, isOfMany ? SizeForMany : 1);
        text.Offset = place < Places.Length ? Places[place] : default;
        return text;
    }

    /// <summary>What does somebody good drifts to the right of it, what hurts to the left. Among many it stays at its own number.</summary>
    public FlyingText AddWord(CharacterMain unit, string word, bool isGood, bool isForMany)
    {
        var text = _texts.Get();
        text.ShowWord(unit, word, isGood, isForMany ? SizeForMany : 1);
        text.Offset = isForMany ? default : new((isGood ? 1 : -1) * Chance.Range(31, 101), Chance.Range(-60, 60));
        return text;
    }

    /// <summary>Takes words about somebody away, before it carries them to others.</summary>
    public void EndWords(CharacterMain unit)
    {
        for (var i = _texts.Active.Count - 1; i >= 0; i--)
            if (_texts.Active[i] is { IsWord: true } text && text.Unit == unit)
                _texts.Release(text);
    }

    public bool IsEmpty => _texts.Active.Count == 0;

    /// <param name="seen">Whose faces stay clear.</param>
    public void Step(IEnumerable<CharacterMain> seen)
    {
        _taken.Clear();
        _taken.AddRange(KeptClear.Places);
        _faces.Clear();
        _faces.AddRange(seen.Select(FaceOf));
        for (var i = 0; i < _texts.Active.Count; i++)
        {
            var text = _texts.Active[i];
            var risen = text.Advance(GameTime.Delta);
            if (text.IsOver || text.Unit.IsDestroyed)
            {
                _texts.Release(text);
                i--;
                continue;
            }
            var head = HeadOf(text.Unit);
            var wish = InRoom(text, Beside(text, head) + text.Offset + new Vector2(0, risen));
            var at = GiveWay(text, wish, text.FromHead is { } from ? InRoom(text, head + from) : wish);
            text.FromHead = at - head;
            text.Object.LocalPosition = new(at, 0);
            _taken.Add(text.Place);
        }
    }

    static Vector2 InRoom(FlyingText text, Vector2 at) => Vector2.Clamp(at, Room.Min - text.Covers.Min, Room.Max - text.Covers.Max);

    /// <summary>On its way to where it wants to be, or where it is. Only when it can stay at neither, it makes for the nearest free place.</summary>
    /// <param name="kept">Where it is, as seen from whom it is about.</param>
    Vector2 GiveWay(FlyingText text, Vector2 wish, Vector2 kept)
    {
        var own = text.Covers;
        foreach (var place in (ReadOnlySpan<Vector2>)[Vector2.Lerp(kept, wish, MathF.Min(Return * GameTime.Delta, 1)), kept])
            if (!Covers(_taken, text, place) && !Covers(_faces, text, place))
                return place;
        var (best, least) = (kept, float.MaxValue);
        var sides = (_taken.Count + _faces.Count) * 2;
        for (var i = -1; i < sides; i++)
            for (var k = -1; k < sides; k++)
            {
                var place = new Vector2(i < 0 ? kept.X : i % 2 == 0 ? Avoided(i / 2).Max.X - own.Min.X : Avoided(i / 2).Min.X - own.Max.X,
                    k < 0 ? kept.Y : k % 2 == 0 ? Avoided(k / 2).Max.Y - own.Min.Y : Avoided(k / 2).Min.Y - own.Max.Y);
                place = InRoom(text, place);
                var far = Vector2.Distance(place, wish) + Vector2.Distance(place, kept);      // so it doesn't go to and fro
                if (far < least && !Covers(_taken, text, place) && (far += WorthOfFace * Hidden(text, place)) < least)
                    (best, least) = (place, far);
            }
        var step = Vector2.Lerp(kept, best, MathF.Min(Hurry * GameTime.Delta, 1));
        return text.FromHead is null || Covers(_taken, text, step) ? best : step;
    }

    Area Avoided(int index) => index < _taken.Count ? _taken[index] : _faces[index - _taken.Count];

    static bool Covers(List<Area> areas, FlyingText text, Vector2 at)
    {
        var own = Letters(text, at);
        foreach (var area in areas)
            if (own.Overlaps(area))
                return true;
        return false;
    }

    /// <summary>How much of faces it would hide there: 1 for each whole one.</summary>
    float Hidden(FlyingText text, Vector2 at)
    {
        var (own, sum) = (Letters(text, at), 0f);
        foreach (var face in _faces)
            if (face.Cut(own).Size is { X: > 0, Y: > 0 } hidden)
                sum += hidden.X * hidden.Y / (face.Size.X * face.Size.Y);
        return sum;
    }

    static Area Letters(FlyingText text, Vector2 at)
    {
        const float air = 6;                                      // round them: as much may lie over others
        return new(at + text.Covers.Min + new Vector2(air), at + text.Covers.Max - new Vector2(air));
    }

    /// <summary>A large number over a head that is high up would lie on the face: it stands on the side away from whoever strikes.</summary>
    static Vector2 Beside(FlyingText text, Vector2 head)
    {
        const float brow = 70, cheek = 70;
        var size = text.Covers.Max - text.Covers.Min;
        if (head.Y - AboveHead - (Room.Max.Y - size.Y) < brow)
            return head;
        var isLeft = text.Unit.ObjType == ObjectType.Knight ? head.X - size.X > Room.Min.X : head.X + size.X > Room.Max.X;
        return head with { X = head.X + (size.X / 2 + cheek) * (isLeft ? -1 : 1) };
    }

    /// <summary>
    /// Bosses carry it high, or before them, which is to the left; those that carry it elsewhere have a place of that name.
    /// What knights wear on their heads may be covered.
    /// </summary>
    static Area FaceOf(CharacterMain unit)
    {
        const float half = .17f, broad = .24f;                    // of its height: some have their eyes far apart
        var (left, right) = unit.IsBoss ? (.4f, .1f) : (.2f, .2f);
        var (from, to) = (unit.IsKnight ? .2f : .05f, .5f);       // shares of its height, as those: down from the top
        var (top, feet) = (VelmoraUIRoot.instance.Position3DTo2D(unit.Top), VelmoraUIRoot.instance.Position3DTo2D(unit.Object.Position));
        var height = top.Y - feet.Y;
        if (!unit.IsKnight && unit.Object.Find("face") is { } face && VelmoraUIRoot.instance.Position3DTo2D(face.Position) is var at)
            return new(new(at.X - height * broad, at.Y - height * half), new(at.X + height * broad, at.Y + height * half));
        return new(new(top.X - height * left, top.Y - height * to), new(top.X + height * right, top.Y - height * from));
    }

    static Vector2 HeadOf(CharacterMain unit)
    {
        var at = VelmoraUIRoot.instance.Position3DTo2D(unit.Top);
        return new(at.X, at.Y + AboveHead);
    }
}
