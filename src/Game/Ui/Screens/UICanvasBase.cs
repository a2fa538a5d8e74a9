using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Base of every screen. Its template lies in bundle folder "ui" under the name of its class, or comes with the program.
/// <code>UISmithy.Load&lt;UISmithy&gt;("UISmithy", smithy => smithy.Show(item))</code>
/// A screen arrives hidden, is set up by its caller and then opened; it stays loaded across scenes until it is unloaded.
/// With it end its routines, everything that it subscribed with <see cref="SubscribeEvent"/>, and its template.
/// </summary>
[Needs(typeof(UIRect))]
public abstract partial class UICanvasBase : Component
{
    public const string ASSETBUNDLE_NAME = "ui";

    /// <summary>States of a screen's animator.</summary>
    protected static readonly int ANIM_OPEN = Animator.Hash("open"), ANIM_CLOSE = Animator.Hash("close");

    static readonly List<UICanvasBase> listLoadedUI = [];

    readonly Subscriptions listSubscribedEvent = new();
    bool _isDownloaded;

    /// <summary>Switched off, nothing of the screen is seen.</summary>
    public Canvas? uiCanvas;
    public Animator? uiAnimator;
    public UITweener? uiTweener;

    /// <summary>Shows the blurred picture of what lies behind the screen.</summary>
    public RawImage? imageBg;

    /// <summary>Fades the whole screen, and switches all its controls.</summary>
    public CanvasGroup uiCanvasGroup => GetOrAdd<CanvasGroup>();

    /// <summary>Switched off by screens that must ignore touches for a while.</summary>
    public TouchReceiver uiRaycaster => GetOrAdd<TouchReceiver>();

    public UIRect uiRectTransform => Get<UIRect>()!;

    /// <summary>The name it was loaded under; empty for one that stands in a scene.</summary>
    public string uiName { get; private set; } = "";

    /// <summary>By which it is known where blurred pictures are asked for.</summary>
    public int InstanceID => Object.Id;

    public UITweener? UITweener => uiTweener;

    /// <summary>It belongs to its scene: the back key doesn't close it, but asks whether to leave the game.</summary>
    public virtual bool IsPartOfScene => false;

    /// <summary>It is what a plain hub shows by itself.</summary>
    public virtual bool IsHub => false;

    /// <summary>On its way out for good.</summary>
    public bool IsClosing { get; private set; }

    protected override void Created()
    {
        uiCanvas ??= Get<Canvas>();
        uiAnimator ??= Get<Animator>();
        uiTweener ??= Get<UITweener>();
    }

    /// <summary>A screen within another has its place there.</summary>
    protected override void FirstActive()
    {
        if (uiName.Length > 0)
            ApplySafeArea(uiRectTransform);
    }

    /// <summary>Opens the screen with its movement; who waits for the routine waits for that.</summary>
    public virtual IEnumerator StartOpen()
    {
        Open();
        yield break;
    }

    /// <summary>Closes the screen with its movement.</summary>
    public virtual IEnumerator StartClose()
    {
        Close();
        yield break;
    }

    public virtual void Open() => SetActive(true);

    /// <summary>Opens as players see it who come through its door.</summary>
    public virtual void Arrive() => Run(StartOpen());

    public virtual void Close() => SetActive(false);

    /// <summary>Back to the plain hub.</summary>
    public virtual void OnClickReturn() => EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);

    /// <summary>What the back key does first: leaves the innermost panel that is open within the screen. False when there is none.</summary>
    public virtual bool StepBack() => false;

    /// <summary>
    /// What the back key does while this screen lies on top: closes it for good, and leads back to the plain hub unless another screen is still open there.
    /// Screens with a way back of their own take that.
    /// </summary>
    public virtual void GoBack()
    {
        if (!listLoadedUI.Exists(other => other != this && other is { IsActive: true, IsClosing: false, IsHub: false }))
            EventManager.Send(EventID.SetSceneUI, SceneUI.NONE);
        Run(StartCloseAndUnload());
    }

    /// <summary>Destroys the screen.</summary>
    public void Unload() => Object.Destroy();

    /// <summary>The player leaves the scene from here: the screen stays until the loading screen covers it.</summary>
    protected void EndWithTheScene() => VelmoraSceneBase.Running?.KillUiAfterLeave(this);

    /// <summary>Closes it with its movement, then destroys it: how screens end for good. Asking again changes nothing.</summary>
    public IEnumerator StartCloseAndUnload()
    {
        if (IsClosing)
            yield break;
        IsClosing = true;
        yield return Run(StartClose());
        Unload();
    }

    protected override void Destroyed()
    {
        if (_isDownloaded)
            ResourceManager.Unload(ASSETBUNDLE_NAME, uiName);
        listSubscribedEvent.End();
        listLoadedUI.Remove(this);
    }

    /// <summary>Listens until the screen ends.</summary>
    public void SubscribeEvent<C>(EventOf<C> eventID, C eventCallback) where C : Delegate => listSubscribedEvent.Add(eventID, eventCallback);

    public void UnsubscribeEvent<C>(EventOf<C> eventID, C eventCallback) where C : Delegate
    {
        if (!listSubscribedEvent.Remove(eventID, eventCallback))
            Log.Error($"沒有註冊這個event: eventCallback={eventCallback.Method.Name}");
    }

    public void PlayUiSound(string soundfxName) => AudioManager.PlaySound(SoundABName.SoundFxUI, soundfxName);
}
