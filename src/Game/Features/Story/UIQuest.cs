using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What somebody in town asks for. It opens when the scene says which quest.</summary>
public sealed class UIQuest : UICanvasBase
{
    public UI_NPC_QuestInfo Info = null!;

    protected override void Created()
    {
        base.Created();
        SubscribeEvent(EventID.SetSceneUI, OnSetLoungeBarSceneUI);
    }

    void OnSetLoungeBarSceneUI(SceneUIArgs opened)
    {
        if (opened.Screen != SceneUI.QuestUI)
            Scheduler.Run(StartCloseAndUnload());
        else if (opened.Parameter != 0)
        {
            Info.Set(opened.Parameter, Unload, OnClickReturn);
            Open();
            uiCanvasGroup.Appear();
        }
    }

    public override IEnumerator StartClose()
    {
        yield return uiCanvasGroup.Disappear();
        Close();
    }

    public override void GoBack() => OnClickReturn();
}

/// <summary>People say first what it is about.</summary>
public sealed class UI_NPC_QuestInfo : UIQuestInfo
{
    protected override void OnGoBattle(Action? onFinish)
    {
        if (_param is { dialog_id_0: > 0 and var words })
            Scheduler.Run(UICanvasBase.Load<UIScenario>(UIScenario.ASSET_NAME, scenario => scenario.Open(words, () => base.OnGoBattle(onFinish))));
        else
            base.OnGoBattle(onFinish);
    }
}
