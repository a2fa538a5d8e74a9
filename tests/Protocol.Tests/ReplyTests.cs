using System.Text;
using Xunit;

namespace Velmora.Protocol.Tests;

/// <summary>From the text of a reply to the properties of its record.</summary>
[Collection("ProtocolLog")]
public sealed class ReplyTests : IDisposable
{
    readonly List<string> _log = [];
    readonly Action<string> _before = ProtocolLog.Error;

    public ReplyTests() => ProtocolLog.Error = _log.Add;

    public void Dispose() => ProtocolLog.Error = _before;

    static string Output(string json) => $"output=\"{Convert.ToBase64String(Encoding.UTF8.GetBytes(json))}\";";

    static D Read<D>(string text) where D : DMessageBase, new()
    {
        var record = new D();
        record.SetResponseData(ReplyLines.Parse(text, key: null));
        return record;
    }

    static D Reply<D>(string payload, int code = 0) where D : DMessageBase, new() =>
        Read<D>($"errno=\"0\";\r\nerrstr=\"\";\r\n{Output($$"""{"params":[{{code}},{{payload}}]}""")}");

    [Theory]
    [InlineData("errno=\"0\";\r\nerrstr=\"\";\r\n{0}\r\n", 0)]
    [InlineData("errno=\"0\";\nerrstr=\"\";\n{0}", 0)]
    [InlineData("errno=\"1203\";\r\nerrstr=\"\";\r\noutput=\"?\";", 1203)]
    [InlineData("errno=\"0\";\r\n{0}", 5)]
    [InlineData("errstr=\"\";", 5)]
    [InlineData("errno=\"many\";\r\nerrstr=\"\";\r\n{0}", 5)]
    [InlineData("errno=\"0\";\r\nerrstr=\"\";", 4)]
    [InlineData("errno=\"0\";\r\nerrstr=\"\";\r\noutput=\"?\";", 4)]
    [InlineData("errno=\"0\";\r\nerrstr=\"\";\r\noutput=\"W10=\";", 4)]                 // a list
    [InlineData("errno=\"0\";\r\nerrstr=\"\";\r\noutput=\"e30=\";", 4)]                 // no params
    [InlineData("<html>502 Bad Gateway</html>", 5)]
    [InlineData("", 5)]
    public void Every_reply_ends_in_a_code(string text, int code) =>
        Assert.Equal(code, (int)Read<DGetQuestCount>(text.Replace("{0}", Output("""{"params":["0",{}]}"""))).ReturnCode);

    [Fact]
    public void A_damaged_reply_never_passes_for_a_good_one()
    {
        var key = "0123456789abcdef"u8.ToArray();
        var good = ReplyLines.Write(0, output: BodyCipher.Encrypt("""{"params":[0,{"money":500,"status":1}]}""", key));
        var random = new Random(1);
        for (var i = 0; i < 20_000; i++)
        {
            var text = good.ToCharArray();
            for (var changes = random.Next(1, 4); changes > 0; changes--)
                text[random.Next(text.Length)] = (char)random.Next(random.Next(2) == 0 ? 128 : 65536);

            var record = new DFurnaceReinforce();
            record.SetResponseData(ReplyLines.Parse(new string(text[..random.Next(text.Length + 1)]), key));
            if (record.ReturnCode == EReturnCode.RETURN_SUCCESS)
                Assert.Equal(500, record.Money);
        }
    }

    [Fact]
    public void A_list_has_numbers_as_keys_and_keeps_its_order()
    {
        var mails = Reply<DGetMessageList>("""{"m2":{"subject":"b"},"m1":{"subject":"a"}}""").MessageList;
        Assert.Equal(["m2 b", "m1 a"], mails.Select(mail => $"{mail.messageId} {mail.subject}"));
        Assert.Equal(["0", "1"], Reply<DReceiveGift>("""[{"uid":"a"},{"uid":"b"}]""").MainData!.Keys);
        Assert.Empty(Reply<DReceiveGift>("[]").MainData!);
        Assert.Null(Reply<DReceiveGift>("null").MainData);
    }

    [Theory]
    [InlineData("\"7\"", 7, 7)]
    [InlineData("7", 7, 7)]
    [InlineData("null", null, 0)]
    [InlineData("2.5", null, 2)]
    [InlineData("true", null, 1)]
    [InlineData("\"x\"", null, null)]
    [InlineData("3000000000", null, null)]
    public void Integers(string value, int? strict, int? converted)
    {
        var reply = Reply<DCheat>($$"""{"n":{{value}}}""");
        Assert.Equal(strict, Try(() => reply.Integer("n")));
        Assert.Equal(converted, Try(() => reply.ToInteger("n")));
    }

    [Theory]
    [InlineData("true", true, true)]
    [InlineData("1", null, true)]
    [InlineData("\"True\"", null, true)]
    [InlineData("null", null, false)]
    [InlineData("\"yes\"", null, null)]
    public void Flags(string value, bool? strict, bool? converted)
    {
        var reply = Reply<DCheat>($$"""{"f":{{value}}}""");
        Assert.Equal(strict, Try(() => reply.Flag("f")));
        Assert.Equal(converted, Try(() => reply.ToFlag("f")));
    }

    static T? Try<T>(Func<T> read) where T : struct
    {
        try
        {
            return read();
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidOperationException)
        {
            return null;
        }
    }

    [Fact]
    public void Text_and_plain_values_are_not_mixed_up()
    {
        Assert.Equal(3, Reply<DLockItem>("""{"item":"{\"amount\":3}"}""").Item!.amount);
        Assert.Null(Reply<DLockItem>("""{"item":"null"}""").Item);
        Assert.Null(Reply<DLockItem>("""{"item":""}""").Item);
        Assert.ThrowsAny<Exception>(() => Reply<DLockItem>("""{"item":{"amount":3}}""").Item);
        Assert.Equal(5, Reply<DChkChallenge>("""{"challenge":{"7":5}}""").ChallengeList![7]);
        Assert.ThrowsAny<Exception>(() => Reply<DChkChallenge>("""{"challenge":"{\"7\":5}"}""").ChallengeList);
    }

    [Fact]
    public void What_is_missing_is_logged_where_it_matters()
    {
        var record = Reply<DGetRecord>("""{"quest_list":"null"}""");
        Assert.Empty(record.QuestList);
        Assert.Empty(record.HeroList);
        Assert.Empty(_log);
        Assert.Null(record.Mainstory);
        Assert.Equal(-1, Reply<DFurnaceModifyVerify>("{}").Status);
        Assert.False(Reply<DLogin>("{}").HasUser);
        Assert.Null(Reply<DKnowledgeUpgrade>("{}", code: 1116).KnowledgeUpgradeData);
        Assert.Equal(["can't get mainstory", "can't get status", "can't get HasUser", "<b>DKnowledgeUpgradeData</b>  Data is empty."], _log);
    }

    [Fact]
    public void Replies_hold_other_replies()
    {
        var login = Reply<DSceneLogin>("""{"userQuestCount":{"main":"{\"11\":2}"},"userData":null}""");
        Assert.Equal(2, login.userQuestCount!.Main![11]);
        Assert.Equal((EReturnCode.RETURN_SUCCESS, 0), (login.userData!.ReturnCode, login.userData.MainData!.Count));
        Assert.Equal("m1", Reply<DSceneBar>("""{"messageList":"{\"m1\":{}}"}""").messageList!.MessageList[0].messageId);
        Assert.Equal(MessageMode.D_GET_RECORD, Reply<DSceneLogin>("""{"userRecord":{}}""").userRecord!.Mode);
    }

    [Fact]
    public void Some_payloads_have_a_shape_of_their_own()
    {
        var ticket = Reply<DBuyProductWithIAP>("\"T\"");
        Assert.Equal(("T", true), (ticket.Ticket, ticket.MainData == null));
        Assert.Equal(500, Reply<DSkillUpgrade>("""{"money":500}""").SkillUpgradeData!.Money);
        Assert.Equal(9, Reply<DClaimAllReward>("""{"coins":"{\"money\":9}"}""", code: 1403).Coins!["money"]);
        Assert.Equal(3, Reply<DTeamResult>("""{"team_id":4,"member_list":"[{},{},{}]"}""").ParseMainData().memberList.Count);
        Assert.Equal([1, 2], Reply<DGetVip>("""{"vip_params":"{\"appearance\":{\"hair\":[1,2]}}"}""").VipParams!.hairList!);
    }
}
