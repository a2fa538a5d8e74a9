using System.Numerics;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class IslandTests : StageTest
{
    [Picture] static void Islands(Stage stage) => Open(stage, anchor: 3008);
    [Picture] static void Islands_first(Stage stage) => Open(stage, anchor: 0);
    [Picture] static void Islands_last(Stage stage) => Open(stage, anchor: 3029);

    /// <summary>Everything up to the anchor has been delivered, and the seventh letter as often as today allows.</summary>
    static UIIsland Open(Stage stage, int anchor, int gate = 2138)
    {
        var record = PlayerData.instance.RecordData;
        (record.IslandAnchor, record.QuestList) = (anchor, [gate, .. Enumerable.Range(3001, Math.Max(anchor - 3000, 0))]);
        PlayerData.instance.IslandQuestCount = new() { [3007] = 3 };
        Stage.KnowHelp();
        return stage.Open<UIIsland>(UIIsland.ASSET_NAME);
    }

    static bool MayGo => UICanvasBase.GetUI<UIIsland>()!.Object.AllBelow<VelmoraButton>().Single(static button => button.Name == "confirmBtn").Interactable;

    [Theory]
    [InlineData(0, "晴天")]
    [InlineData(3008, "明信片")]
    [InlineData(3030, "最後一封")]                               // there is none after it
    public void The_next_letter_lies_open(int anchor, string name)
    {
        Open(Stage, anchor);
        Assert.True(Player.Sees(name));
        Assert.True(MayGo);
    }

    [Fact]
    public void Nothing_is_chosen_where_nobody_may_go_yet()
    {
        Open(Stage, anchor: 0, gate: 2137);
        Assert.False(Player.Sees("出發"));
    }

    [Fact]
    public void A_letter_that_was_delivered_often_enough_waits_for_tomorrow()
    {
        var isles = Open(Stage, anchor: 3008).Object.AllBelow<UIIslandStageIcon>();
        Player.Tap(isles[6]);
        Player.Wait(.2f);
        Assert.True(isles[6].isClear && Player.Sees("食譜") && Player.Sees("0/3"));
        Assert.False(MayGo);
    }

    /// <summary>A long drag turns the page, a short one only shows that there is one, and at the end the map stays.</summary>
    [Theory]
    [InlineData(3008, 250, 1080)]
    [InlineData(3008, 150, 0)]
    [InlineData(3008, -250, -1080)]
    [InlineData(3029, 250, 0)]
    public void The_map_is_turned_by_dragging(int anchor, float drag, float way)
    {
        var isle = Open(Stage, anchor).Object.AllBelow<UIIslandStageIcon>()[0].Object;
        var before = isle.Position.Y;
        Player.Drag(new Vector2(-900, -140), new Vector2(-900, -140 + drag));
        Player.Wait(1.2f);
        Assert.Equal(way, isle.Position.Y - before, 1f);
    }
}
