using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Bookmarks and beans are found by their place among their kind: one for each knowledge, one for each attribute. Plans lead to a recipe.</summary>
public sealed class MaterialsFitTheirBooks : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        if (VelmoraTableUtility.GetByType(tables.Item, (int)ItemType.KNOWLEDGE_FRAGMENT).Count != tables.Knowledge.param.Count - 1)
            yield return At(tables.Item, "needs one item of type 20 for each knowledge, in their order.");
        if (VelmoraTableUtility.GetByType(tables.Item, (int)ItemType.ATTRIBUTE_STONE).Count != 6)
            yield return At(tables.Item, "needs one item of type 18 for each of the six attributes, in their order.");
        foreach (var plan in VelmoraTableUtility.GetByType(tables.Item, (int)ItemType.RECIPE)
            .Where(plan => !tables.Crafting.param.Exists(row => row.id == plan.info_01)))
            yield return At(tables.Item, plan, $"info_01 {plan.info_01} is no row of Crafting.");
        foreach (var recipe in tables.Crafting.param.Where(row => row.time < 1 || row.item_id_01 == 0 || row.item_count_01 < 1
            || (row.drop_id == 0) == (row.reward_id == 0)))
            yield return At(tables.Crafting, recipe, "needs time, a first material, and either drop_id or reward_id.");
    }
}
