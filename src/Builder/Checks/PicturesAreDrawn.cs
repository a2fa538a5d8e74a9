using System.Text.Json;
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Every icon, portrait, backdrop and effect that a table or the mall names has been made.</summary>
public sealed class PicturesAreDrawn : IContentCheck
{
    const string Mall = "server/mall.json";

    public IEnumerable<Fault> Run(Content content)
    {
        if (!content.HasTables)
            return [];
        return
        [
            .. from named in Named(content.Tables)
               where named.Name.Length > 0 && !content.Has($"{named.Bundle}#{named.Name}")
               select TableCheck.At(named.Table, named.Row, $"there is no {named.Bundle.Split('/')[0]} {named.Name}."),
            .. content.Files.Contains(Mall) ? Offers(content) : [],
        ];
    }

    static IEnumerable<(DataTable Table, object Row, string Bundle, string Name)> Named(Tables tables) =>
    [
        .. Icons(tables.Item, tables.Item.param, "item", row => row.icon),
        .. Icons(tables.Skill, tables.Skill.param, "skill", row => row.icon),
        .. Icons(tables.Buff, tables.Buff.param, "buff", row => row.tex_id, row => row.trans_tex_id),
        .. Icons(tables.Job, tables.Job.param, "job", row => row.icon, row => row.icon_small),
        .. Icons(tables.Fashion, tables.Fashion.param, "store", row => row.icon),
        .. Icons(tables.Npc, tables.Npc.param, "character", row => row.tex_id),
        .. Icons(tables.Shop, tables.Shop.param, "character", row => row.icon),
        .. Icons(tables.Dialog, tables.Dialog.param, "character", row => row.pic_id),
        .. tables.Wiki.param.Select(row => ((DataTable)tables.Wiki, (object)row, "img_hint/pack", row.tex_id)),
        .. tables.PvpRank.param.SelectMany(row =>
            new[] { "_a", "_b" }.Select(state => ((DataTable)tables.PvpRank, (object)row, "img_pvpzel/pack", row.icon + state))),
        .. tables.Dialog.param.Select(row => ((DataTable)tables.Dialog, (object)row, "img_scenario/pack", row.bg_s_id)),
        .. Single(tables.Dialog, tables.Dialog.param, "dialogbg", row => row.bg_id),
        .. Single(tables.PoseDialog, tables.PoseDialog.param, "effect", row => row.effect, row => row.range_effect, row => row.hit_effect),
        .. Single(tables.Buff, tables.Buff.param, "effect", row => row.effect, row => row.trans_effect),
    ];

    static IEnumerable<(DataTable, object, string, string)> Icons<T>(
        DataTable table, IEnumerable<T> rows, string pack, params Func<T, string>[] names) where T : notnull =>
        from row in rows from name in names select (table, (object)row, $"icon_{pack}/pack", name(row));

    /// <summary>For those with a bundle each.</summary>
    static IEnumerable<(DataTable, object, string, string)> Single<T>(
        DataTable table, IEnumerable<T> rows, string folder, params Func<T, string>[] names) where T : notnull =>
        from row in rows from name in names select (table, (object)row, $"{folder}/{name(row).ToLowerInvariant()}", name(row));

    static IEnumerable<Fault> Offers(Content content)
    {
        using var mall = JsonDocument.Parse(content.Read(Mall));
        var line = 1;
        foreach (var offer in mall.RootElement.EnumerateArray())
        {
            line++;
            if (offer.TryGetProperty("icon", out var icon) && !content.Has($"icon_store/pack#{icon.GetString()}"))
                yield return new Fault(Mall, line, $"there is no icon_store {icon.GetString()}.");
        }
    }
}
