using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the quest has brought.</summary>
public sealed class QuestPanel : ResultPanel
{
    const float Late = .5f;                                     // seconds, after the panel
    const int UsualRows = 5;
    const float RoomForMore = 90;                               // below the panel; first wins bring so much, and nothing else stands there then

    public QuestRewardList QRewardList = null!;

    public override void Prepare(Entity_Quest.Param quest, RecordData before)
    {
        QRewardList.TweenDelay = Late;
        QRewardList.Set(quest, before, showDropReward: false);
        if (QRewardList.Count > UsualRows)
            Get<UIRect>()!.Height += RoomForMore;
    }

    public override bool Show(ResultOfBattle result) => result is ResultOfQuest;
}
