using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>A material's text begins with who takes it, the forge, the remodelling masters or both, and with the levels of the quests that have it.</summary>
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
            var levels = tables.Quest.param.Where(quest => Finds(tables, quest).Contains(material.id)).Select(static quest => quest.lv).Order().ToList();
            var start = levels.Count == 0 ? use : $"{use}Lv. {levels[0]} 到 {levels[^1]} 的任務找得到。";
            if (!material.tip.StartsWith(start, StringComparison.Ordinal))
                yield return At(tables.Item, material, $"tip must begin with \"{start}\"");
        }
    }

    static IEnumerable<int> Finds(Tables tables, Entity_Quest.Param quest) =>
        VelmoraTableUtility.GetSceneIds(quest).Select(tables.Scene.Get).OfType<Entity_Scene.Param>()
            .SelectMany(static scene => Numbered(scene, "monster_id_").Append(scene.monster_id_boss)).Where(static id => id > 0)
            .Select(id => tables.Monster.Get(id)!.drop_id).Append(quest.reward_drop_id).Where(static id => id > 0)
            .SelectMany(id => VelmoraTableUtility.ItemList(tables.Drop.Get(id)!));
}
