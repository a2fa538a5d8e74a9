using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>The buffs that a knight always has. The statistics page and fights ask here, so what one promises holds in the other.</summary>
public static class KnightBuffs
{
    /// <summary>Those of remodelled pieces, complete sets and knowledge, in this order.</summary>
    /// <param name="worn">The nine slots.</param>
    public static IEnumerable<int> Of(
        Entity_Item items, Entity_FullSet sets, Entity_Knowledge fields, IReadOnlyList<DetailItemData?> worn, IEnumerable<KnowledgeData?> knowledge)
    {
        var pieces = worn.OfType<DetailItemData>().ToList();
        var remodels = pieces.SelectMany(piece => piece.buff_id);
        var complete = pieces.Select(piece => items.Get(piece.item_id)?.FullSet ?? 0).Where(id => id > 0).Distinct().Select(sets.Get)
            .Where(set => set != null && VelmoraTableUtility.GetAvailableItems(set).TrueForAll(item => pieces.Exists(piece => piece.item_id == item)));
        var learned = from known in knowledge
                      where known is { Level: > 0 }
                      let field = fields.Get(known.Id)
                      where field != null
                      select VelmoraTableUtility.GetBuffIdByLevel(field, known.Level);
        return remodels.Concat(complete.Select(set => set!.skill_id)).Concat(learned).Where(id => id > 0);
    }
}
