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

/// <summary>Its panel.</summary>
public sealed class UI_NPC_QuestInfo : ToldQuestInfo;
