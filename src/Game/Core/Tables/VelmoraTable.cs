using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Known everywhere in the game without its name, so that one writes <c>VelmoraTable.Item.Get(3)</c>.</summary>
public static class GameTables
{
    /// <summary>
    /// All but the forbidden words are loaded before the first screen opens, so nobody has to ask whether one is there:
    /// one that is read too early is none, with an error in the log.
    /// </summary>
    public static Tables VelmoraTable { get; } = new(Find);

    static DataTable Find(string name)
    {
        var table = TableManager.instance.GetTable<DataTable>(name);
        if (table is null)
            Log.Error($"<b>TableManager</b> Entity_{name}未載入。");
        return table!;
    }
}
