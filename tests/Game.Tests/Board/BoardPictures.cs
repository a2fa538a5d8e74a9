/*
 * Opens the quest board in a bar scene and pictures its sheets. QuestBoard taps a single sheet,
 * while the team pictures build on one another: OpenTeamBoard makes up three team quests and opens
 * the board, QuestBoard_team taps the first of them, and QuestBoard_damage goes on to its damage
 * list.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>What hangs on the board of the first bar.</summary>
static class BoardPictures
{
    [Picture(NeedsWholeGame = true)]
    static void QuestBoard(Stage stage)
    {
        BarPictures.Enter(stage, SceneName.s022);
        stage.Player.Tap(World.First<LoungeBarScene>()!.listSceneNpc.First(static place => place.npcPos == 10));
        stage.Player.WaitToSee("修窗框");
        stage.Player.Wait(1);
        stage.Player.Tap("修窗框");
        stage.Player.Wait(1);
    }

    /// <summary>Three teams call; the boss of the first looks worn down.</summary>
    [Picture(NeedsWholeGame = true)]
    static void QuestBoard_team(Stage stage)
    {
        OpenTeamBoard(stage);
        stage.Player.Tap("再辦一次生日");
        stage.Player.Wait(1);
    }

    [Picture(NeedsWholeGame = true)]
    static void QuestBoard_damage(Stage stage)
    {
        QuestBoard_team(stage);
        stage.Player.Tap("戰況");
        stage.Player.Wait(1);
    }

    static void OpenTeamBoard(Stage stage)
    {
        BarPictures.Enter(stage, SceneName.s022);
        // The part done since yesterday is a third in whole numbers: 8_020 gives 2_673.
        static TeamMember Member(string name, EJob job, int damage, params EJob[] fellows) => new()
        {
            member_id = name, member_name = name, member_job = (int)job, damage = damage, since_yesterday = damage / 3, words = "說好你先倒的。",
            member_team = [.. fellows.Select(static fellow => new BaseMember { user_id = $"{fellow}", job = (int)fellow })],
        };
        // The player's own entry needs the real Uid to be known as his; Member would put the name
        // there.
        var own = Member(PlayerData.instance.Name, EJob.warrior, 12_480, EJob.priest, EJob.bard);
        (own.member_id, own.since_yesterday, own.words) = (PlayerData.instance.Uid, 0, "");
        var now = VelmoraFormula.UnixTimeNow();
        // Put in place before the board is tapped, so that it opens with these. The four members
        // of the first team did 21_300 + 12_480 + 8_020 + 3_100 = 44_900 of 90_000, about half.
        PlayerData.instance.TeamQuest =
        [
            new() { team_id = 1, quest_id = 8001, user_id = "游豫", deadline = now + 19_900, count = 2, totalHp = 90_000,
                memberList = [Member("游豫", EJob.mage, 21_300, EJob.paladin, EJob.priest), own, Member("錢進", EJob.warrior, 8_020),
                    Member("石在", EJob.ranger, 3_100, EJob.bard)] },
            new() { team_id = 2, quest_id = 8002, user_id = "游豫", status = 1, memberList = [own, Member("游豫", EJob.mage, 21_300)] },
            new() { team_id = 3, quest_id = 8003, user_id = "錢進", status = 2, memberList = [own, Member("錢進", EJob.warrior, 8_020)] },
        ];
        stage.Player.Tap(World.First<LoungeBarScene>()!.listSceneNpc.First(static place => place.npcPos == 10));
        stage.Player.WaitToSee("再辦一次生日");
        stage.Player.Wait(1);
    }
}
