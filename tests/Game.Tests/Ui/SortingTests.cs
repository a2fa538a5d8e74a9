/*
 * Checks that lists sorted by a tab really fall by the value the tab names, for equipment, party,
 * order and rankings. Each test fills the game with knights or items, opens the screen, taps a tab
 * or the sort button and hands the numbers to Falls, which compares them with their own descending
 * order. Where the screen prints the number, the party and ranking tests also hold it against the
 * data it comes from, so a list sorted by wrong figures is caught too.
 */
using System.Globalization;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>Wherever a tab sorts a list, the value that it names falls down that list.</summary>
public sealed class SortingTests : JourneyTest
{
    /// <summary>What knights are sorted by: the word for it, its sign, and the value.</summary>
    static readonly (string Word, string Sign, Func<Stats, float> Of)[] Strengths =
    [
        ("攻擊", "slash", static stats => stats.Patk), ("魔攻", "flame", static stats => stats.Matk),
        ("意志", "star", static stats => stats.WillPower), ("生命", "heal", static stats => stats.MaxHp),
    ];

    /// <summary>
    /// The words are both the captions that Rankings taps and the key to the value each one must
    /// sort by.
    /// </summary>
    static readonly (string Word, Func<AttributesStats, float> Of)[] Attributes =
    [
        ("力量", static knight => knight.Str), ("智力", static knight => knight.Int), ("體質", static knight => knight.Vit),
        ("精神", static knight => knight.Men), ("速度", static knight => knight.Spd), ("技巧", static knight => knight.Dex),
    ];

    /// <summary>
    /// Positions in the list that EquipmentData.GetList returns; Equipment also passes them to
    /// FitsSlot and to the screen.
    /// </summary>
    const int RightHand = 0, Body = 5;

    [Theory]
    [InlineData("攻擊", RightHand, EJob.warrior)]
    [InlineData("魔攻", RightHand, EJob.mage)]
    [InlineData("意志", Body, EJob.mage)]
    [InlineData("生命", Body, EJob.mage)]
    public void Equipment(string tab, int place, EJob job)
    {
        BeginAs("亞瑟琳");
        Change<Knight>(knight => knight.Job = job);
        var pieces = VelmoraTable.Item.param.Where(row => VelmoraTableUtility.FitsSlot(row, place) && VelmoraTableUtility.CanWear(row, EGender.Female, job));
        // One piece in four is enough: of the fitting rows, those at 0, 4, 8 and so on are found,
        // one of each.
        Find([.. pieces.Chunk(4).Select(static pieces => (pieces[0].id, 1))]);
        var screen = Stage.Load<UIChangeEquipment>(UIChangeEquipment.ASSET_NAME);
        screen.Open(place, null, PlayerData.instance.GetItemByUid(PlayerData.instance.EquipmentData.GetList()[place]!));
        Player.Wait(1);
        // False sorts before true, so the other tabs are tapped first and the tab under test ends
        // up chosen.
        foreach (var sorts in screen.OrderTabs.OrderBy(sorts => sorts.Object.GetBelow<Label>()!.Text == tab))
            Player.Tap(sorts);                                      // that one at last

        // The cells show no number to read, so each is tapped and its value taken from the
        // attribute lines. The query is lazy and works through the interface; Falls runs it just
        // once, by ToList, and each tap happens right before its own reading.
        Falls(screen.EquipmentListTarget.Children.Where(static cell => cell.IsActive).Select(cell =>
        {
            Player.Tap(cell);
            return Number(screen.Object.AllBelow<EquipmentAttribute>(includeInactive: false).Last(line => line.NameText.Text == tab).Value);
        }));
    }

    [Fact]
    public void Party()
    {
        SampleOrder.Meet(8, level: 10);
        var screen = Stage.Open<RoleSelectionUI>(RoleSelectionUI.ASSET_NAME, static screen => screen.battleMainRef = new NotedBattle(2011));
        foreach (var (word, sign, value) in Strengths)
        {
            Player.Tap(word);
            Player.Wait(.5f);
            var rows = screen.listGridRef.AllBelow<RoleSelectionRow>(includeInactive: false).Where(static row => !row.IsLeader).ToList();
            // A row's Name holds the uid of its knight, and Single fails if no knight or more than
            // one has it. The cast cuts off decimals, so 120.9 is expected as 120.
            int Value(RoleSelectionRow row) => (int)value(RoleSelectionUI.Everybody().Single(knight => knight.uid == row.Name).stats);
            Assert.All(rows, row => Assert.Equal((sign, Value(row)), (row.ValueImage.Symbol, Number(row.ValueText))));
            Falls(rows.Select(static row => Number(row.ValueText)));
        }
    }

    [Fact]
    public void Order()
    {
        Expect("velmora_avatar", "could not be dressed");       // no figures here
        SampleOrder.Meet(8, level: 10);
        var order = Stage.Load<ChivalryUI>(ChivalryUI.ASSET_NAME);
        EventManager.Send(EventID.SetSceneUI, new(ChivalryUI.ASSET_NAME));
        Player.WaitFor(() => order.IsReady && World.All<ChivalryFriendItemUI>().Count == 8, "the order");
        // One button steps through the orders, so the loop only sets the number of taps. Which
        // order is on is read from the button's symbol after each tap.
        foreach (var _ in Strengths)
        {
            Player.Tap("btnSortFriendImage");
            var value = Strengths.Single(strength => strength.Sign == order.roster.btnSortFriendImage.Symbol).Of;
            Falls(order.roster.transContent.Object.AllBelow<ChivalryFriendItemUI>(includeInactive: false).Select(row => value(row.friendData.Stats!)));
        }
    }

    [Fact]
    public void Rankings()
    {
        BeginAs("亞瑟琳");
        Change<Knight>(static knight => knight.Exp = KeptByServer.ExpOf(30));           // the others keep up
        VelmoraMessageMgr.RequestApi<DGetLeaderboard>("leaderboard/2", static reply => PlayerData.instance.Leaderboard = reply.Attribute);
        Player.WaitFor(static () => PlayerData.instance.Leaderboard is not null, "the boards");
        new SceneObject("Camera").Add<VelmoraBlurCamera>();
        var board = Stage.Load<UILeaderboard>(UILeaderboard.ASSET_NAME);
        EventManager.Send(EventID.SetSceneUI, new(UILeaderboard.ASSET_NAME));
        Player.Wait(.5f);
        // A knight can stand on several boards, so names may repeat. A lookup accepts that where a
        // dictionary would throw, and the first entry is used below.
        var knights = PlayerData.instance.Leaderboard!.SelectMany(static ranks => ranks.data!)
            .ToLookup(static knight => knight.name, static knight => knight.attributes!);
        foreach (var (word, value) in Attributes)
        {
            Player.Tap(word);
            var rows = board.Object.AllBelow<UILeaderboardRankInfo>().Where(static row => row is not UILeaderboardMyRankInfo && row.Value.IsActive).ToList();
            // The list shows hundredths as whole numbers: a value of 12.34 must read 1234.
            Assert.All(rows, row => Assert.Equal(MathF.Round(value(knights[row.NameText.Text].First()) * 100), Number(row.Value)));
            Falls(rows.Select(static row => Number(row.Value)));
        }
    }

    /// <summary>
    /// NumberStyles.None takes digits only, so a label with a sign, a blank or a thousands
    /// separator fails the test.
    /// </summary>
    static int Number(Label label) => int.Parse(label.PlainText, NumberStyles.None, CultureInfo.InvariantCulture);

    /// <summary>
    /// Equal neighbours are fine: 9, 7, 7, 3 passes and 9, 3, 7 does not.
    /// </summary>
    static void Falls<T>(IEnumerable<T> values)
    {
        var list = values.ToList();
        // At least three different values are needed. An empty list or one value repeated would
        // count as sorted whatever the tab did.
        Assert.True(list.Distinct().Count() > 2, "There is nothing to sort.");
        Assert.Equal(list.OrderDescending(), list);
    }
}
