/*
 * Carries the talk between the player and a member. SendChat lets SmallTalk choose an answer and
 * writes it into the member's Chat with a time that may lie ahead; ReceiveChat hands over what is
 * due by now and removes it.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Writes to a member, who thinks a moment and answers, or does so in the morning.</summary>
sealed class SendChat : Handler<USendMessage>
{
    const int Longest = 200, MostUnread = 50;

    protected override Reply Handle(USendMessage request, Call call)
    {
        var member = call.Own<Order>().Find(request.FriendId);
        if (request.Content.Trim().Length is 0 or > Longest)
            return EReturnCode.DIALOG_CONTENT_ERROR;

        // Messages not yet due count towards the limit too. At the limit, or when SmallTalk has no
        // answer, the request still succeeds. An answer comes 2 to 7 seconds after the time that
        // Sleep gives.
        if (Cast.Find(request.FriendId) is { } friend && member.Chat.Count < MostUnread
            && SmallTalk.Answer(call, friend, member, request.Content) is { } answer)
            member.Write(call, friend, answer, Sleep.AwakeFrom(friend, call) + Random.Shared.Next(2, 8));
        return Reply.Done;
    }
}

/// <summary>Hands over what a member wrote, once.</summary>
sealed class ReceiveChat : Handler<UReceiveMessage>
{
    protected override Reply Handle(UReceiveMessage request, Call call)
    {
        var member = call.Own<Order>().Find(request.FriendId);
        // FindAll makes a new list, so removing from Chat leaves the reply intact.
        var written = member.Chat.FindAll(message => message.create_time <= call.Now);
        member.Chat.RemoveAll(written.Contains);
        member.HasRisen = false;
        return new Payload().Text("msglist", written);
    }
}
