using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The set that a piece belongs to, as far as a knight wears it.</summary>
sealed class WornSet
{
    const string New = "good", Missing = "faint";                 // colours of the theme

    readonly Equipment _piece;
    readonly Entity_FullSet.Param? _set;
    readonly List<int> _members, _worn;
    readonly bool _isTriedOn;

    /// <summary>On the knight who wears the piece.</summary>
    public WornSet(Equipment piece) : this(piece, piece.UserId, isTriedOn: false) { }

    /// <summary>On the knight who would wear it.</summary>
    public WornSet(Equipment piece, string uid) : this(piece, uid, isTriedOn: uid.Length > 0) { }

    WornSet(Equipment piece, string? uid, bool isTriedOn)
    {
        (_piece, _isTriedOn) = (piece, isTriedOn);
        _set = piece.FullSet > 0 ? VelmoraTable.FullSet.Get(piece.FullSet) : null;
        _members = _set is null ? [] : VelmoraTableUtility.GetAvailableItems(_set);
        _worn = _set is null ? [] : GetEquipmentIds(uid);
    }

    static List<int> GetEquipmentIds(string? uid)
    {
        var equipment = string.IsNullOrEmpty(uid) ? null : PlayerData.instance.EquipmentOf(uid);
        return equipment is null
            ? [] : [.. equipment.GetList().Select(static worn => PlayerData.instance.GetItemByUid(worn ?? "")?.item_id ?? 0).Where(static id => id > 0)];
    }

    /// <summary>A row for each of its pieces; what the knight lacks is faint, what the piece itself would add is green.</summary>
    public IEnumerable<AttributeLine> Members() => _members.Index().Select(member =>
    {
        var color = _worn.Contains(member.Item) ? null : _isTriedOn && member.Item == _piece.ItemId ? New : Missing;
        return new AttributeLine(AttributeLine.Tint($"{_set!.name}({member.Index + 1})", color),
            AttributeLine.Tint(VelmoraTable.Item.Get(member.Item)?.name ?? "", color));
    });

    /// <summary>The buff of the whole set, or 0.</summary>
    public int Effect => _set?.skill_id ?? 0;

    /// <summary>None when it is in force, green when the piece would complete the set.</summary>
    public string? EffectColor =>
        _members.TrueForAll(_worn.Contains) ? null : _isTriedOn
            && _members.TrueForAll(member => member == _piece.ItemId || _worn.Contains(member)) ? New : Missing;
}
