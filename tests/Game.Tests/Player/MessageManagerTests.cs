/*
 * Checks how the talks with friends are kept and read back. SetMessage takes sender, receiver,
 * text and time, and UpdateAllMsgData brings back what was saved for the friends in PlayerData, so
 * these must be set first.
 */
using Velmora.Engine;
using Velmora.Engine.Tests;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class MessageManagerTests : GameTest
{
    static MessageManager Chats => MessageManager.instance;

    public MessageManagerTests() => SignIn();

    static void SignIn()
    {
        PlayerData.instance.Uid = "me";
        PlayerData.instance.FriendData = [new() { user_id = "ann" }, new() { user_id = "ben" }];
    }

    [Fact]
    public void A_talk_is_there_again_after_a_restart()
    {
        // The text holds the separator of the old form, and the next one is empty: both must come
        // back unchanged.
        Chats.SetMessage("me", "ann", "a_b__", 100, needSave: true);
        Chats.SetMessage("ann", "me", "", 160, needSave: true);
        Runtime.Start(Runtime.Options);
        SignIn();
        Chats.SetMessage("ann", "me", "早", 170, needSave: true);            // before anybody has looked at the talk
        Chats.UpdateAllMsgData();
        Assert.Equal([new MsgInfo("a_b__", 100, true), new MsgInfo("", 160, false), new MsgInfo("早", 170, false)], Chats.GetMessageList("ann")!);
        Assert.Null(Chats.GetMessageList("ben"));

        var friends = PlayerData.instance.FriendData;
        PlayerData.instance.Uid = "my sister";
        // The friends are put back after the change of account, so that the talk is missing
        // because of the new Uid and not for want of a friend.
        PlayerData.instance.FriendData = friends;
        Chats.UpdateAllMsgData();
        Assert.Null(Chats.GetMessageList("ann"));
    }

    /// <summary>
    /// A message was kept as text, time and a flag, each followed by "_". In the second case "a_b"
    /// shifts the fields, and reading ends with what came before it.
    /// </summary>
    [Theory]
    [InlineData("hi_100_1_yo_160_0_", "hi yo")]
    [InlineData("hi_100_1_a_b_100_1_yo_160_0_", "hi")]          // written before texts with "_" were taken care of
    public void Talks_in_the_old_form_can_be_read(string kept, string texts)
    {
        Preferences.Set("ChatMessage_ann", kept);
        Chats.UpdateAllMsgData();
        Assert.Equal(texts, string.Join(' ', Chats.GetMessageList("ann")!.Select(message => message.content)));
    }

    [Fact]
    public void The_oldest_of_a_hundred_messages_makes_room()
    {
        // 0 to 100 are 101 messages, so "0" is dropped.
        for (var i = 0; i <= 100; i++)
            Chats.SetMessage("ann", "me", $"{i}", i, needSave: false);
        Assert.Equal((100, "1"), (Chats.GetMessageList("ann")!.Count, Chats.GetMessageList("ann")![0].content));
    }
}
