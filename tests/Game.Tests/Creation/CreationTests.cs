/*
 * Plays the making of a knight from the first tap to the town, and the later change of its look
 * with and without enough diamonds. Choices are made by tapping names and labels through Choose,
 * then compared with the knight in PlayerData or on the avatar. Some tests start the game or sign
 * in again to see that the result was kept. Two more cover a lost answer and a missing talk after
 * the film, and the last checks looks drawn by lot against the server's rules.
 */
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>A knight is made, and made anew, as a player does it.</summary>
public sealed class CreationTests : WholeGameTest
{
    /// <summary>
    /// Four characters to the eye but five chars in a string, as the first one is a surrogate pair;
    /// with the space and the wide mark it tests how names are counted and kept.
    /// </summary>
    const string Name = "𠮷 湯！";

    [Fact]
    public void A_knight_is_made_feature_by_feature_and_stays_as_it_was_made()
    {
        BeginAsGuest();
        Choose("眼睛", "Eye5", "randomBtn", "復原");                 // a new look doesn't make the choice forgotten
        Assert.Equal(0, World.First<EyePage>()!.Chosen);
        Choose("膚色", "男騎士", "SkinColor2", "髮型", "HairStyle6", "HairColor5", "眉毛", "EyeBrow3", "眼睛");
        CheckWayBack();
        Choose("Eye2", "EyeColor4", "嘴巴", "Mouth5", "職業");
        // The buttons for the hair styles take on the hair colour chosen above.
        Assert.All(World.First<CreateCharacterUI>()!.Object.AllBelow<CreateCharacterHairStyleBtn>(),
            static style => Assert.Equal(Color.Parse("F3BF5C"), style.imageDye.Image.Color));
        var knight = World.First<VelmoraAvatar>()!.Object;
        Player.Drag(Player.Find<DragTrigger>("Stage"), new(200, 0));
        Assert.InRange(knight.Forward.X, 0.3f, 1);                 // its front follows the finger

        // The three texts break one rule each: one character is too few, nine are one too many,
        // and two wide spaces are long enough but show nothing.
        Player.Type("nameField", "湯");
        Player.WaitToSee("至少要 2 個字");
        Player.Type("nameField", "湯湯水水多喝一點吧");
        Player.WaitToSee("最多 8 個字");
        Player.Type("nameField", "\u3000\u3000");
        Player.WaitToSee("看不見的字");
        Player.Tap("nameField");
        Player.Type("混");                                         // while it is being mended, nothing is wrong
        Assert.False(Player.Sees("看不見的字"));
        Player.Type("nameField", "混蛋");
        Player.WaitToSee("不能使用的字詞");
        Player.Tap("建立騎士");
        Player.WaitToSee("請先選擇職業");                            // the lot has drawn one, the player hasn't
        Player.Back();
        Player.Back();                                              // closes the message, and then leads nowhere
        Assert.True(Player.Sees("建立騎士"));
        Choose("Job6");
        Choose("隱藏頭盔", "返回", "髮型", "女騎士");
        Assert.Equal(0, World.First<VelmoraAvatar>()!.KnightData.HairItemId);        // the hair can be seen, whoever wears it
        // Back from the female knight, the earlier choices for the male one must still stand, for
        // CheckKnight expects them.
        Choose("男騎士", "選擇職業");
        var skill = VelmoraTable.Skill.Get(VelmoraTable.Job.Get(6)!.skill_id_01)!;
        TipUI.instance.Open(Player.Find<TipButton>("listSkill_0"));
        Player.WaitToSee(skill.name);
        TipUI.instance.Close();
        // The field still holds the forbidden word. It has two characters, so its length is right,
        // yet the button answers with the general message about length.
        Player.Tap("建立騎士");
        Player.WaitToSee("角色名稱最少2字 最多8字");
        Confirm();
        Player.Type("nameField", Name);
        Player.WaitToSee("這個名字可以使用");
        Player.Tap("建立騎士");

        SkipFilm();
        GoStraightToTown();
        CheckKnight();

        // The second check comes after a new start, so it sees what was stored and not what was
        // left in memory.
        StartGame();
        WaitForTitle();
        Player.Tap("Touch");
        Player.WaitToSee(Name, atMost: 60);
        CheckKnight();
    }

    /// <summary>What was changed last is as usual again, and nothing else.</summary>
    void CheckWayBack()
    {
        var (page, look) = (World.First<EyePage>()!, World.First<VelmoraAvatar>()!.KnightData);
        Choose("Eye5");
        page.sliderEyeU.Value = .1f;
        Choose("復原");
        // Only the slider goes back, the eye chosen before it stays at 5.
        Assert.Equal((5, 0f), (page.Chosen, look.EyeUV.X));
        Choose("Eye20", "復原");
        // Undoing a choice of eye leads to the first one, 0, and not to the 5 that was chosen
        // earlier.
        Assert.Equal((0, EEye.B211), (page.Chosen, look.Eye));
        page.sliderEyeScale.Value = 1.2f;
        Choose("預設", "復原");
        Assert.Equal((0, 1f), (page.Chosen, look.EyeScale));
    }

    /// <summary>
    /// Waits until the button is gone, so that the next tap doesn't meet the closing message.
    /// </summary>
    void Confirm()
    {
        Player.Tap("確認");
        Player.WaitFor(() => !Player.Sees("確認"), "the end of the message");
    }

    /// <summary>The one in town looks as it was made.</summary>
    void CheckKnight()
    {
        // Found by its Uid, as an avatar in town may belong to somebody else.
        Player.WaitFor(() => World.All<VelmoraAvatar>().Exists(static knight => knight.UID == PlayerData.instance.Uid), "the knight in town");
        var look = PlayerData.instance.Knight;
        // The buttons count from 0 and the names in the enums from 1, A or 11: HairStyle6 is
        // Boy_07, HairColor5 is F, Eye2 is B213 and Mouth5 is B316. The brows were given no colour
        // and take that of the hair.
        Assert.Equal(
            (EGender.Male, ESkinColor.Boy_03, EHairStyle.Boy_07, EHairColor.F, EEyeBrow.B114, EHairColor.F, EEye.B213, EEyeColor.E, EMouth.B316, EJob.bard),
            (look.Gender, look.SkinColor, look.HairStyle, look.HairColor, look.EyeBrow, look.EyeBrowColor, look.Eye, look.EyeColor, look.Mouth, look.Job));
    }

    [Fact]
    public void A_knight_whose_making_was_never_answered_can_still_set_out()
    {
        BeginAsGuest();
        var made = false;
        // The request goes past the screen, so a knight exists of which the screen knows nothing.
        // Making it again under the same name must then lead on and not fail.
        VelmoraLoginManager.instance.CreateKnight(new UCreateUser { Name = "阿湯", Job = EJob.priest, Appearance = new KnightData() },
            (success, _) => made = success);
        Player.WaitFor(() => made, "the knight");

        MakeKnight("阿湯");

        Player.WaitToSee("阿湯");
    }

    [Fact]
    public void Without_a_talk_the_first_fight_follows_the_film()
    {
        Expect("UIScenario");
        var stage = StartOnStage();
        stage.SignIn();
        var screen = stage.Load<CreateCharacterUI>(CreateCharacterUI.ASSET_NAME);
        var opening = Scheduler.Run(screen.StartOpen());
        Player.WaitFor(() => opening.IsDone, "the knight");
        // An empty scenario takes the place of the built-in one before the film is started, so
        // that the talk after it can't be found. The real bundle is opened again once this has
        // been logged, before the fight is awaited.
        Bundle.Open(Bundle.BuiltIn, BundleBytes.Of(("UIScenario.xml", "<Object/>"u8.ToArray())));
        Scheduler.Run(screen.StartPlayOpening());
        Player.WaitFor(static () => World.First<OpeningFilm>() is { IsPlaying: true }, "the film", atMost: 60);
        World.First<OpeningFilm>()!.Stop();
        Player.WaitFor(() => Lines.Exists(static line => line.Contains("is no UIScenario")), "the talk that doesn't come");
        Bundle.Open(Bundle.BuiltIn, File.OpenRead(Runtime.Options.BuiltIn!));
        Player.WaitFor(static () => World.First<BattleManager>() is not null, "the fight", atMost: 60);
    }

    [Fact]
    public void A_new_look_that_is_not_paid_for_is_forgotten()
    {
        BeginAsGuest();
        MakeKnight("阿湯");
        // Set before the copy in before is written, so that the comparison at the end includes it.
        PlayerData.instance.Knight.Mouth = EMouth.B330;             // the last of a long list
        var before = Json.Write(PlayerData.instance.Knight);

        ComeForANewLook();
        Choose("嘴巴");
        // Mouth19 is B330 counted from B311. The list must have moved to the chosen mouth for it
        // to be seen.
        Assert.True(Player.Sees(Player.Find<CreateCharacterBtn>("Mouth19")));
        Choose("randomBtn", "髮型", "HairStyle11");
        Player.Tap("完成");
        Player.WaitToSee("改變外觀需要 100 鑽石");
        Confirm();
        Player.Tap("取消");
        WaitForCastle();
        // The whole knight is compared, so no change tried on in the hall may have reached the
        // player's data.
        Assert.Equal(before, Json.Write(PlayerData.instance.Knight));
    }

    [Fact]
    public void A_new_look_is_worn_when_it_is_paid_for()
    {
        BeginAsGuest();
        MakeKnight("阿湯");
        OpenWelcomeLetter();

        ComeForANewLook();
        Choose("randomBtn", "髮型", "HairStyle11");
        Player.Tap("完成");
        Player.WaitToSee("持有鑽石：100");
        Player.Tap("確認");
        WaitForCastle();
        var after = PlayerData.instance.Knight;
        // The letter's 100 diamonds pay the price of 100 exactly, which leaves 0. The lot may
        // change the look, but gender and job stay as they were.
        Assert.Equal((EGender.Female, EHairStyle.Girl_12, EJob.warrior, 0), (after.Gender, after.HairStyle, after.Job, PlayerData.instance.DiamondAll));
        WhatIsKnown.Outlasts(SignInAnew);
    }

    void WaitForCastle() => Player.WaitFor(() => VelmoraSceneManager.instance.CurrentSceneName == "s003", "the castle");

    void ComeForANewLook()
    {
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.createcharacter, playTransition: false,
            new CreateCharacterSceneArgs(isRecreate: true));
        WaitForScene("createcharacter");
        WaitForHall();
    }

    /// <summary>Every new player gets one, with diamonds in it.</summary>
    void OpenWelcomeLetter()
    {
        var isOpen = false;
        // The list is asked for only when the claim has been answered, so isOpen stands for both
        // answers.
        VelmoraMessageMgr.RequestClaimAllReward(new UClaimAllReward(), _ => VelmoraMessageMgr.RequestGetMessageList(new UGetMessageList(), _ => isOpen = true));
        Player.WaitFor(() => isOpen, "the letter");
    }

    [Theory, InlineData(EGender.Female), InlineData(EGender.Male)]
    public void Looks_drawn_by_lot_are_whole_and_of_their_gender(EGender gender)
    {
        for (var i = 0; i < 300; i++)
        {
            var look = RandomLook.Draw(gender);
            // The values for male knights are shifted by GENDER_ENUM_MALE_INDEX; the remainder is
            // the number of the eye within its gender.
            var eye = (int)look.Eye % VelmoraAvatar.GENDER_ENUM_MALE_INDEX;
            Assert.Equal(gender == EGender.Male, (int)look.Eye >= VelmoraAvatar.GENDER_ENUM_MALE_INDEX);
            Assert.Contains((int)look.EyeBrow, RandomLook.EyeBrows(gender, eye));
            // Eyes 0 to 16 need a colour, and from 17 on it must be None.
            Assert.Equal(eye < 17, look.EyeColor != EEyeColor.None);
            Assert.Equal(look.HairColor, look.EyeBrowColor);
            Assert.InRange(look.Job, EJob.warrior, EJob.shaman);
            // Its result isn't looked at, so only an exception can make this line fail the test.
            Velmora.Server.Looks.Check(look, look.Job);             // as the server does
        }
    }
}
