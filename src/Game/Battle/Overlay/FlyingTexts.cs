using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>All numbers and words that are in the air. They follow whom they are about, above the head, and never cover each other.</summary>
sealed class FlyingTexts(FlyingText template, SceneObject layer)
{
    const float AboveHead = 40, IconsWidth = 64;                  // canvas units

    /// <summary>Share of its way aside that a text comes back in a second, as soon as it can: whom it gave way to may have gone, or the camera.</summary>
    const float Return = 10;

    /// <summary>Where the HUD leaves room, from the middle of the screen.</summary>
    static readonly Area Room = new(new(-760, -170), new(760, 330));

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
            var at = Vector2.Clamp(HeadOf(text.Unit) + text.Offset + new Vector2(0, risen) + text.Shift, Room.Min, Room.Max - new Vector2(0, text.Crown));
            text.Object.LocalPosition = new(GiveWay(text, at, i), 0);
        }
    }

    /// <summary>Moves a text up until it covers none of the older ones, or aside where the HUD begins. It keeps to its way, so that it doesn't jump.</summary>
    Vector2 GiveWay(FlyingText text, Vector2 at, int older)
    {
        for (var i = 0; i < older; i++)
        {
            var other = _texts.Active[i];
            var (place, room) = (new Vector2(other.Object.LocalPosition.X, other.Object.LocalPosition.Y), text.Half + other.Half + Vector2.One);
            if (MathF.Abs(at.X - place.X) >= room.X - 1 || MathF.Abs(at.Y - place.Y) >= room.Y - 1)
                continue;
            text.IsAside |= place.Y + room.Y > Room.Max.Y - text.Crown;
            var free = text.IsAside ? at with { X = place.X + (room.X + IconsWidth) * (text.Offset.X < 0 ? -1 : 1) } : at with { Y = place.Y + room.Y };
            text.Shift += free - at;
            at = free;
            i = -1;                                               // which may have brought it over another one
        }
        return at;
    }

    static Vector2 HeadOf(CharacterMain unit)
    {
        var at = VelmoraUIRoot.instance.Position3DTo2D(unit.Top);
        return new(at.X, at.Y + AboveHead);
    }
}
