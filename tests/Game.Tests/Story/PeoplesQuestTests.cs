using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class PeoplesQuestTests : StoryTest
{
    const int ThreeEggs = 201, BagIsFull = 1196;

    [Fact]
    public void Somebody_in_town_asks_for_help_until_it_has_been_given()
    {
        BeginInTown();
        Change<Progress>(static progress => progress.Quests.Add(2018));
        BeAtHome();
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.s012, playTransition: false);
        WaitForTown();

        Player.Tap(Smith);
        Player.WaitToSee("三顆蛋");
        Assert.True(Player.Sees("適合 Lv. 3"));
        Player.Wait(1);
        Player.Tap("取消");
        WaitForTown();
        Assert.Null(UICanvasBase.GetUI<UIQuest>());

        Player.Tap(Smith);
        Depart();
        Change<Bag>(static bag => bag.Add(VelmoraTable.Item.param.Find(VelmoraTableUtility.IsEquipment)!, Bag.MostEntries - bag.Items.Count, now: 1));
        SkipTalk();
        Player.WaitToSee(Messages.Text(BagIsFull));
        Player.Tap("確認");
        Player.WaitFor(static () => UICanvasBase.GetUI<UIScenario>() is null, "the end of the talk");
        Change<Bag>(static bag => bag.Items.Clear());
        Depart();
        SkipTalk();
        Player.WaitFor(static () => VelmoraUIRoot.instance.uiLoading.Object.IsActive, "the way to the fight");
        Assert.NotNull(UICanvasBase.GetUI<UIScenario>());           // its picture stays: the town isn't seen once more
        Fight(ThreeEggs, "袁方", "郝轉", "出戰");
        WaitForTown();
        Assert.Contains(ThreeEggs, PlayerData.instance.RecordData.QuestList);
        Assert.NotEqual(ThreeEggs, Smith.ShownParam!.p_1);
    }

    static SceneNpc Smith => World.All<SceneNpc>().Find(static npc => npc.ShownParam?.name == "包修")!;

    void WaitForTown()
    {
        WaitForScene("s012");
        Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true }, "the town", atMost: 60);
        Player.Wait(2);
    }
}
