using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Every quest can be played one day: what must be cleared before leads back to where everybody may begin.</summary>
public sealed class QuestsCanBeReached : TableCheck
{
    const int FirstBattle = 99, Arena = 7000;

    /// <summary>Whoever never finished the first battle begins with the first stage of the story.</summary>
    static readonly int[] Beginnings = [FirstBattle, 2011];

    /// <summary>They open the features of the game.</summary>
    static readonly int[] Gates = [2012, 2021, 2033, 2036, 2046, 2054, 2056, 2068, 2138, 2156, 2456, 2536, 2607];

    public override IEnumerable<Fault> Run(Tables tables)
    {
        var quests = tables.Quest.param.ToDictionary(row => row.id);
        foreach (var id in Gates.Append(FirstBattle).Append(Arena).Where(id => !quests.ContainsKey(id)))
            yield return At(tables.Quest, $"quest {id} is missing; the game asks for it by number.");

        foreach (var quest in tables.Quest.param)
        {
            var seen = new HashSet<int>();
            var before = quest.quest_id;
            while (seen.Add(before) && quests.TryGetValue(before, out var row))
                before = row.quest_id;
            if (before != 0 || quest.quest_id == 0 && !Beginnings.Contains(quest.id))
                yield return At(tables.Quest, quest, "what must be cleared before it (quest_id) doesn't lead back to a quest with which players begin.");

            if (quest.type == 0 && !tables.Npc.param.Exists(npc => npc.type == NpcType.Quest && npc.p_1 == quest.id))
                yield return At(tables.Quest, quest, "nobody asks for it: a person of type 0 has to name it in p_1.");

            if (quest.count < 1)
                yield return At(tables.Quest, quest, "needs count, the plays a day.");
            if (quest.scene_id_01 == 0 && quest.dialog_id_0 == 0 || quest.scene_id_01 == 0 && quest.scene_id_02 != 0
                || quest.scene_id_02 == 0 && quest.scene_id_03 != 0)
                yield return At(tables.Quest, quest, "needs stages without gaps, or a talk (dialog_id_0).");
            if (quest.conditions_id == 1 && quest.p_1 < 1)
                yield return At(tables.Quest, quest, "limited commands need their number in p_1.");
        }
    }
}
