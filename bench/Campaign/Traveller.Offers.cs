using Velmora.Protocol;
using Velmora.Rules.Tests;

namespace Velmora.Bench;

// What a day offers beside the story, as long as its tries last. Sheets of the boards are done once.
sealed partial class Traveller
{
    const int Person = 0, Board = 1, Story = 2, Island = 3;

    /// <summary>Quests that were too hard today.</summary>
    readonly HashSet<int> _beaten = [];

    bool _hasBeenInArena;

    /// <summary>Whatever is new, then what brings most: the last island, bosses that want a team, the arena, the towers.</summary>
    Func<Task>? Offer()
    {
        if (OnlyStory)
            return null;
        if (_tables.Quest.param.Find(quest => quest.type is Person or Board or Island && !Has(quest.id) && Has(quest.quest_id)
            && quest.lv <= Level + AheadAtMost && !_beaten.Contains(quest.id)) is { } unknown)
            return () => Try(unknown, byHand: true);
        if (_tables.Quest.param.FindLast(quest => quest.type == Island && Has(quest.id) && !_beaten.Contains(quest.id)) is { } island
            && IsLeft(island, Plays.Island))
            return () => Try(island, byHand: false);
        if (Plays.TeamList?.Find(team => _tables.Quest.Get(team.quest_id) is { } quest && quest.lv <= Level + AheadAtMost
            && (team.status != 0 || team.count < quest.count)) is { } boss)
            return () => FightWithTeam(boss);
        if (!_hasBeenInArena && _tables.Quest.param.Find(quest => quest.type == QuestFights.Arena && Has(quest.quest_id)) is { } arena)
            return () => FightInArena(arena);
        return _tables.Quest.param.Where(static quest => quest.type == QuestFights.Challenge).GroupBy(static quest => quest.group)
            .Select(static tower => tower.ToList())
            .FirstOrDefault(tower => Has(tower[0].quest_id) && tower[0].lv <= Level + AheadAtMost
                && (Plays.Challenge?.GetValueOrDefault(tower[0].group) ?? 0) < tower[0].count) is { } tower
            ? () => Climb(tower) : null;
    }

    async Task Try(Entity_Quest.Param quest, bool byHand)
    {
        if (!await Play(quest, byHand))
            _beaten.Add(quest.id);
    }

    /// <summary>The last fight of the story that may still be won again today.</summary>
    Entity_Quest.Param? Again() =>
        _tables.Quest.param.FindLast(quest => quest is { type: Story, scene_id_01: > 0 } && quest.id != FirstBattle && Has(quest.id)
            && IsLeft(quest, Plays.Main) && !_beaten.Contains(quest.id));

    static bool IsLeft(Entity_Quest.Param quest, Dictionary<int, int>? plays) => (plays?.GetValueOrDefault(quest.id) ?? 0) < quest.count;
}
