using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Chapters follow each other, and every stage of the story stands in one of them.</summary>
public sealed class StoryIsWhole : TableCheck
{
    const int Story = 2;

    /// <summary>The quest with which the game begins, before all chapters.</summary>
    const int FirstQuest = 99;

    public override IEnumerable<Fault> Run(Tables tables)
    {
        var chapters = tables.MainStory.param;
        for (var i = 0; i < chapters.Count; i++)
            if (chapters[i].id != i + 1 || chapters[i].quest_id_01 == 0)
                yield return At(tables.MainStory, chapters[i], "chapters are numbered from 1 without gaps and have stages.");

        if (VelmoraTableUtility.GetIntValue(tables.Parameter, "MAINSTORY_LAST_ID") is var last && (last < 1 || last > chapters.Count))
            yield return At(tables.Parameter, $"MAINSTORY_LAST_ID {last} is no chapter.");

        var stages = chapters.SelectMany(VelmoraTableUtility.GetQuestIds).ToLookup(id => id);
        foreach (var quest in tables.Quest.param)
            if (stages[quest.id].Count() != (quest.type == Story && quest.id != FirstQuest ? 1 : 0))
                yield return At(tables.Quest, quest, "stages of the story have type 2 and stand in exactly one chapter.");
    }
}
