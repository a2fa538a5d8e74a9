using Velmora.Bench;
using Velmora.Builder.Bundles;
using Velmora.Protocol;
using Velmora.Rules.Tests;
using Xunit;

namespace Velmora.Fairness.Tests;

/// <summary>
/// Whoever changes a table reads here which class, quest or boss is out of range, and by how much. "bench arena" and "bench balance" tell of all.
/// </summary>
public sealed class FairnessTests
{
    static readonly Tables Tables = Tables.Load(Path.Combine(Repository.Root, "content", "tables"));

    [Fact]
    public void Each_class_is_worth_a_place_in_an_arena_team() => AllFair(new ArenaFights(Tables).CompareClasses(), static chance => chance.IsFair);

    [Fact]
    public void The_teams_of_the_arena_are_equals() => AllFair(new ArenaFights(Tables).CompareIdeas(), static chance => chance.IsFair);

    [Fact]
    public void Quests_are_won_as_often_as_they_should_be() => AllFair(Balance.OfAll(Tables), static quest => quest.IsFair);

    [Fact]
    public void Beginners_act_before_they_fall() => AllFair(Beginners.Play(Tables), static quest => quest.IsFair);

    static void AllFair<T>(List<T> measured, Func<T, bool> isFair)
    {
        Assert.NotEmpty(measured);
        var unfair = measured.FindAll(one => !isFair(one));
        Assert.True(unfair.Count == 0, string.Join('\n', unfair));
    }
}
