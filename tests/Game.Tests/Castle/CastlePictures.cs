using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>The castle at different times of a player's life.</summary>
static class CastlePictures
{
    [Picture(NeedsWholeGame = true)]
    internal static void Castle(Stage stage)
    {
        Enter(stage);
        stage.Player.WaitFor(static () => World.First<S003>()!.Members.All(static place => place.Object.GetBelow<VelmoraAvatar>(includeInactive: true) is { IsActive: true }), "all friends", 60);
        stage.Player.Wait(0.6f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Castle_talk(Stage stage)
    {
        Castle(stage);
        stage.Player.Tap("Members_2");
        stage.Player.WaitFor(static () => UICanvasBase.GetUI<DialogUI>() is { uiCanvasGroup.Alpha: 1 }, "a friend's words");
    }

    /// <summary>Something waits behind everything that can carry a mark, and the hall's signs are on.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Castle_marks(Stage stage)
    {
        Castle(stage);
        var player = PlayerData.instance;
        player.RecordData.QuestList.Add(2036);
        player.RecordData.HeroList = new() { [101] = new() { level = 1 } };
        foreach (var (thing, place) in new (PromptSet, object?)[] { (PromptSet.Smithy_HasCompleted, 2), (PromptSet.Hero_HasDialog, null), (PromptSet.Gacha_Free, null), (PromptSet.Inventory_NewItems, player.ListItemData[0].uid) })
            PromptCacheMgr.Instance.SetPrompt(thing, true, place);
        World.First<S003>()!.UpdateAllPrompts();
        stage.Player.Wait(0.3f);
    }

    /// <summary>A player with friends and something to learn comes home.</summary>
    internal static S003 Enter(Stage stage, int friends = 5)
    {
        stage.Settle();
        var player = PlayerData.instance;
        CharacterPictures.Grow(player);
        (string Name, EJob Job, EGender Gender, int Armour)[] order =
        [
            ("雪粥", EJob.mage, EGender.Female, 0), ("石頭", EJob.fighter, EGender.Male, 0), ("阿弦", EJob.bard, EGender.Female, 0), ("鹿鳴", EJob.shaman, EGender.Female, 0), ("慢慢", EJob.priest, EGender.Male, 0),
        ];
        player.FriendData = [.. order.Take(friends).Select((friend, i) => new FriendData
        {
            user_id = $"friend{i}", name = friend.Name, job = friend.Job, Display = new DisplayData { equipment_head = 1 },
            KnightData = Look(i + 1, friend.Gender) with { Job = friend.Job }, EquipmentData = Wear(friend.Job, i),
        })];
        VelmoraSceneManager.instance.CurrentTownName = "s012";
        VelmoraSceneManager.instance.LoadScene(SceneName.s003);
        stage.Player.WaitFor(static () => World.First<S003>()?.Player is { IsActive: true } && !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf, "the castle", 60);
        return World.First<S003>()!;
    }

    static EquipmentData Wear(EJob job, int friend)
    {
        var show = ClassShow.Of(job);
        PlayerData.instance.ListItemData.Add(new ItemData { uid = $"armour{friend}", item_id = show.Armour });
        PlayerData.instance.ListItemData.Add(new ItemData { uid = $"helmet{friend}", item_id = show.Helmet });
        return new EquipmentData { equipment_6 = $"armour{friend}", equipment_5 = $"helmet{friend}" };
    }

    static KnightData Look(int number, EGender gender)
    {
        var male = gender == EGender.Female ? 0 : VelmoraAvatar.GENDER_ENUM_MALE_INDEX;
        return new()
        {
            Gender = gender, Body = (EBody)male, Face = (EFace)male, SkinColor = (ESkinColor)(male + number % 3), HairStyle = (EHairStyle)(male + number * 2), HairColor = (EHairColor)number,
            EyeBrowColor = (EHairColor)number, Eye = (EEye)(male + number), EyeColor = (EEyeColor)number, EyeBrow = (EEyeBrow)(number % 5), Mouth = (EMouth)(number % 7), MouthScale = 1.2f,
        };
    }
}
