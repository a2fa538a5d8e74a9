using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>All numbers and words that are in the air. They follow whom they are about, above the head, and never cover each other.</summary>
sealed class FlyingTexts(FlyingText template, SceneObject layer)
{
    const float AboveHead = 40;                                   // canvas units

    /// <summary>Share of its way aside that a text comes back in a second, as soon as it can: whom it gave way to may have gone, or the camera.</summary>
    const float Return = 10;

    /// <summary>Where the HUD leaves room, from the middle of the screen.</summary>
    static readonly Area Room = new(new(-930, -200), new(930, 378));

    /// <summary>Where the numbers of one blow stand, one after another.</summary>
    static readonly Vector2[] Places = [default, new(-30, -20), new(70, 70), new(-90, -80), new(15, -70), new(-100, 100), new(100, -5), new(0, 95)];

    readonly ObjectPool<FlyingText> _texts = new(template, layer);

    /// <summary>Breaks out of critical numbers.</summary>
    public ParticleSystem? Burst;

    /// <param name="place">Which number of its blow it is.</param>
    public FlyingText AddNumber(CharacterMain unit, int amount, bool isHeal, bool isCritical, int place)
    {
        var text = _texts.Get();
        text.ShowNumber(unit, amount, isHeal, isCritical, Burst);
        text.Offset = place < Places.Length ? Places[place] : default;
        return text;
    }

    /// <summary>What does somebody good drifts to the right of it, what hurts to the left.</summary>
    public FlyingText AddWord(CharacterMain unit, string word, bool isGood)
    {
        var text = _texts.Get();
        text.ShowWord(unit, word, isGood);
        text.Offset = new((isGood ? 1 : -1) * Chance.Range(31, 101), Chance.Range(-60, 60));
        return text;
    }

    /// <summary>Takes words about somebody away, before it carries them to others.</summary>
    public void EndWords(CharacterMain unit)
    {
        for (var i = _texts.Active.Count - 1; i >= 0; i--)
            if (_texts.Active[i] is { IsWord: true } text && text.Unit == unit)
                _texts.Release(text);
    }

    public void Step()
    {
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
            text.Shift *= MathF.Max(1 - Return * GameTime.Delta, 0);
            var wish = InRoom(text, Beside(text, HeadOf(text.Unit)) + text.Offset + new Vector2(0, risen));
            var at = GiveWay(text, wish, i);
            text.Shift = at - wish;
            text.Object.LocalPosition = new(at, 0);
        }
    }

    static Vector2 InRoom(FlyingText text, Vector2 at) => Vector2.Clamp(at, Room.Min - text.Covers.Min, Room.Max - text.Covers.Max);

    /// <summary>The nearest place in which a text covers none of the older ones. While it can, it keeps to its way, so that it doesn't jump.</summary>
    Vector2 GiveWay(FlyingText text, Vector2 wish, int older)
    {
        var (kept, best, least) = (InRoom(text, wish + text.Shift), wish, float.MaxValue);
        if (IsFree(text, kept, older))
            return kept;
        for (var i = 0; i < older; i++)
        {
            var (other, own) = (_texts.Active[i].Place, text.Covers);
            ReadOnlySpan<Vector2> beside =
            [
                kept with { Y = other.Max.Y - own.Min.Y }, kept with { Y = other.Min.Y - own.Max.Y },
                kept with { X = other.Max.X - own.Min.X }, kept with { X = other.Min.X - own.Max.X },
                new(other.Max.X - own.Min.X, other.Max.Y - own.Min.Y), new(other.Min.X - own.Max.X, other.Max.Y - own.Min.Y),
                new(other.Max.X - own.Min.X, other.Min.Y - own.Max.Y), new(other.Min.X - own.Max.X, other.Min.Y - own.Max.Y),
            ];
            foreach (var place in beside)
                if (Vector2.Distance(place, wish) is var far && far < least && InRoom(text, place) == place && IsFree(text, place, older))
                    (best, least) = (place, far);
        }
        return best;
    }

    bool IsFree(FlyingText text, Vector2 at, int older)
    {
        var own = new Area(at + text.Covers.Min + Vector2.One, at + text.Covers.Max - Vector2.One);
        for (var i = 0; i < older; i++)
            if (own.Overlaps(_texts.Active[i].Place))
                return false;
        return true;
    }

    /// <summary>A large number over a head that is high up would lie on the face.</summary>
    static Vector2 Beside(FlyingText text, Vector2 head)
    {
        const float brow = 45, cheek = 70;
        var size = text.Covers.Max - text.Covers.Min;
        if (head.Y - AboveHead - (Room.Max.Y - size.Y) < brow)
            return head;
        return head with { X = head.X + (size.X / 2 + cheek) * (head.X + size.X > Room.Max.X ? -1 : 1) };
    }

    static Vector2 HeadOf(CharacterMain unit)
    {
        var at = VelmoraUIRoot.instance.Position3DTo2D(unit.Top);
        return new(at.X, at.Y + AboveHead);
    }
}
