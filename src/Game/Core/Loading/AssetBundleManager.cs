using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Keeps the open bundles and counts who uses them. Every load holds its bundle and all that this one needs; every unload lets go of them.
/// Most of the game asks <see cref="ResourceManager"/> instead.
/// </summary>
public sealed class AssetBundleManager : Component
{
    const string Platform = "Android";
    const int WEBREQUEST_TIMEOUT = 60, TimeoutWithoutNeed = 5;      // seconds

    internal const string NotInitialized = "Please initialize AssetBundleManifest by calling AssetBundleManager.Initialize()";

    static readonly Dictionary<string, LoadedAssetBundle> m_LoadedAssetBundles = [];
    static readonly Dictionary<string, BundleRequest> m_DownloadingWWWs = [];
    static readonly List<AssetBundleLoadOperation> m_InProgressOperations = [];
    static readonly List<string> keysToRemove = [];

    /// <summary>Where the bundles lie, with "/" at its end.</summary>
    public static string BaseDownloadingURL { get; private set; } = "";

    /// <summary>None until it has been loaded.</summary>
    public static BundleManifest? AssetBundleManifestObject { get; internal set; }

    /// <summary>All bundles that are open, on their way or failed; tests see here who forgot to unload.</summary>
    public static IReadOnlyDictionary<string, LoadedAssetBundle> Held => m_LoadedAssetBundles;

    public static void SetSourceAssetBundleURL(string absolutePath) => BaseDownloadingURL = $"{absolutePath}{Platform}/";

    /// <summary>Loads the list of all bundles. A player who has everything does not wait long for a server that is silent.</summary>
    public static AssetBundleLoadManifestOperation Initialize(string manifestAssetBundleName = Platform)
    {
        if (World.First<AssetBundleManager>() is null)
            new SceneObject(nameof(AssetBundleManager)) { IsKept = true }.Add<AssetBundleManager>();
        Hold(manifestAssetBundleName, [], BundleCache.CompleteManifest() is null ? WEBREQUEST_TIMEOUT : TimeoutWithoutNeed);
        return Begin(new AssetBundleLoadManifestOperation(manifestAssetBundleName));
    }

    public static AssetBundleLoadAssetOperation LoadAssetAsync(string assetBundleName, string assetName, Type type)
    {
        LoadAssetBundle(assetBundleName);
        var operation = new AssetBundleLoadAssetOperationFull(assetBundleName, assetName, type);
        operation.Update();                                         // what is here already is there at once
        return operation.IsDone ? operation : Begin(operation);
    }

    /// <summary>Opens a scene from a bundle, or one that comes with the program.</summary>
    public static AssetBundleLoadOperation LoadLevelAsync(string assetBundleName, string levelName, bool isAdditive, bool isLocalRes)
    {
        if (isLocalRes)
        {
            Log.Detail($"AssetBundleLoadLevelInLocalResourcesOperation: load from Resources: {assetBundleName}");
            return Begin(new AssetBundleLoadLevelInLocalResourcesOperation(levelName, isAdditive));
        }
        LoadAssetBundle(assetBundleName);
        return Begin(new AssetBundleLoadLevelOperation(assetBundleName, levelName, isAdditive));
    }

    static T Begin<T>(T operation) where T : AssetBundleLoadOperation
    {
        m_InProgressOperations.Add(operation);
        return operation;
    }

    static void LoadAssetBundle(string name)
    {
        if (AssetBundleManifestObject is null)
        {
            Log.Error(NotInitialized);
            return;
        }
        var entry = m_LoadedAssetBundles.GetValueOrDefault(name);
        var needed = entry?.Dependencies ?? AssetBundleManifestObject.Find(name)?.Dependencies ?? [];
        Hold(name, needed);
        foreach (var dependency in needed)
            Hold(dependency, AssetBundleManifestObject.Find(dependency)?.Dependencies ?? []);
    }

    static void Hold(string name, string[] dependencies, int timeout = WEBREQUEST_TIMEOUT)
    {
        if (!m_LoadedAssetBundles.TryGetValue(name, out var entry))
            m_LoadedAssetBundles.Add(name, entry = new LoadedAssetBundle(dependencies));
        if (entry.m_AssetBundle is not null)
        {
            entry.m_ReferencedCount++;
            return;
        }
        entry.m_DownloadingCount++;
        entry.Error = null;
        if (!m_DownloadingWWWs.ContainsKey(name))
            m_DownloadingWWWs.Add(name, new BundleRequest(BaseDownloadingURL + name, AssetBundleManifestObject?.Find(name)?.Hash, timeout));
    }

    /// <summary>The bundle when it and all it needs are open. Otherwise none, with an error if that will not change by waiting.</summary>
    public static LoadedAssetBundle? GetLoadedAssetBundle(string assetBundleName, out string? error)
    {
        if (!m_LoadedAssetBundles.TryGetValue(assetBundleName, out var entry))
        {
            error = $"{assetBundleName} is not loaded.";
            return null;
        }
        error = entry.Error;
        var isOpen = entry.m_AssetBundle is not null;
        foreach (var name in entry.Dependencies)
        {
            var needed = m_LoadedAssetBundles.GetValueOrDefault(name);
            isOpen &= needed?.m_AssetBundle is not null;
            error ??= needed is null ? $"{name} is not loaded." : needed.Error;
        }
        return isOpen ? entry : null;
    }

    /// <summary>How much of a bundle and of all it needs has arrived, 0 to 1.</summary>
    internal static float ProgressOf(string assetBundleName)
    {
        if (!m_LoadedAssetBundles.TryGetValue(assetBundleName, out var entry))
            return 0;
        var sum = ShareOf(assetBundleName);
        foreach (var name in entry.Dependencies)
            sum += ShareOf(name);
        return sum / (1 + entry.Dependencies.Length);

        static float ShareOf(string name) =>
            m_DownloadingWWWs.TryGetValue(name, out var request)
                ? request.Progress : m_LoadedAssetBundles.GetValueOrDefault(name)?.m_AssetBundle is null ? 0 : 1;
    }

    /// <summary>Gives back what one load took.</summary>
    public static void UnloadAssetBundle(string assetBundleName)
    {
        if (!m_LoadedAssetBundles.TryGetValue(assetBundleName, out var entry) || entry.Holders == 0)
        {
            Log.Error($"要檢查是否有多餘的Unload呼叫: assetBundleName={assetBundleName}, error=");
            return;
        }
        LetGo(assetBundleName);
        foreach (var dependency in entry.Dependencies)
            LetGo(dependency);
    }

    static void LetGo(string name)
    {
        if (!m_LoadedAssetBundles.TryGetValue(name, out var entry))
            return;
        if (entry.m_DownloadingCount > 0)
            entry.m_DownloadingCount--;                 // a load that was given up on its way
        else if (entry.m_ReferencedCount > 0)
            entry.m_ReferencedCount--;
        if (entry.Holders == 0 && !(entry.isPermanent && entry.Error is null))
            Close(name, entry);
    }

    static void Close(string name, LoadedAssetBundle entry)
    {
        m_LoadedAssetBundles.Remove(name);
        if (m_DownloadingWWWs.Remove(name, out var request))
            request.Dispose();
        entry.m_AssetBundle?.Dispose();
    }

    /// <summary>Keeps a bundle open when nobody holds it any more; false when nobody asked for it yet.</summary>
    public static bool SetPermanentAssetBundle(string assetBundleName, bool isPermanent)
    {
        if (!m_LoadedAssetBundles.TryGetValue(assetBundleName, out var entry))
            return false;
        entry.isPermanent = isPermanent;
        return true;
    }

    protected override void Step()
    {
        foreach (var (name, request) in m_DownloadingWWWs)
            if (request.IsDone)
                keysToRemove.Add(name);
        foreach (var name in keysToRemove)
        {
            m_DownloadingWWWs.Remove(name, out var request);
            Arrive(name, m_LoadedAssetBundles[name], request!);
            request!.Dispose();
        }
        keysToRemove.Clear();

        for (var i = 0; i < m_InProgressOperations.Count; i++)
            m_InProgressOperations[i].Update();
        m_InProgressOperations.RemoveAll(static operation => operation.IsDone);
    }

    static void Arrive(string name, LoadedAssetBundle entry, BundleRequest request)
    {
        entry.m_ReferencedCount += entry.m_DownloadingCount;
        entry.m_DownloadingCount = 0;
        entry.m_AssetBundle = request.TakeFile() is { } file ? Bundle.Open(name, file) : null;
        if (entry.m_AssetBundle is not null)
            return;
        entry.Error = request.Error is { } error
            ? $"Failed downloading bundle {name} from {request.Address}: {error}"
            : $"{name} is not a valid asset bundle.";
    }

    protected override void Destroyed()
    {
        foreach (var (name, entry) in m_LoadedAssetBundles.ToArray())
            Close(name, entry);
        m_InProgressOperations.Clear();
        AssetBundleManifestObject = null;
    }
}
