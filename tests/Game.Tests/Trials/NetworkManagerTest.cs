using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>
/// Tries the whole road to the server in a scene that holds it: maintenance check, key exchange and a guest's login. The log tells how it went.
/// </summary>
public sealed class NetworkManagerTest : Component
{
    protected override void FirstActive()
    {
        DebugButtons.Show(this, ("aaaaaaaa", static () => { }));
        NetworkManager.instance.CheckServer(OnChecked);
    }

    void OnChecked(bool success, string text)
    {
        Log.Info($"{success}\n{text}");
        NetworkManager.instance.ExchangeKey(OnKeyExchanged);
    }

    void OnKeyExchanged(bool success, string? text)
    {
        Log.Info($"ExchangeKey: {success}{text}");
        var login = new ULogin { Device_ID = CommonFunc.GetIntGuidString(), Email = "", Password = "" };
        NetworkManager.instance.SendAndReceive<DLogin>(login, reply => Log.Info(reply.ReturnCode.ToString()), 0);
    }
}
