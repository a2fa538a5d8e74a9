using Velmora.Protocol;

namespace Velmora.Game.Tests;

static class SampleReply
{
    /// <summary>A reply as the game reads it, from what a server would write.</summary>
    public static D Of<D>(object payload) where D : DMessageBase, new()
    {
        var reply = new D();
        reply.SetPayload(Json.Node(payload));
        return reply;
    }
}
