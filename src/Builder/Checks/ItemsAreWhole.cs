using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Kind, model, class and quality of an item fit together.</summary>
public sealed class ItemsAreWhole : TableCheck
{
    static readonly int[] ModelOfWeapon = [1, 2, 3, 3, 3, 4, 4];

    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var item in tables.Item.param)
        {
            var faults = new[]
            {
                (!Enum.IsDefined((ItemType)item.type), $"there is no type {item.type}."),
                (item.color is < 0 or > 5, "color goes from 0 to 5."),
                (item.star is < 0 or > 6, "star goes from 0 to 6."),
                (item.gender is < 0 or > 2, "gender goes from 0 to 2."),
                (item.job is not (>= 0 and <= 10 or >= 10001 and <= 10003), "job is 0, a class from 1 to 10 or a group from 10001 to 10003."),
                (item.icon.Length == 0, "needs an icon."),
                (VelmoraTableUtility.IsWeapon(item) && item.flag_0 != ModelOfWeapon[Math.Clamp(item.type, 0, 6)], "flag_0 doesn't fit the kind of weapon."),
                (VelmoraTableUtility.IsEquipment(item) && item.star < 1, "what is worn has a star."),
                (item.des_type is not (0 or 1 or 6) || item.des_type != 0
                    && item.des_count < 1, "a sale pays money (des_type 1) or buttons (6), and at least one."),
                (item.map_icon is not ("" or "g00001" or "g00002" or "g00003" or "g00004"), "map_icon goes from g00001 to g00004."),
                (item.return_id != 0 && !tables.Return.param.Exists(row => row.group == item.return_id), $"return_id {item.return_id} is no group of Return."),
            };
            foreach (var (isWrong, text) in faults)
                if (isWrong)
                    yield return At(tables.Item, item, text);
        }
    }
}
