using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>The three bars with all their guests, as somebody sees them who has played for a while.</summary>
static class BarPictures
{
    static readonly int[] Cleared = [2012, 2018, 2021, 2028, 2033, 2038];

    [Picture(NeedsWholeGame = true)] static void Bar_soup(Stage stage) => Enter(stage, SceneName.s022);
    [Picture(NeedsWholeGame = true)] static void Bar_lastHour(Stage stage) => Enter(stage, SceneName.s023);

    /// <summary>All mail is read.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Bar_tea(Stage stage)
    {
        Enter(stage, SceneName.s024);
        PlayerData.instance.MailList.Clear();
        World.First<MailOwl>()!.UpdateMailBoxPrompt();
        stage.Player.Wait(3);
    }

    [Picture(NeedsWholeGame = true)]
    static void Recruiting(Stage stage)
    {
        Preferences.Set(CommonFunc.GetStringValue(HintId.Recruit)!, 1);
        Enter(stage, SceneName.s022);
        stage.Player.Tap(Guests[0].Button);
        stage.Player.Wait(2);
    }

    /// <summary>Somebody from another bar comes to the counter.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Recruiting_found(Stage stage)
    {
        Recruiting(stage);
        stage.Player.Type("searchInput", "梅錯");
        stage.Player.WaitFor(static () => Guests.Count == 6, "somebody at the counter", 60);
        stage.Player.Wait(2);
    }

    /// <summary>Everybody has joined, and whoever pours is asked for others.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Recruiting_nobody(Stage stage)
    {
        Preferences.Set(CommonFunc.GetStringValue(HintId.Recruit)!, 1);
        Enter(stage, SceneName.s022);
        PlayerData.instance.RecommendData["s022"].list.Clear();
        EventManager.Send(EventID.RecruitUpdate);
        var bartender = World.First<LoungeBarScene>()!.listSceneNpc.First(static place => place.npcPos == 8);
        stage.Player.WaitFor(() => bartender.IsRecruitStatus, "who knows more");
        stage.Player.Tap(bartender);
        stage.Player.Wait(2);
    }

    [Picture(NeedsWholeGame = true)]
    static void QuestBoard(Stage stage)
    {
        Preferences.Set(CommonFunc.GetStringValue(HintId.Board)!, 1);
        Enter(stage, SceneName.s022);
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
        Preferences.Set(CommonFunc.GetStringValue(HintId.Board)!, 1);
        Enter(stage, SceneName.s022);
        static TeamMember Member(string name, EJob job, int damage, params EJob[] fellows) => new()
        {
            member_id = name, member_name = name, member_job = (int)job, damage = damage, since_yesterday = damage / 3, words = "說好你先倒的。", member_team = [.. fellows.Select(static fellow => new BaseMember { user_id = $"{fellow}", job = (int)fellow })],
        };
        var own = Member(PlayerData.instance.Name, EJob.warrior, 12_480, EJob.priest, EJob.bard);
        (own.member_id, own.since_yesterday, own.words) = (PlayerData.instance.Uid, 0, "");
        var now = VelmoraFormula.UnixTimeNow();
        PlayerData.instance.TeamQuest =
        [
            new() { team_id = 1, quest_id = 8001, user_id = "游豫", deadline = now + 19_900, count = 2, totalHp = 90_000, memberList = [Member("游豫", EJob.mage, 21_300, EJob.paladin, EJob.priest), own, Member("錢進", EJob.warrior, 8_020), Member("石在", EJob.ranger, 3_100, EJob.bard)] },
            new() { team_id = 2, quest_id = 8002, user_id = "游豫", status = 1, memberList = [own, Member("游豫", EJob.mage, 21_300)] },
            new() { team_id = 3, quest_id = 8003, user_id = "錢進", status = 2, memberList = [own, Member("錢進", EJob.warrior, 8_020)] },
        ];
        stage.Player.Tap(World.First<LoungeBarScene>()!.listSceneNpc.First(static place => place.npcPos == 10));
        stage.Player.WaitToSee("再辦一次生日");
        stage.Player.Wait(1);
    }

    internal static List<BarGuest> Guests => World.First<LoungeBarScene>()!.Object.AllBelow<BarGuest>(includeInactive: false);

    internal static void Enter(Stage stage, SceneName bar)
    {
        stage.SignIn();
        var player = PlayerData.instance;
        (player.Level, player.Exp, player.Diamond, player.VipData.recruit, player.VipData.member) = (27, 60_000, 12_480, 5, 19);
        player.RecordData.QuestList.AddRange(Cleared);
        VelmoraSceneManager.instance.CurrentTownName = "s012";
        stage.Enter(bar, static () => World.First<LoungeBarScene>() is not null && Guests.Count == 5);
    }
}
