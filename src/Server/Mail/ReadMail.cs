using Velmora.Protocol;

namespace Velmora.Server;

sealed class GetMails : Handler<UGetMessageList>
{
    protected override Reply Handle(UGetMessageList request, Call call) => new(call.Own<Mailbox>().Describe(call));
}

/// <summary>Reads a mail and takes what lies in it, or throws a read one away.</summary>
sealed class UpdateMail : Handler<UUpdateMessage>
{
    const int Read = 1, Delete = 2;

    protected override Reply Handle(UUpdateMessage request, Call call)
    {
        var (box, gains) = (call.Own<Mailbox>(), new Gains(call));
        if (!box.Mails.TryGetValue(request.Message_ID, out var mail))
            return EReturnCode.UPDATE_MAILBOX_ERROR;
        if (mail.deadline <= call.Now)
            return EReturnCode.MAILBOX_MESSAGE_EXPIRED;

        if (request.Type == Read && mail.status == MailStatus.Unread)
        {
            Take(mail, gains);
            mail.status = MailStatus.Read;
        }
        else if (request.Type == Delete && mail.status == MailStatus.Read)
        {
            mail.status = MailStatus.Delete;
            box.Mails.Remove(request.Message_ID);
        }
        else if (request.Type != Read)
            return EReturnCode.UPDATE_MAILBOX_ERROR;
        return new Payload().Text("msg", mail).Text("coins", call.Own<Purse>().Coins).Text("items", gains.Entries);
    }

    internal static void Take(MailData mail, Gains gains)
    {
        foreach (var (item, amount) in mail.reward_data.GetValueOrDefault("items") ?? [])
            gains.Item(int.Parse(item), amount);
        foreach (var (coin, amount) in mail.reward_data.GetValueOrDefault("coins") ?? [])
            gains.Coin(Enum.Parse<ItemCoinType>(coin), amount);
    }
}

sealed class DeleteReadMails : Handler<UDeleteAllMessage>
{
    protected override Reply Handle(UDeleteAllMessage request, Call call)
    {
        var mails = call.Own<Mailbox>().Mails;
        foreach (var id in mails.Where(mail => mail.Value.status == MailStatus.Read).Select(mail => mail.Key).ToList())
            mails.Remove(id);
        return Reply.Done;
    }
}

/// <summary>Takes everything out of all mails, as far as there is room. Where nothing lies in it a letter still waits to be read.</summary>
sealed class ClaimMails : Handler<UClaimAllReward>
{
    protected override Reply Handle(UClaimAllReward request, Call call)
    {
        var (bag, gains, taken) = (call.Own<Bag>(), new Gains(call), new List<string>());
        var waiting = call.Own<Mailbox>().Describe(call)
            .Where(mail => mail.Value.status == MailStatus.Unread && mail.Value.reward_data.Values.Any(part => part.Count > 0)).ToList();
        foreach (var (id, mail) in waiting)
            if (bag.HasRoom(call.Tables, mail.reward_data.GetValueOrDefault("items") ?? []))
            {
                UpdateMail.Take(mail, gains);
                mail.status = MailStatus.Read;
                taken.Add(id);
            }
        if (taken.Count == 0 && waiting.Count > 0)
            return EReturnCode.INVENTORY_SPACE_NOT_ENOUGH;

        return new Reply(taken.Count < waiting.Count ? EReturnCode.MAILBOX_INVENTORY_SPACE_FULL : EReturnCode.RETURN_SUCCESS, new Payload()
            .Text("backpack", bag.Items).Text("coins", call.Own<Purse>().Coins).Text("list", taken)
            .Text("diffItems", gains.Items).Text("diffCoins", gains.Coins.ToDictionary(coin => coin.Key.ToString(), coin => coin.Value)));
    }
}
