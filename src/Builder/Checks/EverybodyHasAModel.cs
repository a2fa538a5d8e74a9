using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Whom and what a table names, that can be seen: people, heroes, monsters, suits, beans.</summary>
public sealed class EverybodyHasAModel : IContentCheck
{
    public IEnumerable<Fault> Run(Content content) =>
        from named in content.HasTables ? Named(content.Tables) : []
        where !named.Model.EndsWith('/') && !content.Has($"{named.Model}#{Path.GetFileName(named.Model)}")
        select TableCheck.At(named.Table, named.Row, $"there is no model {named.Model}.");

    static IEnumerable<(DataTable Table, object Row, string Model)> Named(Tables tables) =>
    [
        .. tables.Npc.param.Select(row => (tables.Npc, row, "npc/" + row.template)),
        .. tables.Hero.param.Select(row => (tables.Hero, row, "npc/" + row.tex_id)),
        .. tables.Monster.param.Select(row => (tables.Monster, row, (row.type == 2 ? "unit/" : "monster/") + row.tex_id)),
        .. tables.Fashion.param.Select(row => (tables.Fashion, row, "character_body/" + row.body_id)),
        .. tables.Fashion.param.Select(row => (tables.Fashion, row, "character_hair/" + row.head_id)),
        .. tables.Item.param.Where(row => row.type == 18).Select(row => (tables.Item, row, "others/" + row.tex_id)),
    ];
}
