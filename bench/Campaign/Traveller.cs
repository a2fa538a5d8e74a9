using Velmora.Engine.Tests;
using Velmora.Game;
using Velmora.Protocol;
using Velmora.Rules.Tests;
using Velmora.Rules;
using Velmora.Server;
using Velmora.Server.Tests;

namespace Velmora.Bench;

/// <summary>A player without a screen: sends what the game would send, to a server of its own whose clock it moves, and knows what the replies say.</summary>
sealed partial class Traveller : IDisposable
{
    readonly TemporaryFolder _folder = new();
    readonly TestClock _clock = new();
    readonly Tables _tables;
    readonly QuestFights _fights;
    readonly Fighters _fighters;
    readonly Player _player;
    readonly LocalServer _server;
    readonly WireClient _client;
    readonly EJob _job;
    string _uid = "";

    /// <param name="bundles">Where the server finds the tables.</param>
    public Traveller(Tables tables, string bundles, EJob job)
    {
        (_tables, _job, _fights, Prizes) = (tables, job, new QuestFights(new(tables)), new(tables));
        (_fighters, _player) = (new Fighters(_fights.Rules, Log), new Player(_fights.Rules));
        _server = LocalServer.Start(new ServerOptions { DataFolder = _folder.Path, BundleFolder = bundles, Clock = _clock, Log = Log });
        _client = new WireClient(_server.GameAddress);
    }

    DGetUserData Knight { get; set; } = new();
    DGetRecord Record { get; set; } = new();
    DGetQuestCount Plays { get; set; } = new();
    List<ItemData> Items { get; set; } = [];

    /// <summary>What the smithy works on.</summary>
    DeadlineItemData? Forging { get; set; }

    HashSet<int> Done { get; set; } = [];
    List<FriendRecord> Members { get; set; } = [];

    /// <summary>The player's own knight first, then the members of the order.</summary>
    List<Companion> Order { get; set; } = [];

    Companion Own => Order[0];
    int Level => Knight.Level;
    int Now => (int)_clock.GetUtcNow().ToUnixTimeSeconds();

    public Prizes Prizes { get; }

    /// <summary>What the server wouldn't do, and how often.</summary>
    public Dictionary<string, int> Refusals { get; } = [];

    static void Log(string fault) => Console.Error.WriteLine(fault);

    async Task Begin()
    {
        await _client.ExchangeKey();
        _uid = (await Ask<DCreate>(new UCreate { Device_ID = "device" }))!.UserId!;
        await Ask<DCreateUser>(new UCreateUser { Name = "顧湯的", Job = _job, Appearance = new KnightData { Gender = EGender.Female } });
        await Look();
    }

    /// <summary>Does something with a button; nothing comes back when the server refuses.</summary>
    async Task<D?> Ask<D>(UMessageBase request) where D : DMessageBase, new()
    {
        Spend(StageTime.Tap);
        var reply = await _client.Send<D>(request);
        if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
            return reply;
        var refusal = $"{request.GetType().Name} {reply.ReturnCode}";
        Refusals[refusal] = Refusals.GetValueOrDefault(refusal) + 1;
        return null;
    }

    /// <summary>Everything that the game knows of the player, as after signing in.</summary>
    async Task Look()
    {
        var player = await _client.Send<DSceneLogin>(new USceneLogin());
        (Knight, Record, Plays, Items) = (player.userData!, player.userRecord!, player.userQuestCount!, player.userInventory!.InventoryList!);
        Prizes.Look(Items);
        (Forging, Done) = (player.userInventory.ForgingList!.FirstOrDefault(), [.. Record.QuestList]);
        if (Levels.Count < Level)
            Members = await AskForMembers();                        // they grow with the player
        Order = [Companion.Of(_uid, Knight, Items), .. Members.Select(member => Companion.Of(member, Level, Items))];
        while (Levels.Count < Level)
            Levels[Levels.Count + 1] = Played;
    }

    /// <summary>The members first: whoever has just joined brings things along.</summary>
    async Task LookAtOrder()
    {
        Members = await AskForMembers();
        await Look();
    }

    async Task<List<FriendRecord>> AskForMembers()
    {
        var order = await _client.Send<DSceneFriend>(new USceneFriend());
        Invitations = order.invitationList!.Members<FriendRecord>();
        return order.friendList!.Members<FriendRecord>();
    }

    void Spend(double seconds)
    {
        _clock.Pass(TimeSpan.FromSeconds(seconds));
        Played += seconds / 3600;
    }

    int Coins(ItemCoinType coin) => Knight.Coins![coin.ToString()];
    ItemType KindOf(ItemData item) => VelmoraTableUtility.GetItemType(_tables.Item.Get(item.item_id)!);
    int Count(int item) => VelmoraTableUtility.ItemCount(Items, item);
    bool Has(int quest) => quest == 0 || Done.Contains(quest);

    readonly ProgressLock _gates = new();

    bool IsOpen(ProgressLockType gate) => Has(_gates.Ids[gate]);

    public void Dispose()
    {
        _client.Dispose();
        _server.Stop();
        _folder.Dispose();
    }
}
