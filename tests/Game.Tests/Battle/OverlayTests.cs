/*
 * Checks what is laid over a battle: flying numbers and words, monsters' lines, the state under
 * the boss's bar, and the dialogue and banner before a fight. The pictures use a fight on a full
 * stage, while the tests mostly use Begin, which loads the overlay, ties it to a sample fight
 * before the start and lets the fight run by itself. Tests then wait for what should appear and
 * compare it with the tables. Letters and HearOut are internal so that they can be used outside
 * this class, as FramingTests does with Letters.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Rules;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class OverlayTests : StageTest
{
    const int First = 99, WithBoss = 2038;

    [Picture(NeedsWholeGame = true)] static void OverlayNumbers(Stage stage) => Strike(stage, First);
    [Picture(NeedsWholeGame = true)] static void OverlayBoss(Stage stage) => Strike(stage, WithBoss);

    /// <summary>The moment after a blow.</summary>
    static void Strike(Stage stage, int quest)
    {
        var battle = FightOnStage.Begin(stage, quest);
        battle.Turns.CheckSkillAnimationAndGoOn(0);
        // Waits for the wound in what is shown, not in the rules, because the picture needs the
        // number in the air.
        stage.Player.WaitFor(() => battle.Shown.Everybody.Any(static unit => unit is { ObjType: ObjectType.Enemy, HpPercent: < 1 }), "a wound");
        stage.Player.Wait(.3f);
    }

    [Picture(NeedsWholeGame = true)]
    static void OverlayBanner(Stage stage)
    {
        var battle = FightOnStage.Begin(stage, First);
        battle.Screens.dmgUIRef!.FirstCut.PlayHUD("戰鬥開始", 1, blackOut: false);
        stage.Player.Wait(.85f);
    }

    [Picture(NeedsWholeGame = true)]
    static void OverlayDialog(Stage stage)
    {
        const int quest = 2055;
        var battle = FightOnStage.Begin(stage, quest);
        battle.Screens.battleUIRef!.Close();
        // Runs alongside and is not waited for: nobody taps here, so the dialogue stays at its
        // first line for the picture.
        Scheduler.Run(battle.Screens.dmgUIRef!.talk.SetDialog(isStart: true, quest, 0));
        stage.Player.Wait(1.5f);
    }

    [Picture(NeedsWholeGame = true)]
    static void OverlayLine(Stage stage)
    {
        var battle = FightOnStage.Begin(stage, WithBoss);
        battle.Turns.IsAutoBattle = true;
        stage.Player.WaitFor(() => World.First<MonsterLine>()!.Get<UIRect>()!.AnchoredPosition.X > 0, "a monster's line", 120);
        stage.Player.Wait(.5f);
    }

    /// <summary>A boss has just told what it does, and it stands under its bar.</summary>
    [Picture(NeedsWholeGame = true)]
    static void OverlayState(Stage stage)
    {
        var battle = FightOnStage.Begin(stage, WithBoss);
        battle.Turns.IsAutoBattle = true;
        stage.Player.WaitFor(() => World.First<MonsterBar>()!.stateText.Text.Length > 0, "what the boss does", 200);
        stage.Player.Wait(.7f);
    }

    /// <summary>Blows burn those who wear masks, and those who wear masks feel nothing of it.</summary>
    [Picture(NeedsWholeGame = true)]
    static void OverlayNoEffect(Stage stage)
    {
        const int mask = 1018, burn = 1021;
        var battle = FightOnStage.Begin(stage, WithBoss);
        // Each knight keeps one skill only, so automatic battle has nothing else to choose. Places
        // 0, 2 and 4 put on the mask, places 1 and 3 burn, and so the two buffs meet on a target.
        foreach (var (place, knight) in battle.Battle.Setup.Party.Index())
            knight.Skills = [knight.Skills[0]!.Changed(blow =>
                (blow.buff_id, blow.buff_rate, blow.buff_turn, blow.damage) = (place % 2 == 0 ? mask : burn, 1, 9, .1f))];
        var isRefused = false;
        // Once true it stays true; a plain assignment would let the next record wipe it out before
        // the wait looks.
        battle.Shown.Happened += (in record) => isRefused |= record.What == BattleEvent.BuffRefused;
        battle.Turns.IsAutoBattle = true;
        stage.Player.WaitFor(() => isRefused, "a buff without effect", 300);
        stage.Player.Wait(.4f);
    }

    [Picture(NeedsWholeGame = true)]
    static void OverlayLastWord(Stage stage)
    {
        // Enter leaves the battle unstarted, which gives time to hand the lines to the player and
        // to all friends first. Whoever wins then has a word to say.
        var battle = FightOnStage.Enter(stage, First);
        PlayerData.instance.Dialog = new(new(), [], openPoseId: 1);
        PlayerData.instance.FriendData.ForEach(static friend => friend.Dialog = PlayerData.instance.Dialog);
        battle.StartMainBattle();
        stage.Player.WaitFor(() => battle.Turns.IsChoosing, "a choice", 120);
        battle.Turns.IsAutoBattle = true;
        stage.Player.WaitFor(() => battle.Screens.dmgUIRef!.talk.speechBubble.IsActive, "the winner's word", 300);
        stage.Player.Wait(.8f);
    }

    (DamageUI Overlay, SampleFight Fight) Begin(int quest)
    {
        var fight = SampleFight.Begin(quest);
        var overlay = Stage.Load<DamageUI>(DamageUI.ASSET_NAME, overlay => overlay.Watch(fight));
        // Set before Start, so that the fight doesn't stop at its first choice.
        fight.Turns.IsAutoBattle = true;
        fight.Start();
        return (overlay, fight);
    }

    [Fact]
    public void Numbers_and_words_never_cover_each_other_nor_the_bar_above()
    {
        // The part of the canvas where letters may stand; its upper edge at 400 keeps them off the
        // bar.
        var room = new Area(new(-930, -200), new(930, 400));
        var (overlay, fight) = Begin(WithBoss);                     // everybody stands in one place
        var (most, jumps, seen) = (0, 0, new Dictionary<FlyingText, Vector2>());
        while (!fight.Battle.IsBattleEnd)
        {
            Player.Wait(.05f);
            var texts = overlay.Object.AllBelow<FlyingText>(includeInactive: false);
            most = Math.Max(most, texts.Count);
            // Each text is compared with its own place at the last look, .05 seconds before. More
            // than 100 units in that time is a hop; a new text has no last place and doesn't
            // count.
            jumps += texts.Count(text => seen.TryGetValue(text, out var last) && Vector2.Distance(last, text.Place.Center) > 100);
            seen = texts.ToDictionary(static text => text, static text => text.Place.Center);
            // Cutting an area to the room leaves it unchanged only if it lies wholly inside.
            Assert.All(texts, text =>
                Assert.True(Letters(text.Place) is var area && area.Cut(room) == area, $"'{text.Text.Text}' is cut or lies under the bar."));
            // The smaller id comes first, so each pair is checked once and no text against itself.
            foreach (var (text, other) in from text in texts from other in texts where text.Object.Id < other.Object.Id select (text, other))
                Assert.False(Letters(text.Place).Overlaps(Letters(other.Place)), $"'{text.Text.Text}' covers '{other.Text.Text}'.");
        }
        // At least four texts must have been in the air together, or the checks above would prove
        // little.
        Assert.True(most > 3);
        Assert.InRange(jumps, 0, 20);                               // nor do they hop to and fro
    }

    /// <summary>A text's place without the air round its letters.</summary>
    internal static Area Letters(Area text) => new(text.Min + new Vector2(7), text.Max - new Vector2(7));

    [Fact]
    public void A_monster_says_what_it_thinks_of_its_wounds_and_the_boss_keeps_the_bar()
    {
        var (overlay, fight) = Begin(WithBoss);
        var boss = VelmoraTable.Monster.Get(fight.Stages[0].Enemies.First(enemy => enemy.IsBoss).monsterId)!;
        var line = VelmoraTable.Dialog.Get(boss.ai_dialog_id_02)!.dialog_a;
        Player.WaitToSee(line, atMost: 120);

        // The fight now halts at the next choice of a knight, and the line has to outlast whatever
        // is done until then.
        fight.Turns.IsAutoBattle = false;
        Player.Wait(3);
        Assert.True(Player.Sees(line));                             // whoever acts meanwhile
        Assert.Equal(boss.name, overlay.Object.GetBelow<MonsterBar>()!.monsterNameText.Text);
    }

    [Fact]
    public void A_boss_says_what_it_does_and_it_stands_under_its_bar_as_long_as_it_holds()
    {
        const int knocks = 90105;                                   // the only way to fight that this one has
        var skill = VelmoraTable.Skill.Get(knocks)!;
        var (overlay, _) = Begin(WithBoss);
        var state = VelmoraTable.Buff.Get(skill.buff_id)!.tip_content;
        // The expected words come from the tables, from the skill to its buff to the tip. Only the
        // end is compared, since other text may stand before it.
        Player.WaitFor(() => overlay.Object.GetBelow<MonsterBar>()!.stateText.Text.EndsWith(state, StringComparison.Ordinal), "what holds", 120);
        var line = VelmoraTable.PoseDialog.Get(skill.posedialog_id)!.dialog_id;
        Assert.Equal(VelmoraTable.Dialog.Get(line)!.dialog_a, overlay.Object.GetBelow<MonsterLine>()!.monsterDialogContent.Text);
        Player.WaitFor(() => overlay.Object.GetBelow<MonsterBar>()!.stateText.Text.Length == 0, "its end", 120);
    }

    [Fact]
    public void The_quest_tells_its_story_tap_by_tap_and_then_the_battle_begins()
    {
        const int quest = 2011;
        var overlay = Stage.Load<DamageUI>(DamageUI.ASSET_NAME);
        // Started first and left running, because its lines only move on when HearOut taps them.
        var telling = Scheduler.Run(overlay.talk.SetDialog(isStart: true, quest, 0));
        HearOut(Player, overlay, VelmoraTable.Quest.Get(quest)!.dialog_id_battle_01_0);
        Player.WaitToSee("戰鬥開始");
        // The telling is done only after the banner, so the banner has to be gone by then.
        Player.WaitFor(() => telling.IsDone, "the first turn");
        Assert.False(Player.Sees("戰鬥開始"));
    }

    /// <summary>Reads a dialogue, who speaks and what, and taps each line away.</summary>
    internal static void HearOut(TestPlayer player, DamageUI overlay, int next)
    {
        // Follows next_a_id from line to line until it is 0; a quest without a dialogue begins
        // with 0 and returns at once.
        while (next != 0)
        {
            var line = VelmoraTable.Dialog.Get(next)!;
            // Waits for the words before tapping: the same button serves every line, so a hasty
            // tap would fall on the line before.
            player.WaitToSee(line.dialog_a);
            player.WaitToSee(line.name);
            player.Tap(overlay.talk.touchBtn);
            next = line.next_a_id;
        }
    }
}
