using System.Runtime.CompilerServices;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// How the game speaks to its server: an operation for each message. A good reply is taken into <see cref="PlayerData"/> before the callback gets it.
/// What went wrong is shown to the player here, who can try again or start over; the callback then waits, or never runs.
/// Codes that a caller has to know of reach it, too.
/// </summary>
public static partial class VelmoraMessageMgr
{
    static void Send<D>(UMessageBase request, Action<D>? callback, Indicator indicator, Action<D>? apply = null, Refusal[]? refusals = null,
        [CallerMemberName] string name = "") where D : DMessageBase, new() =>
        new Exchange<D>(name, request, callback, indicator, apply, refusals ?? []).Send();

    /// <summary>For requests that go past this catalogue: shows a failure; trying again sends the same request and gives the callback its reply.</summary>
    public static void ShowNetworkMsgBox<U, D>(U request, D response, Action<D>? callback) where U : UMessageBase where D : DMessageBase, new() =>
        new Exchange<D>(typeof(U).Name, request, callback, Indicator.First, apply: null, []).Ask(response);

    /// <summary>What the one network error dialog sends again: when the connection is lost, several requests fail together.</summary>
    internal static Action? Unanswered
    {
        get => VelmoraUIRoot.instance.uiNetworkMsgBox.Unanswered;
        set => VelmoraUIRoot.instance.uiNetworkMsgBox.Unanswered = value;
    }

    /// <summary>Replies to an earlier game mean nothing to this one.</summary>
    internal static int Restarts { get; private set; }

    internal static void SendAgain()
    {
        var all = Unanswered;
        Unanswered = null;
        all?.Invoke();
    }

    /// <summary>The game has to begin again at its first scene.</summary>
    public static event Action? Restarting;

    /// <summary>Back to the beginning: nothing of the signed-in player goes on.</summary>
    public static void Restart()
    {
        Log.Info("<b>[VelmoraMessageMgr]</b> Restart");
        Restarts++;
        Unanswered = null;
        VelmoraLoginManager.instance.StopAll();
        VelmoraUIRoot.instance.SetConnectingUI(false);
        UICanvasBase.UnloadAllUI();
        ResourceManager.ReInitialize();
        Restarting?.Invoke();
    }

    static PlayerData Player => PlayerData.instance;
}
