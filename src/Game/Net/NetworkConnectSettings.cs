namespace Velmora.Game;

/// <summary>Where the servers are.</summary>
public static class NetworkConnectSettings
{
    /// <summary>The folder of the bundles for all platforms, with "/" at its end.</summary>
    public static string AssetBundleServer { get; set; } = "http://127.0.0.1:8080/bundles/";
}
