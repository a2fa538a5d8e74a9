/*
 * Brings bundles and tables onto the device and into memory, as steps that StartBootup yields to
 * in turn. It waits for the manifest, asks about and runs the full download unless an earlier
 * start has recorded it, then opens the permanent packs and finally loads the tables. The download
 * reports through callbacks to uiAssetbundleDownloader. Manifest and tables are waited for until
 * they are there, with a message box between tries, while a bundle that fails to download is only
 * logged.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Everything that has to be on this device and in memory before the title screen.
public sealed partial class BootupScene
{
    public const string ABNAME_FONTASSETS_PACK = "fontassets/pack", ABNAME_TABLE = TableManager.ASSETBUNDLE_NAME, ABNAME_SHADER_PACK = "shader/pack";

    /// <summary>The player has fetched everything once.</summary>
    public const string PREFS_SKIP_DOWNLOADALL = "PREFS_SKIP_DOWNLOADALL";

    const float ManifestPatience = 10;              // seconds

    /// <summary>Assets whose packs stay open all the time.</summary>
    public List<string> listFontAssets = [], listTableName = [], listShaderPackName = [];

    IEnumerator StartWaitForManifest()
    {
        while (!ResourceManager.IsInitialized)
        {
            // The deadline is set anew in each round, so after confirming the message the player
            // gets another full ten seconds. If the manifest arrives while the message is open,
            // the loop ends on confirmation.
            var giveUpAt = GameTime.RealSinceStart + ManifestPatience;
            yield return Wait.Until(() => ResourceManager.IsInitialized || GameTime.RealSinceStart > giveUpAt);
            if (!ResourceManager.IsInitialized)
                yield return StartShowNetworkMsgBox("AssetBundleManifest\nNETWORK_ERROR");
        }
    }

    /// <summary>Calls back with whether the player wants to download.</summary>
    IEnumerator StartShowDownloadAssetBundleMsgBox(Action<bool> callback) => StartAsk(
        string.Format(ReallyDownload, assetbundleSize), Download, Leave, callback);

    IEnumerator StartAsk(string content, string yes, string no, Action<bool> callback)
    {
        // Null means not answered yet, which keeps a "no" apart from no answer at all.
        bool? answer = null;
        yield return StartWaitingLogo();
        VelmoraUIRoot.instance.ShowNetworkMsgBox(content, () => answer = true, () => answer = false, yes, no);
        yield return Wait.Until(() => answer is not null);
        callback(answer!.Value);
    }

    IEnumerator StartDownload()
    {
        for (var triesAgain = true; triesAgain;)
        {
            // Both are reset before each run: a shortage left over from the last try would ask
            // again, and triesAgain stays false unless the player chooses another try.
            BundleCache.HasNoRoom = triesAgain = false;
            yield return ResourceManager.StartDownloadAllAssetBundle(OnDownloadStart, OnDownloadProgress, OnDownloadError, OnDownloadComplete);
            if (BundleCache.HasNoRoom)
                yield return StartAsk(NoRoom, TryAgain, GoOn, answer => triesAgain = answer);
        }
        // Also reached when the player goes on without enough room, so the next start skips the
        // question and the download.
        Preferences.Set(PREFS_SKIP_DOWNLOADALL, 1);
        Preferences.Save();
    }

    void OnDownloadStart(int maxCount)
    {
        Log.Detail("=== OnDownloadStart ===");
        // The size comes from the version check, which must have finished by now.
        uiAssetbundleDownloader.Setup(maxCount, assetbundleSize);
    }

    void OnDownloadProgress(string assetBundleName, float progress, int currentCount, int maxCount) =>
        uiAssetbundleDownloader.SetProgress(progress, currentCount, maxCount);

    /// <summary>The bundle is fetched again when it is first needed.</summary>
    static void OnDownloadError(string error) => Log.Error("=== OnDownloadError ===" + error);

    static void OnDownloadComplete() => Log.Detail("=== OnDownloadComplete ===");

    IEnumerator StartPreloadAssetBundle()
    {
        // Each load is yielded to, so the assets come one after another, in the order fonts,
        // tables, shaders.
        foreach (var (pack, kind, names) in new[] { (ABNAME_FONTASSETS_PACK, "font", listFontAssets), (ABNAME_TABLE, "table", listTableName),
            (ABNAME_SHADER_PACK, "shader", listShaderPackName) })
            foreach (var name in names)
                yield return ResourceManager.StartLoad<object>(pack, name, (_, _, loaded) => Log.Detail($"{kind}: {loaded}"), isPermanent: true);
    }

    /// <summary>Without its tables the game can't run: what is missing is asked for again.</summary>
    IEnumerator StartPreloadResource()
    {
        // Entity_ForbiddenWord is left out, so the start does not wait for it.
        for (var missing = Tables.Names.Except([Entity_ForbiddenWord.ASSET_NAME]).ToArray(); missing.Length > 0;)
        {
            // Set to the full number before the first request, so that a callback arriving at once
            // can't bring it to zero early.
            var left = missing.Length;
            // The callback counts failures too; otherwise one failed table would keep the wait
            // below from ending.
            foreach (var name in missing)
                TableManager.instance.LoadTable<DataTable>(name, (_, _) => left--);
            yield return Wait.Until(() => left == 0);
            // Only tables that are still null go into the next round: if 2 of 40 failed, 2 are
            // requested again. The message names just the first.
            missing = Array.FindAll(missing, static name => TableManager.instance.GetTable<DataTable>(name) is null);
            if (missing.Length > 0)
                yield return StartShowNetworkMsgBox($"LoadTable\n{missing[0]}");
        }
        Log.Detail("All resources loaded.");
    }
}
