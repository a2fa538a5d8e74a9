using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>Plays stages of the story from the sea chart, as players do.</summary>
public abstract class StoryTest : WholeGameTest
{
    protected static UIStory? Chart => UICanvasBase.GetUI<UIStory>();

    /// <summary>The player has won every stage before one, and knows the chart's chapter.</summary>
    protected void WinUntil(int quest)
    {
        Change<Progress>(progress =>
        {
            foreach (var won in VelmoraTable.MainStory.param.SelectMany(VelmoraTableUtility.GetQuestIds).TakeWhile(id => id != quest))
            {
                progress.Quests.Add(won);
                progress.Story.score[won] = progress.Story.complete[won] = 1;
            }
        });
        var chapter = VelmoraTable.MainStory.param.Find(row => VelmoraTableUtility.GetQuestIds(row).Contains(quest))!.id;
        Preferences.Set(VelmoraPPKey.STORY_DEFAULT_CHAPTER, chapter);
        Preferences.Set(VelmoraPPKey.STORY_LAST_CHAPTER, chapter);
    }

    /// <summary>The player has grown strong elsewhere.</summary>
    protected void Grow(int exp = 40_000)
    {
        Change<Knight>(knight => knight.Exp = exp);
        Fetch();
    }

    /// <summary>Has grown strong elsewhere, knows everything that is taught, and leads by the strategy book.</summary>
    protected void BeAtHome(int exp = 40_000)
    {
        Grow(exp);
        Preferences.Set("IntroGuide", 1);
        Stage.KnowHelp();
        Stage.KnowLessons();
        VelmoraSettingsBase.AutoBattleOn = true;
    }

    protected void WaitForChart() =>
        Player.WaitFor(static () => Chart is { IsActive: true } && !VelmoraUIRoot.instance.uiLoading.Object.IsActive, "the chart", atMost: 60);

    /// <param name="stage">Its place in the chapter.</param>
    protected void Enter(int stage)
    {
        WaitForChart();
        Player.Wait(1);
        var button = Chart!.Object.AllBelow<UIStoryStageButton>(includeInactive: false)[stage];
        Player.Tap(button.Btn);
        Player.WaitToSee(button.Quest.name);
        Depart();
        Player.WaitFor(static () =>
        {
            var isCovered = VelmoraSceneManager.instance.IsLoading || UICanvasBase.GetUI<UIScenario>() is not null;
            Assert.True(isCovered || Chart is { IsActive: true, uiCanvasGroup.Alpha: 1 }, "The town flashes up.");
            return isCovered;
        }, "the stage");
    }

    protected void Depart()
    {
        Player.WaitToSee("出發");
        Player.Wait(.5f);
        Player.Tap("出發");
    }

    /// <summary>The quest has not been won before: its story is told.</summary>
    bool _isNew;

    /// <summary>From the choice of the party to the last page of the result.</summary>
    protected void Fight(int quest, params string[] choices)
    {
        var level = PlayerData.instance.Level;
        Win(quest, choices);
        if (_isNew)
            OverlayTests.HearOut(Player, Battle!.Screens.dmgUIRef!, Battle.Quest.dialog_id_win_01_0);
        var tellsOfLevel = ReadResult();
        Assert.Equal(PlayerData.instance.Level > level, tellsOfLevel);
    }

    protected void WaitForParty(int quest)
    {
        WaitForParty();
        Assert.Equal(quest, Battle!.args.questId);
    }

    /// <summary>From the choice of the party to the last blow.</summary>
    void Win(int quest, params string[] choices)
    {
        Begin(quest, choices);
        if (!VelmoraSettingsBase.AutoBattleOn)
        {
            Player.WaitFor(() => Battle!.Turns.IsChoosing, "the first choice", atMost: 120);
            Player.Tap("自動");
        }
        Player.WaitFor(() => Battle is { Shown.IsShown: true, Battle.State: BattleState.Won or BattleState.Lost }, "the end", atMost: 600);
        Assert.Equal(BattleState.Won, Battle!.Battle.State);
    }

    /// <summary>From the choice of the party to the first blow.</summary>
    protected void Begin(int quest, params string[] choices)
    {
        foreach (var choice in choices)
        {
            WaitForParty(quest);
            Player.Tap(choice);
        }
        _isNew = !PlayerData.instance.RecordData.MainStory.complete.ContainsKey(quest);
        if (_isNew)
            OverlayTests.HearOut(Player, Battle!.Screens.dmgUIRef!, VelmoraTable.Quest.Get(quest)!.dialog_id_battle_01_0);
    }

    /// <summary>Hears what is said, and touches what is shown.</summary>
    protected void Follow(string words)
    {
        Player.WaitToSee(words, atMost: 120);
        GuidePictures.Read(Player);
        Player.Tap(World.First<RaycastHole>()!);
    }

    /// <summary>A stage in which nobody fights.</summary>
    protected void Talk()
    {
        SkipTalk();
        Player.WaitToSee("點擊任意處以繼續");
        Player.Wait(3);
        Player.TapAt(default);
        Player.WaitFor(static () => UICanvasBase.GetUI<UIScenario>() is null, "the chart");
    }
}
