using System.Collections.Concurrent;

namespace Velmora.Protocol;

/// <summary>All tables of the game, for those who read them from a folder: the server, the builder and tests.</summary>
public sealed class Tables
{
    public Entity_Ai Ai { get; } = new();
    public Entity_Alliance Alliance { get; } = new();
    public Entity_Assignment Assignment { get; } = new();
    public Entity_Buff Buff { get; } = new();
    public Entity_Character Character { get; } = new();
    public Entity_Crafting Crafting { get; } = new();
    public Entity_DailyReward DailyReward { get; } = new();
    public Entity_Dialog Dialog { get; } = new();
    public Entity_Drop Drop { get; } = new();
    public Entity_Fashion Fashion { get; } = new();
    public Entity_ForbiddenWord ForbiddenWord { get; } = new();
    public Entity_FullSet FullSet { get; } = new();
    public Entity_Guide Guide { get; } = new();
    public Entity_Hero Hero { get; } = new();
    public Entity_Item Item { get; } = new();
    public Entity_Job Job { get; } = new();
    public Entity_Knowledge Knowledge { get; } = new();
    public Entity_MainStory MainStory { get; } = new();
    public Entity_Message Message { get; } = new();
    public Entity_Modification Modification { get; } = new();
    public Entity_Monster Monster { get; } = new();
    public Entity_Npc Npc { get; } = new();
    public Entity_Parameter Parameter { get; } = new();
    public Entity_PoseDialog PoseDialog { get; } = new();
    public Entity_PvpRank PvpRank { get; } = new();
    public Entity_Quest Quest { get; } = new();
    public Entity_Return Return { get; } = new();
    public Entity_Scene Scene { get; } = new();
    public Entity_Shop Shop { get; } = new();
    public Entity_Skill Skill { get; } = new();
    public Entity_VelmoraWiki Wiki { get; } = new();
    public Entity_Vip Vip { get; } = new();

    public IEnumerable<DataTable> All => typeof(Tables).GetProperties()
        .Where(property => property.PropertyType.IsSubclassOf(typeof(DataTable)))
        .Select(property => (DataTable)property.GetValue(this)!);

    /// <summary>Reads every table from its text in a folder. Throws <see cref="TableException"/> with a line for each one that is missing or faulty.</summary>
    public static Tables Load(string folder)
    {
        var tables = new Tables();
        var faults = new ConcurrentBag<string>();
        Parallel.ForEach(tables.All, table =>
        {
            try
            {
                table.Read(File.ReadAllBytes(Path.Combine(folder, table.Name + ".json")));
            }
            catch (Exception fault) when (fault is TableException or IOException)
            {
                faults.Add(fault.Message);
            }
        });
        if (!faults.IsEmpty)
            throw new TableException(string.Join('\n', faults.Order()));
        return tables;
    }
}
