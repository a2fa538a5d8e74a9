using Xunit;

namespace Velmora.Protocol.Tests;

[Collection("ProtocolLog")]
public sealed class TableQuestionTests
{
    // 60 points for the first level, 120 more for the second and so on; 3300 fill all ten.
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(59, 0, 59)]
    [InlineData(60, 1, 0)]
    [InlineData(179, 1, 119)]
    [InlineData(180, 2, 0)]
    [InlineData(3299, 9, 599)]
    [InlineData(3300, 10, 0)]
    [InlineData(3400, 10, 100)]
    public void Friendship_grows_in_levels(int points, int level, int left)
    {
        var table =
            new Entity_Parameter { param = [.. Enumerable.Range(1, 10).Select(n => new Entity_Parameter.Param { id = $"FRIENDSHIP_{n}", value = 60 * n })] };

        Assert.Equal((level, left), (VelmoraTableUtility.GetFriendshipLevel(table, points), VelmoraTableUtility.GetFriendshipExp(table, points)));
        Assert.Equal(level < 10 ? 60 * (level + 1) : 0, VelmoraTableUtility.GetFriendshipNextExp(table, level));
    }

    // Presents 1 to 3 are answered by class, level and gender; the answer's id is its type. 4 can't be given, 5 has no answers.
    [Theory]
    [InlineData(1, EJob.warrior, 0, true, ReturnType.Warrior)]
    [InlineData(1, EJob.fighter, 0, true, ReturnType.Fighter)]
    [InlineData(1, EJob.assassin, 0, true, ReturnType.Assassin)]
    [InlineData(2, EJob.bard, 3, true, ReturnType.LevelHigherThanTarget)]
    [InlineData(2, EJob.bard, -1, true, ReturnType.LevelLowerThanTarget)]
    [InlineData(3, EJob.bard, 0, false, ReturnType.NotSameGender)]
    [InlineData(3, EJob.bard, 0, true, ReturnType.SameGender)]
    [InlineData(2, EJob.bard, 0, true, (ReturnType)(-1))]
    [InlineData(4, EJob.bard, 0, true, (ReturnType)(-1))]
    [InlineData(5, EJob.bard, 0, true, (ReturnType)(-1))]
    public void Friends_answer_a_present_as_they_are(int present, EJob job, int levelAhead, bool isSameGender, ReturnType answer)
    {
        var items = new Entity_Item { param = [.. new[] { 1, 2, 3, 0, 9 }.Select((group, i) => new Entity_Item.Param { id = i + 1, return_id = group })] };
        var returns = new Entity_Return
        {
            param = [.. Enum.GetValues<ReturnType>().Where(type => type > 0).Select(type => new Entity_Return.Param
            {
                id = (int)type, type = (int)type,
                group = type <= ReturnType.Shaman ? 1 : type <= ReturnType.LevelLowerThanTarget ? 2 : 3,
                type_group = type <= ReturnType.Shaman ? 1 : type <= ReturnType.LevelLowerThanTarget ? 2 : 4,
            })],
        };

        Assert.Equal((int)answer, VelmoraTableUtility.GetReturnId(items, returns, present, job, levelAhead, isSameGender));
    }

    // The set is helmet 7 and armour 8; what is worn beside it plays no part.
    [Theory]
    [InlineData("7", "8", "5", true)]
    [InlineData("8", "7", "", false)]
    [InlineData("7", "", "8", false)]
    public void A_set_counts_when_each_piece_is_in_its_slot(string helmet, string armour, string cloak, bool isComplete)
    {
        var sets = new Entity_FullSet { param = { new() { id = 1, item_id_4 = 7, item_id_5 = 8 } } };
        var worn = new EquipmentData { equipment_5 = helmet, equipment_6 = armour, equipment_8 = cloak };

        Assert.Equal(isComplete, VelmoraTableUtility.GetFullSet(sets, worn, uid => new ItemData { uid = uid, item_id = int.Parse(uid) }) is not null);
    }

    [Theory]
    [InlineData("MyAbc", true, false)]
    [InlineData("xyz", true, false)]
    [InlineData("xyz", false, true)]
    [InlineData("Up", true, true)]
    public void Names_keep_to_more_words_than_talk(string text, bool isName, bool isAllowed) => Assert.Equal(isAllowed, WordFilter.Allows(Words, text, isName));

    [Theory]
    [InlineData("so bad, bad", "so***,***")]
    [InlineData("a b\u3000c", "abc")]
    public void Forbidden_words_are_masked(string text, string masked) => Assert.Equal(masked, WordFilter.Mask(Words, text));

    static readonly Entity_ForbiddenWord Words = new() { param = [new() { word = "" }, new() { word = "UP" }, new() { word = "bad" }, new() { word = "abcd" },
        new() { word = "myabc" }, new() { word = "xyz", flag = 1 }] };
}
