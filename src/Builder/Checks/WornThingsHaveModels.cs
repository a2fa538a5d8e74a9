/*
 * Derives model names from an item's tex_id, flag_0 and type, and reports those that the content
 * lacks. Items without tex_id, or with flag_0 outside 1 to 6, need none, and an item that needs
 * two can have two faults.
 */
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Every weapon, helmet and armour has the models that flag_0 promises: left and right, or for both genders.</summary>
public sealed class WornThingsHaveModels : IContentCheck
{
    public IEnumerable<Fault> Run(Content content)
    {
        if (!content.HasTables)
            return [];
        var items = content.Tables.Item;
        return
            from item in items.param
            where item.tex_id.Length > 0
            from model in ModelsOf(item)
            where !content.Has($"{model.Folder}/{model.Name}#{model.Name}")
            select TableCheck.At(items, item, $"tex_id {item.tex_id} needs the model {model.Folder}/{model.Name}.");
    }

    /// <summary>
    /// The order of the arms matters: claws with flag_0 4 must meet the first arm, or the second
    /// would ask for a single model instead of a pair.
    /// </summary>
    static IEnumerable<(string Folder, string Name)> ModelsOf(Entity_Item.Param item) => (item.flag_0, (ItemType)item.type) switch
    {
        (1, _) or (4, ItemType.FIST_CLAWS) => [("weapon", item.tex_id + "r"), ("weapon", item.tex_id + "l")],
        (2 or 3 or 4, _) => [("weapon", item.tex_id)],
        (5, _) => [("character_hair", item.tex_id + "_g"), ("character_hair", item.tex_id + "_b")],
        (6, _) => [("character_body", item.tex_id + "_g"), ("character_body", item.tex_id + "_b")],
        _ => [],
    };
}
