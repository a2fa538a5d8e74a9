using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>What the smithy needs lies with somebody, is sold, or is a reward.</summary>
public sealed class RecipesCanBeMade : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        var drops = tables.Monster.param.Select(monster => monster.drop_id).Concat(tables.Quest.param.Select(quest => quest.reward_drop_id)).Distinct();
        var found = tables.Drop.param.Where(drop => drops.Contains(drop.id)).SelectMany(drop => Numbered(drop, "item_id_"))
            .Concat(tables.Shop.param.SelectMany(shop => Numbered(shop, "item_id_")))
            .Concat(tables.Quest.param.Where(quest => quest.first_reward_type == 1).Select(quest => quest.first_reward_p_1)).ToHashSet();
        return from recipe in tables.Crafting.param
               from need in Numbered(recipe, "item_id_")
               where need > 0 && !found.Contains(need)
               select At(tables.Crafting, recipe, $"needs {need}, which nobody can find.");
    }
}
