using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// What every scene needs of the interface, all the time: loading screen, connecting indicator, message boxes, back key, sparks under the finger.
/// It comes with the program and is there as soon as somebody asks for it.
/// </summary>
public sealed partial class VelmoraUIRoot : TSingleton<VelmoraUIRoot>
{
    public LoadingScreen uiLoading = null!;
    public ConnectingIndicator uiConnecting = null!;
    public NetworkMsgBox uiNetworkMsgBox = null!;
    public TipUI uiTip = null!;
    public PromptCacheMgr uiPrompts = null!;

    /// <summary>Used in turn, one for each touch.</summary>
    public ParticleSystem[] listClickEffect = [];

    int clickEffectIndex;

    protected override void Created()
    {
        base.Created();
        if (IsInstance)
            UICanvasBase.SetupSafeArea();
    }

    protected override void Step()
    {
        if (Input.WentDown)
            ShowTouch();
        if (Input.WentBack)
            ProcessBackBtn();
    }

    void ShowTouch()
    {
        if (listClickEffect.Length == 0)
            return;
        var effect = listClickEffect[clickEffectIndex];
        clickEffectIndex = (clickEffectIndex + 1) % listClickEffect.Length;
        effect.Object.Position = new Vector3(PointerEvents.ToCanvas(Input.Pointer), 0);
        effect.Play();
    }

    /// <summary>Covers the game while something is loaded, or uncovers it.</summary>
    /// <param name="playTransition">Whether a band sweeps over the picture; on the way out it does what it did on the way in.</param>
    /// <param name="onFinished">Runs when the picture is covered, or free again.</param>
    public void SetLoadingUI(bool isShow, bool playTransition, Action? onFinished = null) => uiLoading.Turn(isShow, playTransition, onFinished);

    /// <summary>
    /// The last picture stays in place of the loading screen while the same place is loaded anew, and <see cref="SetLoadingUI"/> fades it into the next one.
    /// </summary>
    /// <param name="onFinished">Runs when the picture stands still.</param>
    public void HoldPicture(Action onFinished) => uiLoading.Hold(onFinished);

    /// <summary>Keeps the player from touching anything while a request is out, and says so when it takes long.</summary>
    public void SetConnectingUI(bool isShow) => uiConnecting.SetActive(isShow);

    /// <summary>Switches all touches off while something moves by itself. The back key goes on working.</summary>
    public void SetEventSystem(bool enable)
    {
        PointerEvents.IsEnabled = enable;
        Log.Detail($"[VelmoraUIRoot] Set event system: {enable}");
    }

    /// <summary>Where a point of the scene is seen, as a place in the interface.</summary>
    public Vector3 Position3DTo2D(Vector3 origin)
    {
        if (Camera.Main is not { } camera)
            return default;
        var seen = camera.WorldToScreen(origin);
        return new(PointerEvents.ToCanvas(new(seen.X, seen.Y)), 0);
    }
}
