using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A quest of the story leads on: to another try, to what the win has opened, to the next town.</summary>
sealed class StoryEnd(QuestBattle fight) : BattleEnd(fight)
{
    const int NoneLeft = 30331, OnceMore = 30332;                   // Message ids

    int QuestId => Fight.args.questId;

    int LeftToday => Fight.Quest.count - PlayerData.instance.MainStoryQuestCount.GetValueOrDefault(QuestId);

    public override ResultOfBattle ResultOf(DMessageBase reply) =>
        new ResultOfQuest((DBattleResult)reply) { PlayAgain = QuestId == BattleStart.FirstQuest ? null : PlayAgainLaGan, IsLastToday = LeftToday <= 0 };

    /// <summary>Once more, as often as the day allows.</summary>
    void PlayAgainLaGan()
    {
        if (LeftToday <= 0)
            VelmoraUIRoot.instance.ShowMsgBox(false, NoneLeft, LeaveBattle);
        else if (VelmoraSettingsBase.AutoStartBattleOn)
            ConfirmStartBattle();
        else
            VelmoraUIRoot.instance.ShowMsgBox(true, ConfirmStartBattle, null, OnceMore, LeftToday);
    }

    void ConfirmStartBattle() =>
        BattleStart.Begin(QuestId, Fight.args.SameWayBack(), VelmoraSettingsBase.AutoStartBattleOn, begun: Way.Forget, refused: LeaveBattle);

    /// <summary>What the win has opened is shown before the story goes on.</summary>
    protected override void LeaveBattleWin()
    {
        if (Fight.Quest.enable_sence != 0)                          // on to the next town
            Fight.args.previousSceneName = VelmoraSceneManager.HomeTown = VelmoraTable.Scene.Get(Fight.Quest.enable_sence)!.scene_name;
        if (!GuideUI.TryFollow(QuestId, Way.Forget))
            LeaveBattle();
    }

    /// <summary>From the very first battle, won or lost, new players come to a town that they don't know.</summary>
    public override void LeaveBattle()
    {
        if (QuestId == BattleStart.FirstQuest)
            GuideUI.SpecialInit();
        base.LeaveBattle();
    }
}
