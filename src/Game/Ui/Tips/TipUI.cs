using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Explains the thing under the finger on a small board: while a <see cref="TipButton"/> is held, or from a click until the next. The button is seen
/// sharp over a blurred picture of the screen. There is one, in the <see cref="VelmoraUIRoot"/>.
/// </summary>
public sealed class TipUI : Component, IPointerClick
{
    const float Patience = 0.2f, FadeTime = 0.2f;                 // seconds

    public CanvasGroup uiCanvasGroup => GetOrAdd<CanvasGroup>();

    /// <summary>Shows the blurred picture.</summary>
    public RawImage imageBg = null!;

    /// <summary>Keeps touches away where nothing is blurred.</summary>
    public Image Blocker = null!;

    /// <summary>Holds the copy of the pressed button, which catches no touches.</summary>
    public SceneObject Sharp = null!;

    readonly Dictionary<ETipContentType, BaseTipBoard> _boards = [];
    Routine? routineHandle;
    TipButton? _button;
    BaseTipBoard? _shown;

    /// <summary>A tip is open, or about to open.</summary>
    public bool IsOn { get; private set; }

    /// <summary>Its board can be read.</summary>
    public bool IsShown => _shown is not null;

    public bool IsInitialized { get; private set; }

    public static TipUI instance => VelmoraUIRoot.instance.uiTip;

    protected override void Created() => EventManager.RegisterEvent(EventID.UpdateBlurUITexture, OnUpdateBlurUITexture);

    protected override void Destroyed() => EventManager.UnRegisterEvent(EventID.UpdateBlurUITexture, OnUpdateBlurUITexture);

    /// <summary>Loads the boards, once. Those that can't be loaded are missed by their tips only.</summary>
    public IEnumerator Init()
    {
        if (IsInitialized)
            yield break;
        yield return Wait.Until(() => ResourceManager.IsInitialized);
        var missing = Enum.GetValues<ETipContentType>().Where(type => !_boards.ContainsKey(type)).ToArray();
        var left = missing.Length;
        foreach (var type in missing)
            ResourceManager.Load<SceneObject>(UICanvasBase.ASSETBUNDLE_NAME, CommonFunc.GetStringValue(type)!, (_, _, template) =>
            {
                left--;
                if (template?.Copy(Object, active: false).Get<BaseTipBoard>() is { } board)
                    _boards[type] = board;
            });
        while (left > 0)
            yield return null;
        IsInitialized = true;
    }

    public BaseTipBoard? Board(ETipContentType type) => _boards.GetValueOrDefault(type);

    /// <summary>Opens the tip of a button after a moment; another that is open goes.</summary>
    public void Open(TipButton button, float patience = Patience)
    {
        Close();
        (IsOn, _button) = (true, button);
        routineHandle = Run(StartShow(button, patience));
    }

    IEnumerator StartShow(TipButton button, float patience)
    {
        yield return Wait.RealSeconds(patience);
        if (button.UseBlur)
            EventManager.Send(EventID.SetBlurUICamera, Object.Id);
        else
            Appear(button);
    }

    void OnUpdateBlurUITexture(BlurredPicture blurred)
    {
        if (!IsOn || _button.IsGone() || blurred.Asker != Object.Id)
            return;
        imageBg.Texture = blurred.Picture;
        imageBg.SetActive(true);
        Appear(_button!);
        ShowSharp(_button!);
    }

    /// <summary>Puts a copy of the button over the blurred picture, where the button lies, with the board that its owner may have hung on it.</summary>
    void ShowSharp(TipButton button)
    {
        var seen = button.Whole ?? button;
        var copy = seen.Object.Copy(Sharp, active: true, keepWorld: true);
        VelmoraUtility.SetAnchor(copy.Get<UIRect>()!, new(0.5f), new(0.5f));
        copy.Get<UIRect>()!.Size = seen.Get<UIRect>()!.Size;
        copy.Position = seen.Object.Position;
        if (button.HasOwnBoard)
            VelmoraUtility.SetActiveAllChild(copy, true);
    }

    void Appear(TipButton button)
    {
        _shown = button.FillBoard(this);
        _shown?.SetActive(true);
        Blocker.SetActive(!button.UseBlur);
        uiCanvasGroup.Alpha = 0.5f;
        uiCanvasGroup.BlocksTouches = true;
        uiCanvasGroup.FadeTo(1, FadeTime);
    }

    /// <summary>Of a button that has gone nobody will let go any more.</summary>
    protected override void Step()
    {
        if (IsOn && _button is not { Object.IsActive: true })
            Close();
    }

    public void Close()
    {
        if (!IsOn)
            return;
        routineHandle?.Kill();
        IsOn = false;
        imageBg.SetActive(false);
        Blocker.SetActive(false);
        uiCanvasGroup.BlocksTouches = false;
        Sharp.DestroyChildren();
        _shown?.SetActive(false);
        var button = _button.Alive();
        (_button, _shown) = (null, null);
        button?.Hidden();
    }

    /// <summary>Closes a tip that was opened by a click; one that is held open stays.</summary>
    public void DisableTipBoard()
    {
        if (_button is not { InputType: ETipButtonType.PressDisplay })
            Close();
    }

    public void OnPointerClick(PointerEvent e) => DisableTipBoard();
}
