using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// The way to everything that lies in bundles: screens, models, effects, sprites, sounds, tables.
/// Each load that gave an asset is answered by one <see cref="Unload"/> with the same names. A load always calls back, with nothing when it failed.
/// </summary>
/// <remarks>
/// A name that ends in "pack" is a bundle with many assets ("icon_item/pack"). Any other is a folder of bundles with one asset each:
/// ("ui", "UISmithy") lies in "ui/uismithy".
/// </remarks>
public sealed class ResourceManager : TSingleton<ResourceManager>
{
    public const string ASSETBUNDLE_PACK = "pack";

    const float SecondsToNextTry = 3;

    /// <param name="assetbundleName">The bundle that was opened.</param>
    /// <param name="assetObj">None when there is no such asset.</param>
    public delegate void OnCompelte<in T>(string assetbundleName, string assetName, T? assetObj) where T : class;

    /// <param name="progress">0 to 1.</param>
    public delegate void OnProgress(string assetbundleName, string assetName, float progress);

    bool _isInitialized;

    /// <summary>Whether it is known what there is to load. Until then all loads fail.</summary>
    public static bool IsInitialized => instance._isInitialized;

    protected override void FirstActive()
    {
        if (IsInstance)
            Run(Initialize());
    }

    /// <summary>A template that comes with the program, there before anything can be downloaded; none when there is no such one.</summary>
    public static SceneObject? BuiltIn(string assetName) => Bundle.Find(Bundle.BuiltIn)?.Load<SceneObject>(assetName);

    /// <summary>Begins anew, before the game starts over. What there is to load stays as it was when the program started, for much of it is open.</summary>
    public static void ReInitialize()
    {
        Log.Detail("ResourceManager: ReInitialize");
        instance._isInitialized = false;
        instance.Run(instance.Initialize());
    }

    IEnumerator Initialize()
    {
        AssetBundleManager.SetSourceAssetBundleURL(NetworkConnectSettings.AssetBundleServer);
        while (true)
        {
            yield return AssetBundleManager.Initialize();
            if (AssetBundleManager.AssetBundleManifestObject is not null)
                break;
            Log.Error("AssetBundleManifest download failed.");
            yield return Wait.RealSeconds(SecondsToNextTry);
        }
        _isInitialized = true;
    }

    /// <summary>Loads one asset; whoever waits for this goes on in the frame after the callback.</summary>
    /// <param name="isPermanent">Keeps the bundle open when nobody uses it any more; each completed load sets it anew.</param>
    public static IEnumerator StartLoad<T>(string assetbundleName, string assetName, OnCompelte<T>? onCompelte = null, OnProgress? onProgress = null,
        bool isPermanent = false)
        where T : class
    {
        yield return instance.Run(StartInternalLoad<T>(BundleOf(assetbundleName, assetName), assetName, (bundle, asset, loaded) =>
        {
            AssetBundleManager.SetPermanentAssetBundle(bundle, isPermanent);
            onCompelte?.Invoke(bundle, asset, loaded);
        }, onProgress));
    }

    /// <summary>Loads one asset in the background.</summary>
    public static void Load<T>(string assetbundleName, string assetName, OnCompelte<T>? onCompelte = null, OnProgress? onProgress = null) where T : class =>
        instance.Run(StartInternalLoad(BundleOf(assetbundleName, assetName), assetName, onCompelte, onProgress));

    /// <summary>Gives back what one load took; the last one closes the bundle with everything loaded from it.</summary>
    public static void Unload(string assetbundleName, string assetName) =>
        AssetBundleManager.UnloadAssetBundle(BundleOf(assetbundleName, assetName));

    static string BundleOf(string assetbundleName, string assetName) =>
        assetbundleName.EndsWith(ASSETBUNDLE_PACK, StringComparison.Ordinal) ? assetbundleName : $"{assetbundleName}/{assetName}".ToLowerInvariant();

    static IEnumerator StartInternalLoad<T>(string bundle, string asset, OnCompelte<T>? onCompelte, OnProgress? onProgress) where T : class
    {
        if (AssetBundleManager.AssetBundleManifestObject is null)
        {
            Log.Error(AssetBundleManager.NotInitialized);
            onCompelte?.Invoke(bundle, asset, null);
            yield break;
        }
        var operation = AssetBundleManager.LoadAssetAsync(bundle, asset, typeof(T));
        while (!operation.IsDone)
        {
            onProgress?.Invoke(bundle, asset, operation.Progress);
            yield return null;
        }
        var loaded = operation.GetAsset<T>();
        if (loaded is null)
        {
            Log.Error($"StartInternalLoad 資源載入失敗: assetbundleName={bundle}, assetName={asset}");
            AssetBundleManager.UnloadAssetBundle(bundle);
        }
        onCompelte?.Invoke(bundle, asset, loaded);
    }

    /// <summary>
    /// Fetches every bundle that this device does not have yet. A failed one is reported, and the others are fetched all the same.
    /// </summary>
    /// <param name="onStart">Gets the number of bundles.</param>
    /// <param name="onProgress">Gets a bundle's name, its progress 0 to 1, its place and the number of bundles.</param>
    /// <param name="onError">Gets what went wrong.</param>
    /// <param name="onComplete">Runs at the end in every case.</param>
    public static IEnumerator StartDownloadAllAssetBundle(Action<int> onStart, Action<string, float, int, int> onProgress, Action<string> onError,
        Action onComplete)
    {
        const int atOnce = 16;
        const float timeout = 15, limit = 60;           // seconds without a byte, and for the whole bundle

        var bundles = AssetBundleManager.AssetBundleManifestObject?.Bundles ?? [];
        var requests = new Queue<BundleRequest>();
        onStart(bundles.Count);
        try
        {
            for (var i = 0; i < bundles.Count; i++)
            {
                foreach (var ahead in bundles.Skip(i + requests.Count).Take(atOnce - requests.Count))
                    requests.Enqueue(new BundleRequest(AssetBundleManager.BaseDownloadingURL + ahead.Name, ahead.Hash, timeout));
                using var request = requests.Dequeue();
                var stopAt = Environment.TickCount64 + limit * 1000;
                onProgress(bundles[i].Name, request.Progress, i, bundles.Count);
                while (!request.IsDone && Environment.TickCount64 < stopAt)
                {
                    yield return null;
                    onProgress(bundles[i].Name, request.Progress, i, bundles.Count);
                }
                if (request is { IsDone: true, Error: null })
                    continue;
                var kind = request.IsDone ? "DownloadError" : "DownloadTimeout";
                Log.Error(
                    $"{kind}: isHttpError={request.IsHttpError}, isNetworkError={request.IsNetworkError}, error={request.Error}, abName={bundles[i].Name}");
                onError(request.Error ?? kind);
            }
        }
        finally
        {
            foreach (var request in requests)
                request.Dispose();
        }
        onComplete();
    }
}
