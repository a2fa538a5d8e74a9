using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>A quest of the story. Won before, it can be fought again from its result, or battle after battle by itself.</summary>
public sealed class StoryBattle : QuestBattle
{
    public override bool GoesOnByItself => VelmoraSettingsBase.AutoStartBattleOn;

    public override PartyArrival Party => field ??= new StoryParty(this);
    public override BattleEnd End => field ??= new StoryEnd(this);

    protected override BattleMode MakeMode(Rulebook rules) =>
        PlayerData.instance.RecordData.MainStory.round > 0 ? new LaterRoundMode(Quest) : base.MakeMode(rules);

    /// <summary>Nothing new waits in it: no first win, no lesson.</summary>
    internal static bool CanAutoStart(int questId) => PlayerData.instance.RecordData.QuestList.Contains(questId) && GuideUI.DueAfter(questId) is null;
}

/// <summary>In battle after battle the last party comes again, without a question.</summary>
sealed class StoryParty(QuestBattle fight) : PartyArrival(fight)
{
    public override IEnumerator ChooseParty()
    {
        VelmoraSettingsBase.AutoStartBattleOn &= StoryBattle.CanAutoStart(args.questId);
        Selection?.SetTitleActive(!Fight.GoesOnByItself);
        Selection?.SetSelectionActive(!Fight.GoesOnByItself);
        yield return base.ChooseParty();
        if (!Fight.GoesOnByItself || Selection is not { } selection)
            yield break;
        groupList = selection.selectList;
        StartMainBattle();
    }
}

sealed class StoryQuests : BattleKind
{
    const int Story = 2;

    protected override bool Fights(Entity_Quest.Param quest) => quest.type == Story;
    protected override QuestBattle AddTo(SceneObject scene) => scene.Add<StoryBattle>();
}
