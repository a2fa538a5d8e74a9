using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>"server": whether players are let in.</summary>
sealed class StatusPage : ContentPage
{
    public override string Name => "server";

    public override string Read(string rest, Call call) =>
        ReplyLines.Write(call.InMaintenance ? (int)EReturnCode.SERVER_MAINTAIN : 0);
}
