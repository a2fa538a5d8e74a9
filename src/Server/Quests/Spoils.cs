using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What lies with the monsters of one fight.</summary>
static class Spoils
{
    const int StoryPieces = 3, OutgrownAtMost = 1;

    /// <summary>Pieces that a fight of its kind holds at level 10, 20 … 60. Fractions are chances.</summary>
    static readonly Dictionary<int, float[]> Pieces = new()
    {
        [QuestType.Island] = [3, 2.4f, 1.2f, 0.5f, 0.17f, 0.1f],
        [QuestType.Board] = [2, 1.7f, 1.8f, 1, 0.6f, 0.4f],
        [QuestType.Challenge] = [4, 4, 3.7f, 2, 1.1f, 0.7f],
    };

    /// <summary>
    /// Item ids by place. Things to break hold something of their own. Where no story fight leads any more, monsters that have nothing of their
    /// quest's kind hold what those would have brought: else nobody would ever find gear and materials of the highest levels.
    /// Whoever has outgrown the monsters finds less with them, but what suits the player; in a new round of the story it is as much as ever.
    /// </summary>
    public static Dictionary<int, int> Lay(Call call, Entity_Quest.Param quest)
    {
        var occupied = Stages.Occupied(call.Tables, quest).ToList();
        var monsters = occupied.Where(one => !Stages.IsThing(one.Place)).ToArray();
        Random.Shared.Shuffle(monsters);

        var (level, story) = (call.Own<Knight>().Level(call.Tables), call.Own<Progress>().Story);
        var (pieces, isOfItsKind) = (Count(quest, level), IsOfItsKind(quest));
        if (quest.type == QuestType.Story && story.score.ContainsKey(quest.id) && monsters.Any(one => Suiting(one.Monster) != one.Monster.drop_id))
            pieces = Random.Shared.Next(OutgrownAtMost + 1);
        var spoils = monsters.Take(IsBeyondStory(call, quest) ? Math.Max(pieces, StoryPieces) : pieces)
            .Select((one, piece) => (one.Place, Item: call.Find(isOfItsKind && piece < pieces ? quest.reward_drop_id : Suiting(one.Monster))))
            .Concat(occupied.Where(one => Stages.IsThing(one.Place)).Select(one => (one.Place, Item: call.Find(Suiting(one.Monster)))));
        return spoils.Where(one => one.Item > 0).ToDictionary(one => one.Place, one => one.Item);

        int Suiting(Entity_Monster.Param monster) => VelmoraTableUtility.GetDropFor(call.Tables.Drop, monster.drop_id, level)?.id ?? 0;
    }

    /// <summary>How many pieces a fight holds, by chance. It pays by the level of whoever wins.</summary>
    public static int Count(Entity_Quest.Param quest, int playerLevel)
    {
        if (!Pieces.TryGetValue(quest.type, out var pieces))
            return StoryPieces;

        var level = Math.Clamp(Math.Max(quest.lv, playerLevel) / 10f - 1, 0, pieces.Length - 1);
        var (below, above) = ((int)level, Math.Min((int)level + 1, pieces.Length - 1));
        return (int)(pieces[below] + (pieces[above] - pieces[below]) * (level - below) + Random.Shared.NextSingle());
    }

    static bool IsBeyondStory(Call call, Entity_Quest.Param quest) =>
        quest.lv > call.Tables.Quest.param.Where(static one => one.type == QuestType.Story).Max(static one => one.lv);

    static bool IsOfItsKind(Entity_Quest.Param quest) => Pieces.ContainsKey(quest.type) && quest.reward_drop_id > 0;
}
