using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// Plain reads: the maintenance check and the files of the content server.
public partial class NetworkManager
{
    public const string PartEnd = ";\r\n";

    /// <summary>Whether the game server lets players in; the text tells why not.</summary>
    public void CheckServer(Action<bool, string>? callback) => Run(StartCheckServer(callback));

    public IEnumerator StartCheckServer(Action<bool, string>? callback)
    {
        var url = $"{SERVER_PATH}?time={CommonFunc.GetNowDateUtc()}";
        Log.Detail("StartCheckServer: " + url);
        var call = WebCall.Get(url);
        yield return call;

        var parts = call.Text.Split(PartEnd, StringSplitOptions.RemoveEmptyEntries);
        if (call.IsNetworkError)
            callback?.Invoke(false, call.Error);
        else if (parts.Length == 0)
            callback?.Invoke(false, "empty reply");
        else if (parts[0].Contains("503"))
        {
            Log.Error("Server Maintenance Mode");
            callback?.Invoke(false, "maintenance");
        }
        else
            callback?.Invoke(true, call.Error);
    }

    /// <summary>Reads a file of the content server, such as "leaderboard/1".</summary>
    public void SendAndReceiveApi(string url, Action<bool, string> callback) => Run(StartSendApi(url, callback));

    IEnumerator StartSendApi(string url, Action<bool, string> callback)
    {
        var realUrl = NetworkConnectSettings.CdnServer + url;
        Log.Detail("StartSend: " + realUrl);
        var call = WebCall.Get(realUrl);
        yield return call;
        callback(call.IsSuccess, call.IsSuccess ? call.Text : call.Error);
    }
}
