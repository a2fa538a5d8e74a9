using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Codes that bring a present by mail, as written in content/server/codes.json. Each works once for every player.</summary>
sealed class GiftCodes : Handler<UCdkey>
{
    /// <param name="until">Unix seconds of its last moment, or 0.</param>
    sealed record Code(string code, Letter letter, int until);

    static readonly List<Code> Known = Authored.Read<List<Code>>("codes");

    /// <summary>The account's page, where they are typed in, opens before there is one: the letter waits for it.</summary>
    protected internal override bool NeedsKnight => false;

    protected override Reply Handle(UCdkey request, Call call)
    {
        var box = call.Own<Mailbox>();
        if (Known.Find(one => one.code.Equals(request.Serial_Number.Trim(), StringComparison.OrdinalIgnoreCase)) is not { } code)
            return EReturnCode.SERIALNUMBER_NOTFOUND;
        if (box.Codes.Contains(code.code))
            return EReturnCode.SERIALNUMBER_USED;
        if (code.until > 0 && call.Now > code.until)
            return EReturnCode.SERIALNUMBER_TIME_ERROR;

        box.Codes.Add(code.code);
        box.Post(call, code.letter);
        return Reply.Done;
    }
}
