using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>The maps of islands and towers have fixed places, and what they count on has to hold.</summary>
public sealed class QuestGroupsFitTheirScreens : TableCheck
{
    const int Island = 3, Challenge = 5, Islands = 30;

    public override IEnumerable<Fault> Run(Tables tables)
    {
        var islands = tables.Quest.param.FindAll(quest => quest.type == Island);
        if (islands.Count > Islands || islands.Where((quest, place) => quest.id != islands[0].id + place).Any())
            yield return At(tables.Quest, $"island quests need ids without gaps, {Islands} at most.");
        foreach (var quest in islands.Where(quest => quest.main_story_icon is < 101 or > 105))
            yield return At(tables.Quest, quest, "main_story_icon of an island goes from 101 to 105.");

        for (var group = 101; group <= 103; group++)
        {
            var tower = VelmoraTableUtility.GetQuestByGroup(tables.Quest, group);
            if (tower.Count < 6 || tower.Count % 5 == 0 || tower.Exists(quest => quest.type != Challenge))
                yield return At(tables.Quest, $"group {group} needs six or more quests of type 5, and no multiple of five.");
            foreach (var quest in tower.Skip(1).Where(quest => quest.id != tower[tower.IndexOf(quest) - 1].id + 1))
                yield return At(tables.Quest, quest, "the ids of a tower have no gaps: a run goes on with the next number.");
            foreach (var quest in tower.Where(quest => quest.reward_coin_type != (int)ItemCoinType.zel))
                yield return At(tables.Quest, quest, "towers pay zel (reward_coin_type 7): the result shows it.");
        }
    }
}
