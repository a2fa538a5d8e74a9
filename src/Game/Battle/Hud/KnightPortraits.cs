using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The portraits of a battle's knights: each is made or read once, however many places show it.</summary>
public sealed class KnightPortraits : IDisposable
{
    readonly Dictionary<string, Portrait> _known = [];
    bool _isOver;

    sealed class Portrait
    {
        public Texture? Picture;
        public readonly List<RawImage> Places = [];
    }

    /// <summary>Shows a knight's portrait there, as soon as there is one.</summary>
    /// <param name="look">Of a stranger.</param>
    public void Show(string uid, RawImage place, KnightData? look = null)
    {
        var portrait = Of(uid, look);
        foreach (var other in _known.Values)
            other.Places.Remove(place);                         // a portrait that comes late must not hide this one
        portrait.Places.Add(place);
        Put(portrait, place);
    }

    /// <summary>Makes them before anybody looks: a stranger's takes a while.</summary>
    public void Prepare(IEnumerable<CharacterMain> units)
    {
        foreach (var unit in units)
            if (unit.Fighter.Uid.Length > 0)
                Of(unit.Fighter.Uid, unit.Look);
    }

    Portrait Of(string uid, KnightData? look)
    {
        if (_known.TryGetValue(uid, out var known))
            return known;
        var portrait = _known[uid] = new();
        Ask(uid, look, portrait);
        return portrait;
    }

    void Ask(string uid, KnightData? look, Portrait portrait)
    {
        if (uid == PlayerData.instance.Uid)
            AvatarSnapshot.instance.GetOrCreateSnapshot(PlayerData.instance, Arrive);
        else if (PlayerData.instance.GetFriendData(uid) is { } friend)
            AvatarSnapshot.instance.GetOrCreateSnapshot(friend, Arrive);
        else if (look is not null)
            AvatarSnapshot.instance.GetOrCreateSnapshot(uid, look, Arrive);

        void Arrive(Texture? picture)
        {
            if (_isOver)
            {
                picture?.Dispose();
                return;
            }
            portrait.Picture = picture;
            foreach (var place in portrait.Places)
                Put(portrait, place);
        }
    }

    static void Put(Portrait portrait, RawImage place)
    {
        if (place.IsDestroyed)
            return;
        place.Texture = portrait.Picture;
        place.IsEnabled = portrait.Picture is not null;
    }

    public void Dispose()
    {
        _isOver = true;
        foreach (var portrait in _known.Values)
            portrait.Picture?.Dispose();
    }
}
