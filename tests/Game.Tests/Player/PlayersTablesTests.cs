/*
 * Checks how a friend reacts to a present and how much experience a quest still gives. A present
 * is looked up in the item table, whose return_id leads to a group of return rows. A row whose
 * condition fits the friend supplies both the weight and the line to be said.
 */
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Game.Tests;

public sealed class PlayersTablesTests : GameTest
{
    public PlayersTablesTests()
    {
        var levels = new Entity_Character();
        // The rows run from level 0 to 14, so each stands at the index equal to its id and covers
        // the levels used below.
        levels.param.AddRange(Enumerable.Range(0, 15).Select(static level => new Entity_Character.Param { id = level }));
        TableManager.instance.Keep(levels);
    }

    // Present 1 is answered by class, 2 by level, 3 by gender; the player is a female knight of level 12.
    [Theory]
    [InlineData(1, EJob.fighter, 5, EGender.Male, 2, "打過癮了。")]
    [InlineData(1, EJob.assassin, 5, EGender.Male, 0, "")]
    [InlineData(2, EJob.bard, 13, EGender.Male, 1, "好，我教你一招。")]
    [InlineData(3, EJob.bard, 5, EGender.Female, 3, "那我們一人一個。")]
    [InlineData(3, EJob.bard, 5, EGender.Male, 0, "")]
    public void A_friend_answers_the_players_present(int present, EJob job, int level, EGender gender, int weight, string answer)
    {
        // When no row fits, the lookup logs this and gives 0 and an empty text.
        if (answer.Length == 0)
            Expect("內找不到返還類型");
        TableManager.instance
            .Keep(new Entity_Item { param = { new() { id = 1, return_id = 1 }, new() { id = 2, return_id = 2 }, new() { id = 3, return_id = 3 } } });
        // For present 2 the player's 12 is lower than the friend's 13, so row 2 fits: its exp of 1
        // is the weight, and dialog 12 the answer.
        TableManager.instance.Keep(new Entity_Return
        {
            param =
            {
                new() { id = 1, group = 1, type_group = 1, type = (int)ReturnType.Fighter, exp = 2, dialog_id_0 = 11 },
                new() { id = 2, group = 2, type_group = 2, type = (int)ReturnType.LevelLowerThanTarget, exp = 1, dialog_id_0 = 12 },
                new() { id = 3, group = 3, type_group = 4, type = (int)ReturnType.SameGender, exp = 3, dialog_id_0 = 13 },
            },
        });
        // These lines are handed to GetDialog directly and needn't be kept in the TableManager.
        var lines = new Entity_Dialog { param = { new() { id = 11, dialog_a = "打過癮了。" }, new() { id = 12, dialog_a = "好，我教你一招。" },
            new() { id = 13, dialog_a = "那我們一人一個。" } } };
        PlayerData.instance.Level = 12;
        PlayerData.instance.Knight = new() { Gender = EGender.Female };
        var friend = new FriendData { level = level, KnightData = new() { Job = job, Gender = gender } };

        Assert.Equal(weight, VelmoraTableUtility.GetWeighting(VelmoraTable.Return, present, friend));
        Assert.Equal(answer, VelmoraTableUtility.GetDialog(lines, present, friend));
    }

    [Fact]
    public void Easy_quests_teach_an_experienced_player_less()
    {
        // Level 13 is three above the 10 passed below, and of 100 points 85 are left.
        PlayerData.instance.Level = 13;

        Assert.Equal(85, VelmoraFormula.DecayedExp(100, 10));
    }
}
