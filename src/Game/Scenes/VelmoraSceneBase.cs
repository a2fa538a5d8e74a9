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

    /// <summary>Screens that a scene can open with: their names in the arguments, their assets, and whether they open with a movement of their own.</summary>
    static readonly Dictionary<string, (string Asset, bool Moves)> OpeningScreens = new()
    {
        ["UIStory"] = ("UIStory", false),
        ["UIChallenge"] = ("UIChallenge", true),
        ["UIIsland"] = ("UIIsland", false),
        ["UIPVP"] = ("ui_pvp", true),
    };

    static readonly List<UICanvasBase> listKillAfterLeave = [];

    readonly List<(EventID ID, EventCallback Callback)> listSubscribedEvent = [];

    /// <summary>Where the camera stands when the player arrives, and while the title lies over the scene; left out, the places of these names.</summary>
    public SceneObject? DefaultAnchor, LoginAnchor;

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
        if (args is UISceneArgs { UiName: { } name } && OpeningScreens.TryGetValue(name, out var known))
            yield return UICanvasBase.Load<UICanvasBase>(known.Asset, screen =>
            {
                if (known.Moves)
                    screen.Run(screen.StartOpen());
                else
                    screen.Open();
            });
        yield return Wait.Seconds(Settling);
    }

    /// <summary>Listens until the scene ends.</summary>
    public void SubscribeEvent(EventID eventID, EventCallback eventCallback)
    {
        listSubscribedEvent.Add((eventID, eventCallback));
        EventManager.RegisterEvent(eventID, eventCallback);
    }

    public void UnsubscribeEvent(EventID eventID, EventCallback eventCallback)
    {
        if (listSubscribedEvent.Remove((eventID, eventCallback)))
            EventManager.UnRegisterEvent(eventID, eventCallback);
    }

    /// <summary>Screens outlive scenes; this one ends with the running scene.</summary>
    public void KillUiAfterLeave(UICanvasBase ui) => listKillAfterLeave.Add(ui);

    protected sealed override void Destroyed()
    {
        foreach (var (id, callback) in listSubscribedEvent)
            EventManager.UnRegisterEvent(id, callback);
        listSubscribedEvent.Clear();
        foreach (var screen in listKillAfterLeave)
            screen.Alive()?.Unload();
        listKillAfterLeave.Clear();
    }
}
