namespace Velmora.Server;

/// <summary>The owl comes every morning with a letter and something in it, from content/server/mails.json.</summary>
static class Morning
{
    static readonly Letter Welcome = Authored.Read<Letter>("welcome");
    static readonly List<Letter> Letters = Authored.Read<List<Letter>>("mails");

    public static void Come(Call call, bool isFirst) =>
        call.Own<Mailbox>().Post(call, isFirst ? Welcome : Letters[call.Day % Letters.Count]);
}
