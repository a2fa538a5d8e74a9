using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Who sits in the bars, and the mail.</summary>
sealed class SceneBar : Handler<USceneBar>
{
    protected override Reply Handle(USceneBar request, Call call) => new Payload()
        .Value("recommendUsers", Recommend.Describe(call))
        .Text("messageList", call.Own<Mailbox>().Describe(call));
}
