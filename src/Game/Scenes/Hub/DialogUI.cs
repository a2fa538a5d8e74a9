/*
 * Shows speech over a point of the scene in one of three balloons, picked by the row's emotion. A
 * Setup call stores the callback and the place and shows the first line; each touch then follows
 * next_a_id from row to row, at the same place, until none follows, which runs the callback and
 * closes the screen.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Lets somebody in the scene speak: a line, or rows of the table one after another, each with a touch.</summary>
public sealed class DialogUI : UICanvasBase
{
    public const string ASSET_NAME = "ui_dialog";

    const float FADE_TIME = 0.3f;
    const int Shock = 1, Think = 2;                                 // of the table's column "emotion"

    [Authored] DialogBubble _normal = null!, _shock = null!, _think = null!;

    Entity_Dialog.Param? currentDialogParam;
    Vector2 currentLayoutPosition;
    Action? onClose;

    protected override void Enabled()
    {
        uiCanvasGroup.Alpha = 0;
        uiCanvasGroup.FadeTo(1, FADE_TIME);
    }

    /// <summary>The main screen makes room.</summary>
    public override void Open()
    {
        base.Open();
        EventManager.Send(EventID.SetSceneUI, new(ASSET_NAME));
    }

    /// <param name="worldPosition">The speaker's mouth.</param>
    public void Setup(string dialog, int emotion, Vector3 worldPosition, Action? onClose)
    {
        this.onClose = onClose;
        // Pixels become canvas units: on a screen 2000 wide with a canvas of 1000, x = 400 gives
        // 200. Without a camera it is zero.
        currentLayoutPosition = Camera.Main is { } camera ? VelmoraUtility.WorldToScreenPosition(camera, worldPosition) * (Canvas.Size / Screen.Size) : default;
        Show(dialog, emotion);
    }

    public void Setup(int dialog_id, Vector3 worldPosition, Action? onClose)
    {
        // Stored first, because Show reads pic_id from it. An unknown id gives an empty line in
        // the normal balloon, and the next touch closes.
        currentDialogParam = VelmoraTable.Dialog.Get(dialog_id);
        Setup(currentDialogParam?.dialog_a ?? "", currentDialogParam?.emotion ?? 0, worldPosition, onClose);
    }

    void Show(string dialog, int emotion)
    {
        var shown = emotion switch { Shock => _shock, Think => _think, _ => _normal };
        // All go off, also the one to be shown: a balloon fits its size to its text in Enabled, so
        // the text must be set before it goes on again.
        foreach (var bubble in (ReadOnlySpan<DialogBubble>)[_normal, _shock, _think])
            bubble.SetActive(false);
        shown.Set(dialog.Replace("%n%", PlayerData.instance.Name));
        shown.Object.LocalPosition = new(currentLayoutPosition, 0);
        shown.SetActive(true);
        UIScenarioBubble.Pop(currentDialogParam?.pic_id ?? "");
    }

    public void OnClickDialogBtn()
    {
        if (currentDialogParam is { next_a_id: not 0 } row && VelmoraTable.Dialog.Get(row.next_a_id) is { } next)
        {
            currentDialogParam = next;
            Show(next.dialog_a, next.emotion);
        }
        else
            OnClickReturn();
    }

    public override void OnClickReturn()
    {
        onClose?.Invoke();
        base.OnClickReturn();
        Run(StartCloseAndUnload());
    }

    public override void GoBack() => OnClickReturn();
}
