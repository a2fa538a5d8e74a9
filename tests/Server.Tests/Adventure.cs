using System.Text.Json;
using Dapper;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

/// <summary>A player with a knight, who goes through what the game's screens would send.</summary>
public sealed class Adventure : IDisposable
{
    readonly WireClient _client;

    Adventure(TestServer server, WireClient client) => (Server, _client) = (server, client);

    public TestServer Server { get; }
    public string Uid { get; private init; } = "";

    public static async Task<Adventure> Begin(EJob job = EJob.mage)
    {
        var server = new TestServer(withTables: true);
        var client = await server.Connect();
        var account = await client.Send<DCreate>(new UCreate { Device_ID = "device" });
        var player = new Adventure(server, client) { Uid = account.FromValue<string>("user_id")! };
        await player.Do<DCreateUser>(new UCreateUser { Name = "顧湯的", Job = job, Appearance = new KnightData { Gender = EGender.Female, BodyItemId = 5 } });
        return player;
    }

    /// <summary>Comes back with what an earlier version has kept.</summary>
    /// <param name="version">One of tests/Saves.</param>
    /// <param name="time">How long that player had played.</param>
    public static async Task<Adventure> GoOn(string version, TimeSpan time)
    {
        var server = new TestServer(withTables: true, version);
        server.Clock.Pass(time);
        var client = await server.Connect();
        var account = await client.Send<DLogin>(new ULogin { Device_ID = "device", Email = "", Password = "" });
        return new Adventure(server, client) { Uid = account.UserId! };
    }

    /// <summary>Sends a request that the server has to grant.</summary>
    public async Task<D> Do<D>(UMessageBase request) where D : DMessageBase, new()
    {
        var reply = await _client.Send<D>(request);
        Assert.True(reply.ReturnCode == EReturnCode.RETURN_SUCCESS, $"{request} was refused with {reply.ReturnCode}. {string.Join('\n', Server.Log)}");
        return reply;
    }

    /// <summary>Sends a request that the server may refuse.</summary>
    public async Task<EReturnCode> Try(UMessageBase request) => (await _client.Send<DCheckVersion>(request)).ReturnCode;

    /// <summary>Sends a request under a key, for the first time or again. Tells what came back and all that the server now keeps of the player.</summary>
    public async Task<(string Reply, string Kept)> Send(UMessageBase request, string repeatKey)
    {
        var reply = Json.Write((await _client.Send<DCheckVersion>(request, repeatKey)).Data);
        using var database = new Database(Path.Combine(Server.Folder, "server", "knights.db"));
        return (reply, database.Run(db => (string.Join('\n', db.Query<string>("select Part || Json from PlayerState")), false)));
    }

    /// <summary>Plays a quest and wins it.</summary>
    public async Task<DBattleResult> Win(int quest, string fallen = "[]")
    {
        var start = await Do<DStartBattle>(new UStartBattle { QuestId = quest, MinusCount = false });
        await Do<DMinusQuestCount>(new UMinusQuestCount { QuestId = quest });
        Fight();
        return await Do<DBattleResult>(new UBattleResult { QuestId = quest, DestroyField = Json.Write(start.DropDic!.Keys), MemberList = $"[\"{Uid}\"]",
            DeathList = fallen });
    }

    /// <summary>Pays at the store and gives the receipt.</summary>
    public async Task<string> Pay(string productId, string ticket)
    {
        using var web = new HttpClient();
        var receipt = JsonDocument.Parse(await web.GetStringAsync($"{Server.Running.ContentAddress}store/{productId}/{ticket}"));
        return receipt.RootElement.GetProperty("Payload").GetString()!;
    }

    /// <summary>Begins a purchase at the store and pays for it: asking for what was bought is left.</summary>
    public async Task<UBuyProductCheckTicket> Pay(int mallId)
    {
        var product = (await Do<DGetMallList>(new UGetMallList())).MallList!.Find(product => product.id == mallId)!.product_id;
        var ticket = (await Do<DBuyProductWithIAP>(new UBuyProductWithIAP { Platform = 2, Mall_Id = mallId, Product_Id = product })).Ticket!;
        return new() { Platform = 2, Ticket = ticket, Options = await Pay(product, ticket) };
    }

    public async Task<DBuyProductCheckTicket> Buy(int mallId) => await Do<DBuyProductCheckTicket>(await Pay(mallId));

    /// <summary>As much time as a fight takes.</summary>
    public void Fight() => Server.Clock.Pass(TimeSpan.FromSeconds(20));

    /// <summary>Changes what the server keeps of the player, in place of weeks of play.</summary>
    /// <param name="uid">Another player of the same server.</param>
    public void Change<T>(Action<T> change, string? uid = null) where T : class, new()
    {
        using var database = new Database(Path.Combine(Server.Folder, "server", "knights.db"));
        database.Run(db =>
        {
            var state = new PlayerState(db, uid ?? Uid);
            change(state.Get<T>());
            state.Save();
            return (true, true);
        });
    }

    /// <summary>Puts items into the bag and says where they are.</summary>
    public List<string> Find(int itemId, int amount = 1)
    {
        List<string> uids = [];
        Change<Bag>(bag => uids = bag.Add(Tables.Item.Get(itemId)!, amount, now: 1).ConvertAll(item => item.uid));
        return uids;
    }

    public static Tables Tables { get; } = Tables.Load(Path.Combine(TestServer.Content, "tables"));

    public async Task<DGetUserData> Knight() => await Do<DGetUserData>(new UGetUserData());

    public async Task<List<ItemData>> Items() => (await Do<DGetInventoryList>(new UGetInventoryList())).InventoryList!;

    public async Task<List<FriendRecord>> Order() => (await Do<DGetFriendList>(new UGetFriendList())).Members<FriendRecord>();

    public void Dispose()
    {
        _client.Dispose();
        Server.Dispose();
    }
}
