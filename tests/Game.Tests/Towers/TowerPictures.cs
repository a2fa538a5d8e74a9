/*
 * Poses the tower screens for pictures, each method bringing a stage to one state. `Open` writes a
 * made-up climber into the shared `PlayerData` and only then opens the screen, which the other
 * pictures drive further through its own handlers, a tap or a hand-filled result. They end in a
 * wait, so that what they opened has time to appear. The fight alone does without `Open` and runs
 * in the whole game.
 */
using Velmora.Protocol;

namespace Velmora.Game.Tests;

static class TowerPictures
{
    [Picture] static void Towers(Stage stage) => Open(stage);

    [Picture]
    static void Towers_foot(Stage stage)
    {
        Open(stage).OnOpenInfo(101);
        stage.Player.Wait(1);
    }

    [Picture]
    static void Towers_skip(Stage stage)
    {
        Open(stage).OnOpenInfo(101);
        stage.Player.Wait(1);
        stage.Player.Tap("進塔");
        stage.Player.Wait(1);
    }

    [Picture]
    static void Towers_skipped(Stage stage)
    {
        // No quests are passed over here: the result panel gets a sample reply by hand. Its gains
        // are JSON text inside strings, from an id to an amount, not nested objects.
        var result = Open(stage).Object.GetBelow<UIChallengeSkipResult>()!;
        result.Set(101, 5, 4006, static () => { });
        result.Show(SampleReply.Of<DChallengeClearResult>(new
        {
            diffExp = 860, diffCoins = """{"7": 3}""", diffItems = """{"20001": 4, "20002": 3, "20004": 1, "20007": 5, "20009": 2, "20010": 3, "20012": 2}""",
        }));
        stage.Player.Wait(1);
    }

    [Picture]
    static void Towers_rules(Stage stage)
    {
        Open(stage).OnOpenStageRule(102);
        stage.Player.Wait(1);
    }

    [Picture]
    static void Towers_ranks(Stage stage)
    {
        Open(stage).OnOpenLeaderboard(101);
        stage.Player.Wait(1);
    }

    [Picture(NeedsWholeGame = true)]
    static void Towers_fight(Stage stage)
    {
        var battle = FightOnStage.Begin(stage, 4003);
        // The blow has to be over before the choice is awaited, or a choice from before it would
        // end the wait at once.
        stage.Player.WaitFor(() => battle.Turns.CheckSkillAnimationAndGoOn(0), "a blow");
        stage.Player.WaitFor(() => battle.Turns.IsChoosing, "the next choice", 60);
        stage.Player.Wait(.6f);
    }

    /// <summary>Somebody who has climbed the first tower to its fifth quest, and the second one a little.</summary>
    public static UIChallenge Open(Stage stage)
    {
        stage.Settle();
        var player = PlayerData.instance;
        player.RecordData.QuestList = [2056, 2158, 4001, 4002, 4003, 4004, 4005, 4101];
        player.RecordData.Challenge = new() { [101] = new() { quest = 4005, score = 502 }, [102] = new() { quest = 4101, score = 101 } };
        // One try is used up in the first tower; the other two have no entry.
        player.ChallengeQuestCount = new() { [101] = 1 };
        player.ChallengeLeaderboardUpdateTime = int.MaxValue;
        player.ChallengeLeaderboard = [.. new[] { 101, 102, 103 }.Select(static group => new LeaderboardData { id = group, data = Ranks(group) })];
        return stage.Open<UIChallenge>(UIChallenge.ASSET_NAME);
    }

    /// <summary>
    /// Ten rows whose fifth is the player, so the name has to be set before this runs. At `place` 4
    /// in group 101 the row gets rank 5, job (4 + 6) % 10 + 1 = 1, level 27, quest 40 * 100 + 5 =
    /// 4005 and score 502, the same quest and score that `Open` records for that tower. Change them
    /// together.
    /// </summary>
    static List<LeaderboardUserData> Ranks(int group) =>
    [
        .. new[] { "溫吞", "郝久", "白跑", "游豫", PlayerData.instance.Name, "賴床", "高估", "曾經", "連絡", "賈裝" }.Select((name, place) => new LeaderboardUserData
        {
            rank = place + 1, name = name, job = (place + 6) % 10 + 1, level = 35 - 2 * place, attributes = new() { Str = 60 - 5 * place, Vit = 40 },
            quest = (group - 61) * 100 + Math.Max(7 - place / 2, 1), score = 702 - 50 * place,
        }),
    ];
}
