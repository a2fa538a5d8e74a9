using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Runs a scene: <see cref="Enter"/> as soon as it stands, <see cref="StartLoad"/> once the player has signed in, <see cref="Leave"/> before the next one.
/// What it subscribed and the screens that it gave to <see cref="KillUiAfterLeave"/> end with it.
/// </summary>
public abstract class VelmoraSceneBase : Component
{
    const float Settling = 0.5f;                                    // seconds

    static readonly List<UICanvasBase> listKillAfterLeave = [];

    readonly Subscriptions listSubscribedEvent = new();

    /// <summary>Where the camera stands when the player arrives, and while the title lies over the scene; left out, the places of these names.</summary>
    public SceneObject? DefaultAnchor, LoginAnchor;

    /// <summary>The scene that the player is in; none between two.</summary>
    public static VelmoraSceneBase? Running => World.First<VelmoraSceneBase>();

    /// <summary>In a battle the day does not change: the player signs in anew after it.</summary>
    public virtual bool IsBattle => false;

    public abstract void Enter(ILoadSceneArgs? args);

    public virtual IEnumerator StartLoad(ILoadSceneArgs? args)
    {
        yield return null;
    }

    public abstract void Leave();

    /// <summary>The back key was pressed, and no message box is open. True when that is done with; otherwise the screen on top closes.</summary>
    public virtual bool GoBack() => false;

    /// <summary>Opens the screen that the player came from.</summary>
    public virtual IEnumerator OpenUI(ILoadSceneArgs? args)
    {
        if (args is UISceneArgs { UiName: { } name } && Door.All.FirstOrDefault(door => door.ArrivalName == name) is { } door)
            yield return UICanvasBase.Load<UICanvasBase>(door.Screen, screen => OpenArrival(door, screen));
        yield return Wait.Seconds(Settling);
    }

    /// <summary>Shows the screen with which the scene begins.</summary>
    protected virtual void OpenArrival(Door door, UICanvasBase screen) => door.Open(screen);

    /// <summary>Listens until the scene ends.</summary>
    public void SubscribeEvent<C>(EventOf<C> eventID, C eventCallback) where C : Delegate => listSubscribedEvent.Add(eventID, eventCallback);

    public void UnsubscribeEvent<C>(EventOf<C> eventID, C eventCallback) where C : Delegate => listSubscribedEvent.Remove(eventID, eventCallback);

    /// <summary>Screens outlive scenes; this one ends with the running scene.</summary>
    public void KillUiAfterLeave(UICanvasBase ui) => listKillAfterLeave.Add(ui);

    protected sealed override void Destroyed()
    {
        listSubscribedEvent.End();
        foreach (var screen in listKillAfterLeave)
            screen.Alive()?.Unload();
        listKillAfterLeave.Clear();
    }
}
