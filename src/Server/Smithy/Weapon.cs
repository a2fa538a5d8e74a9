using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>One of the player's weapons on the anvil.</summary>
sealed class Weapon
{
    /// <summary>Steps are those of each star.</summary>
    public const int Steps = 10;

    readonly Tables _tables;

    Weapon(Tables tables, ItemData item, Entity_Item.Param row) => (_tables, Item, Row, Info) = (tables, item, row, item.info!);

    public ItemData Item { get; }
    public Entity_Item.Param Row { get; }
    public ItemExtraInfo Info { get; }

    /// <summary>Refuses the request for anything but a weapon.</summary>
    public static Weapon Get(Call call, string uid)
    {
        var item = call.Own<Bag>().Find(uid);
        return item.info != null && call.Tables.Item.Get(item.item_id) is { } row && VelmoraTableUtility.IsWeapon(row)
            ? new Weapon(call.Tables, item, row) : throw new RefusedException(EReturnCode.INVENTORY_ITEM_TYPE_ERROR);
    }

    /// <summary>Raises the weapon as far as its star allows. What is too much is lost.</summary>
    public void Improve(int exp)
    {
        Info.exp = (int)Math.Min((long)Info.exp + exp, Needed(Steps));
        while (Info.level < Steps && Info.exp >= Needed(Info.level + 1))
            Info.level++;
    }

    int Needed(int steps) => Enumerable.Range(1, steps).Sum(step => _tables.Character.Get((Row.star - 1) * Steps + step)?.reinforce_exp ?? 0);
}
