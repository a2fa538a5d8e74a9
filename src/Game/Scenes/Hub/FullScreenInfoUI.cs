using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>One text over a blurred picture of everything. It is remembered until when each notice has been shown.</summary>
public sealed class FullScreenInfoUI : UICanvasBase
{
    public const string ASSET_NAME = "ui_fullscreen_info", KEY_SHOWED_DIALOGID = "ui_fullscreen_info_showed_dialogid";

    const float FadeTime = 0.3f;

    /// <param name="Id">A row of the Dialog table.</param>
    /// <param name="NextResetTime">UTC ticks from which it may be shown again.</param>
    sealed record ShowedDialog([property: JsonPropertyName("id")] int Id, [property: JsonPropertyName("nextResetTime")] long NextResetTime);

    public Label text = null!;

    /// <summary>Seconds in which a touch doesn't close it yet.</summary>
    public float LockInputDuration = 1;

    Action? onClose;

    public bool IsLocking { get; private set; } = true;

    public static bool IsShowed(int dialogId) =>
        ReadShowed().Find(shown => shown.Id == dialogId) is { NextResetTime: > 0 } known && known.NextResetTime >= Clock.UtcNow.Ticks;

    static List<ShowedDialog> ReadShowed()
    {
        if (!Preferences.Has(KEY_SHOWED_DIALOGID))
            return [];
        try
        {
            return JsonSerializer.Deserialize<List<ShowedDialog>>(Preferences.GetText(KEY_SHOWED_DIALOGID)) ?? [];
        }
        catch (JsonException fault)
        {
            Log.Error($"{KEY_SHOWED_DIALOGID}: {fault.Message}");
            Preferences.Delete(KEY_SHOWED_DIALOGID);
            return [];
        }
    }

    /// <param name="nextResetTicks">UTC ticks from which <see cref="IsShowed"/> no longer counts it.</param>
    public void Setup(int dialogId, Action? onClose, long nextResetTicks)
    {
        if (GetUI<GuideUI>() is not null)
        {
            Log.Detail("正在新手教學, 不顯示FullScreenInfoUI");
            Unload();
            onClose?.Invoke();
            return;
        }
        var shown = ReadShowed();
        shown.RemoveAll(one => one.Id == dialogId);
        shown.Add(new(dialogId, nextResetTicks));
        Preferences.Set(KEY_SHOWED_DIALOGID, JsonSerializer.Serialize(shown));
        Preferences.Save();
        text.Text = VelmoraTable.Dialog.Get(dialogId)?.dialog_a ?? "";
        this.onClose = onClose;
        Run(StartOpen());
    }

    /// <summary>The same on a sorting layer of its own, over screens that lie high themselves.</summary>
    public void Setup(int dialogId, string sortingLayerName, int sortingOrder, Action? onClose, long nextResetTicks)
    {
        var canvas = GetOrAdd<Canvas>();
        (canvas.SortingLayer, canvas.SortingOrder) = (sortingLayerName, sortingOrder);
        Setup(dialogId, onClose, nextResetTicks);
    }

    public override IEnumerator StartOpen()
    {
        BlurBehind();
        uiCanvasGroup.Alpha = 0.1f;
        uiCanvasGroup.FadeTo(1, FadeTime);
        Run(StartUnlock());
        return base.StartOpen();
    }

    IEnumerator StartUnlock()
    {
        yield return Wait.Seconds(LockInputDuration);
        IsLocking = false;
    }

    public override IEnumerator StartClose()
    {
        onClose?.Invoke();
        return base.StartClose();
    }

    /// <summary>It covers the whole picture.</summary>
    protected override void ApplySafeArea(UIRect rectTransform) { }

    public override void OnClickReturn()
    {
        if (IsLocking)
            return;
        IsLocking = true;                                           // closes once
        Run(StartCloseAndUnload());
    }

    public override void GoBack() => OnClickReturn();
}
