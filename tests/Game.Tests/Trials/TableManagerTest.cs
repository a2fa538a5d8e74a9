/*
 * Offers two buttons: one loads four tables and logs a single row of each, the other logs how many
 * rows two of them have. `Load` gets its tables through callbacks, `Count` reads them through
 * `VelmoraTable`.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>Tries to load tables and to read them.</summary>
public sealed class TableManagerTest : Component
{
    protected override void FirstActive() => DebugButtons.Show(this, ("Test Load", Load), ("Test Get", Count));

    static void Load()
    {
        var tables = TableManager.instance;
        // A table that didn't load arrives as null; its row is then null too, and the log shows
        // the name with nothing after it.
        tables.LoadTable<Entity_Ai>(Entity_Ai.ASSET_NAME, static (name, table) => OnTableLoaded(name, table?.Get(0)));
        tables.LoadTable<Entity_Character>(Entity_Character.ASSET_NAME, static (name, table) => OnTableLoaded(name, table?.Get(0)));
        tables.LoadTable<Entity_Alliance>(Entity_Alliance.ASSET_NAME, static (name, table) => OnTableLoaded(name, table?.Get(0)));
        tables.LoadTable<Entity_Buff>(Entity_Buff.ASSET_NAME, static (name, table) => OnTableLoaded(name, table?.Get(10001)));
    }

    static void OnTableLoaded(string tableName, object? row) => Log.Info($"tableName={tableName}, tableObj={row}");

    static void Count()
    {
        Log.Info($"tableAlliance.param.Count={VelmoraTable.Alliance.param.Count}");
        Log.Info($"tableBuff.param.Count={VelmoraTable.Buff.param.Count}");
    }
}
