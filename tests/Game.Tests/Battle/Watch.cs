/*
 * Plays whole battles from the town to the result and lays photographs of them on a contact sheet.
 * Each entry calls Prepare for a player of a given level with helpers, starts its kind of battle
 * and then hands over to See. See is a loop that lets time pass, takes a photograph and answers
 * whatever known screen is in the way, until the town is back or its rounds are used up. Prepare
 * must come first, because it changes what the server keeps, then has the client fetch the knights
 * and enters the town.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;

namespace Velmora.Game.Tests;

static class Watch
{
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Watch_story(Stage stage)
    {
        Prepare(stage, 25);
        BattleStart.Begin(2065, BattleStart.FromHere());
        See(stage, 2.1f);
    }

    [Picture(NeedsWholeGame = true, IsLong = true)] static void Watch_tower(Stage stage)
    {
        Prepare(stage, 27);
        BattleStart.BeginChallenge(4001, BattleStart.FromHere("UIChallenge"));
        See(stage, 2.7f);
    }

    [Picture(NeedsWholeGame = true, IsLong = true)] static void Watch_team(Stage stage)
    {
        Prepare(stage, 30);
        VelmoraMessageMgr.RequestQuestCount(new UGetQuestCount());
        stage.Player.WaitFor(static () => PlayerData.instance.TeamQuest.Count > 0, "team quests");
        var data = PlayerData.instance.TeamQuest[0];
        // The battle begins only in the reply, because it needs the damage that the team has done
        // so far.
        VelmoraMessageMgr.RequestStartTeam(new UStartTeam { TeamId = data.team_id, QuestId = data.quest_id }, reply =>
        {
            var way = BattleStart.FromHere();
            (way.teamId, way.totalCoOpDamage) = (data.team_id, reply.TotalDamage);
            BattleStart.Enter(VelmoraTable.Quest.Get(data.quest_id)!, way);
        });
        See(stage, 2.1f);
    }

    [Picture(NeedsWholeGame = true, IsLong = true)] static void Watch_arena(Stage stage)
    {
        Prepare(stage, 27);
        UICanvasBase.GetUI<MainUI>()!.Enter(Door.To(UIPVP.ASSET_NAME));
        stage.Player.WaitFor(static () => UICanvasBase.GetUI<UIPVP>() is { IsActive: true, TitlePanel.Alpha: 1 }, "the lobby", 60);
        var lobby = UICanvasBase.GetUI<UIPVP>()!;
        stage.Player.Tap(lobby.Btn_Team);
        stage.Player.Wait(1);
        foreach (var friend in PlayerData.instance.FriendData.Take(4))
            PointerEvents.Click(lobby.TeamCanvas.ScrollViewGrid.Child(friend.user_id)!);
        stage.Player.Tap(lobby.TeamCanvas.ConfirmBtn);
        stage.Player.WaitFor(() => !lobby.TeamCanvas.IsActive, "the lobby again");
        stage.Player.Wait(1);
        stage.Player.Tap(lobby.Btn_Fight);
        stage.Player.WaitToSee("會使用一次免費次數");
        stage.Player.Tap("確認");
        See(stage, 2.1f);
    }

    static void Prepare(Stage stage, int level)
    {
        stage.SignIn();
        Stage.KnowLessons();
        var folder = Runtime.Options.PlayerFolder!;
        KeptByServer.Change<Progress>(folder, static progress => progress.Quests.AddRange([2021, 2033, 2056, 2064, 2068, 2607]));
        KeptByServer.Change<Knight>(folder, knight => knight.Exp = KeptByServer.ExpOf(level));
        KeptByServer.Change<Order>(folder, static order =>
        {
            // ToList settles the choice of up to four newcomers before the first is added, so the
            // query never reads the members while they change.
            foreach (var knight in Cast.All.Where(knight => !order.Members.ContainsKey(knight.id)).Take(4).ToList())
                order.Members[knight.id] = new();
        });
        // Signing in came before these changes, so the knights are asked for anew.
        stage.Ask(VelmoraLoginManager.instance.GetAllKnightData);
        VelmoraSceneManager.instance.LoadScene(SceneName.s012);
        stage.Player.WaitFor(static () => UICanvasBase.GetUI<MainUI>() is { IsActive: true } && !VelmoraUIRoot.instance.uiLoading.Object.IsActive, "town", 120);
        stage.Player.Wait(1);
    }

    static void See(Stage stage, float step)
    {
        var sheet = new ContactSheet();
        VelmoraSettingsBase.AutoBattleOn = true;
        // The last value remembers the latest tap on the screens for continuing and for the
        // result, which keeps those taps more than 5 seconds apart.
        var (isGone, began, tapped) = (false, GameTime.SinceStart, 0d);
        try
        {
            // At most 160 photographs: with a step of 2.1 that is 336 seconds, not counting the
            // extra waits below.
            for (var i = 0; i < 160 && !isGone; i++)
            {
                stage.Player.Wait(step);
                Renderer.Draw();
                var battle = World.First<BattleManager>()?.questBattle;
                sheet.Add($"{GameTime.SinceStart - began:0.0} {battle?.Quest.id} r{battle?.Battle?.CurRound}", Renderer.Photograph());
                if (stage.Player.Sees("要跳過") || stage.Player.Sees("重新連線"))
                    stage.Player.Tap("確認");
                else if (UICanvasBase.GetUI<UIScenario>() is { IsActive: true } && stage.Player.Sees("跳過"))
                    stage.Player.Tap("跳過");
                else if (battle?.Screens.selectionUIRef is { IsActive: true, BigLoadingFinish: true, loadingArea.IsActive: false })
                {
                    // Fills the party with the player and up to four friends, and presses the
                    // start button only if it is there after a moment.
                    battle.Party.groupList = [PlayerData.instance.Uid, .. PlayerData.instance.FriendData.Take(4).Select(static friend => friend.user_id)];
                    stage.Player.Wait(1);
                    if (stage.Player.Sees("出戰"))
                        stage.Player.Tap("出戰");
                }
                else if (stage.Player.Sees("點擊任意處以繼續") && GameTime.SinceStart - tapped > 5)
                {
                    tapped = GameTime.SinceStart;
                    stage.Player.TapAt(default);
                }
                else if (battle?.Screens.resultUIRef is { IsActive: true } result && GameTime.SinceStart - tapped > 5 && !result.AllDone)
                {
                    tapped = GameTime.SinceStart;
                    if (result.FullScreenInput.ActiveSelf || result.FullScreenSkip.ActiveSelf)
                        stage.Player.Tap(result.FullScreenInput.ActiveSelf ? result.FullScreenInput : result.FullScreenSkip);
                }
                // The town may still be there at the start, so it counts as the end only from the
                // 22nd photograph on, with no battle left.
                isGone = i > 20 && UICanvasBase.GetUI<MainUI>() is { IsActive: true } && battle is null;
            }
        }
        catch (InvalidOperationException fault)
        {
            // Such a failure ends the watching but not the picture: the sheet still shows what was
            // taken until then.
            Console.WriteLine(fault);
        }
        sheet.Show(stage);
    }
}
