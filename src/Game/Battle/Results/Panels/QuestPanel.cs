using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the quest has brought.</summary>
public sealed class QuestPanel : ResultPanel
{
    const float Late = .5f;                                     // seconds, after the panel

    public QuestRewardList QRewardList = null!;

    public override void Prepare(Entity_Quest.Param quest, RecordData before)
    {
        QRewardList.TweenDelay = Late;
        QRewardList.Set(quest, before, showDropReward: false);
    }

    public override bool Show(ResultOfBattle result) => result is ResultOfQuest;
}
