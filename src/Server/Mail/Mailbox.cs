using System.Globalization;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The player's mail.</summary>
public sealed class Mailbox
{
    const int Most = 200, Kept = 30 * Seconds.Day;

    public int LastId;

    /// <summary>By id, the oldest first.</summary>
    public OrderedDictionary<string, MailData> Mails = [];

    /// <summary>Gift codes that the player has redeemed.</summary>
    public List<string> Codes = [];

    /// <summary>The newest first, as they are shown. What has run out is gone.</summary>
    public OrderedDictionary<string, MailData> Describe(Call call)
    {
        call.Today();                                                       // the owl comes first
        foreach (var id in Mails.Where(mail => mail.Value.deadline <= call.Now).Select(mail => mail.Key).ToList())
            Mails.Remove(id);
        return new(Mails.Reverse());
    }

    /// <summary>When the box is full the oldest mail that was read makes room. No present is thrown away.</summary>
    public MailData Post(Call call, Letter letter)
    {
        if (Mails.Count >= Most && Mails.FirstOrDefault(mail => mail.Value.status == MailStatus.Read).Key is { } read)
            Mails.Remove(read);

        var id = (++LastId).ToString(CultureInfo.InvariantCulture);
        return Mails[id] = new MailData
        {
            messageId = id, subject = letter.subject, body = letter.body, obtainTime = call.Now, deadline = call.Now + Kept,
            reward_data = new() { ["coins"] = new(letter.coins), ["items"] = new(letter.items) },
        };
    }
}

/// <summary>A mail as it is written in content/server.</summary>
public sealed class Letter
{
    public string subject = "", body = "";

    /// <summary>Amounts by the names of the coins, and by item id.</summary>
    public Dictionary<string, int> coins = [], items = [];
}
