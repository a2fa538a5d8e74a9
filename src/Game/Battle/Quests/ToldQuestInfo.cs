using Velmora.Engine;

namespace Velmora.Game;

/// <summary>People say first what it is about: the battle begins when they are done.</summary>
public class ToldQuestInfo : UIQuestInfo
{
    protected sealed override void OnGoBattle(Action? onFinish)
    {
        if (_param is { dialog_id_0: > 0 and var words })
            Scheduler.Run(UICanvasBase.Load<UIScenario>(UIScenario.ASSET_NAME, scenario =>
                scenario.OpenBefore((begun, refused) => Begin(begun + onFinish, refused), words)));
        else
            Begin(onFinish);
    }
}
