using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>There is a way to everything: it lies with monsters, is sold, made, given or won, or knights begin with it.</summary>
public sealed class ItemsCanBeHad : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        IEnumerable<int> Drawn(IEnumerable<int> drops) =>
            drops.Distinct().SelectMany(id => tables.Drop.param.Find(drop => drop.id == id) is { } drop ? VelmoraTableUtility.ItemList(drop) : []);

        var found = Drawn(tables.Monster.param.Select(static monster => monster.drop_id)
            .Concat(tables.Quest.param.Select(static quest => quest.reward_drop_id)))
            .SelectMany(id => tables.Item.param.Find(item => item.id == id) is { } item ? VelmoraTableUtility.GetFinds(tables.Item, item) : [])
            .Select(static item => item.id);
        var given = Drawn(tables.Hero.param.Select(static hero => hero.gift_id).Concat(tables.Return.param.Select(static answer => answer.drop_id)))
            .Concat(tables.Quest.param.Where(static quest => quest.first_reward_type == 1).Select(static quest => quest.first_reward_p_1));
        var made = Drawn(tables.Crafting.param.Select(static recipe => recipe.drop_id)).Concat(tables.Crafting.param.Select(static recipe => recipe.reward_id));
        var sold = tables.Shop.param.SelectMany(static shop => Numbered(shop, "item_id_"));
        var begun = tables.Job.param.SelectMany(static job => Numbered(job, "equipment_"));

        var all = found.Concat(given).Concat(made).Concat(sold).Concat(begun).ToHashSet();
        return tables.Item.param.Where(item => !all.Contains(item.id)).Select(item => At(tables.Item, item, "nobody can get it."));
    }
}
