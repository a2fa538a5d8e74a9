using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// The first scene, and where a restart begins: it brings the game from nothing to the title screen.
/// What goes wrong on the way is said, and tried again when the player wants.
/// </summary>
public sealed partial class BootupScene : Component
{
    public const string ASSET_NAME = "bootup";

    /// <summary>Outlive the scene: a restart finds them as the last start left them.</summary>
    static bool isMaintenance, isFirstBootup = true;

    public LogoFilm uiLogo = null!;
    public AssetBundleDownloaderUI uiAssetbundleDownloader = null!;

    /// <summary>What has to be said before there are any tables.</summary>
    public string TooOld = "", ReallyDownload = "", Download = "", Leave = "", NoRoom = "", TryAgain = "", GoOn = "";

    /// <summary>Opens the first scene of a new process.</summary>
    public static void Begin()
    {
        (isMaintenance, isFirstBootup) = (false, true);
        _ = VelmoraSceneManager.instance;
        World.Open(ResourceManager.BuiltIn(ASSET_NAME)!);
    }

    protected override void FirstActive()
    {
        if (isFirstBootup)
        {
            uiLogo.Play();
            VelmoraSettingsBase.SetupQualityLevel();
        }
        Run(StartBootup());
    }

    IEnumerator StartBootup()
    {
        AudioManager.PlayBgm(BgmName.NONE);
        yield return StartCheckServerVersion();
        yield return StartWaitForManifest();
        uiAssetbundleDownloader.Setup();
        if (!Preferences.Has(PREFS_SKIP_DOWNLOADALL))
        {
            var wantsDownload = NetworkConnectSettings.BundlesAreHere;
            if (!wantsDownload)
                yield return StartShowDownloadAssetBundleMsgBox(answer => wantsDownload = answer);
            if (!wantsDownload)
            {
                Runtime.Quit();
                yield break;
            }
            yield return StartDownload();
        }
        yield return StartPreloadAssetBundle();
        yield return StartCheckServer();
        yield return StartPreloadResource();
        if (!isMaintenance)
        {
            yield return TipUI.instance.Init();
            yield return StartServerConnection();
        }
        yield return StartWaitingLogo();
        if (isMaintenance)
        {
            yield return ShowMaintenance();
            yield break;
        }
        isFirstBootup = false;
        Log.Info($"Version {Runtime.Options.Version} is ready.");
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.entrance, playTransition: false);
    }

    IEnumerator ShowMaintenance()
    {
        _ = VelmoraUIRoot.instance;                         // until now nothing had to be said
        return UICanvasBase.Load<UIMaintenance>(UIMaintenance.ASSET_NAME, screen =>
        {
            uiAssetbundleDownloader.SetActive(false);
            screen.Open();
        });
    }

    /// <summary>Nothing is said over the film.</summary>
    Wait StartWaitingLogo() => Wait.Until(() => !uiLogo.IsPlaying);

    /// <summary>Says what went wrong and waits until the player wants to try again.</summary>
    IEnumerator StartShowNetworkMsgBox(string errorMsg)
    {
        var isConfirmed = false;
        yield return StartWaitingLogo();
        VelmoraUIRoot.instance.ShowNetworkMsgBox(errorMsg, () => isConfirmed = true, null);
        yield return Wait.Until(() => isConfirmed);
    }
}
