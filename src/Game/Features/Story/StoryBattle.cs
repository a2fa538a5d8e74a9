using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A quest of the story. Won before, it can be fought again from its result, or battle after battle by itself.</summary>
public sealed class StoryBattle : QuestBattle
{
    public override bool GoesOnByItself => VelmoraSettingsBase.AutoStartBattleOn;

    public override PartyArrival Party => field ??= new StoryParty(this);
    public override BattleEnd End => field ??= new StoryEnd(this);

    /// <summary>While it goes on by itself, a quest still has its last words.</summary>
    public override bool IsTold(bool isStart) => GoesOnByItself ? !isStart : base.IsTold(isStart);

    /// <summary>Nothing new waits in it: no first win, no lesson.</summary>
    internal static bool CanAutoStart(int questId) => PlayerData.instance.RecordData.QuestList.Contains(questId) && GuideUI.DueAfter(questId) is null;
}

/// <summary>Automatic start ends where something new waits.</summary>
sealed class StoryParty(QuestBattle fight) : ReturningParty(fight)
{
    public override IEnumerator ChooseParty()
    {
        VelmoraSettingsBase.AutoStartBattleOn &= StoryBattle.CanAutoStart(args.questId);
        return base.ChooseParty();
    }
}

sealed class StoryQuests : BattleKind
{
    const int Story = 2;

    protected override bool Fights(Entity_Quest.Param quest) => quest.type == Story;
    protected override QuestBattle AddTo(SceneObject scene) => scene.Add<StoryBattle>();
}
