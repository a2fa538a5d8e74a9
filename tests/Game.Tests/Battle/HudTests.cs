/*
 * Opens the battle's HUD over a sample fight, for pictures and for tests of its cards, skills,
 * menu, speech and adviser. Most pictures go through Show, which loads a place and plays on to the
 * seventh turn; the tests go through Begin, which loads no place and stops at the first choice. In
 * both, Watch ties the HUD to the fight before Start, so that it is there for the first events.
 * From then on a skill is chosen, by call or by tap, and the next step waits until
 * Turns.IsChoosing is true again. Player data and the setting for automatic battle are static, so
 * whatever a test needs of them is set before the fight begins.
 */
using Velmora.Engine;
using Velmora.Rules;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class HudTests : StageTest
{
    const int First = 99, Hard = 2055, WithBoss = 2068, Challenge = 4001;

    [Picture(NeedsWholeGame = true)] static void HudOwnTurn(Stage stage) => _ = Show(stage);

    [Picture(NeedsWholeGame = true)]
    static void HudMenu(Stage stage)
    {
        var (hud, _) = Show(stage);
        hud.menu.menuToggle.IsOn = true;
        stage.Player.Wait(.6f);
    }

    /// <summary>A battle with conditions tells how it stands.</summary>
    [Picture(NeedsWholeGame = true)]
    static void HudChallenge(Stage stage)
    {
        // The setting outlasts a battle, so it is put out before the HUD opens; otherwise the
        // knights might choose for themselves in the picture.
        VelmoraSettingsBase.AutoBattleOn = false;
        var fight = SampleFight.Begin(Challenge);
        var hud = Watch(stage, fight);
        fight.Start();
        hud.menu.menuToggle.IsOn = true;
        stage.Player.Wait(3);
    }

    [Picture(NeedsWholeGame = true)]
    static void HudQuest(Stage stage)
    {
        Show(stage).Hud.menu.OnClickCheckMissionBtn();
        stage.Player.Wait(.5f);
    }

    [Picture(NeedsWholeGame = true)]
    static void HudAutomatic(Stage stage)
    {
        var (hud, _) = Show(stage);
        hud.AutoToggleBtn.IsOn = true;
        hud.cards.SetDialogBubble(hud.cards.playerStatusUi[1].CharacterCache!, "湯還熱著，別急。");
        stage.Player.Wait(.4f);
    }

    [Picture(NeedsWholeGame = true)]
    static void HudKnight(Stage stage)
    {
        var (hud, _) = Show(stage);
        stage.Player.Tap(hud.cards.playerStatusUi[1].tipBtn);
        stage.Player.Wait(.5f);
    }

    /// <summary>
    /// Returns at an open choice with TurnCount at 7 or more, so that the pictures show a fight
    /// well under way.
    /// </summary>
    static (BattleUI Hud, SampleFight Fight) Show(Stage stage)
    {
        VelmoraSettingsBase.AutoBattleOn = false;
        PlayerData.instance.RecordData.HeroList = new() { [101] = new() { level = 1, join_battle = 1 }, [105] = new() { level = 2, join_battle = 2 } };
        var fight = SampleFight.Begin(Hard);
        SceneObject? place = null;
        // The template arrives through a callback, so the wait that follows holds everything back
        // until the copy exists.
        ResourceManager.Load<SceneObject>("scene", "s111", (_, _, template) => place = template!.Copy(null, active: true));
        stage.Player.WaitFor(() => place is not null, "the place");
        var hud = Watch(stage, fight);
        fight.Start();
        stage.Player.WaitFor(() => fight.Turns.IsChoosing, "a choice");
        // Takes skill 2 whenever it can be paid and skill 0 otherwise. The turn count is read only
        // when a choice is open again, so the loop never leaves in the middle of a blow.
        while (fight.Battle.TurnCount < 7)
        {
            fight.Turns.CheckSkillAnimationAndGoOn(fight.Turns.SkillCountAvaible(2) ? 2 : 0);
            stage.Player.WaitFor(() => fight.Turns.IsChoosing, "the next choice");
        }
        stage.Player.Wait(3);
        return (hud, fight);
    }

    /// <summary>
    /// InitQuestInfo takes no argument, so Watch comes first and hands over the fight.
    /// </summary>
    static BattleUI Watch(Stage stage, SampleFight fight) => stage.Open<BattleUI>(BattleUI.ASSET_NAME, hud =>
    {
        hud.Watch(fight);
        hud.InitQuestInfo();
    });

    (BattleUI Hud, SampleFight Fight) Begin(int quest, int friends = 4)
    {
        Expect("AvatarSnapshot", "avatar");                         // knights have no figures here
        PlayerData.instance.RecordData.HeroList = new() { [101] = new() { level = 1, join_battle = 1 } };
        // The default of four friends makes five cards together with the player's own knight; with
        // 0 friends the player stands alone.
        var fight = SampleFight.Begin(quest, friends);
        var hud = Watch(Stage, fight);
        fight.Start();
        Player.WaitFor(() => fight.Turns.IsChoosing, "a choice");
        return (hud, fight);
    }

    [Fact]
    public void Cards_stand_as_the_knights_do_and_show_what_they_have_left()
    {
        var (hud, fight) = Begin(Hard);
        // Cards are listed in another order than places are numbered: card 1 belongs to the knight
        // in place 2, card 4 to the one in place 1. Tests that pick a card by its index count in
        // this order.
        Assert.Equal([0, 2, 4, 3, 1], hud.cards.playerStatusUi.Select(card => card.CharacterCache!.PosIndex));

        Player.Tap("自動");
        // Both conditions are needed: the battle can be decided while its last events are still
        // being shown, and until then the cards lag behind.
        Player.WaitFor(() => fight.Battle.IsBattleEnd && fight.Shown.IsShown, "the end", atMost: 600);
        Player.Wait(1);

        Assert.All(hud.cards.playerStatusUi, card => Assert.Equal(card.CharacterCache!.HpPercent, card.hpBar.Amount, 3));
        Assert.True(VelmoraSettingsBase.AutoBattleOn);              // the next battle begins like this
    }

    [Fact]
    public void A_new_card_of_somebody_who_fell_before_is_empty()
    {
        // Without friends the hard quest is lost, which leaves a fallen knight in deadList.
        var (hud, fight) = Begin(Hard, friends: 0);
        Player.Tap("自動");
        Player.WaitFor(() => fight.Battle.State == BattleState.Lost && fight.Shown.IsShown, "the defeat", atMost: 600);

        // This copy never showed the knight alive, so Setup alone has to empty both the bar and
        // the strip for lost health, with nothing left to run down.
        var card = hud.cards.cardRef.Copy(hud.cards.Object, active: true);
        card.Setup(fight.Shown.deadList.Find(static unit => unit.IsKnight)!, isInAction: false, hud.Portraits);
        Player.Wait(1);
        Assert.Equal((0, 0), (card.hpBar.Amount, card.Lost.FillAmount));
    }

    [Fact]
    public void The_menu_goes_with_its_button_when_knights_choose_for_themselves()
    {
        Begin(Hard);
        Player.Tap("menuToggle");
        Player.Wait(.6f);                                           // it slides in
        Assert.True(Player.Sees("離開戰鬥"));
        Player.Tap("自動");
        Player.Wait(.6f);
        // The same wait as for sliding in gives the menu time to go; asked at once, it could still
        // be found on its way out.
        Assert.False(Player.Sees("離開戰鬥"));
    }

    [Fact]
    public void Of_two_neighbours_who_speak_at_once_the_latest_is_heard()
    {
        var (hud, _) = Begin(Hard);
        Player.Wait(BattlePlayerStatus.LinesStay + 1);              // whoever begins has said so

        // Card 2 silences card 1 beside it. Card 4 has card 3 between itself and card 2, so both
        // of these go on speaking, which gives the pattern checked below.
        foreach (var speaker in (int[])[1, 2, 4])
            hud.cards.SetDialogBubble(hud.cards.playerStatusUi[speaker].CharacterCache!, "湯還熱著，別急。");

        Assert.Equal([false, false, true, false, true], hud.cards.playerStatusUi.Select(static card => card.msgBubble.IsActive));
    }

    [Fact]
    public void Knights_say_their_opening_line_at_every_turn_unless_they_open_the_round()
    {
        // Set before Begin, so that the opening line is there when the first turn starts.
        PlayerData.instance.Dialog = new(new(), [], openPoseId: 1);
        var (hud, fight) = Begin(Hard);
        var (round, opensRound, greetings) = (fight.Shown.CurRound, false, 0);
        // The right side is worked out before either variable changes, so the comparison still
        // sees the old round. With 1 stored and round 2 current the result is (2, true); the next
        // turn of round 2 gives (2, false).
        fight.Shown.Happened += (in record) =>
        {
            if (record.What == BattleEvent.TurnBegan)
                (round, opensRound) = (fight.Shown.CurRound, round != fight.Shown.CurRound);
        };
        while (fight.Battle.CurRound < 4)
        {
            // Bubbles from the last turn must be gone, or an old greeting would count for the
            // knight who comes next.
            Player.Wait(BattlePlayerStatus.LinesStay + 1);
            fight.Turns.CheckSkillAnimationAndGoOn(0);
            Player.WaitFor(() => fight.Turns.IsChoosing, "the next choice");
            var card = hud.cards.playerStatusUi.Find(card => card.CharacterCache!.Fighter == fight.Battle.Actor)!;
            // An active bubble is not enough, since it may hold some other line; the words have to
            // match, too.
            var greets = card.msgBubble.IsActive && card.msgBubble.Text.PlainText == card.CharacterCache!.Lines!.BattleOpening;
            Assert.Equal(!opensRound, greets);
            greetings += greets ? 1 : 0;
        }
        Assert.True(greetings > 5);                                 // more than there are knights
    }

    /// <summary>
    /// A knight below half its health sometimes says its line for the dying when it is hit. Thirty
    /// blows are counted, and the line has to come at least once but not every time.
    /// </summary>
    [Fact]
    public void A_weak_knight_may_say_so_at_every_blow()
    {
        const float weak = .45f;
        PlayerData.instance.Dialog = new(new(), [], openPoseId: 1);
        var (hud, fight) = Begin(Hard);
        var (blows, heard) = (0, 0);
        fight.Shown.Happened += (in record) =>
        {
            // Health is set anew at every turn: knights go back to 45 %, all others to full. That
            // keeps the knights weak and the monsters standing, so the fight lasts long enough to
            // count thirty blows.
            if (record.What == BattleEvent.TurnBegan)
                foreach (var unit in fight.Battle.characList)
                    unit.HP = unit.FullHp * (unit.ObjType == ObjectType.Knight ? weak : 1);
            // Only blows that leave a knight standing count; a blow that fells it has 0 in After.
            if (record is not { What: BattleEvent.Hit, Who.ObjType: ObjectType.Knight, After: > 0 })
                return;
            var knight = fight.Shown.UnitOf(record.Who);
            // The card is read inside the event, so this counts on the card having answered the
            // same blow already.
            var card = hud.cards.playerStatusUi.Find(card => card.CharacterCache == knight)!;
            (blows, heard) = (blows + 1, heard + (card.msgBubble.Text.PlainText == knight!.Lines!.Dying ? 1 : 0));
            // Emptied after each blow, or one line would be counted again at the next.
            card.msgBubble.Text.Text = "";
        };
        while (blows < 30)
        {
            fight.Turns.CheckSkillAnimationAndGoOn(0);
            Player.WaitFor(() => fight.Turns.IsChoosing, "the next choice");
        }
        Assert.InRange(heard, 1, blows - 1);
    }

    [Fact]
    public void The_knight_whose_turn_it_is_may_boast_of_a_monsters_fall_whatever_felled_it()
    {
        PlayerData.instance.Dialog = new(new(), [], openPoseId: 1);
        var (hud, fight) = Begin(Hard);
        var monster = fight.Battle.characList.Find(static unit => unit.ObjType == ObjectType.Enemy);
        // Every fighter in turn is announced as the one who acts, then the same monster falls. The
        // record names only the fallen, so the card can go by nothing but whose turn it is.
        foreach (var actor in fight.Shown.characList)
        {
            hud.cards.OnHappened(new(BattleEvent.TurnBegan, actor.Fighter));
            // The announcement may itself bring up an opening line, which would pass for a boast
            // if it were not wiped away.
            hud.cards.playerStatusUi.ForEach(static card => card.msgBubble.Text.Text = "");
            // The line comes only now and then, so a hundred falls give it ample chance to be
            // heard.
            for (var i = 0; i < 100; i++)
                hud.cards.OnHappened(new(BattleEvent.Down, monster));
            // If a monster acts, all cards have to stay silent.
            Assert.Equal(actor.ObjType == ObjectType.Knight ? [actor] : [],
                from card in hud.cards.playerStatusUi where card.msgBubble.Text.PlainText.Length > 0 select card.CharacterCache);
        }
    }

    [Fact]
    public void Only_skills_that_can_be_paid_can_be_tapped()
    {
        var (hud, fight) = Begin(Hard);
        for (var turn = 0; turn < 12 && !fight.Battle.IsBattleEnd; turn++)
        {
            Assert.Equal(4, hud.rightPart.SkillItemList.Count);
            // Each button has to agree with the rules in both directions: open when the skill can
            // be paid, shut when it can't.
            Assert.All(hud.rightPart.SkillItemList, item => Assert.Equal(fight.Turns.SkillCountAvaible(item.Index), item.Interactable));

            // Taking the last open button spends points, so that the buttons are checked with
            // changing amounts over the turns.
            var (before, dearest) = (fight.Battle.TurnCount, hud.rightPart.SkillItemList.Last(item => item.Interactable));
            Player.Tap(dearest.SkillIcon);
            // Nothing waits between the tap and this check: the rules move on at once, and only
            // the showing takes time.
            Assert.True(fight.Battle.TurnCount > before || fight.Battle.IsBattleEnd);
            Player.WaitFor(() => fight.Turns.IsChoosing || fight.Battle.IsBattleEnd, "the next choice");
            Player.Wait(.5f);
        }

        var last = hud.rightPart.SkillItemList[^1];
        var price = fight.Shown.characList[0].Fighter.Skills[last.Index]!.energy;
        // Tests the edge itself: with a price of 3, 2 points keep the button shut and 3 open it.
        foreach (var points in (int[])[price - 1, price])
        {
            last.SetUsable(points, isOpen: true);
            Assert.Equal(points == price, last.Interactable);
        }
    }

    [Fact]
    public void An_adviser_comes_when_the_gauge_is_full()
    {
        var (hud, fight) = Begin(WithBoss);
        // The gauge isn't full yet, so the tap may bring nothing but the hint.
        Player.Tap(hud.Object.GetBelow<AdviserCall>()!.staffBtn);
        Assert.True(Player.Sees("量表滿了才來"));

        // The last button that can be tapped is used each turn until the gauge is full; the
        // adviser can't be called earlier.
        while (fight.Shown.staffCounter < Battle.FullGauge)
        {
            fight.Turns.CheckSkillAnimationAndGoOn(hud.rightPart.SkillItemList.Last(item => item.Interactable).Index);
            Player.WaitFor(() => fight.Turns.IsChoosing, "the next choice");
        }
        // The first in characList is whoever has the turn. Finding the same knight there after the
        // call shows that the adviser costs no turn.
        var knight = fight.Shown.characList[0];
        Player.Tap(hud.Object.GetBelow<AdviserCall>()!.staffBtn);
        Player.WaitFor(() => fight.Turns.IsChoosing, "the same choice");

        Assert.Equal((0, knight), (fight.Shown.staffCounter, fight.Shown.characList[0]));
        var turn = fight.Battle.TurnCount;
        Player.Tap(hud.rightPart.SkillItemList[0].SkillIcon);                 // the player still has the choice
        Assert.True(fight.Battle.TurnCount > turn || fight.Battle.IsBattleEnd);
    }

    [Theory]
    [InlineData(First, false, false)]                               // a new player's first fight has no way out
    [InlineData(Hard, true, false)]
    [InlineData(Hard, false, true)]                                 // automatic battle is switched off first
    public void The_back_key_asks_before_it_leaves(int quest, bool asks, bool isAutomatic)
    {
        var (hud, _) = Begin(quest);
        hud.AutoToggleBtn.SetQuietly(isAutomatic);

        // StepBack gives true for both rows of the hard quest, whether it asks or only switches
        // off automatic battle; the question looked for below tells the two apart.
        Assert.Equal(quest != First, hud.StepBack());
        Player.Wait(.5f);

        Assert.Equal(asks, Player.Sees("要離開戰鬥嗎"));
    }

    /// <summary>
    /// There is no assertion here: the last tap has to reach the skill's icon, and that is the
    /// proof.
    /// </summary>
    [Fact]
    public void One_tap_leads_back_from_the_quests_description()
    {
        var (hud, _) = Begin(Hard);
        hud.menu.OnClickCheckMissionBtn();
        Player.Wait(.5f);
        Player.Tap("繼續戰鬥");
        Player.Tap(hud.rightPart.SkillItemList[0].SkillIcon);                 // nothing lies over the battle any more
    }

    [Fact]
    public void A_knight_says_its_owners_words_when_its_turn_comes()
    {
        PlayerData.instance.Dialog = new Dialog(new() { Dialogs = new() { Open = new() { Id = 1, Content = "借<b>過</b>。" } } }, [], 1);
        var (hud, fight) = Begin(Hard);
        // Others may act first, so turns are passed with skill 0 until the player's own knight
        // leads the list. If it leads from the start, the loop is skipped.
        while (fight.Shown.characList[0].Uid != PlayerData.instance.Uid)
        {
            fight.Turns.CheckSkillAnimationAndGoOn(0);
            Player.WaitFor(() => fight.Turns.IsChoosing, "the next choice");
        }
        // The tags are looked for as letters: the bubble has to show them and not set the word in
        // bold.
        Assert.True(Player.Sees("借<b>過</b>。"));                   // as it was typed
    }
}
