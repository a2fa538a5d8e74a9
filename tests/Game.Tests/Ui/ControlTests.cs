/*
 * Checks the controls of the interface one by one, mostly on a scrap of markup shown on the stage,
 * with taps and waits in place of a player. `Controls` fills a page with nearly everything at once
 * for a picture, and the last test uses the same page to measure what an idle interface costs.
 * Several tests change the shared `PlayerData` or send events, and these come in a fixed order
 * around the moment the control is shown.
 */
using Velmora.Builder.Bundles;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class ControlTests : StageTest
{
    /// <summary>Of six knights, each as far as his metal goes.</summary>
    static readonly float[] Attributes = [0.2f, 0.66f, 1.56f, 2.96f, 5.26f, 9.76f];

    /// <summary>Of items, one for each quality.</summary>
    static readonly int[] Kinds = [1, 17, 7, 4, 3, 0];

    [Picture]
    static void Controls(Stage stage)
    {
        stage.Show("<Image style='backdrop'/>");
        var page = stage.Show(File.ReadAllText(Path.Combine(Repository.Root, "tests/Game.Tests/Ui/Controls.xml")));
        // The backdrop is shown separately and must stay behind the page.
        page.MoveToFront();
        T On<T>(string name) where T : class => page.Find(name)!.Get<T>()!;

        // They are pressed and not let go, so the picture shows them held down.
        foreach (var pressed in page.AllBelow<VelmoraButton>().Where(button => button.Name == "Pressed"))
            pressed.OnPointerDown(new PointerEvent());
        On<Slider>("Dragged").OnPointerDown(new PointerEvent());
        On<InputField>("Typing").Focus();
        On<VelmoraButton>("Grey").SetGreyButton(true);
        // Without the tween the preview is in place at once.
        On<UIDoubleBar>("Double").SetPreview(1.8f, isTween: false);
        for (var i = 0; i < 6; i++)
        {
            On<StarController>($"Knight{i}").SetBigStar(new Stats { Str = Attributes[i] });
            On<StarIconGroupUI>($"Quality{i}").Setup(3, i);
            // `First` throws when no row fits, so the item table needs one for each quality. Types
            // above 16 are excused from the star rule: quality 1 takes any row of type 17, while
            // quality 5 needs type 0 with more than five stars.
            var thing = VelmoraTable.Item.param.First(row => row.color == i && row.type == Kinds[i] && (row.type > 16 || row.star > i));
            // Not every quality needs an equipment cell in the page; those without one are passed
            // over.
            if (page.Find($"Cell{i}")?.Get<EquipmentToggle>() is { } cell)
                cell.Set(Item.Of(new ItemData { item_id = thing.id, info = new() { level = i * 2 } }));
        }
        On<ItemToggle>("Goods").Set(Item.Of(new ItemData { item_id = 17001, amount = 36 }));
        On<CoinToggle>("Coins").Set(new CoinData(ItemCoinType.money, 120_000));
        // Sent after the page is shown, because its controls have to be listening, and at once, so
        // that the ratings don't count up in the picture.
        EventManager.Send(EventID.PlayerDataStats, new(new() { Str = 1, Vit = 1, Men = 1, MaxHpMonster = 900, PatkMonster = 30, WillpowerMonster = 20 },
            "a", IsAtOnce: true));

        var marks = PromptCacheMgr.Instance;
        marks.SetPrompt(PromptSet.Challenge_CountRemain, true);
        marks.SetPrompt(PromptSet.Inventory_NewItems, true, "new");
        marks.UpdatePromptMark(PromptGet.Challenge, page.Find("Marked"), new(-10, -10, 0));
        // The key `"new"` has to be the one the prompt was set with above.
        marks.UpdatePromptMark(PromptGet.Inventory_Item, page.Find("Cell4"), new(12, -10, 0), "new");
        marks.ExclamationMark.Copy(page.Find("Waiting"), active: true);
        stage.Player.Wait(1);
    }

    // Letters are taps on a toggle; the result says which are on, in capitals, brackets those that can't be chosen, and counts the clicks that were told.
    [Theory]
    [InlineData("", "ab", "aBc2")]
    [InlineData("", "bb", "aBc2")]
    [InlineData("allowSwitchOff='true'", "bb", "abc2")]
    [InlineData("allowMultiSelect='true'", "ab", "ABc2")]
    [InlineData("allowMultiSelect='true' multiSelectMaxCount='2'", "ab", "AB(c)2")]
    [InlineData("allowMultiSelect='true' multiSelectMaxCount='2'", "abcb", "Abc3")]
    public void A_group_says_which_toggles_are_on_together(string rules, string taps, string on)
    {
        var group =
            Stage.Show<VelmoraToggleGroup>(
                $"<Row with='VelmoraToggleGroup' {rules} anchor='center' size='600 80'>"
                    + $"{string.Concat("abc".Select(name => $"<VelmoraToggle style='chip' name='{name}' caption='{name}' size='100 54'/>"))}</Row>");
        var told = 0;
        foreach (var toggle in group.Toggles)
            toggle.Clicked += () => told++;
        // A letter's place in `"abc"` is the toggle's place in the group, so the markup has to
        // keep that order.
        foreach (var tap in taps)
            Player.Tap(group.Toggles["abc".IndexOf(tap)]);

        // With two allowed, `ab` switches both on and closes c: `AB(c)2`. In `abcb` the tap on c
        // is not told, then b goes off and c can be chosen again: `Abc3`. A second tap on the
        // toggle that has to stay on changes nothing but is still told, as in `aBc2`.
        Assert.Equal(on,
            string.Concat(group.Toggles.Select(toggle => toggle.isOn ? toggle.Name.ToUpper() : toggle.Interactable ? toggle.Name : $"({toggle.Name})")) + told);
    }

    [Fact]
    public void What_is_still_closed_says_what_opens_it()
    {
        var clicks = 0;
        var page = Stage.Show("""
            <Object with="VelmoraToggleGroup">
              <VelmoraButton style="gold" name="Forge" caption="鍛造" unlockType="Craft" anchor="left" pos="50 0" size="176 80"/>
              <VelmoraTab style="tab" name="One" caption="一" isOn="true" showObjs="First, Both" anchor="center" size="168 80"/>
              <VelmoraTab style="tab" name="Two" caption="二" unlockType="Craft" showObjs="Second, Both" anchor="right" pos="-50 0" size="168 80"/>
              <Label name="First" anchor="bottom" size="300 80">第一頁</Label>
              <Label name="Second" anchor="bottom" size="300 80">第二頁</Label>
              <Label name="Both" anchor="top" size="300 80">兩頁都有</Label>
            </Object>
            """);
        var button = page.Find("Forge")!.Get<VelmoraButton>()!;
        button.Clicked += () => clicks++;
        // Taken from the tables, so the test follows when another quest opens the craft.
        var opener = VelmoraTable.Quest.Get(ProgressLock.instance.Craft)!.name;

        foreach (var closed in new[] { "Forge", "Two" })
        {
            Player.Tap(page.Find(closed)!);
            Player.WaitToSee(opener);
            // The message has to be closed and gone before the next control can be tapped.
            Player.Tap("確認");
            Player.Wait(0.5f);
        }
        // A locked button doesn't tell its click, and a locked tab leaves the first one on. `Both`
        // belongs to both tabs and so is seen before and after the change.
        Assert.Equal((0, true, false, true), (clicks, Player.Sees("第一頁"), Player.Sees("第二頁"), Player.Sees("兩頁都有")));

        PlayerData.instance.RecordData.QuestList.Add(ProgressLock.instance.Craft);
        // Only the button is told to look at its lock again; the tab opens at its next tap without
        // that.
        button.UpdateLockState();
        Player.Tap("鍛造");
        Player.Tap("二");
        Assert.Equal((1, false, true, true), (clicks, Player.Sees("第一頁"), Player.Sees("第二頁"), Player.Sees("兩頁都有")));
    }

    [Fact]
    public void A_movement_goes_both_ways_and_tells_when_it_is_there()
    {
        Expect("Playing Backwards");
        var tweener = Stage.Show<UITweener>("""
            <Image with="UITweener" style="plate" anchor="center" size="100 100">
              <UITweener.sequence><Move from="0 -80" to="0 0"/><Fade from="0.2" to="1" addType="Join"/></UITweener.sequence>
            </Image>
            """);
        var (image, told) = (tweener.Get<Image>()!, "");

        // Neither going back from the start nor a second start on the way may call its callback;
        // of these three only `1` is told.
        tweener.Play(false, () => told += "too early");
        tweener.Play(true, () => told += "1");
        tweener.Play(true, () => told += "never");
        // The movement takes its starting place at once, before any frame has passed.
        Assert.Equal(-80, image.Rect.AnchoredPosition.Y);
        Player.Wait(0.4f);
        // The fade is joined to the move and runs beside it, so both are at their end by now.
        Assert.Equal((0f, 1f, "1"), (image.Rect.AnchoredPosition.Y, image.Alpha, told));

        tweener.Play(false, () => told += "2");
        Player.Wait(0.4f);
        Assert.Equal((-80f, 0.2f, "12"), (image.Rect.AnchoredPosition.Y, image.Alpha, told));
    }

    [Theory]
    [InlineData("a", "b", "100 175 200")]                            // another knight, after 0.6 s and at the end
    [InlineData("a", "a", "100 175 200")]
    [InlineData("", "a", "0 200 200")]                              // there was nothing to count from
    public void Ratings_count_up_to_what_they_become(string before, string after, string seen)
    {
        var power =
            Stage.Show<UICombatPower>(
                "<UICombatPower size='400 100'><Label name='AtkValue'/><Label name='DefValue'/><Label name='HealValue'/><Row size='400 20'><Image "
                + "name='AtkBar' with='LayoutItem'/><Image name='DefBar' with='LayoutItem'/><Image name='HealBar' with='LayoutItem'/></Row></UICombatPower>");
        static Stats Strong(int health) => new() { MaxHpMonster = health, PatkMonster = 30, WillpowerMonster = 20 };
        // An empty name means that no earlier rating is sent, and the label still stands at 0. The
        // control has to be shown before this, as it learns of ratings through the event.
        if (before.Length > 0)
            EventManager.Send(EventID.PlayerDataStats, new(Strong(100), before, IsAtOnce: true));
        var texts = power.DefValue.Text;
        EventManager.Send(EventID.PlayerDataStats, new(Strong(200), after));
        // Looks 0.65 s and 1.05 s after the second event. Coming from 100 the label reads 175 and
        // then 200; with no earlier rating it reads 200 both times.
        foreach (var wait in new[] { 0.65f, 0.4f })
        {
            Player.Wait(wait);
            texts += " " + power.DefValue.Text;
        }
        Assert.Equal(seen, texts);
    }

    [Fact]
    public void Each_of_three_quick_clicks_but_the_first_is_a_double_one()
    {
        var clicks = 0;
        var image = Stage.Show<VelmoraDoubleClickTrigger>("<Image style='plate' with='VelmoraDoubleClickTrigger' anchor='center' size='100 100'/>");
        image.OnDoubleClick.Add(() => clicks++);
        // The taps fall at 0, 0.1, 0.2 and 0.8 s. The second and third follow closely enough to
        // count; the fourth comes 0.6 s after the third and begins anew.
        foreach (var pause in new[] { 0.1f, 0.1f, 0.6f, 0.1f })
        {
            Player.Tap(image);
            Player.Wait(pause);
        }
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void Effects_pop_up_in_bursts_and_are_used_again()
    {
        var bursts = Stage.Show<tsAnimationComp>("""
            <Object with="tsAnimationComp" tsAnimationComp.delayPlayTime="0.5" tsAnimationComp.maxCount="4" tsAnimationComp.times="2">
              <Image name="EffectTemplate" template="true" with="Animator" style="gem" size="40 40"/>
            </Object>
            """);
        // Set while the delay of half a second still runs, so the first burst already has its
        // clip, which fades out within 0.3 s.
        bursts.EffectTemplate.Controller = AnimatorController.Parse("start DoPlay\nclip DoPlay 0.3\n    alpha 0 1, 0.3 0");
        int Seen() => bursts.Object.AllBelow<Animator>(includeInactive: false).Count;
        Player.Wait(0.3f);
        Assert.Equal(0, Seen());
        Player.Wait(0.35f);
        // At 0.65 s the delay is over and the first effects are out, not yet faded.
        Assert.Equal(2, Seen());
        Player.Wait(2.5f);
        // `Times` counts down from 2 and stands at 0 when the bursts are over.
        Assert.Equal((0, 0), (Seen(), bursts.Times));
        // Finished effects wait in the pool that belongs to this template and this parent. Both
        // ends of the range are allowed.
        Assert.InRange(PoolManager.Instance.GetPool(bursts.EffectTemplate.Object, bursts.Object).Count, 2, 5);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("ToggleSpriteSwap.selectedSprite='builtin#emblem'", false)]
    public void A_toggle_can_show_a_picture_of_its_own(string picture, bool hides)
    {
        var toggle = Stage.Show<Toggle>(
            $"<Toggle sprite='builtin#rays' with='ToggleSpriteSwap' ToggleSpriteSwap.defaultState='true' {picture} anchor='center' size='80 80'/>");
        var image = toggle.Get<Image>()!;
        // Without a picture of its own the toggle keeps the plain image while on and hides it when
        // off. With one, the picture lies over the image while on, and when off the image stays
        // visible without it.
        Assert.Equal((true, true, hides), (toggle.IsOn, image.IsEnabled, image.OverrideSprite is null));
        Player.Tap(toggle);
        Assert.Equal((false, !hides, true), (toggle.IsOn, image.IsEnabled, image.OverrideSprite is null));
    }

    /// <summary>
    /// The quotes are part of the text, so it can stand directly after an attribute's equals sign.
    /// </summary>
    const string TwoPictures = "'builtin#rays, builtin#emblem'";

    [Fact]
    public void Clicks_lead_through_all_pictures_and_begin_anew()
    {
        var states =
            Stage.Show<MultiStateImage>($"<Image with='MultiStateImage' targetSprites={TwoPictures} isInteractable='true' anchor='center' size='80 80'/>");
        // The first picture is state 0, so one tap leads to 1, the next wraps round to 0.
        foreach (var state in new[] { 1, 0, 1 })
        {
            Player.Tap(states);
            Assert.Same(states.targetSprites[state], states.Get<Image>()!.OverrideSprite);
        }
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(1, 1)]
    [InlineData(9, 1)]
    public void A_toggle_can_have_several_pictures_for_one_state(int index, int shown)
    {
        var choice = Stage.Show<VelmoraToggleSpriteSwitch>($"<VelmoraToggle with='VelmoraToggleSpriteSwitch' sprites={TwoPictures} size='80 80'/>");
        // An index outside the list is brought to its nearest end: -1 becomes 0, and 9 becomes 1
        // with two pictures.
        choice.Index = index;
        Assert.Same(choice.Sprites[shown], choice.Get<VelmoraToggle>()!.Select);
    }

    [Fact]
    public void Pictures_take_turns_during_a_download()
    {
        var download = Stage.Show<UIDownload>($"<UIDownload images={TwoPictures}><Image name='loopImage'/></UIDownload>");
        // Looks three times, 15.1 s apart; a picture that stayed the same would leave only one
        // entry.
        var seen = new HashSet<Sprite?>();
        for (var i = 0; i < 3; i++)
        {
            Player.Wait(15.1f);
            seen.Add(download.loopImage.Sprite);
        }
        Assert.Equal(2, seen.Count);
    }

    [Fact]
    public void A_list_says_that_it_is_empty()
    {
        var list = Stage.Show<ScrollView>("<ScrollView anchor='center' size='400 300'><Column name='Content'/><Label name='Empty'>還沒有東西</Label></ScrollView>");
        Assert.True(Player.Sees("還沒有東西"));
        new SceneObject("Row", list.Content!.Object).Add<Image>();
        // The list notices its new row only as frames go by.
        Player.Wait(0.1f);
        Assert.False(Player.Sees("還沒有東西"));
    }

    [Theory]
    [InlineData(450, 500, false)]
    [InlineData(500, 450, true)]
    public void Only_spending_makes_a_currency_pulse(int before, int after, bool pulses)
    {
        // Has to be set before the control is shown, so that the change below is the only one it
        // sees.
        PlayerData.instance.Money = before;
        var efx = Stage.Show<UICoinConsumeEfx>("<Image style='plate' with='UICoinConsumeEfx' size='100 100'/>");
        PlayerData.instance.Money = after;
        Player.Wait(0.1f);
        Assert.Equal(pulses, efx.Object.LocalScale.X > 1.01f);
        Player.Wait(0.4f);
        // The pulse is over after half a second, and the size is back to 1 within three decimals.
        Assert.Equal(1, efx.Object.LocalScale.X, 3);
    }

    [Fact]
    public void A_page_that_nobody_touches_costs_nothing()
    {
        Controls(Stage);
        // `Controls` leaves a field focused, which would count as somebody touching the page.
        InputField.Focused!.Leave();
        // Lets the movements begun by `Controls` come to rest before measuring.
        Player.Wait(3);
        var (layouts, bytes) = (InterfaceWork.Layouts, GC.GetAllocatedBytesForCurrentThread());
        // Frames are stepped directly, so that little but their own work lies between the two
        // readings. The bytes are those of this thread alone; what others allocate doesn't show.
        for (var i = 0; i < 60; i++)
            Host.Frame();

        Assert.Equal((0, 0), (InterfaceWork.Layouts - layouts, GC.GetAllocatedBytesForCurrentThread() - bytes));
    }
}
