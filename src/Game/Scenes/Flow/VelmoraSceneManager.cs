using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Leads from one scene to the next, one change at a time: the old scene leaves and its bundle closes before the next one is read.
/// The loading screen stays until the arriving scene takes it down.
/// </summary>
public sealed class VelmoraSceneManager : TSingleton<VelmoraSceneManager>
{
    public const string ASSETBUNDLE_NAME_PREFIX = "scene/";

    const int NotLoaded = 30061, BackToTown = 30062;            // Message ids

    VelmoraSceneBase? currentScene;
    bool isLoadingScene;
    string? _heldBundle;
    int _changes;                               // who waits for the login in an earlier scene is too late

    /// <summary>"loading" between two scenes; none before the first change.</summary>
    public string? CurrentSceneName { get; set; }

    /// <summary>The town to which castle and bars lead back.</summary>
    public string? CurrentTownName { get; set; }

    /// <summary>The town with which the next start begins.</summary>
    public static string HomeTown
    {
        get => Preferences.GetText(VelmoraPPKey.VELMORA_CURRENT_TOWN, CommonFunc.GetStringValue(SceneName.s012)!);
        set => Preferences.Set(VelmoraPPKey.VELMORA_CURRENT_TOWN, value);
    }

    public bool IsLoading => isLoadingScene;

    public VelmoraSceneBase? CurScene => currentScene.Alive() ?? (currentScene = World.First<VelmoraSceneBase>());

    protected override void Created()
    {
        base.Created();
        if (IsInstance)
            EventManager.RegisterEvent(VelmoraMessageMgr.Restarting, Restart);
    }

    protected override void FirstActive() => currentScene ??= World.First<VelmoraSceneBase>();

    protected override void Destroyed() => EventManager.UnRegisterEvent(VelmoraMessageMgr.Restarting, Restart);

    public void LoadScene(SceneName sceneName, ILoadSceneArgs? args = null) =>
        Run(StartSwitchScene(CommonFunc.GetStringValue(sceneName)!, args, isBootupScene: sceneName == SceneName.bootup));

    public void LoadScene(string sceneName, ILoadSceneArgs? args = null) => Run(StartSwitchScene(sceneName, args, isBootupScene: false));

    public void ShowLoadingUiAndLoadScene(SceneName sceneName, bool playTransition, ILoadSceneArgs? args = null) =>
        ShowLoadingUiAndLoadScene(CommonFunc.GetStringValue(sceneName)!, playTransition, args);

    public void ShowLoadingUiAndLoadScene(string sceneName, bool playTransition, ILoadSceneArgs? args = null) =>
        SetLoadingUI(true, () => LoadScene(sceneName, args), playTransition);

    public void SetLoadingUI(bool isShow, Action? onFinished, bool playTransition) => VelmoraUIRoot.instance.SetLoadingUI(isShow, playTransition, onFinished);

    IEnumerator StartSwitchScene(string sceneName, ILoadSceneArgs? args, bool isBootupScene)
    {
        if (isLoadingScene)
        {
            Log.Error("正在載入場景, 不能重複呼叫LoadScene: sceneName=" + sceneName);
            yield break;
        }
        isLoadingScene = true;
        var change = ++_changes;
        LeaveScene();
        if (args is not { IsWaitLogin: true })                                  // the title has its own music
            PlayMusicOf(sceneName);
        CurrentSceneName = CommonFunc.GetStringValue(SceneName.loading);
        yield return LoadLevel(CurrentSceneName!, isAdditive: false, isBuiltIn: true);
        ReleaseBundle();
        PromptCacheMgr.Instance.DelAll3DPrompts();
        Memory.Free();

        CurrentSceneName = sceneName;
        yield return LoadLevel(sceneName, isAdditive: false, isBootupScene);
        isLoadingScene = false;
        currentScene = World.First<VelmoraSceneBase>();
        if (currentScene is null)
        {
            if (!isBootupScene)
                ReportMissing(sceneName, args);
            yield break;
        }

        var arrival = currentScene.Run(StartScene(currentScene, args, change));
        yield return arrival;
        if (arrival.HasFailed && VelmoraUIRoot.instance.uiLoading.Object.IsActive)      // else the player can go on with what is there
            ReportMissing(sceneName, args);
    }

    IEnumerator StartScene(VelmoraSceneBase scene, ILoadSceneArgs? args, int change)
    {
        scene.Enter(args);
        while (args is { IsWaitLogin: true } && change == _changes)
            yield return null;
        if (change != _changes)
            yield break;
        yield return scene.StartLoad(args);
        Log.Info($"StartSwitchScene: scene {scene.Name} loaded");
        if (!scene.IsBattle && VelmoraLoginManager.instance.NeedToReLogin)      // it had to wait for the end of a battle
            VelmoraLoginManager.instance.ProcessReLogin();
    }

    /// <summary>It begins on the way there: loading is no silence.</summary>
    internal static void PlayMusicOf(string? scene)
    {
        if (TableManager.instance.GetTable<Entity_Scene>(Entity_Scene.ASSET_NAME)?.param
            .Find(row => row.scene_name == scene) is { bgm_id: { Length: > 0 } music })
            AudioManager.PlayBgm(music);
    }

    /// <summary>One that fails on leaving holds nobody back.</summary>
    void LeaveScene()
    {
        try
        {
            currentScene.Alive()?.Leave();
        }
        catch (Exception fault)
        {
            Log.Fault($"Leaving {CurrentSceneName}", fault);
        }
    }

    AssetBundleLoadOperation LoadLevel(string sceneName, bool isAdditive, bool isBuiltIn)
    {
        var bundle = ASSETBUNDLE_NAME_PREFIX + sceneName.ToLowerInvariant();
        if (!isBuiltIn && !isAdditive)
            _heldBundle = bundle;
        return AssetBundleManager.LoadLevelAsync(bundle, sceneName, isAdditive, isBuiltIn);
    }

    void ReleaseBundle()
    {
        if (_heldBundle is not null)
            AssetBundleManager.UnloadAssetBundle(_heldBundle);
        _heldBundle = null;
    }

    /// <summary>Nothing can be played here: the player tries again, or goes back to the last town.</summary>
    public void ReportMissing(string sceneName, ILoadSceneArgs? args)
    {
        Log.Error($"The scene holds nothing to play: {sceneName}");
        var hasTown = CurrentTownName is not null && CurrentTownName != sceneName;
        VelmoraUIRoot.instance.ShowNetworkMsgBox(Messages.Text(NotLoaded, sceneName), () => LoadScene(sceneName, args),
            hasTown ? () => LoadScene(CurrentTownName!) : VelmoraMessageMgr.Restart, null, hasTown ? Messages.Text(BackToTown) : null);
    }

    void Restart() => Run(StartRestart());

    IEnumerator StartRestart()
    {
        yield return Wait.Until(() => !isLoadingScene);
        LoadScene(SceneName.bootup, null);
    }

    /// <summary>Opens a scene beside the running one; for routines.</summary>
    public IEnumerator LoadSceneAdditive(SceneName sceneName, ILoadSceneArgs? args = null) => LoadSceneAdditive(CommonFunc.GetStringValue(sceneName)!, args);

    public IEnumerator LoadSceneAdditive(string sceneName, ILoadSceneArgs? args)
    {
        yield return LoadLevel(sceneName, isAdditive: true, isBuiltIn: false);
        foreach (var root in World.Objects)
            if (root.Name == sceneName && root.Get<VelmoraSceneBase>() is { } scene)
            {
                yield return scene.StartLoad(args);
                break;
            }
    }
}
