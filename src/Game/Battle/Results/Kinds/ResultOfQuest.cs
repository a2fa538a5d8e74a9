using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A quest that was won. One of the story that may be fought again also hands over how: then it can go on by itself.</summary>
public sealed class ResultOfQuest(DBattleResult reply) : ResultOfBattle
{
    public override IReadOnlyDictionary<string, int>? DiffItems { get; } = reply.DiffItems;
    public override IReadOnlyDictionary<int, HeroData>? HeroList { get; } = reply.HeroList;

    public override bool IsUnfinishedGuide(int questId) => GuideUI.DueAfter(questId) is not null;
}
