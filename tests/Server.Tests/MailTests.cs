/*
 * Redeems codes, reads, claims and deletes mails, and checks that each present arrives once and
 * isn't lost on the way. The first test follows mails from the code to the bag; the second fills
 * the box by hand and looks at which mails give way. Both change the player's bag or mailbox
 * directly where playing up to that point would take too long.
 */
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

public class MailTests
{
    [Fact]
    public async Task Mails_and_codes_bring_what_lies_in_them_once()
    {
        using var player = await Adventure.Begin();
        await player.Do<DCdkey>(new UCdkey { Serial_Number = "gougou" });
        // Capitals make no difference: this is the code that was just used.
        Assert.Equal(EReturnCode.SERIALNUMBER_USED, await player.Try(new UCdkey { Serial_Number = "GOUGOU" }));
        Assert.Equal(EReturnCode.SERIALNUMBER_NOTFOUND, await player.Try(new UCdkey { Serial_Number = "鹽" }));
        Assert.Equal(EReturnCode.SERIALNUMBER_TIME_ERROR, await player.Try(new UCdkey { Serial_Number = "老湯杓" }));

        var mails = (await player.Do<DGetMessageList>(new UGetMessageList())).MessageList;
        Assert.Equal(["勾！", "湯還熱"], mails.Select(mail => mail.subject));
        var read = new UUpdateMessage { Message_ID = mails[0].messageId, Type = 1 };
        Assert.Equal(30, (await player.Do<DUpdateMessage>(read)).Coins!["ululu"]);
        // Reading a mail again is answered like the first time, but the 30 are not added again.
        Assert.Equal(30, (await player.Do<DUpdateMessage>(read)).Coins!["ululu"]);

        // Fills every free entry of the bag. The claim is then refused as a whole, and the mail
        // must keep its present, since the same claim succeeds once there is room.
        player.Find(10001, Bag.MostEntries - (await player.Items()).Count);
        Assert.Equal(EReturnCode.INVENTORY_SPACE_NOT_ENOUGH, await player.Try(new UClaimAllReward()));
        player.Change<Bag>(bag => bag.Items.RemoveAll(item => item.item_id == 10001 && Bag.IsFree(item)));
        player.Change<Mailbox>(box => box.Mails["a word"] = new MailData { messageId = "a word", subject = "早安", deadline = int.MaxValue });
        Assert.Equal(3, (await player.Do<DClaimAllReward>(new UClaimAllReward())).DiffItems!["27001"]);
        await player.Do<DDeleteAllMessage>(new UDeleteAllMessage());
        Assert.Equal("早安", Assert.Single((await player.Do<DGetMessageList>(new UGetMessageList())).MessageList).subject);     // nobody has read it yet
    }

    [Fact]
    public async Task In_a_full_box_room_is_made_by_what_was_read_or_has_run_out_but_by_no_present()
    {
        const int full = 200;
        using var player = await Adventure.Begin();
        // Of 200 mails, number 1 has run out and number 2 has been read; all the others are unread
        // and still good.
        player.Change<Mailbox>(static box => box.Mails = new(Enumerable.Range(0, full).Select(static number => KeyValuePair.Create($"old {number}", new MailData
        {
            messageId = $"old {number}", deadline = number == 1 ? 1 : int.MaxValue, status = number == 2 ? MailStatus.Read : MailStatus.Unread,
        }))));
        foreach (var code in new[] { "湯還熱", "去去就回", "GOUGOU" })
            await player.Do<DCdkey>(new UCdkey { Serial_Number = code });
        player.Change<Mailbox>(static box =>
        {
            Assert.Equal(["old 0", "old 3"], box.Mails.Keys.Take(2));
            // 200 mails and three from the codes, less the two that could go, make 201. The box
            // would rather hold one too many than drop an unread mail or a present.
            Assert.Equal(full + 1, box.Mails.Count);
        });
    }
}
