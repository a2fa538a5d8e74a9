using System.Text;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Where the servers are: a list of named addresses, and which of them serves each role.
/// Comes from the asset "ConnectSettings.settings" that is built into the program; without it there is one server on this machine.
/// </summary>
public sealed class NetworkConnectSettings
{
    public const string connectSettingsAssetName = "ConnectSettings";
    public const string connectSettingsPath = "content/" + Bundle.BuiltIn;
    public const string connectSettingsAssetExtension = ".settings";

    static NetworkConnectSettings? instance;

    public List<string> serverNames = ["server"];
    public List<string> serverIPs = ["http://127.0.0.1:8800/index.php"];
    public int selectedServerIndex, selectedAssetBundleServerIndex, selectedCdnServerIndex;

    /// <summary>Where players sign in with accounts from elsewhere.</summary>
    public SignInProvider google = new(), facebook = new();

    /// <summary>The game's page in the social network; empty for that of its own server.</summary>
    public string fanPage = "";

    /// <summary>Where players report faults; empty for a page of its own server.</summary>
    public string bugReportPage = "";

    /// <summary>Where the beginnings of players are reported: by short tokens, and by names.</summary>
    public AttributionSettings attributionTokens = new(), attributionEvents = new();

    static NetworkConnectSettings() => AssetKinds.Add(connectSettingsAssetExtension,
        static file => Json.Read<NetworkConnectSettings>(Encoding.UTF8.GetString(file.Bytes)) ?? new(), static settings => settings);

    public static NetworkConnectSettings Instance =>
        instance ??= Bundle.Find(Bundle.BuiltIn)?.Load<NetworkConnectSettings>(connectSettingsAssetName) ?? new();

    /// <summary>Every request is posted here.</summary>
    public static string Server => Instance.serverIPs[Instance.selectedServerIndex];

    /// <summary>The folder of the bundles for all platforms, with "/" at its end.</summary>
    public static string AssetBundleServer => Instance.serverIPs[Instance.selectedAssetBundleServerIndex];

    /// <summary>A copy from this machine's own disk is quickly made, and costs nobody anything.</summary>
    public static bool BundlesAreHere => new Uri(AssetBundleServer).IsLoopback;

    /// <summary>The content server, with "/" at its end.</summary>
    public static string CdnServer => Instance.serverIPs[Instance.selectedCdnServerIndex];

    public static string FanPage => Instance.fanPage is { Length: > 0 } page ? page : CdnServer + "club";

    public static string BugReportPage => Instance.bugReportPage is { Length: > 0 } page ? page : CdnServer + "report";

    /// <summary>From now on the game speaks to these servers, for instance those inside the program. Managers that run already keep theirs.</summary>
    public static void Use(string server, string assetBundleServer, string cdnServer) => instance = new()
    {
        google = Instance.google,
        facebook = Instance.facebook,
        fanPage = Instance.fanPage,
        bugReportPage = Instance.bugReportPage,
        attributionTokens = Instance.attributionTokens,
        attributionEvents = Instance.attributionEvents,
        serverNames = ["game", "bundles", "content"],
        serverIPs = [server, assetBundleServer, cdnServer],
        selectedAssetBundleServerIndex = 1,
        selectedCdnServerIndex = 2,
    };

    public void SetServerIndex(string name) => SetServerIndex(IndexOf(name));
    public void SetServerIndex(int index) => selectedServerIndex = index;
    public void SetAssetBundleServerIndex(string name) => SetAssetBundleServerIndex(IndexOf(name));
    public void SetAssetBundleServerIndex(int index) => selectedAssetBundleServerIndex = index;
    public void SetCdnServerIndex(string name) => SetCdnServerIndex(IndexOf(name));
    public void SetCdnServerIndex(int index) => selectedCdnServerIndex = index;
    public void SetServerName(int index, string value) => serverNames[index] = value;
    public void SetServerIP(int index, string value) => serverIPs[index] = value;

    int IndexOf(string name) => Math.Max(0, serverNames.IndexOf(name));
}
