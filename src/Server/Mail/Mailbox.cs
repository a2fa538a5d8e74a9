using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The player's mail.</summary>
public sealed class Mailbox
{
    public int LastId;

    /// <summary>By id, the oldest first.</summary>
    public Dictionary<string, MailData> Mails = [];

    /// <summary>The newest first, as they are shown. What has run out is gone.</summary>
    public OrderedDictionary<string, MailData> Describe(Call call)
    {
        foreach (var (id, mail) in Mails)
            if (mail.deadline <= call.Now)
                Mails.Remove(id);
        return new(Mails.Reverse());
    }
}
