namespace Velmora.Game;

// How screens share a hub: whichever was asked for last has it to itself.
public abstract partial class UICanvasBase
{
    void OnSetSceneUI(SceneUI opened)
    {
        if (IsDestroyed || IsClosing || Door.Find(uiName) is not { IsInHub: true })
            return;
        if (opened.Screen == uiName)
            OpenFor(opened);
        else if (IsActive)
            MakeRoom();
    }

    /// <summary>Opens in a hub.</summary>
    /// <param name="way">How the player came, and what for.</param>
    protected virtual void OpenFor(SceneUI way) => Arrive();

    /// <summary>Something else opens in the hub, or the player goes back to it. A screen that its scene keeps only closes.</summary>
    protected virtual void MakeRoom() => Run(StartCloseAndUnload());
}
