using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Offers to pass over quests that the player has cleared before, five or a multiple of that.</summary>
public sealed class UIChallengeSkip : UIBlurCanvasBase
{
    const int SKIP_UNIT = 5;
    const int Reached = 6005, FirstReason = 6006, Passed = 6009;     // Message ids

    int _group, _progress, _skipped;
    List<Entity_Quest.Param> _quests = [];

    public Label Text1 = null!, Text2 = null!, Text3 = null!, Text4 = null!, Text5 = null!;
    public VelmoraButton ConfirmBtn = null!, CancelBtn = null!;
    public UIChallengeSkipResult Result = null!;

    protected override void Created()
    {
        base.Created();
        ConfirmBtn.Clicked += Skip;
        CancelBtn.Clicked += BeginBelow;
    }

    /// <summary>Looks how far the player has come.</summary>
    public void Set(int group)
    {
        (_group, _quests) = (group, VelmoraTableUtility.GetQuestByGroup(VelmoraTable.Quest, group));
        _progress = TowerQuests.Record(group) is { } record ? _quests.FindIndex(quest => quest.id == record.quest) + 1 : 1;
        _skipped = Math.Min(_progress, _quests.Count - 1) / SKIP_UNIT * SKIP_UNIT;               // a quest is left to fight
        Text1.Text = Messages.Text(Reached, _progress);
        (Text2.Text, Text3.Text, Text4.Text) = (Messages.Text(FirstReason), Messages.Text(FirstReason + 1), Messages.Text(FirstReason + 2));
        Text5.Text = Messages.Text(Passed, _skipped, Next.lv);
    }

    public bool CanSkip() => _progress >= SKIP_UNIT;

    /// <summary>The lowest quest that is not passed over.</summary>
    Entity_Quest.Param Next => _quests[_skipped];

    void Skip()
    {
        var next = Next.id;
        Result.Set(_group, _skipped, next, () => OnGoBattle(next));
        Result.Open();
        Run(StartClose());
    }

    void BeginBelow()
    {
        OnGoBattle(_quests[0].id);
        Run(StartClose());
    }

    public void OnGoBattle(int questId) => Object.GetAbove<UIChallenge>()!.Climb(questId);
}
