using System.Globalization;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The player's mail.</summary>
public sealed class Mailbox : ITimed
{
    const int Most = 200, Kept = 30 * Seconds.Day;

    public int LastId;

    /// <summary>By id, the oldest first.</summary>
    public OrderedDictionary<string, MailData> Mails = [];

    /// <summary>Gift codes that the player has redeemed.</summary>
    public List<string> Codes = [];

    /// <summary>The newest first, as they are shown. What has run out is not, but the clock may be wrong.</summary>
    public OrderedDictionary<string, MailData> Describe(Call call)
    {
        call.Today();                                                       // the owl comes first
        return new(Mails.Where(mail => mail.Value.deadline > call.Now).Reverse());
    }

    /// <summary>When the box is full the oldest mail that was read or has run out makes room. No present is thrown away that can still be had.</summary>
    public MailData Post(Call call, Letter letter)
    {
        if (Mails.Count >= Most && Mails.FirstOrDefault(mail => mail.Value.status == MailStatus.Read || mail.Value.deadline <= call.Now).Key is { } old)
            Mails.Remove(old);

        var id = (++LastId).ToString(CultureInfo.InvariantCulture);
        return Mails[id] = new MailData
        {
            messageId = id, subject = letter.subject, body = letter.body, obtainTime = call.Now, deadline = call.Now + Kept,
            reward_data = new() { ["coins"] = new(letter.coins), ["items"] = new(letter.items) },
        };
    }

    void ITimed.SetRight(Call call)
    {
        foreach (var mail in Mails.Values)
        {
            call.SetRight(ref mail.obtainTime);
            call.SetRight(ref mail.deadline, Kept);
        }
    }
}

/// <summary>A mail as it is written in content/server.</summary>
public sealed class Letter
{
    public string subject = "", body = "";

    /// <summary>Amounts by the names of the coins, and by item id.</summary>
    public Dictionary<string, int> coins = [], items = [];
}
