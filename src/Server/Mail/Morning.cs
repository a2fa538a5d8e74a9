namespace Velmora.Server;

/// <summary>The owl comes every morning with a letter and something in it, from content/server/mails.json.</summary>
static class Morning
{
    static readonly Letter Welcome = Authored.Read<Letter>("welcome");
    static readonly List<Letter> Letters = Authored.Read<List<Letter>>("mails");

    public static void Greet(Call call) => call.Own<Mailbox>().Post(call, Welcome);

    public static void Come(Call call)
    {
        call.Arena();                                                       // it may have a letter of its own
        call.Own<Mailbox>().Post(call, Letters[call.Day % Letters.Count]);
    }
}
