/*
 * Empties the cache, waits for the loader and then offers buttons that load and unload two tables
 * by hand. Both loads end in the same callback, which logs the type of what arrived.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>Tries the loader, from an empty cache on, with two tables.</summary>
public sealed class ResourceManagerTest : Component
{
    const string Folder = TableManager.ASSETBUNDLE_NAME;

    protected override void FirstActive() => Run(Begin());

    IEnumerator Begin()
    {
        // Comes before the wait and the buttons, so that the first load can't be served from an
        // earlier run.
        BundleCache.Clear();
        yield return Wait.Until(static () => ResourceManager.IsInitialized);
        _ = TableManager.instance;                      // knows how tables are read
        DebugButtons.Show(this,
            ("Load Character", static () => Load(Entity_Character.ASSET_NAME)),
            ("Unload Character", static () => ResourceManager.Unload(Folder, Entity_Character.ASSET_NAME)),
            ("Load Ai", static () => Load(Entity_Ai.ASSET_NAME)),
            ("Unload resource", static () => ResourceManager.Unload(Folder, Entity_Ai.ASSET_NAME)));
    }

    static void Load(string table) => ResourceManager.Load<DataTable>(Folder, table, OnCompelte);

    /// <summary>
    /// When nothing was loaded the type is null and the log gets an empty line, not an exception.
    /// </summary>
    static void OnCompelte(string assetbundleName, string assetName, DataTable? assetObj) => Log.Info($"{assetObj?.GetType()}");
}
