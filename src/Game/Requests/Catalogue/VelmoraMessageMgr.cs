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
    static Answer<D> Send<D>(UMessageBase request, Action<D>? callback, Indicator indicator, Action<D>? apply = null, Refusal[]? refusals = null,
        [CallerMemberName] string name = "") where D : DMessageBase, new()
    {
        var answer = new Answer<D>(callback) { IsRefresh = indicator == Indicator.Refresh };
        new Exchange<D>(name, request, answer, indicator, apply, refusals ?? []).Send();
        return answer;
    }

    /// <summary>Sends a message that has no operation of its own here, because only one feature knows it.</summary>
    /// <param name="request">The message.</param>
    /// <param name="apply">Takes a good reply into the player's state.</param>
    public static Answer<D> Ask<D>(UMessageBase request, Action<D>? apply = null) where D : DMessageBase, new() =>
        Send(request, callback: null, Indicator.Last, apply, name: typeof(D).Name);

    /// <summary>For requests that go past this catalogue: shows a failure; trying again sends the same request and gives the callback its reply.</summary>
    public static void ShowNetworkMsgBox<U, D>(U request, D response, Action<D>? callback) where U : UMessageBase where D : DMessageBase, new() =>
        new Exchange<D>(typeof(U).Name, request, new Answer<D>(callback), Indicator.First, apply: null, []).Ask(response);

    /// <summary>What the one network error dialog sends again, by what it is: when the connection is lost, several requests fail together.</summary>
    internal static readonly PerGame<OrderedDictionary<object, Action>> Unanswered = new(static () => []);

    /// <summary>Replies to an earlier game mean nothing to this one.</summary>
    internal static int Restarts { get; private set; }

    internal static void SendAgain()
    {
        var all = Unanswered.Value;
        Unanswered.Value = [];
        foreach (var send in all.Values)
            send();
    }

    /// <summary>The game has to begin again at its first scene.</summary>
    public static readonly GameEvent Restarting = new();

    /// <summary>Back to the beginning: nothing of the signed-in player goes on.</summary>
    public static void Restart()
    {
        Log.Info("<b>[VelmoraMessageMgr]</b> Restart");
        Restarts++;
        Unanswered.Value = [];
        VelmoraUIRoot.instance.uiNetworkMsgBox.WithdrawAll();
        VelmoraLoginManager.instance.StopAll();
        VelmoraUIRoot.instance.SetConnectingUI(false);
        UICanvasBase.UnloadAllUI();
        ResourceManager.ReInitialize();
        EventManager.Send(Restarting);
    }

    static PlayerData Player => PlayerData.instance;
}
