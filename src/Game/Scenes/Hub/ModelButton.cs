using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Something in a hub scene that can be touched: the camera flies to it, and what is bound to it happens.
/// <code>&lt;ModelButton spot="board" questLock="QuestBoard" onClick="OnClickBoard"/&gt;</code>
/// </summary>
public class ModelButton : Component, IPointerClick
{
    public const string ASSETBUNDLE_NAME_NPC = "npc";

    static readonly List<ModelButton> listModelButtonInScene = [];

    /// <summary>A place of the scene's model: it stands there, and the camera flies to the place of that name with "_view" behind it.</summary>
    public string spot = "";

    public ProgressLockType questLock;
    public Animator? animator;
    public string clickTriggerName = "click";
    public string soundId = "btn_click";

    /// <summary>Where the camera flies; without one it stays.</summary>
    public SceneObject? targetAnchor;

    /// <summary>What a touch does, and what happens when the camera has arrived.</summary>
    public UIEvent OnClick = new(), OnTweenComplete = new();
    public bool Interactive = true;

    protected bool isLocked;
    bool needRecheck;

    /// <summary>What the camera has flown to; none while it shows the whole scene.</summary>
    public static SceneObject? InView { get; protected set; }

    public bool GetLockState() => isLocked;

    protected override void Created()
    {
        if (spot.Length == 0)
            return;
        if (Object.FindSpot(spot) is { } place)
            (Object.Position, Object.Rotation) = (place.Position, place.Rotation);
        else
            Log.Error($"{Name}: the scene has no place '{spot}'.");
        targetAnchor ??= Object.FindSpot(spot + "_view");
    }

    protected override void FirstActive()
    {
        if (questLock > ProgressLockType.None)
        {
            needRecheck = PlayerData.instance.Uid.Length == 0;
            isLocked = !needRecheck && !ProgressLock.IsOpen(questLock);
        }
        listModelButtonInScene.Add(this);
    }

    protected override void Destroyed() => listModelButtonInScene.Remove(this);

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (Interactive)
            OnPointerClickPort();
    }

    public void OnPointerClickPort()
    {
        if (isLocked)
        {
            FeatureLock.Explain(questLock);
            return;
        }
        PlayClickSound();
        ZoomInMainCamera();
        if (OnTweenComplete.IsHeard)
            HoldTouches();
        PlayClickAnimation();
        OnClick.Invoke();
    }

    /// <summary>Something begins when the camera has arrived: until then nothing else can be opened.</summary>
    protected static void HoldTouches()
    {
        if (VelmoraCamera.instance?.MoveTween is not { IsDone: false } flight)
            return;
        VelmoraUIRoot.instance.SetEventSystem(false);
        flight.OnEnd(static () => VelmoraUIRoot.instance.SetEventSystem(true));
    }

    protected void PlayClickSound()
    {
        if (soundId.Length > 0)
            AudioManager.PlaySound(SoundABName.SoundFxUI, soundId);
    }

    public void PlayClickAnimation() => animator?.SetTrigger(clickTriggerName);

    public virtual void ZoomInMainCamera()
    {
        if (targetAnchor is null)
            return;
        InView = Object;
        VelmoraCamera.instance?.ZoomIn(targetAnchor, VelmoraCamera.TIME).OnComplete(OnZoomInMainCameraComplete);
        SetModelButtonInScene(false);
    }

    /// <summary>Back to the whole scene.</summary>
    public static void ZoomOutMainCamera()
    {
        InView = null;
        VelmoraCamera.instance?.ZoomOut(VelmoraCamera.TIME);
        SetModelButtonInScene(true);
    }

    public virtual void OnZoomInMainCameraComplete() => OnTweenComplete.Invoke();

    /// <summary>For routines. When the screen doesn't come, the player is told so and gets the scene back.</summary>
    protected IEnumerator StartOpenScreen<T>(string asset, Action<T> onLoaded) where T : UICanvasBase
    {
        var isLoaded = false;
        yield return UICanvasBase.Load<T>(asset, screen =>
        {
            isLoaded = true;
            onLoaded(screen);
        });
        if (!isLoaded)
            VelmoraUIRoot.instance.ShowMsgBox(false, UICanvasBase.NotLoaded, ComeBack);
    }

    protected virtual void ComeBack() => EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);

    /// <summary>Looks again whether its part of the game is open.</summary>
    public void RecheckLock(bool forceUpdate)
    {
        if (needRecheck || forceUpdate)
            isLocked = !ProgressLock.IsOpen(questLock);
    }

    public static void RecheckLockModelButtonInScene(bool forceUpdate)
    {
        foreach (var button in listModelButtonInScene)
            button.RecheckLock(forceUpdate);
    }

    /// <summary>Lets everything in the scene be touched, or nothing.</summary>
    public static void SetModelButtonInScene(bool enable)
    {
        foreach (var button in listModelButtonInScene)
            button.IsEnabled = enable;
    }

    public static ModelButton? Find(Predicate<ModelButton> match) => listModelButtonInScene.Find(match);

    /// <summary>Puts a model here, which moves when it is touched; for routines.</summary>
    public virtual IEnumerator LoadModel(string modelName) =>
        GetOrAdd<AssetKeeper>().Load<SceneObject>(ASSETBUNDLE_NAME_NPC, modelName, template => animator = template.Copy(Object).GetBelow<Animator>());
}
