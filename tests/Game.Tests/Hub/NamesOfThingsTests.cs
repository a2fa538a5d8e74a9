/*
 * Checks for the castle and three towns that a tap on a written name reaches the thing it names.
 * Each test enters the place and compares the expected pairs with those that ThingBelow finds, so
 * a failure shows the name and what lay under it instead.
 */
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>What is written over doors and things can be tapped like them.</summary>
public sealed class NamesOfThingsTests : WholeGameTest
{
    static readonly (string Name, string Thing)[] OfTown = [("城堡", "Castle"), ("酒館", "Bar"), ("排行榜", "LeaderboardTrans"), ("旅行", "Balloon")],
        OfCastle = [("酒館", "Bar"), ("回鎮上", "Exit"), ("圓桌", "RoundTable"), ("騎士團", "Chivalry"), ("鐵匠鋪", "Smithy"), ("背包", "Inventory"), ("福袋", "Gacha")];

    [Fact]
    public void In_the_castle()
    {
        CastlePictures.Enter(StartOnStage(), friends: 0);
        Player.WaitToSee("鐵匠鋪");
        Assert.Equal(OfCastle, OfCastle.Select(static one => (one.Name, ThingBelow(one.Name))));
    }

    [Theory]
    [InlineData("s012")]
    [InlineData("s013")]
    [InlineData("s014")]
    public void In_a_town(string town)
    {
        TownPictures.Enter(StartOnStage(), town);
        Player.WaitToSee("旅行");
        Assert.Equal(OfTown, OfTown.Select(static one => (one.Name, ThingBelow(one.Name))));
    }

    static string ThingBelow(string name)
    {
        var names = World.First<MainUITip>()!;
        // Only the group of names shown at present is searched, and the text has to match exactly.
        var label = names.TipGroups[names.CurIdx].Object.AllBelow<Label>().Find(label => label.Text == name)!;
        // Follows a touch on the label to whatever would handle the click; an empty name means
        // that nothing would.
        return PointerEvents.HandlerOf<IPointerClick>(Sight.CoverOf(label.Object))?.Name ?? "";
    }
}
