/*
 * Plays the server with scripted replies and checks which callbacks run, what the player is told
 * and what the player's data becomes. The constructor first goes through a key exchange, so that
 * _key equals the client's key and replies can be encrypted with it. Send then queues one reply,
 * starts a request by its name in Requests and waits for it to be handled. Return codes that reach
 * a caller gather in _answers, so an empty list means that nobody was called back.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>What becomes of replies that the real server seldom gives.</summary>
public sealed class CatalogueTests : StageTest
{
    /// <summary>
    /// The modulus, the base and the server's own exponent of the key exchange. The offer and the
    /// key below are both worked out from them, so they must be changed together.
    /// </summary>
    const int P = 1_000_003, G = 2, Secret = 12345;

    /// <summary>
    /// Names the requests so that a theory can choose one in its inline data. The skill in a
    /// routine takes no callback, so _answers stays empty for it whatever comes.
    /// </summary>
    static readonly Dictionary<string, Action<Action<DMessageBase>>> Requests = new()
    {
        ["start a battle"] = done => VelmoraMessageMgr.RequestStartBattle(new(), done),
        ["send a gift"] = done => VelmoraMessageMgr.RequestSendGift(new(), done),
        ["receive gifts"] = done => VelmoraMessageMgr.RequestReceiveGift(new(), done),
        ["look for a challenge"] = done => VelmoraMessageMgr.RequestChkChallenge(new(), done),
        ["search a player"] = done => VelmoraMessageMgr.RequestSearchPlayer(new(), done),
        ["talk to a hero"] = done => VelmoraMessageMgr.RequestUpdateNpcExp(new(), done),
        ["use a gift code"] = done => VelmoraMessageMgr.RequestCdkey(new(), done),
        ["take all rewards"] = done => VelmoraMessageMgr.RequestClaimAllReward(new(), done),
        ["learn a skill"] = done => VelmoraMessageMgr.RequestSkillUpgrade(new(), done),
        ["learn a skill in a routine"] = static _ => VelmoraMessageMgr.RequestSkillUpgrade(new()),
        ["send somebody away"] = done => VelmoraMessageMgr.RequestDeclineInvitation(new(), done),
        ["finish a battle"] = done => VelmoraMessageMgr.RequestBattleResult(new(), done),
    };

    readonly ScriptedServer _server = new();
    readonly byte[] _key;
    readonly List<EReturnCode> _answers = [];

    public CatalogueTests()
    {
        NetworkConnectSettings.Use(_server.Address, NetworkConnectSettings.AssetBundleServer, _server.Address);
        // The space between the last two braces is needed: in a $$ string two closing braces
        // together would count as the end of an interpolation.
        var offer = $$"""{"encrypt":{"p":"{{P}}","g":"{{G}}","y":"{{BigInteger.ModPow(G, Secret, P)}}" } }""";
        _server.Answers.Enqueue(("PRENDAL1=abc", ReplyLines.Write(0, output: Convert.ToBase64String(Encoding.UTF8.GetBytes(offer)))));
        // Replies go out in the order they were queued: the offer first, then this empty one for
        // the post that carries the client's number.
        _server.Answers.Enqueue((null, ""));
        var agreed = false;
        NetworkManager.instance.ExchangeKey((success, _) => agreed = success);
        Player.WaitFor(() => agreed, "a key");
        // The client's number raised to Secret, modulo P, is the same value that the client gets
        // from y and its own exponent; both sides therefore arrive at one key without sending it.
        _key = KeyExchange.Key(BigInteger.ModPow(BigInteger.Parse(_server.Posts.Last()["encrypt"]!, CultureInfo.InvariantCulture), Secret, P), 128);
    }

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    void Send(string request, int code, object? payload = null)
    {
        // The code of the game sits inside the encrypted body, while the line around it reports 0.
        // A refusal is thus tested as one that arrived in good order, not as a failed connection.
        var body = Json.Write(new { @params = new[] { code, payload ?? new { } } });
        _server.Answers.Enqueue((null, ReplyLines.Write(0, output: BodyCipher.Encrypt(body, _key))));
        // Counted before the request starts, as the posts of the key exchange and of earlier calls
        // are in the list already.
        var posts = _server.Posts.Count;
        Requests[request](reply => _answers.Add(reply.ReturnCode));
        Player.WaitFor(() => _server.Posts.Count > posts, "the request");
        Player.Wait(0.5f);
    }

    [Theory]
    [InlineData("start a battle", 1501, "背包空間不足", true)]
    [InlineData("start a battle", 1802, "每日次數已達上限！", true)]
    [InlineData("send a gift", 1315, "禮物沒有送出", false)]
    [InlineData("use a gift code", 1014, "已使用過", false)]
    [InlineData("send somebody away", 1003, "發生問題", false)]
    [InlineData("receive gifts", 1316, null, false)]
    [InlineData("talk to a hero", 1003, null, false)]
    [InlineData("look for a challenge", 1811, null, true)]
    [InlineData("search a player", 1003, null, true)]
    [InlineData("finish a battle", 1, null, true)]
    public void A_known_refusal_is_told_or_left_to_the_caller(string request, int code, string? text, bool callsBack)
    {
        Send(request, code);
        // With a text, the caller must hear nothing until the player has confirmed. After that it
        // depends on the case: 1501 is passed on to the caller, 1315 ends with the message.
        if (text != null)
        {
            Assert.Empty(_answers);
            Assert.True(Player.Sees(text), Player.Screen);
            Player.Tap("確認");
        }

        Assert.Equal(callsBack ? [(EReturnCode)code] : [], _answers);
        Assert.False(Player.Sees("重新啟動"));
        Assert.False(VelmoraUIRoot.instance.uiConnecting.IsActive);
        // A refusal that was dealt with is logged as Info; the search for a challenge is the case
        // that must leave no such line.
        Assert.Equal(request != "look for a challenge", Lines.Exists(static line => line.StartsWith("Info") && line.Contains("處理連線失敗")));
    }

    [Theory]
    [InlineData(1003, true)]
    [InlineData(1004, false)]
    [InlineData(503, false)]
    [InlineData(1103, false)]
    public void Any_other_refusal_leaves_a_way_on(int code, bool canTryAgain)
    {
        Expect("處理連線失敗");
        Send("start a battle", code);
        // A restart is offered for all four codes, with the name of the code on the screen, but
        // another attempt only for 1003. The caller is not called in any of them.
        Assert.True(Player.Sees("重新啟動") && Player.Sees(((EReturnCode)code).ToString()), Player.Screen);
        Assert.Equal(canTryAgain, Player.Sees("重新連線"));
        Assert.Empty(_answers);
    }

    [Fact]
    public void Rewards_that_had_room_are_taken_over()
    {
        // The code is a refusal, yet its payload counts: the money and the item must be taken over
        // before the caller is told. Coins and backpack are JSON texts within the JSON, hence the
        // inner Json.Write.
        Send("take all rewards", 1403,
            new { coins = Json.Write(new { money = 77 }), backpack = Json.Write(new[] { new { uid = "a", item_id = 1, amount = 2 } }) });
        Assert.Equal([EReturnCode.MAILBOX_INVENTORY_SPACE_FULL], _answers);
        Assert.Equal((77, "a"), (PlayerData.instance.Money, Assert.Single(PlayerData.instance.ListItemData).uid));
    }

    [Fact]
    public void A_battle_changes_only_what_it_tells()
    {
        var me = PlayerData.instance;
        (me.Exp, me.Level, me.ListItemData, me.RecordData.QuestList) = (50, 3, [new() { uid = "potion", item_id = 1, amount = 1 }], [2001]);
        // Exp 80 replaces 50, level 0 leaves the 3 alone, and amount 0 takes the potion out of the
        // bag. The quest list is not mentioned in the reply and must stay as it was.
        Send("finish a battle", 0, new { exp = 80, level = 0, items = Json.Write(new[] { new { uid = "potion", amount = 0 } }),
            userQuestCount = new { main = """{"2001":1}""" } });
        Assert.Equal([EReturnCode.RETURN_SUCCESS], _answers);
        Assert.Equal((80, 3, 0, 1), (me.Exp, me.Level, me.ListItemData.Count, me.MainStoryQuestCount[2001]));
        Assert.Equal([2001], me.RecordData.QuestList);
    }

    [Fact]
    public void A_missing_board_keeps_nobody_waiting()
    {
        Expect("[RequestApi]");
        // No reply is queued for this one, so the caller must get NETWORK_ERROR rather than wait
        // for ever.
        VelmoraMessageMgr.RequestApi<DGetLeaderboard>("leaderboard/2", board => _answers.Add(board.ReturnCode));
        Player.WaitFor(() => _answers.Count > 0, "an answer");
        Assert.Equal([EReturnCode.NETWORK_ERROR], _answers);

        _server.Answers.Enqueue((null, "[]"));                  // a file, but no board
        VelmoraMessageMgr.RequestApi<DGetLeaderboard>("leaderboard/2", board => _answers.Add(board.ReturnCode));
        Player.WaitToSee("leaderboard/2");
        // Queued before the tap, so that the repeated request finds it. A board without entries is
        // still a board and counts as success.
        _server.Answers.Enqueue((null, """{"attribute":[]}"""));
        Player.Tap("重新連線");
        Player.WaitFor(() => _answers.Count > 1, "the board");
        Assert.Equal(EReturnCode.RETURN_SUCCESS, _answers[1]);
    }

    [Fact]
    public void A_screen_that_fails_at_the_news_leaves_a_way_on()
    {
        Expect("a screen's own fault");
        // Kept in a variable because the same delegate has to be handed over again to unregister
        // it. It throws while the new exp is being announced, so the failure comes up in the
        // middle of handling a good reply.
        Action<int> fails = _ => throw new KeyNotFoundException("a screen's own fault");
        EventManager.RegisterEvent(EventID.PlayerDataExp, fails);
        Send("finish a battle", 0, new { exp = 80 });
        EventManager.UnRegisterEvent(EventID.PlayerDataExp, fails);
        Assert.Empty(_answers);
        Assert.True(Player.Sees("重新啟動"), Player.Screen);
    }

    [Theory]
    [InlineData("learn a skill")]
    [InlineData("learn a skill in a routine")]
    public void A_reply_that_can_not_be_read_is_not_asked_for_twice(string request)
    {
        Expect("JsonException");
        // A word where a number belongs makes the reading fail although the return code is 0.
        Send(request, 0, new { money = "much" });
        Assert.Empty(_answers);
        Assert.True(Player.Sees("重新啟動"));
        Assert.False(Player.Sees("重新連線"));                  // the skill may have been paid for
        Assert.False(VelmoraUIRoot.instance.uiConnecting.IsActive);
    }
}
