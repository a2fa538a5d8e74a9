/*
 * Gives typed access to the game's tables over a lookup by name. Each property hands its type to
 * Find, which derives the name from the type and casts what the lookup returns. Names collects the
 * same names from the properties by reflection, so a new property also brings its table into All
 * and Load. The parameterless constructor keeps a dictionary of empty tables, and Load fills these
 * in parallel from one JSON file each.
 */
using System.Collections.Concurrent;

namespace Velmora.Protocol;

/// <summary>All tables of the game: a new one is added here, beside its class and its text.</summary>
/// <param name="find">Where they are kept, by name.</param>
public sealed class Tables(Func<string, DataTable> find)
{
    public Entity_Ai Ai => Find<Entity_Ai>();
    public Entity_Alliance Alliance => Find<Entity_Alliance>();
    public Entity_Assignment Assignment => Find<Entity_Assignment>();
    public Entity_Buff Buff => Find<Entity_Buff>();
    public Entity_Character Character => Find<Entity_Character>();
    public Entity_Crafting Crafting => Find<Entity_Crafting>();
    public Entity_DailyReward DailyReward => Find<Entity_DailyReward>();
    public Entity_Dialog Dialog => Find<Entity_Dialog>();
    public Entity_Drop Drop => Find<Entity_Drop>();
    public Entity_Fashion Fashion => Find<Entity_Fashion>();
    public Entity_ForbiddenWord ForbiddenWord => Find<Entity_ForbiddenWord>();
    public Entity_FullSet FullSet => Find<Entity_FullSet>();
    public Entity_Guide Guide => Find<Entity_Guide>();
    public Entity_Hero Hero => Find<Entity_Hero>();
    public Entity_Item Item => Find<Entity_Item>();
    public Entity_Job Job => Find<Entity_Job>();
    public Entity_Knowledge Knowledge => Find<Entity_Knowledge>();
    public Entity_MainStory MainStory => Find<Entity_MainStory>();
    public Entity_Message Message => Find<Entity_Message>();
    public Entity_Modification Modification => Find<Entity_Modification>();
    public Entity_Monster Monster => Find<Entity_Monster>();
    public Entity_Npc Npc => Find<Entity_Npc>();
    public Entity_Parameter Parameter => Find<Entity_Parameter>();
    public Entity_PoseDialog PoseDialog => Find<Entity_PoseDialog>();
    public Entity_PvpRank PvpRank => Find<Entity_PvpRank>();
    public Entity_Quest Quest => Find<Entity_Quest>();
    public Entity_Return Return => Find<Entity_Return>();
    public Entity_Scene Scene => Find<Entity_Scene>();
    public Entity_Shop Shop => Find<Entity_Shop>();
    public Entity_Skill Skill => Find<Entity_Skill>();
    public Entity_VelmoraWiki Wiki => Find<Entity_VelmoraWiki>();
    public Entity_Vip Vip => Find<Entity_Vip>();

    /// <summary>In the order above.</summary>
    public static IReadOnlyList<string> Names { get; } = [.. from property in typeof(Tables).GetProperties()
        where property.PropertyType.IsSubclassOf(typeof(DataTable)) select NameOf(property.PropertyType)];

    /// <summary>An empty set of its own, to be read from texts.</summary>
    public Tables() : this(Kept()) { }

    /// <summary>
    /// The returned lookup captures one dictionary, so a property gives the same instance each
    /// time. Load depends on this: it fills the very tables that callers get later.
    /// </summary>
    static Func<string, DataTable> Kept()
    {
        var tables = Names.ToDictionary(static name => name, DataTable.Create);
        return name => tables[name];
    }

    /// <summary>
    /// Runs lazily and asks the lookup anew on each enumeration.
    /// </summary>
    public IEnumerable<DataTable> All => Names.Select(find);

    T Find<T>() where T : DataTable => (T)find(Known<T>.Name);

    /// <summary>
    /// The type decides the name, not the property: Entity_VelmoraWiki is kept as "VelmoraWiki",
    /// though its property is Wiki.
    /// </summary>
    internal static string NameOf(Type table) => table.Name["Entity_".Length..];

    /// <summary>
    /// Holds one string for each table type, so the name is cut out once and not at every access.
    /// </summary>
    static class Known<T>
    {
        public static readonly string Name = NameOf(typeof(T));
    }

    /// <summary>Reads every table from its text in a folder. Throws <see cref="TableException"/> with a line for each one that is missing or faulty.</summary>
    public static Tables Load(string folder)
    {
        var tables = new Tables();
        // The loop bodies run on several threads, so they need a concurrent collection; each body
        // reads into its own table.
        var faults = new ConcurrentBag<string>();
        Parallel.ForEach(tables.All, table =>
        {
            try
            {
                table.Read(File.ReadAllBytes(Path.Combine(folder, table.Name + ".json")));
            }
            catch (Exception fault) when (fault is TableException or IOException)
            {
                // Collected instead of thrown, so one faulty table doesn't hide the faults of the
                // others. Exceptions of other kinds leave the loop in an AggregateException.
                faults.Add(fault.Message);
            }
        });
        // The bag has no fixed order; sorting makes the message the same for the same faults.
        if (!faults.IsEmpty)
            throw new TableException(string.Join('\n', faults.Order()));
        return tables;
    }
}
