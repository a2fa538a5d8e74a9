using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// The small button that opens a screen's help page.
/// <code>&lt;UIHintButton id="Inventory" anchor="top left" pos="32 -32"/&gt;</code>
/// </summary>
public sealed class UIHintButton : VelmoraButton
{
    public HintId Id;

    Routine? _opening;
    UIHint? _ui;

    protected override void Created()
    {
        base.Created();
        if (TargetGraphic is Image { Style: "" } image)
            image.Style = "roundNight";
        if (Caption.Length == 0)
            Caption = "?";
        Clicked += () => StartClick(Id);
    }

    /// <summary>Opens the page at once; who waits for the routine waits until it is there.</summary>
    public Routine StartClick(HintId id) => _opening is { IsDone: false } ? _opening : _opening = Run(Show(id));

    IEnumerator Show(HintId id)
    {
        _ui = UICanvasBase.GetUI<UIHint>();
        if (_ui is null)
            yield return UICanvasBase.Load<UIHint>(UIHint.ASSET_NAME, page => _ui = page);
        yield return Wait.Until(static () => !VelmoraUIRoot.instance.uiLoading.Object.IsActive);      // else that would be seen behind the page
        _ui.Alive()?.Set(id);
        _ui.Alive()?.Open();
    }

    /// <summary>The page goes with the screen that it explains.</summary>
    protected override void Destroyed() => _ui.Alive()?.Unload();

    /// <summary>
    /// Opens the page by itself, once for all time, unless the screen has been left
    /// meanwhile. Screens call it when the camera has arrived, or change to the tab that it belongs to.
    /// </summary>
    public void CheckFirstTime()
    {
        var key = CommonFunc.GetStringValue(Id)!;
        if (!IsActive || Preferences.GetInt(key) != 0)
            return;
        StartClick(Id);
        Preferences.Set(key, 1);
    }
}
