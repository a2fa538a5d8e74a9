using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>A material's text begins with who takes it, the forge, the remodelling masters or both, and with the levels at which knights find it.</summary>
public sealed class MaterialsSayWhatTheyAreFor : TableCheck
{
    const int LowestStar = 4;                                   // of a weapon that can be remodelled
    const int LevelsOfStar = VelmoraTableUtility.LevelsOfStar;

    public override IEnumerable<Fault> Run(Tables tables)
    {
        var forged = tables.Crafting.param.SelectMany(static row => new[] { row.item_id_01, row.item_id_02, row.item_id_03 }).ToHashSet();
        var remodelled = tables.Item.param.Where(static row => VelmoraTableUtility.IsWeapon(row) && row.star >= LowestStar)
            .Select(static row => row.material_id).ToHashSet();
        var lying = tables.Monster.param.Select(static monster => monster.drop_id).ToHashSet();
        var highest = tables.Drop.param.Where(drop => lying.Contains(drop.id)).Max(static drop => drop.level / LevelsOfStar * LevelsOfStar);
        foreach (var material in VelmoraTableUtility.GetByType(tables.Item, (int)ItemType.MATERIAL))
        {
            var use = (forged.Contains(material.id), remodelled.Contains(material.id)) switch
            {
                (true, true) => "打造與改造用。",
                (_, true) => "改造用。",
                _ => "打造用。",
            };
            var levels = tables.Drop.param.FindAll(drop => lying.Contains(drop.id) && VelmoraTableUtility.ItemList(drop).Contains(material.id))
                .ConvertAll(static drop => drop.level / LevelsOfStar * LevelsOfStar);
            var end = levels.Count == 0 || levels.Max() == highest ? "起" : $"到 {levels.Max() + LevelsOfStar - 1} ";
            var start = levels.Count == 0 ? use : $"{use}Lv. {Math.Max(levels.Min(), 1)} {end}在戰鬥中撿得到。";
            if (!material.tip.StartsWith(start, StringComparison.Ordinal))
                yield return At(tables.Item, material, $"tip must begin with \"{start}\"");
        }
    }
}
