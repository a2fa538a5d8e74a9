using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>The kinds of items that a knight wears, for buffs that ask.</summary>
public readonly struct WornKinds
{
    const int SecondHand = 8;                               // in the weapon types of commands

    readonly int _types;
    readonly bool _hasSecondHand;

    /// <param name="worn">The nine slots.</param>
    public WornKinds(Entity_Item items, IReadOnlyList<DetailItemData?> worn)
    {
        foreach (var piece in worn)
            if (piece != null && items.Get(piece.item_id) is { } row)
                _types |= 1 << row.type;
        _hasSecondHand = worn.Count > 1 && worn[1] != null;
    }

    /// <summary>A hand by its number, or the kind of a worn item and 1.</summary>
    public bool IsSpecifiedWeapon(int weaponType) =>
        weaponType == SecondHand ? _hasSecondHand : weaponType is > 0 and < 32 && (_types & 1 << (weaponType - 1)) != 0;
}
