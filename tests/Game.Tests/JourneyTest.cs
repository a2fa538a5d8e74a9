using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Velmora.Server.Tests;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>The game with its interface against the real server, over a road that can lose replies.</summary>
public abstract class JourneyTest : StageTest
{
    readonly HttpClient _browser = new();

    protected JourneyTest()
    {
        TablePack.Make(Path.Combine(Repository.Root, "content"), Folder);
        StartServer();
        Browser.Use(page => Visited.Add(page));
        Connect();
    }

    protected Road Road { get; } = new();
    protected LocalServer Server { get; private set; } = null!;

    /// <summary>Pages that the game has opened.</summary>
    protected List<string> Visited { get; } = [];

    protected static VelmoraLoginManager Login => VelmoraLoginManager.instance;

    /// <param name="folder">Where its database lies; left out, one of this test.</param>
    protected void StartServer(string? folder = null)
    {
        Server = LocalServer.Start(new ServerOptions { DataFolder = folder ?? Path.Combine(Folder, "server"), BundleFolder = Folder, ShortestStage = default,
            Log = _ => { } });
        Road.Target = new Uri(Server.GameAddress).Port;
    }

    /// <summary>The player leaves, and comes back to a game that knows nothing but what is kept.</summary>
    protected void ComeBack(string? playerFolder = null)
    {
        StartAgain(playerFolder);
        Connect();
    }

    /// <summary>The same, and as far as to where the player may play.</summary>
    protected void SignInAnew()
    {
        ComeBack();
        Assert.True(CheckUser().Success);
        Fetch();
    }

    /// <summary>As the game does when it starts.</summary>
    protected void Connect()
    {
        NetworkConnectSettings.Use(Road.Address + "/index.php", NetworkConnectSettings.AssetBundleServer, Road.Address + "/content/");
        Assert.True(Ask<bool>(done => NetworkManager.instance.ExchangeKey((agreed, _) => done(agreed))));
    }

    /// <summary>In the browser, the player gives this name to every page that the game opens.</summary>
    protected void SignInElsewhereAs(string account) => Browser.Use(page =>
        _ = _browser.PostAsync(page, new FormUrlEncodedContent([new("account", account)])));

    /// <summary>Waits for the answer, which comes once.</summary>
    protected T Ask<T>(Action<Action<T>> ask)
    {
        var answers = new List<T>();
        ask(answers.Add);
        Player.WaitFor(() => answers.Count > 0, typeof(T).Name);
        Player.Wait(0.1f);
        return Assert.Single(answers);
    }

    protected (bool Success, DLogin? Reply) CheckUser() => Ask<(bool, DLogin?)>(done => Login.CheckUser((success, reply) => done((success, reply))));

    /// <summary>A guest with a knight and everything that is known of it. No help page opens by itself.</summary>
    protected void BeginAs(string name)
    {
        Stage.KnowHelp();
        Assert.True(Ask<bool>(done => Login.CreateAccount((success, _) => done(success))));
        var look = new KnightData { Gender = EGender.Female };
        Assert.Equal(EReturnCode.RETURN_SUCCESS, Ask<EReturnCode>(done =>
            Login.CreateKnight(new UCreateUser { Name = name, Job = EJob.mage, Appearance = look }, (_, reply) => done(reply.ReturnCode))));
        Fetch();
    }

    /// <summary>Asks the server for everything that it keeps of the player, as at a sign-in.</summary>
    protected void Fetch() => Assert.True(Ask<bool>(done => Login.GetAllKnightData(done)));

    /// <summary>Changes what the server keeps of the player, in place of weeks of play.</summary>
    protected void Change<T>(Action<T> change) where T : class, new() => KeptByServer.Change(Folder, change);

    /// <summary>Puts things into the player's bag.</summary>
    /// <returns>Their uids.</returns>
    protected string[] Find(params (int ItemId, int Amount)[] things)
    {
        var uids = new List<string>();
        Change<Bag>(bag => uids.AddRange(things.Select(thing => bag.Add(VelmoraTable.Item.Get(thing.ItemId)!, thing.Amount, now: uids.Count + 1)[0].uid)));
        Fetch();
        return [.. uids];
    }

    /// <summary>Fights for a quest and wins, as far as the server hears of it.</summary>
    protected void Win(int quest)
    {
        if (PlayerData.instance.ListItemData.Count > 150)
            Change<Bag>(static bag => bag.Items.Clear());           // no room for more finds
        var start = new UStartBattle { QuestId = quest, MinusCount = false };
        Assert.Equal(EReturnCode.RETURN_SUCCESS, Ask<DStartBattle>(done => VelmoraMessageMgr.RequestStartBattle(start, done)).ReturnCode);
        var party = VelmoraTable.Quest.Get(quest)!.scene_id_01 > 0 ? $"[\"{PlayerData.instance.Uid}\"]" : "[]";
        var result = new UBattleResult { QuestId = quest, DestroyField = "[]", MemberList = party, DeathList = "[]" };
        Assert.Equal(EReturnCode.RETURN_SUCCESS, Ask<DBattleResult>(done => VelmoraMessageMgr.RequestBattleResult(result, done)).ReturnCode);
    }

    public override void Dispose()
    {
        Browser.Use(null);
        Clock.Use();
        _browser.Dispose();
        Server.Stop();
        Road.Dispose();
        base.Dispose();
    }
}
