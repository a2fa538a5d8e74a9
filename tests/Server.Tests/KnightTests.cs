/*
 * Checks what a player may choose and change about a knight: name, job, looks, skills, and the
 * comments written about skills. Each test begins an adventure of its own, sends requests as the
 * game would, and compares the reply or the return code. Where a test needs money, things or
 * experience, it puts them straight into the player's state with Change or Find, so that the
 * request under test is the one thing that can fail.
 */
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

public class KnightTests
{
    [Fact]
    public async Task A_new_knight_begins_with_its_things_and_two_friends()
    {
        using var player = await Adventure.Begin(EJob.mage);
        var start = await player.Do<DSceneLogin>(new USceneLogin());
        Assert.Equal(("顧湯的", 3, 1), (start.userData!.Name, start.userData.Job, start.userData.Level));
        Assert.Equal((EJob.mage, 0), (start.userData.KnightData!.Job, start.userData.KnightData.BodyItemId));

        var order = (await player.Do<DSceneFriend>(new USceneFriend())).friendList!.Members<FriendRecord>();
        Assert.Equal([EJob.warrior, EJob.priest], order.Select(member => member.job));
        // Throws if two things share a uid, so this also checks that uids differ.
        var bag = start.userInventory!.InventoryList!.ToDictionary(item => item.uid);
        // What a friend wears lies in the player's own bag, and the thing's info names the friend
        // who wears it. Places with nothing in them have an empty uid and are passed over.
        Assert.All(order, member => Assert.All(Json.Read<EquipmentData>(member.equipment!)!.GetList().Where(uid => uid != ""),
            uid => Assert.Equal(member.user_id, bag[uid!].info!.user_id)));

        // The account has its knight already, so a second one is refused although name and job
        // differ.
        Assert.Equal(EReturnCode.USER_EXIST_ERROR, await player.Try(new UCreateUser { Name = "別人", Job = EJob.mage, Appearance = new KnightData() }));
    }

    /// <summary>
    /// The second device signs in to the first one's server and has no knight yet. All refusals
    /// have to come before the one success, because a knight once made would turn every later
    /// answer into USER_EXIST_ERROR.
    /// </summary>
    [Fact]
    public async Task Names_and_looks_have_to_be_sound()
    {
        using var first = await Adventure.Begin();
        using var second = await first.Server.SignIn("another device");
        async Task<EReturnCode> Create(string name, KnightData? look = null, EJob job = EJob.bard) =>
            (await second.Send<DCreateUser>(new UCreateUser { Name = name, Job = job, Appearance = look ?? new KnightData() })).ReturnCode;

        Assert.Equal(EReturnCode.USERNAME_EMPTY, await Create(""));
        // One letter, ten letters, markup, wide spaces alone, a zero-width space, Hangul fillers
        // that show nothing, a private-use character, and names that are not to be had. The name
        // is passed as the message, so a failure tells which one got through.
        foreach (var name in (string[])["湯", "一個比桌子還長的名字", "<b>湯</b>", "　　", "兩\u200B碗", "\u3164\u3164", "兩\uE000碗", "袁方", "顧湯的"])
            Assert.True(await Create(name) == EReturnCode.USERNAME_ERROR, name);
        // A single letter is refused as USERNAME_ERROR, as above, so a word of two to five letters
        // is picked to reach the check for forbidden words.
        Assert.Equal(EReturnCode.FORBIDDENWORD_ERROR, await Create(Adventure.Tables.ForbiddenWord.param.Find(row => row.word.Length is > 1 and < 6)!.word));
        Assert.Equal(EReturnCode.JOB_ERROR, await Create("續碗的", job: EJob.referee));
        Assert.Equal(EReturnCode.CREATE_USER_ERR, await Create("續碗的", new KnightData { Gender = EGender.Male }));        // with a girl's hair and skin
        Assert.Equal(EReturnCode.CREATE_USER_ERR, await Create("續碗的", new KnightData { HairColor = (EHairColor)99 }));
        // 3e38 is still a finite float, so a check for infinity or NaN alone would let it pass.
        Assert.Equal(EReturnCode.CREATE_USER_ERR, await Create("續碗的", new KnightData { EyeScale = 3e38f }));
        // The first character takes two UTF-16 units, a surrogate pair, and has to pass as an
        // ordinary letter; so do the space and the wide exclamation mark.
        Assert.Equal(EReturnCode.RETURN_SUCCESS, await Create("𠮷 碗！"));
        Assert.Equal(EReturnCode.PARMETER_ERROR,
            await first.Try(new UChangeDisplay { displayList = $$"""{ "{{first.Uid}}": { "fashion_all": 2000000000 } }""" }));
    }

    [Fact]
    public async Task A_new_face_costs_diamonds_and_changes_nothing_else()
    {
        using var player = await Adventure.Begin(EJob.paladin);
        // Job and body are sent along with other values than the knight has. The reply must still
        // show paladin and 0: the hair is taken over, these two are not.
        var look = new UChangeAppearance { appearance = new KnightData { HairStyle = EHairStyle.Girl_09, Job = EJob.shaman, BodyItemId = 7 } };
        Assert.Equal(EReturnCode.NOT_ENOUGH_COIN, await player.Try(look));
        player.Change<Purse>(purse => purse.Add(ItemCoinType.diamondFree, 130));
        var changed = await player.Do<DChangeAppearance>(look);
        // 130 free diamonds were put in and 30 are left, so the new face took 100.
        Assert.Equal((30, EHairStyle.Girl_09, EJob.paladin, 0),
            (changed.Coins!["diamondFree"], changed.Appearance!.HairStyle, changed.Appearance.Job, changed.Appearance.BodyItemId));
    }

    [Fact]
    public async Task What_was_written_about_a_skill_stays_when_it_rises()
    {
        using var player = await Adventure.Begin();
        var skill = (await player.Knight()).Skill!.Skill02!;
        await player.Do<DSendBullet>(new USendBullet { BulletList = $$"""[{"friend_user_id":"{{player.Uid}}","skill_id":{{skill.id}},"content":"門在左邊"}]""" });

        // Each rank of a skill is a row with an id of its own that points back to the rank before
        // it. Comments are kept by skill id, so they have to move to the new id when the skill
        // rises.
        var next = Adventure.Tables.Skill.param.Find(row => row.privious_id == skill.id)!;
        player.Find(next.item_id_01, next.item_count_01);
        // Not every rank needs a second material; an id of 0 means there is none to find.
        if (next.item_id_02 > 0)
            player.Find(next.item_id_02, next.item_count_02);
        player.Change<Purse>(purse => purse.Add(ItemCoinType.money, next.gold));
        var risen = (await player.Do<DSkillUpgrade>(new USkillUpgrade { SkillId = "skill_02" })).SkillUpgradeData!;
        Assert.Equal((next.id, "門在左邊"), (risen.Skills!.Skill02!.id, risen.Danmaku![$"{next.id}"][0].content));
        // Exactly the rank's gold was put in, so nothing may be left.
        Assert.Equal(0, risen.Money);
    }

    /// <summary>
    /// The comment names the skill as it was before the friend rose, and has to be found under the
    /// skill the friend has now. The NotEqual check makes sure that the skill has really changed;
    /// without it the test could pass without proving anything.
    /// </summary>
    [Fact]
    public async Task A_comment_arrives_though_the_same_fight_has_made_the_friend_better()
    {
        using var player = await Adventure.Begin();
        var (skill, rude) = (SkillOf((await player.Order())[0]), Adventure.Tables.ForbiddenWord.Get(0)!.word);
        player.Change<Knight>(static knight => knight.Exp = 200_000);       // friends keep up with the player
        var friend = (await player.Order())[0];
        Assert.NotEqual(skill, SkillOf(friend));

        await player
            .Do<DSendBullet>(new USendBullet { BulletList = $$"""[{"friend_user_id":"{{friend.user_id}}","skill_id":{{skill}},"content":"門在左邊，{{rude}}"}]""" });

        var comments = Json.Read<Dictionary<string, List<BulletData>>>((await player.Order())[0].danmaku!)!;
        // The forbidden word becomes as many asterisks as it has letters, and the rest of the
        // sentence stays. The newest comment is the last in the list.
        Assert.Equal("門在左邊，" + new string('*', rude.Length), comments[$"{SkillOf(friend)}"][^1].content);

        static int SkillOf(FriendRecord friend) => Json.Read<SkillParseData>(friend.skill!)!.Skill02!.id;
    }
}
