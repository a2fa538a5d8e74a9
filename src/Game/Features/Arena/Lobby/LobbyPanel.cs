using System.Collections;

namespace Velmora.Game;

/// <summary>Lies over the lobby, which may want to hear when it has closed.</summary>
public abstract class LobbyPanel : UIBlurCanvasBase
{
    public Action? OnCloseEvent { get; protected set; }

    public void DoClose() => Run(StartClose());

    public override void GoBack() => DoClose();

    public override IEnumerator StartClose()
    {
        yield return base.StartClose();
        OnCloseEvent?.Invoke();
    }

    /// <summary>It covers the whole picture, like the lobby.</summary>
    protected override void ApplySafeArea(Engine.UIRect rectTransform) { }
}
