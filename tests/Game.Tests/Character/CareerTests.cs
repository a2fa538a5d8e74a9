using Xunit;

namespace Velmora.Game.Tests;

public sealed class CareerTests : StageTest
{
    /// <summary>In the second round, what was won in the first still counts as won.</summary>
    [Theory]
    [InlineData(0, 40, 40)]
    [InlineData(1, 3, 116)]
    public void Each_stage_counts_once_in_a_round(int round, int won, int counted)
    {
        var stages = VelmoraTable.Quest.param.FindAll(static quest => quest.type == 2).ConvertAll(static quest => quest.id);
        Assert.Equal(113, stages.Count);
        PlayerData.instance.RecordData.MainStory = new()
        {
            round = round, complete = stages.Take(round > 0 ? stages.Count : won).ToDictionary(static id => id, static _ => 1),
            score = stages.Take(won).ToDictionary(static id => id, static _ => 1f),
        };
        var career = Stage.Load<UICharacter>("UICharacter").Object.GetBelow<UICareer>(includeInactive: true)!;
        career.Set();
        Assert.Equal($"{counted}", career.QuestCounts[0].Text);
    }
}
