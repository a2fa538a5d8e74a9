using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>A material's text begins with who takes it: the forge, the remodelling masters or both.</summary>
public sealed class MaterialsSayWhatTheyAreFor : TableCheck
{
    const int LowestStar = 4;                                   // of a weapon that can be remodelled

    public override IEnumerable<Fault> Run(Tables tables)
    {
        var forged = tables.Crafting.param.SelectMany(static row => new[] { row.item_id_01, row.item_id_02, row.item_id_03 }).ToHashSet();
        var remodelled = tables.Item.param.Where(static row => VelmoraTableUtility.IsWeapon(row) && row.star >= LowestStar)
            .Select(static row => row.material_id).ToHashSet();
        foreach (var material in VelmoraTableUtility.GetByType(tables.Item, (int)ItemType.MATERIAL))
        {
            var use = (forged.Contains(material.id), remodelled.Contains(material.id)) switch
            {
                (true, true) => "打造與改造用。",
                (_, true) => "改造用。",
                _ => "打造用。",
            };
            if (!material.tip.StartsWith(use, StringComparison.Ordinal))
                yield return At(tables.Item, material, $"tip must begin with \"{use}\"");
        }
    }
}
