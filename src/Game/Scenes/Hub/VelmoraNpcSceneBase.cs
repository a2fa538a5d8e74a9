using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Base of the hub scenes: it peoples their places from the table, and brings the camera back when the player returns to the plain hub.</summary>
public abstract class VelmoraNpcSceneBase : VelmoraSceneBase
{
    const float Settling = 0.2f;                                    // seconds that belong to the title

    readonly Queue<int> listShowNpcDialogId = new();
    readonly List<(string Bundle, string Asset)> _readAhead = [];
    bool _needsNothingAhead;

    /// <summary>Filled one after the other.</summary>
    public SceneNpc[] listSceneNpc = [];

    /// <summary>Which of the main screen's hints belong here; -1 for none.</summary>
    public virtual int HintGroup => -1;

    /// <summary>The player arrived by signing in: the title lay over this scene.</summary>
    public bool IsFromLoginScene { get; private set; }

    /// <summary>The camera hasn't yet come down from the title.</summary>
    public bool IsDescending { get; protected set; }

    public override void Enter(ILoadSceneArgs? args)
    {
        IsFromLoginScene = IsDescending = args is { IsWaitLogin: true };
        PlaceCamera(IsFromLoginScene ? LoginAnchor ?? Object.FindSpot(nameof(LoginAnchor)) : DefaultAnchor ?? Object.FindSpot(nameof(DefaultAnchor)));
        if (IsFromLoginScene)
        {
            VelmoraUIRoot.instance.SetLoadingUI(false, false);
            Run(StartReadAhead());
            if (args!.WaitLoginMaxTime > 0)
                Run(StartWaitLoginMaxTime(args));
        }
        SubscribeEvent(EventID.ShowNpcDialog, OnShowNpcDialog);
    }

    static void PlaceCamera(SceneObject? anchor)
    {
        if (anchor is not null && VelmoraCamera.instance is { } camera)
            (camera.Object.Position, camera.Object.Rotation) = (anchor.Position, anchor.Rotation);
    }

    static IEnumerator StartWaitLoginMaxTime(ILoadSceneArgs args)
    {
        yield return Wait.Seconds(args.WaitLoginMaxTime);
        args.IsWaitLogin = false;
    }

    public override IEnumerator StartLoad(ILoadSceneArgs? args)
    {
        SubscribeEvent(EventID.SetSceneUI, OnSetSceneUI);
        yield return StartLoadSceneNpc();
    }

    /// <summary>Lays the main screen over the hub; for routines.</summary>
    protected static IEnumerator StartOpenMain()
    {
        if (UICanvasBase.GetUI<MainUI>() is null)
            yield return UICanvasBase.Load<MainUI>(MainUI.ASSET_NAME, static _ => { });
        if (UICanvasBase.GetUI<MainUI>() is not { } main)
            yield break;
        main.Open();
        main.InitMainUITip();
        main.ShowMainUITip();
    }

    /// <summary>Screens that are opened often stay loaded as long as the hub; for routines.</summary>
    protected static IEnumerator StartLoadKept(string screen) => UICanvasBase.Load<UICanvasBase>(screen, static loaded => Running?.KillUiAfterLeave(loaded));

    /// <summary>Goes through a door in the hub; for routines. A screen is loaded if it isn't there, and gives the hub back if it doesn't come.</summary>
    /// <param name="giver">Whoever leads there, if it is a person.</param>
    public static IEnumerator StartGoto(SceneUI way, SceneNpc? giver = null)
    {
        Log.Info($"To {way.Screen}");
        if (Loaded(way.Screen) is null)
        {
            VelmoraUIRoot.instance.SetEventSystem(false);
            try
            {
                yield return StartLoadKept(way.Screen);
            }
            finally
            {
                VelmoraUIRoot.instance.SetEventSystem(true);                // also when the scene ends meanwhile
            }
        }
        if (Loaded(way.Screen) is not { } screen)
        {
            VelmoraUIRoot.instance.ShowMsgBox(false, UICanvasBase.NotLoaded, static () => EventManager.Send(EventID.SetSceneUI, SceneUI.NONE));
            yield break;
        }
        if (giver is not null)
            (screen as INpcCounter)?.Setup(giver);
        EventManager.Send(EventID.SetSceneUI, way);
    }

    /// <summary>The same for who knows only that the player stands in a hub.</summary>
    public static void Goto(SceneUI way)
    {
        if (Running is VelmoraNpcSceneBase hub)
            hub.Run(StartGoto(way));
    }

    static UICanvasBase? Loaded(string name) => UICanvasBase.LoadedUIs.FirstOrDefault(screen => screen.uiName == name && !screen.IsClosing);

    /// <summary>A touched thing has the player's attention: the hints go.</summary>
    public void OnClickModelButton() => UICanvasBase.GetUI<MainUI>()?.HideMainUITip();

    /// <summary>Progress may have opened something here.</summary>
    public void RefreshNpcLockState()
    {
        UICanvasBase.GetUI<MainUI>()?.ShowMainUITip();
        ModelButton.RecheckLockModelButtonInScene(true);
        ModelButton.SetModelButtonInScene(true);
    }

    protected override void OpenArrival(Door door, UICanvasBase screen)
    {
        if (door.TakesOver)
            UICanvasBase.GetUI<MainUI>()?.StepAsideFor(screen);
        base.OpenArrival(door, screen);
    }

    public override void Leave()
    {
        UnsubscribeEvent(EventID.SetSceneUI, OnSetSceneUI);
        ReleaseReadAhead();
    }

    static List<Entity_Npc.Param> People =>
        VelmoraTableUtility.GetListBySceneName(VelmoraTable.Npc, VelmoraSceneManager.instance.CurrentSceneName ?? "").FindAll(static row => row.pos != 0);

    IEnumerator StartLoadSceneNpc()
    {
        var rows = People;
        foreach (var place in listSceneNpc)
        {
            place.Setup([.. rows.Where(row => row.pos == place.npcPos).OrderByDescending(static row => row.priority)]);
            while (!place.IsDone)
                yield return null;
        }
        ReleaseReadAhead();
    }

    /// <summary>While the player signs in, all that the hub will need is read already.</summary>
    IEnumerator StartReadAhead()
    {
        yield return Wait.Seconds(Settling);
        var people = People.Select(static row => (ModelButton.ASSETBUNDLE_NAME_NPC, row.template)).Distinct();
        foreach (var (bundle, asset) in people.Prepend((UICanvasBase.ASSETBUNDLE_NAME, MainUI.ASSET_NAME)).ToArray())
            ResourceManager.Load<SceneObject>(bundle, asset, (_, _, loaded) =>
            {
                if (loaded is null)
                    return;
                _readAhead.Add((bundle, asset));
                if (_needsNothingAhead)
                    ReleaseReadAhead();
            });
    }

    void ReleaseReadAhead()
    {
        _needsNothingAhead = true;
        foreach (var (bundle, asset) in _readAhead)
            ResourceManager.Unload(bundle, asset);
        _readAhead.Clear();
    }

    void OnSetSceneUI(SceneUI opened)
    {
        if (opened == SceneUI.NONE)
            ModelButton.ZoomOutMainCamera();
    }

    void OnShowNpcDialog(int dialogId) => listShowNpcDialogId.Enqueue(dialogId);

    /// <summary>Shows the next notice that somebody here has for the player, at most once a day each.</summary>
    public void ShowNpcFullScreenInfoUI()
    {
        if (IsDestroyed || !listShowNpcDialogId.TryDequeue(out var id) || FullScreenInfoUI.IsShowed(id))
            return;
        Run(UICanvasBase.Load<FullScreenInfoUI>(FullScreenInfoUI.ASSET_NAME,
            notice => notice.Setup(id, ShowNpcFullScreenInfoUI, Clock.UtcNow.AddDays(1).Ticks)));
    }

    /// <summary>The same as soon as the player looks at the plain hub, and no lesson runs; for routines.</summary>
    protected IEnumerator StartShowNotices()
    {
        yield return Wait.Until(static () => PointerEvents.IsEnabled && UICanvasBase.GetUI<MainUI>() is { IsActive: true }
            && UICanvasBase.GetUI<GuideUI>() is null && !GuideUI.IsElsewhere());
        ShowNpcFullScreenInfoUI();
    }

    public void PlayTownBgm() => VelmoraSceneManager.PlayMusicOf(VelmoraSceneManager.instance.CurrentSceneName);
}
