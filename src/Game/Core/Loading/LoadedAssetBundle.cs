using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A bundle that somebody asked for: on its way, open, or failed, with the number of those who hold it.</summary>
public sealed class LoadedAssetBundle(string[] dependencies)
{
    /// <summary>None until it has arrived.</summary>
    public Bundle? m_AssetBundle;

    /// <summary>Holders of the open bundle, and of a failed one until they have given up.</summary>
    public int m_ReferencedCount;

    /// <summary>Requests since the download began; they become references when it ends.</summary>
    public int m_DownloadingCount;

    /// <summary>Stays open when nobody holds it.</summary>
    public bool isPermanent;

    /// <summary>Why its download failed.</summary>
    internal string? Error;

    /// <summary>Everything that is held together with it.</summary>
    internal readonly string[] Dependencies = dependencies;

    internal int Holders => m_ReferencedCount + m_DownloadingCount;
}
