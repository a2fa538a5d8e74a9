using Microsoft.Data.Sqlite;
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class SignInTests : JourneyTest
{
    static PlayerData Me => PlayerData.instance;

    /// <summary>What a player would miss.</summary>
    static string Belongings() => Json.Write(new
    {
        Me.Name, Me.Uid, Me.Uiid, Me.Knight, Me.Level, Me.Exp, Me.Skills, Me.Knowledges, Me.EquipmentData, Me.Fashion_Closet, Me.RecordData, Me.PoseDialog,
        Coins = Me.GetCoins(), Items = Me.ListItemData, Friends = Me.FriendData.Select(friend => friend.name), Guests = Me.RecommendData.Keys,
        Mails = Me.MailList.Select(mail => mail.subject), Mall = Me.ListProductData?.Count, Attack = Me.Stats.Patk,
    });

    [Fact]
    public void A_guest_comes_back_and_finds_everything_as_it_was()
    {
        Assert.Equal((false, null), CheckUser());
        BeginAs("亞瑟");
        Assert.NotEmpty(Me.ListItemData);
        Assert.NotEmpty(Me.FriendData);
        Assert.True(Me.Stats.MaxHp > 0);
        var before = Belongings();

        Server.Stop();
        StartServer();
        ComeBack();
        var (success, reply) = CheckUser();
        Assert.True(success && reply!.HasAccount && reply.HasUser);
        Fetch();
        Assert.Equal(before, Belongings());
    }

    [Fact]
    public void A_bound_account_leads_to_the_knight_from_an_empty_machine()
    {
        BeginAs("桂妮薇兒");
        var before = Belongings();
        SignInElsewhereAs("Anna");
        Assert.True(Ask<bool>(done => Login.BindingAccountWithGoogle((success, _) => done(success))), string.Join("\n", Lines));
        Assert.True(Me.AccountBindData.google);

        ComeBack(Path.Combine(Folder, "another machine"));
        Assert.Equal((false, null), CheckUser());
        Assert.Equal((true, true), Ask<(bool, bool)>(done => Login.CreateAccountWithGoogle((success, hasKnight) => done((success, hasKnight)))));
        Fetch();
        Assert.Equal(before, Belongings());

        ComeBack();                                             // and from now on by itself
        Assert.True(CheckUser() is (true, { HasUser: true }));

        SignInElsewhereAs("Ben");                               // somebody else at the same machine
        ComeBack();
        var (success, reply) = CheckUser();
        Assert.False(success || reply!.HasAccount);
        Stage.Open<UIEntrance>("Entrance").OnCheckUserFinish(success, reply);
        Player.WaitToSee("訪客登入");                           // and can begin
        Assert.True(Ask<bool>(done => Login.CreateAccount((made, _) => done(made))));
        ComeBack();
        Assert.True(CheckUser() is (true, { HasAccount: true, HasUser: false }));
    }

    [Fact]
    public void An_account_that_leads_to_another_knight_can_not_be_bound()
    {
        SignInElsewhereAs("Anna");
        Assert.True(Ask<bool>(done => Login.CreateAccountWithGoogle((success, _) => done(success))));

        ComeBack(Path.Combine(Folder, "another machine"));
        Assert.True(Ask<bool>(done => Login.CreateAccount((success, _) => done(success))));
        Login.BindingAccountWithGoogle((_, _) => Assert.Fail("Nothing is bound."));
        Player.WaitToSee("已經屬於另一位騎士");
        Player.Tap("確認");

        SignInElsewhereAs("Ben");                               // the page comes again
        Assert.True(Ask<bool>(done => Login.BindingAccountWithGoogle((success, _) => done(success))));
    }

    [Fact]
    public void Who_closes_the_page_gets_on_with_the_game()
    {
        bool? result = null;
        Login.CreateAccountWithFB((success, _) => result = success);
        Player.WaitFor(() => Visited.Count == 1, "the page");
        Player.Tap("重開網頁");
        Player.WaitFor(() => Visited.Count == 2, "the page again");
        Assert.Equal(Visited[0], Visited[1]);

        Player.Back();
        Player.WaitFor(() => result == false, "an answer");
        Assert.False(Player.Sees("取消"));
        Assert.Equal(2, Visited.Count);                         // and is not asked again
        Assert.True(Ask<bool>(done => Login.CreateAccount((success, _) => done(success))));
    }

    [Fact]
    public void A_failure_is_told_when_the_page_is_done_with()
    {
        Expect("http.error", "NETWORK_ERROR");
        BeginAs("桂妮薇兒");
        var isBound = false;
        Login.BindingAccountWithGoogle((success, _) => isBound = success);
        Player.WaitFor(() => Visited.Count == 1, "the page");
        Road.LosesReplies = true;
        VelmoraMessageMgr.RequestSceneFriend(new());
        Player.WaitFor(() => Lines.Any(line => line.Contains("處理連線失敗")), "the failure");
        Road.LosesReplies = false;
        Assert.True(Player.Sees("重開網頁"));

        SignInElsewhereAs("Anna");
        Browser.Open(Visited[0]);
        Player.Tap("重新連線");
        Player.WaitFor(() => isBound, "the account");
        Assert.False(Player.Sees("重開網頁") || Player.Sees("重新連線"));
    }

    [Fact]
    public void Without_a_browser_the_address_can_be_taken_along()
    {
        Browser.Use(_ => throw new IOException("none"));
        var isDone = false;
        Login.CreateAccountWithGoogle((success, _) => isDone = success);
        Player.WaitToSee("登入網址已複製");
        SignInElsewhereAs("Anna");
        Browser.Open(Clipboard.Text);
        Player.WaitFor(() => isDone, "the account");
    }

    [Fact]
    public void A_blocked_player_is_told_so()
    {
        BeginAs("莫德雷德");
        using (var db = new SqliteConnection($"Data Source={Path.Combine(Folder, "server", "knights.db")}"))
        {
            db.Open();
            using var block = db.CreateCommand();
            block.CommandText = "update Account set IsBlocked = 1";
            block.ExecuteNonQuery();
        }

        ComeBack();
        Login.CheckUser((_, _) => Assert.Fail("Nothing goes on."));
        Player.WaitToSee("此帳號已停用");
        Player.Tap("確認");
        Player.WaitFor(() => Runtime.IsQuitting, "the end");
        Assert.EndsWith("/content/club", Assert.Single(Visited));
    }
}
