using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// A talk that is a quest of its own: the server hears of its end, and the player of what it has brought.
public sealed partial class UIScenario
{
    const int Failed = 341;                                         // Message id
    const string Chart = "UIStory";                                 // from which such talks begin

    /// <summary>Everything that is only there while people talk.</summary>
    [Authored] SceneObject _scenarioPanel = null!;
    [Authored] UIScenarioResult _resultPanel = null!;

    int _questId;

    /// <summary>Comes behind the loading screen, which has to be up, and takes it down.</summary>
    public static IEnumerator StartTalk(int startId, int questId, Action? onEnd)
    {
        var isLoaded = false;
        yield return Load<UIScenario>(ASSET_NAME, scenario =>
        {
            isLoaded = true;
            scenario.Open(startId, questId, onEnd);
        });
        VelmoraUIRoot.instance.SetLoadingUI(false, playTransition: true);
        if (!isLoaded)
            VelmoraUIRoot.instance.ShowMsgBox(false, NotLoaded);
    }

    /// <param name="questId">Won when the talk is over.</param>
    public void Open(int startId, int questId, Action? onEnd)
    {
        _questId = questId;
        _resultPanel.Set(questId, new(PlayerData.instance.RecordData));
        Open(startId, onEnd);
    }

    /// <summary>What has been won in this round of the story isn't won again.</summary>
    void FinishQuest()
    {
        if (PlayerData.instance.RecordData.MainStory.score.ContainsKey(_questId))
            ShowResult(hasNews: false);
        else
            Report();
    }

    void Report() =>
        VelmoraMessageMgr.RequestBattleResult(new UBattleResult { QuestId = _questId, DestroyField = "[]", MemberList = "[]", DeathList = "[]" }, reply =>
    {
        if (IsDestroyed)
            return;
        if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
        {
            VelmoraUIRoot.instance.ShowMsgBox(true, Report, Leave, Failed, (int)reply.ReturnCode);
            return;
        }
        (VelmoraSceneBase.Running as VelmoraNpcSceneBase)?.RefreshNpcLockState();
        Run(VipRise.StartAnnounce(() => ShowResult(hasNews: true)));
    });

    void ShowResult(bool hasNews)
    {
        _scenarioPanel.SetActive(false);
        _resultPanel.Appear(hasNews, Leave);
    }
}
