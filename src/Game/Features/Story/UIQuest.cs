using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What somebody in town asks for. Whoever leads there says which quest.</summary>
public sealed class UIQuest : UICanvasBase
{
    public UI_NPC_QuestInfo Info = null!;

    protected override void OpenFor(SceneUI way)
    {
        Info.Set(way.Parameter, EndWithTheScene, OnClickReturn);
        Open();
        uiCanvasGroup.Appear();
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
