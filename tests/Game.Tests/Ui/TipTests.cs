/*
 * Checks the tips that buttons open, and draws pictures of the boards that hold them. Nearly all
 * of it starts with Button, which loads the boards of TipUI and shows a page with one button in
 * the middle; tests that need only the boards call it and drop the result. From there a test
 * either sets up a button and drives the pointer through Player or Input, or takes a board from
 * TipUI, fills it and places it by hand.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class TipTests : StageTest
{
    static readonly ItemData Sword = new() { uid = "s", item_id = 10001, amount = 1, info = new() { level = 9, buff_id = [0, 4006, 4011] } };

    /// <summary>All eight boards beside each other, as they are filled.</summary>
    [Picture]
    static void TipBoards(Stage stage)
    {
        var button = Button(stage);
        // Button was called for the loading of the boards; its page is hidden so that it doesn't
        // show behind them.
        button.Object.Parent!.SetActive(false);
        var emblem = stage.Show<TipButton>("<TipButton sprite='builtin#emblem' active='false'/>");
        Place<TipTextBoard>(ETipContentType.TextBoard, new(-640, 420), board => board.Set("還差一點就滿了。"));
        Place<TipTitleTextBoard>(ETipContentType.TitleTextBoard, new(-640, 210), board => board.Set("行動", "行動越高，越早輪到這位騎士出手。"));
        Place<TipIconBoard>(ETipContentType.SmallIconBoard, new(-640, -60), board => board.Set(emblem, "小圖示：點一下就知道它是什麼。"));
        Place<TipIconBoard>(ETipContentType.BigIconBoard, new(-640, -330), board => board.Set(emblem, "大圖示：同樣的話，圖大一點。"));
        // The id is looked up in the table: the first skill whose text is longer than 8
        // characters, so that the board has something to show.
        Place<TipSkillBoard>(ETipContentType.SkillBoard, new(0, 350),
            board => board.Set(new SkillData { id = VelmoraTable.Skill.param.First(row => row.content.Length > 8).id, level = 3 }));
        Place<TipGroceryBoard>(ETipContentType.GroceryBoard, new(0, 10),
            board => board.Set(new Item(new ItemData { item_id = VelmoraTable.Item.param.First(row => row.type == 17).id, amount = 36 })));
        Place<TipTitleTextBoard>(ETipContentType.MallBoard, new(460, -380), board => board.Set("幸運袋", "五星 2%\n四星 18%\n三星 80%"));
        Place<TipWeaponAndEquipBoard>(ETipContentType.WeaponAndEqiupBoard, new(620, 170), board => board.Set(Sword));
        TipUI.instance.uiCanvasGroup.Alpha = 1;
        stage.Player.Wait(0.5f);
    }

    /// <summary>
    /// T must be the class of the board that stands under this type, or the cast throws. The board
    /// is filled before it is placed, and a fill that returns false ends the picture.
    /// </summary>
    static void Place<T>(ETipContentType type, Vector2 middle, Func<T, bool> fill) where T : BaseTipBoard
    {
        var board = (T)TipUI.instance.Board(type)!;
        Assert.True(fill(board));
        board.Place(middle);
    }

    /// <summary>
    /// Init is a routine that runs over several frames, and TipUI.Board is used only after it is
    /// done. The button is anchored in the centre, so a tap or press at the default point lands on
    /// it.
    /// </summary>
    static TipButtonAdvanced Button(Stage stage)
    {
        var loading = Scheduler.Run(TipUI.instance.Init());
        stage.Player.WaitFor(() => loading.IsDone, "the boards");
        return stage
            .Show(
                "<Image style='backdrop'><Image style='panel' margin='60'><TipButtonAdvanced style='gold' caption='行動' anchor='center' size='300 "
                + "104'/></Image></Image>").GetBelow<TipButtonAdvanced>()!;
    }

    [Picture]
    static void Tip(Stage stage)
    {
        var button = Button(stage);
        button.SetupTitleTextBoard("行動", "行動越高，越早輪到這位騎士出手。", new(0, 240), ETipButtonType.ClickDisplay);
        stage.Player.Tap(button);
        stage.Player.Wait(1);
    }

    /// <summary>
    /// A button set up with the text alone reacts to holding: 0.1 seconds are too short and 0.5 are
    /// enough.
    /// </summary>
    [Fact]
    public void A_held_button_explains_itself_until_it_is_let_go()
    {
        var button = Button(Stage);
        button.SetupTextBoard("往前");
        // Leaves the pointer pressed, so the caller has to let go itself.
        void Hold(float seconds)
        {
            Input.Move(PointerEvents.ToPixel(default));
            Input.Press();
            Player.Wait(seconds);
        }

        Hold(0.1f);
        Input.Release();
        // A whole second passes, longer than the hold that opens a tip, so one that came late
        // would be noticed.
        Player.Wait(1);
        Assert.False(Player.Sees("往前"));

        Hold(0.5f);
        Assert.True(Player.Sees("往前"));
        Input.Release();
        Player.Wait(0.1f);
        Assert.False(Player.Sees("往前"));

        Hold(0.5f);
        button.Object.Destroy();                                    // its screen closes under the finger
        Player.Wait(0.1f);
        Assert.False(Player.Sees("往前"));
    }

    [Fact]
    public void An_owner_s_own_board_is_seen_over_the_blurred_picture()
    {
        var button = Button(Stage);
        // The board is copied inactive and the test never switches it on; it has to become visible
        // through the tip.
        var board = Markup.Read("<Label anchor='top' pos='0 80' size='300 60'>麵很燙</Label>", "Board.xml").Copy(button.Object.Parent, active: false);
        // The first callback hangs the owner's board below the tip when it opens, the second takes
        // it out again, up to the tip's parent.
        button.Setup(tip => board.SetParent(tip.Object), tip => board.SetParent(tip.Object.Parent), ETipButtonType.ClickDisplay, useBlur: true);

        Player.Tap(button);
        Player.WaitToSee("麵很燙", 1);
        Player.TapAt(default);
        Assert.False(Player.Sees("麵很燙"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_click_opens_a_tip_and_the_next_one_anywhere_closes_it(bool useBlur)
    {
        var (button, clicks) = (Button(Stage), 0);
        button.SetupTextBoard("往前", default, ETipButtonType.ClickDisplay, useBlur);
        // Counts the button's own clicks. The tap that opens the tip is one; the tap that closes
        // it falls on the same spot and must not make it two.
        button.Clicked += () => clicks++;

        Player.Tap(button);
        Player.WaitToSee("往前", 1);
        Player.TapAt(default);                                      // over the button, which is covered
        Assert.False(Player.Sees("往前"));
        Assert.Equal(1, clicks);

        // Opened a second time, the tip has to give way to the back command just as it does to a
        // tap.
        Player.Tap(button);
        Player.WaitToSee("往前", 1);
        Player.Back();
        Assert.False(Player.Sees("往前"));
    }

    /// <summary>
    /// The attributes alone decide board and text. Item 10001 shows this: without a contentType its
    /// name is looked for, with SmallIconBoard a line about its use.
    /// </summary>
    [Theory]
    [InlineData("value='往前'", "往前")]
    [InlineData("title='往前' messageId='137'", "往前")]
    [InlineData("contentType='BigIconBoard' messageId='137'", "攻擊")]
    [InlineData("itemId='10001'", "切麵刀")]
    [InlineData("itemId='10001' contentType='SmallIconBoard'", "切麵用。也切過一扇門。")]
    public void A_screen_s_text_says_what_a_button_explains(string says, string seen)
    {
        var page = Button(Stage).Object.Parent!;
        var button = Markup.Read($"<TipButtonAdvanced {says} inputType='ClickDisplay' style='pale' anchor='bottom' size='200 80'/>", "Tip.xml")
            .Copy(page, active: true);
        Player.Wait(0.1f);
        Player.Tap(button);
        Player.WaitToSee(seen, 1);
    }

    /// <summary>
    /// The picture may be the button's own sprite or that of an Image below it; the board must find
    /// either.
    /// </summary>
    [Theory]
    [InlineData("<TipButton sprite='builtin#emblem'/>")]
    [InlineData("<TipButton><Image sprite='builtin#emblem'/></TipButton>")]
    public void A_board_has_the_picture_of_its_button(string xml)
    {
        Button(Stage);
        var board = (TipIconBoard)TipUI.instance.Board(ETipContentType.BigIconBoard)!;
        board.Set(Stage.Show<TipButton>(xml), "鑽石");
        Assert.NotNull(board.Icon.Sprite);
    }

    [Fact]
    public void Whatever_armour_can_do_fits_the_screen()
    {
        Button(Stage);
        // Takes the equipment with the most entries in GetUsefulDict, the longest list of
        // attributes a board can get from the table. Level 10 and three buffs are added below.
        var armour = VelmoraTable.Item.param.Where(VelmoraTableUtility.IsEquipment)
            .MaxBy(row => new Equipment(new ItemData { item_id = row.id }).GetUsefulDict().Count)!;
        var board = (TipWeaponAndEquipBoard)TipUI.instance.Board(ETipContentType.WeaponAndEqiupBoard)!;
        board.Set(new ItemData { item_id = armour.id, info = new() { level = 10, buff_id = [4026, 4006, 4011] } });
        board.Place(default);
        // The lower bound shows that the board grew with its content; the upper one leaves 40
        // units of the canvas height free, 20 above and 20 below a centred board.
        Assert.InRange(board.Get<UIRect>()!.Height, 300, Canvas.Size.Y - 40);
    }

    /// <summary>
    /// No item has the uid "sold", so there is nothing to fill the board with. The tip must still
    /// close at the next tap and not stay on unseen.
    /// </summary>
    [Fact]
    public void A_tip_about_something_that_is_gone_shows_no_board()
    {
        var button = Button(Stage);
        button.SetupGroceryBoard("sold", default, ETipButtonType.ClickDisplay);
        Player.Tap(button);
        Player.Wait(1);

        Assert.False(TipUI.instance.Board(ETipContentType.GroceryBoard)!.IsActive);
        Player.TapAt(default);
        Assert.False(TipUI.instance.IsOn);
    }
}
