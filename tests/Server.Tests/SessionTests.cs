/*
 * Checks how the server ties accounts, sessions and repeated requests together, by sending game
 * requests and comparing return codes. Tests start either from a bare connection, which has to log
 * in or create an account itself, or from a signed-in player. DDelete often serves as the probe:
 * it answers AUTH_SESSION_FAILED when nobody is signed in and RETURN_SUCCESS when somebody is. The
 * optional second argument of Send is a key under which the server keeps its reply, so a request
 * repeated under that key is answered without being carried out again.
 */
using Dapper;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

public sealed class SessionTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test, so no account, kept reply or
    /// maintenance switch carries over from one test to the next.
    /// </summary>
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task A_guest_comes_back_to_the_same_account_after_a_restart()
    {
        using var player = await _server.Connect();
        // An unknown device is not an error: the login succeeds with HasAccount false, and the
        // account only comes into being with the DCreate below.
        var nobody = await player.Send<DLogin>(new ULogin { Device_ID = "mine", Email = "", Password = "" });
        Assert.Equal(EReturnCode.RETURN_SUCCESS, nobody.ReturnCode);
        Assert.False(nobody.HasAccount);

        var made = await player.Send<DCreate>(new UCreate { Device_ID = "mine" });
        _server.Restart();
        // A new connection after the restart has no earlier session to lean on, so the account
        // must be found by Device_ID in what was stored.
        using var later = await _server.Connect();
        var known = await later.Send<DLogin>(new ULogin { Device_ID = "mine", Email = "", Password = "" });

        Assert.True(known.HasAccount);
        Assert.Equal((made.UserId, made.UI_Id, made.CreateTime), (known.UserId, known.UI_Id, known.CreateTime));
    }

    [Fact]
    public async Task A_request_sent_again_gets_the_same_reply_and_changes_nothing()
    {
        using var player = await _server.Connect();
        var first = await player.Send<DCreate>(new UCreate { Device_ID = "mine" }, "key 1");
        var again = await player.Send<DCreate>(new UCreate { Device_ID = "mine" }, "key 1");
        // The key belongs to the request it first came with: a different body under "key 1" is
        // refused, neither answered with the kept reply nor carried out.
        var other = await player.Send<DCreate>(new UCreate { Device_ID = "other" }, "key 1");
        var fresh = await player.Send<DCreate>(new UCreate { Device_ID = "mine" }, "key 2");

        Assert.Equal(first.UserId, again.UserId);
        Assert.Equal(EReturnCode.BAD_REQUEST, other.ReturnCode);
        Assert.Equal(first.UserId, fresh.UserId);               // a device has one guest
    }

    /// <summary>The box that offers to send it again waits over a long weekend, while the game goes on asking for other things.</summary>
    [Fact]
    public async Task A_request_sent_again_days_later_is_not_done_again()
    {
        using var player = await Adventure.Begin();
        var sell = new UBuyProductWithCoins { Mall_Id = 304 };
        player.Change<Purse>(static purse => purse.Add(ItemCoinType.diamondFree, 500));
        var first = await player.Send(sell, "key");
        // Each refresh has a key of its own, so four other requests and four days lie between the
        // first sale and its repeats.
        for (var day = 0; day < 4; day++)
        {
            player.Server.Clock.Pass(TimeSpan.FromDays(1));
            await player.Send(new USceneFriend(), $"refresh {day}");
        }
        // The whole reply is compared, and twice, so being asked for once must not use up the kept
        // reply.
        Assert.Equal(first.Reply, (await player.Send(sell, "key")).Reply);
        Assert.Equal(first.Reply, (await player.Send(sell, "key")).Reply);
        // 500 free diamonds less one price of 50 leave 450. Had all three sends been carried out,
        // 350 would be left.
        Assert.Equal(450, (await player.Knight()).Coins!["diamondFree"]);
    }

    [Fact]
    public async Task A_kept_reply_is_not_for_another_player()
    {
        using var player = await _server.SignIn("mine");
        using var other = await _server.SignIn("other");

        Assert.Equal(EReturnCode.RETURN_SUCCESS, (await player.Send<DDelete>(new UDelete(), "key")).ReturnCode);
        // Same key and same body, but another player: the server must not hand over the reply kept
        // for the first one.
        Assert.Equal(EReturnCode.BAD_REQUEST, (await other.Send<DDelete>(new UDelete(), "key")).ReturnCode);
        // The deletion has already ended this session, as the new key on the next line shows, so
        // this success can only be the kept reply. It has to be looked up before the session is
        // judged.
        Assert.Equal(EReturnCode.RETURN_SUCCESS, (await player.Send<DDelete>(new UDelete(), "key")).ReturnCode);
        Assert.Equal(EReturnCode.AUTH_SESSION_FAILED, (await player.Send<DDelete>(new UDelete(), "new key")).ReturnCode);
    }

    [Fact]
    public async Task A_blocked_account_lets_nobody_in()
    {
        // Signing in first creates the row that the update needs. The update has no where clause
        // and so blocks every account in this test's database; the player and the second database
        // handle are both closed before the next connection.
        using (await _server.SignIn("mine"))
        using (var database = new Database(Path.Combine(_server.Folder, "server", "knights.db")))
            database.Run(static db => (db.Execute("update Account set IsBlocked = 1, HasUser = 1"), true));
        using var player = await _server.Connect();
        Assert.Equal(EReturnCode.ACCOUNT_INVALID, (await player.Send<DLogin>(new ULogin { Device_ID = "mine", Email = "", Password = "" })).ReturnCode);
        Assert.Equal(EReturnCode.ACCOUNT_INVALID, (await player.Send<DCreate>(new UCreate { Device_ID = "mine" })).ReturnCode);
        // Neither refused request may leave the connection signed in.
        Assert.Equal(EReturnCode.AUTH_SESSION_FAILED, (await player.Send<DDelete>(new UDelete())).ReturnCode);
    }

    [Fact]
    public async Task An_id_of_another_service_opens_nothing()
    {
        using var player = await _server.Connect();
        // An id from another service counts only with a proof in Password. The second case shows
        // that a usable Device_ID beside the bare id does not help.
        Assert.Equal(EReturnCode.LOGIN_FAIL, (await player.Send<DLogin>(new ULogin { Google_ID = "1234", Email = "a@example.org" })).ReturnCode);
        Assert.Equal(EReturnCode.LOGIN_FAIL, (await player.Send<DCreate>(new UCreate { Device_ID = "mine", FB_ID = "1234" })).ReturnCode);
    }

    [Fact]
    public async Task A_new_key_exchange_signs_out()
    {
        using var player = await _server.SignIn();
        // The exchange runs on the connection that is already signed in, and the sign-in must not
        // survive it.
        await player.ExchangeKey();
        Assert.Equal(EReturnCode.AUTH_SESSION_FAILED, (await player.Send<DDelete>(new UDelete())).ReturnCode);
    }

    [Fact]
    public async Task Only_signing_in_changes_who_is_signed_in()
    {
        using var player = await _server.SignIn();
        // A request that succeeds without being a login must leave the session as it was, which
        // the deletion after it proves.
        Assert.Equal(EReturnCode.RETURN_SUCCESS, (await player.Send<DCheckVersion>(new UCheckVersion { Platform = "android", Version = "1.0.0" })).ReturnCode);
        Assert.Equal(EReturnCode.RETURN_SUCCESS, (await player.Send<DDelete>(new UDelete())).ReturnCode);
    }

    [Fact]
    public async Task Others_who_come_throw_nobody_out_and_web_pages_do_not_get_in()
    {
        using var player = await _server.SignIn();
        using var web = new HttpClient();
        // Opens a key exchange as a plain HTTP client would. A Set-Cookie header in the answer is
        // the sign that the server let it in.
        async Task<HttpResponseMessage> Begin() =>
            await web.PostAsync(_server.Running.GameAddress, new FormUrlEncodedContent([new("initkey", "1"), new("encrypt", "true")]));
        for (var i = 0; i < 300; i++)
            Assert.True((await Begin()).Headers.Contains("Set-Cookie"));
        // Browsers add Origin to posts from web pages. As a default header it goes with all later
        // requests of this client, while the player, who has a connection of their own, is not
        // touched.
        web.DefaultRequestHeaders.Add("Origin", "https://elsewhere.example");
        Assert.False((await Begin()).Headers.Contains("Set-Cookie"));
        Assert.Equal(EReturnCode.RETURN_SUCCESS, (await player.Send<DDelete>(new UDelete())).ReturnCode);
    }

    [Fact]
    public async Task During_maintenance_everybody_is_turned_away()
    {
        using var player = await _server.SignIn();
        _server.Running.InMaintenance = true;
        Assert.Equal(EReturnCode.SERVER_MAINTAIN, (await player.Send<DDelete>(new UDelete())).ReturnCode);

        // The refused deletion must have changed nothing, or the same player could not succeed
        // with it now.
        _server.Running.InMaintenance = false;
        Assert.Equal(EReturnCode.RETURN_SUCCESS, (await player.Send<DDelete>(new UDelete())).ReturnCode);
    }
}
