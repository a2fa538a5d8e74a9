using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A quest of the story. Won before, it can be fought again from its result, or battle after battle by itself.</summary>
public sealed class StoryBattle : QuestBattle
{
    const string NoneLeft = "每日次數已達上限！";

    /// <summary>Nothing new waits in it: no first win, no lesson.</summary>
    internal static bool CanAutoStart(int questId) => PlayerData.instance.RecordData.QuestList.Contains(questId) && GuideUI.DueAfter(questId) is null;

    public override bool GoesOnByItself => VelmoraSettingsBase.AutoStartBattleOn;

    /// <summary>With the last party, without a question.</summary>
    protected override IEnumerator ChooseParty()
    {
        VelmoraSettingsBase.AutoStartBattleOn &= CanAutoStart(args.questId);
        selectionUIRef?.SetTitleActive(!GoesOnByItself);
        selectionUIRef?.SetSelectionActive(!GoesOnByItself);
        yield return base.ChooseParty();
        if (!GoesOnByItself || selectionUIRef is not { } selection)
            yield break;
        groupList = selection.selectList;
        StartMainBattle();
    }

    protected override bool IsToldAtStart => base.IsToldAtStart && !VelmoraSettingsBase.AutoStartBattleOn;

    protected override ResultOfBattle ResultOf(DMessageBase reply) => new ResultOfQuest((DBattleResult)reply) { PlayAgain = args.questId == BattleStart.FirstQuest ? null : PlayAgainLaGan };

    /// <summary>Once more, as often as the day allows.</summary>
    void PlayAgainLaGan()
    {
        var left = Quest.count - PlayerData.instance.MainStoryQuestCount.GetValueOrDefault(args.questId);
        if (left <= 0)
            VelmoraUIRoot.instance.ShowMsgBox(false, NoneLeft, LeaveBattle);
        else if (VelmoraSettingsBase.AutoStartBattleOn)
            ConfirmStartBattle();
        else
            VelmoraUIRoot.instance.ShowMsgBox(true, $"確認再次戰鬥？\n(剩餘次數：{left})", ConfirmStartBattle);
    }

    /// <summary>What the win has opened is shown before the story goes on.</summary>
    protected override void LeaveBattleWin()
    {
        if (Quest.enable_sence != 0)                                // on to the next town
            args.previousSceneName = VelmoraSceneManager.HomeTown = VelmoraTable.Scene.Get(Quest.enable_sence)!.scene_name;
        if (!GuideUI.TryFollow(args.questId, Forget))
            LeaveBattle();
    }

    /// <summary>From the very first battle, won or lost, new players come to a town that they don't know.</summary>
    public override void LeaveBattle()
    {
        if (args.questId == BattleStart.FirstQuest)
            GuideUI.SpecialInit();
        base.LeaveBattle();
    }

    void ConfirmStartBattle() => BattleStart.Begin(args.questId, new BattleMainArgs { previousSceneName = args.previousSceneName, previousSceneSetting = args.previousSceneSetting },
        VelmoraSettingsBase.AutoStartBattleOn, begun: Forget, refused: LeaveBattle);
}

sealed class StoryQuests : BattleKind
{
    const int Story = 2;

    protected override bool Fights(Entity_Quest.Param quest) => quest.type == Story;
    protected override QuestBattle AddTo(SceneObject scene) => scene.Add<StoryBattle>();
}
