using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>The menu beside the fight: what the quest is about, the plans of automatic battle, and the way out.</summary>
public sealed class BattleMenu : BattlePanel
{
    const float SlideTime = 0.4f, Away = 360;                     // to the right, out of the picture

    public Toggle menuToggle = null!;
    public SceneObject extraMenu = null!, questAreaObj = null!;
    public UIRect slideMenuObj = null!;
    public MissionInfo mission = null!;
    public Button leaveBattleBtn = null!;
    public BattleQuestInfo questPanel = null!;

    UIStrategyBook? _book;
    bool _isOver;

    public override void InitQuestInfo() => leaveBattleBtn.SetActive(Fight.args.questId != BattleStart.FirstQuest);

    /// <summary>Plans serve the running stage: the book closes with it.</summary>
    public override void OnHappened(in BattleRecord record)
    {
        _isOver |= record.What is BattleEvent.StageWon or BattleEvent.BattleWon or BattleEvent.BattleLost;
        if (_isOver && _book.Alive() is { } book)
            book.Run(book.StartCloseAndUnload());
    }

    /// <summary>Takes the button away, and the menu with it, or gives it back.</summary>
    public void Offer(bool isOffered)
    {
        if (!isOffered && menuToggle.IsOn)
            menuToggle.IsOn = false;
        extraMenu.SetActive(isOffered);
    }

    public void SetExtraMenuState(Toggle toggle)
    {
        slideMenuObj.SlideTo(toggle.IsOn ? 0 : Away, SlideTime).WithEase(Ease.OutSine);
        mission.Show(toggle.IsOn);
    }

    public void OnClickCheckMissionBtn()
    {
        questPanel.Set(Fight.args.questId, CloseQuestInfo, CloseQuestInfo);
        questAreaObj.SetActive(true);
    }

    public void CloseQuestInfo() => questAreaObj.SetActive(false);

    public void OnClickStrategyBtn() => Run(UICanvasBase.Load<UIStrategyBook>(UIStrategyBook.ASSET_NAME, book =>
    {
        if (_isOver)
        {
            book.Unload();
            return;
        }
        book.Book = Fight.Plans;
        book.Open();
        _book = book;
    }));

    public void OnClickLeaveBattleBtn() => VelmoraUIRoot.instance.ShowMsgBox(true, Fight.End.LeaveQuestion, () =>
    {
        Log.Info($"Battle {Fight.Quest.id} is left in round {Fight.Battle.CurRound}.");
        Fight.End.ProcessBeforeLeave();
    });

    /// <summary>Closes what is open here; false when nothing is.</summary>
    public bool StepBack()
    {
        if (questAreaObj.ActiveSelf)
            CloseQuestInfo();
        else if (menuToggle.IsOn)
            menuToggle.IsOn = false;
        else
            return false;
        return true;
    }
}
