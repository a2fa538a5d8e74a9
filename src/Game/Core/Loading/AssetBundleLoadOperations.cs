using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A load that goes on frame by frame. Routines can wait for it; it always ends.</summary>
public abstract class AssetBundleLoadOperation : IProgressing
{
    public bool IsDone { get; private set; }

    /// <summary>0 to 1.</summary>
    public virtual float Progress => IsDone ? 1 : 0;

    internal void Update()
    {
        if (IsDone || !HasEnded())
            return;
        try
        {
            Finish();
        }
        finally
        {
            IsDone = true;
        }
    }

    private protected abstract bool HasEnded();

    /// <summary>Puts what was loaded into use.</summary>
    private protected virtual void Finish() { }
}

public abstract class AssetBundleLoadAssetOperation : AssetBundleLoadOperation
{
    /// <summary>The loaded asset; none before it is done, when it failed, and when it is no T.</summary>
    public abstract T? GetAsset<T>() where T : class;
}

/// <summary>Waits for a bundle and all it needs, then loads an asset from it.</summary>
public class AssetBundleLoadAssetOperationFull(string assetBundleName, string assetName, Type type) : AssetBundleLoadAssetOperation
{
    AssetRequest? _request;

    /// <summary>How much of the bundle and all it needs is here: what comes after that is quick.</summary>
    public override float Progress => IsDone ? 1 : AssetBundleManager.ProgressOf(assetBundleName);

    public override T? GetAsset<T>() where T : class => _request?.Asset as T;

    private protected override bool HasEnded()
    {
        if (_request is not null)
            return _request.IsDone;
        if (AssetBundleManager.GetLoadedAssetBundle(assetBundleName, out var error) is { } bundle)
            return (_request = bundle.m_AssetBundle!.LoadAsync(assetName, type)).IsDone;
        if (error is not null)
            Log.Error(error);
        return error is not null;
    }
}

/// <summary>Loads the list of all bundles. Without a server the last list serves, if everything in it is on this device.</summary>
public sealed class AssetBundleLoadManifestOperation(string assetBundleName)
    : AssetBundleLoadAssetOperationFull(assetBundleName, BundleManifest.AssetName, typeof(BundleManifest))
{
    readonly string _bundle = assetBundleName;

    private protected override void Finish()
    {
        if (GetAsset<BundleManifest>() is { } manifest)
        {
            AssetBundleManager.AssetBundleManifestObject = manifest;
            BundleCache.Keep(manifest);
            return;
        }
        AssetBundleManager.UnloadAssetBundle(_bundle);
        AssetBundleManager.AssetBundleManifestObject ??= BundleCache.CompleteManifest();
    }
}

/// <summary>Opens a scene from a bundle, beside what is there or in its place.</summary>
public sealed class AssetBundleLoadLevelOperation(string assetBundleName, string levelName, bool isAdditive)
    : AssetBundleLoadAssetOperationFull(assetBundleName, levelName, typeof(SceneObject))
{
    private protected override void Finish()
    {
        if (GetAsset<SceneObject>() is { } scene)
            World.Open(scene, isAdditive);
    }
}

/// <summary>Opens a scene that comes with the program.</summary>
public sealed class AssetBundleLoadLevelInLocalResourcesOperation(string levelName, bool isAdditive) : AssetBundleLoadOperation
{
    readonly AssetRequest? _request = Bundle.Find(Bundle.BuiltIn)?.LoadAsync(levelName, typeof(SceneObject));

    private protected override bool HasEnded() => _request is null or { IsDone: true };

    private protected override void Finish()
    {
        if (_request?.Asset is SceneObject scene)
            World.Open(scene, isAdditive);
        else
            Log.Error($"There is no built-in scene '{levelName}'.");
    }
}
