using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The connecting indicator of a request.</summary>
enum Indicator
{
    None,

    /// <summary>None, for nobody waits: what is fetched in the background comes again by itself.</summary>
    Refresh,

    /// <summary>Only shown when the player has to wait for long.</summary>
    Late,

    /// <summary>Hidden as soon as the reply is here.</summary>
    First,

    /// <summary>Hidden after everything that follows from the reply.</summary>
    Last,
}

/// <summary>
/// One request and all that follows from its reply. Whoever sends it again after a failure goes through the same steps,
/// so the player's state follows whichever reply arrives.
/// </summary>
/// <param name="apply">Takes a good reply into the player's state, before the caller gets it.</param>
sealed class Exchange<D>(string name, UMessageBase request, Answer<D> answer, Indicator indicator, Action<D>? apply, Refusal[] refusals)
    where D : DMessageBase, new()
{
    const int TryAgainText = 13000, StartOverText = 13003, FullDiskText = 13004;
    const float LongWait = 1.5f;                            // seconds

    readonly int _game = VelmoraMessageMgr.Restarts;
    Routine? _patience;
    bool _isShown;

    public void Send()
    {
        if (indicator == Indicator.Late)
            _patience = Scheduler.Run(ShowLate());
        else if (indicator is Indicator.First or Indicator.Last)
            VelmoraUIRoot.instance.SetConnectingUI(true);
        NetworkManager.instance.SendAndReceive<D>(request, Receive, retryCount: 0);
    }

    IEnumerator ShowLate()
    {
        yield return Yielders.GetTime(LongWait);
        _isShown = _game == VelmoraMessageMgr.Restarts;
        if (_isShown)
            VelmoraUIRoot.instance.SetConnectingUI(true);
    }

    /// <summary>Which quest, product or seat it was about, for the log. Texts are left out: they may be secret.</summary>
    string Asked => request.Params.Values.OfType<int>().ToArray() is { Length: > 0 } numbers ? $", asked for {string.Join(", ", numbers)}" : "";

    void Receive(D reply)
    {
        _patience?.Kill();
        if (_game != VelmoraMessageMgr.Restarts)
            return;                                         // nobody waits for it any more
        if (indicator == Indicator.First || _isShown)
            VelmoraUIRoot.instance.SetConnectingUI(false);
        try
        {
            Handle(reply);
        }
        finally
        {
            if (indicator == Indicator.Last)
                VelmoraUIRoot.instance.SetConnectingUI(false);
        }
    }

    void Handle(D reply)
    {
        var known = reply.ReturnCode == EReturnCode.RETURN_SUCCESS ? null
            : Array.Find(refusals, refusal => refusal.Code is not { } code || code == reply.ReturnCode);
        if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS && known is not { IsPartialSuccess: true })
        {
            var line = $"<b>[{name}]</b> 處理連線失敗，ReturnCode: {reply.ReturnCode}{Asked}";
            if (known is null)
                Log.Error(line);
            else if (known.IsUsual)
                Log.Detail(line);
            else
                Log.Info(line);
            Refuse(reply, known);
        }
        else if (Apply(reply))
        {
            Log.Detail($"<b>[{name}]</b> ReturnCode: {reply.ReturnCode}");
            answer.Give(reply);
        }
        else if (answer.IsRefresh)
            answer.End();
        else
            AskToStartOver(reply);
    }

    /// <summary>False when the reply can't be read, or somebody who was told of a change failed.</summary>
    bool Apply(D reply)
    {
        try
        {
            apply?.Invoke(reply);
            return true;
        }
        catch (Exception fault)
        {
            Log.Fault(name, fault);
            reply.ReturnCode = (EReturnCode)RPCError.DESERIALIZE;
            return false;
        }
    }

    void Refuse(D reply, Refusal? known)
    {
        if (known is null)
            Ask(reply);
        else if (known.MessageId > 0)
            VelmoraUIRoot.instance.ShowMsgBox(needCancel: false, known.MessageId, onConfirm: () =>
            {
                known.Then?.Invoke();
                End(reply, known);
            });
        else
            End(reply, known);
    }

    void End(D reply, Refusal known)
    {
        if (known.CallsBack)
            answer.Give(reply);
        else
            answer.End();
    }

    /// <summary>Shows the failure, with the ways on that it leaves.</summary>
    public void Ask(D reply)
    {
        if (reply.ReturnCode is EReturnCode.AUTH_SESSION_FAILED or EReturnCode.SERVER_MAINTAIN or EReturnCode.DUPLICATE_FAILED)
            AskToStartOver(reply);
        else
        {
            if (!VelmoraMessageMgr.Unanswered.Value.TryAdd(answer.IsRefresh ? $"{request}" : this, SendAgain))
                answer.End();                               // the same refresh waits there already
            var text = (int)reply.ReturnCode == RPCError.IOERROR ? FullDiskText : TryAgainText;
            VelmoraUIRoot.instance.ShowNetworkMsgBox(text, reply.ReturnCode, onConfirm: VelmoraMessageMgr.SendAgain, onCancel: VelmoraMessageMgr.Restart);
        }
    }

    /// <summary>The server may have acted on a request whose reply can't be read: asking again could do it twice.</summary>
    void AskToStartOver(D reply) =>
        VelmoraUIRoot.instance.ShowNetworkMsgBox(StartOverText, reply.ReturnCode, onConfirm: null, onCancel: VelmoraMessageMgr.Restart);

    void SendAgain() =>
        new Exchange<D>(name, request, answer, indicator == Indicator.Last ? indicator : Indicator.First, apply, refusals).Send();
}
