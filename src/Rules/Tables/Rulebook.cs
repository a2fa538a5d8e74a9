/*
 * Indexes the rows of six tables by id and reads the tuning values once, when it is constructed.
 * Lookups then go to the dictionaries and give null for an unknown id, so callers must handle
 * null. The rows handed out are shared between callers and must not be changed.
 */
using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>The tables as fights ask them: prepared once, never changed, silent about rows that are missing.</summary>
public sealed class Rulebook(Tables tables)
{
    /// <summary>
    /// A duplicate id makes ToDictionary throw, so such a table stops the construction.
    /// </summary>
    readonly Dictionary<int, Entity_Skill.Param> _skills = tables.Skill.param.ToDictionary(row => row.id);
    /// <summary>
    /// Each buff row is wrapped here once, and later lookups return that same BuffRow.
    /// </summary>
    readonly Dictionary<int, BuffRow> _buffs = tables.Buff.param.ToDictionary(row => row.id, row => new BuffRow(row));
    readonly Dictionary<int, Entity_Monster.Param> _monsters = tables.Monster.param.ToDictionary(row => row.id);
    readonly Dictionary<int, Entity_Ai.Param> _choices = tables.Ai.param.ToDictionary(row => row.id);
    readonly Dictionary<int, Entity_Scene.Param> _scenes = tables.Scene.param.ToDictionary(row => row.id);
    readonly Dictionary<int, Entity_Item.Param> _items = tables.Item.param.ToDictionary(row => row.id);

    public Tables Tables => tables;

    public Tuning Tuning { get; } = new(tables.Parameter);

    public Entity_Skill.Param? Skill(int id) => _skills.GetValueOrDefault(id);

    public BuffRow? Buff(int id) => _buffs.GetValueOrDefault(id);

    public Entity_Monster.Param? Monster(int id) => _monsters.GetValueOrDefault(id);

    public Entity_Ai.Param? Ai(int id) => _choices.GetValueOrDefault(id);

    public Entity_Scene.Param? Scene(int id) => _scenes.GetValueOrDefault(id);

    public Entity_Item.Param? Item(int id) => _items.GetValueOrDefault(id);
}
