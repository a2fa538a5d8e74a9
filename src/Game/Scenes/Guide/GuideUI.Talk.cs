using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// What is said before something may be touched.
public sealed partial class GuideUI
{
    const float ReadingTime = 0.7f, UnfoldTime = 0.5f;              // seconds

    /// <summary>Where the lines appear, and the band behind them.</summary>
    public SceneObject dialogAnchor = null!, dialogBg = null!;

    /// <summary>Copied for each line.</summary>
    public UIScenarioBubble scenarioBubble = null!;

    /// <summary>A touch anywhere leads to the next line.</summary>
    public Button touchBtn = null!;

    bool _isRead;

    public void OnRead() => _isRead = true;

    IEnumerator StartTalk(int dialogId)
    {
        touchBtn.SetActive(true);
        dialogBg.LocalScale = new(1, 0, 1);
        dialogBg.ScaleTo(1, UnfoldTime);
        for (var row = VelmoraTable.Dialog.Get(dialogId); row is not null; row = row.next_a_id == 0 ? null : VelmoraTable.Dialog.Get(row.next_a_id))
        {
            var bubble = Say(row);
            touchBtn.Interactable = _isRead = false;
            yield return Wait.Seconds(ReadingTime);
            touchBtn.Interactable = true;
            yield return Wait.Until(() => _isRead);
            bubble.Object.Destroy();
        }
        touchBtn.SetActive(false);
        Tween.Kill(dialogBg);
        dialogBg.LocalScale = new(1, 0, 1);
    }

    UIScenarioBubble Say(Entity_Dialog.Param row)
    {
        var bubble = scenarioBubble.Copy(dialogAnchor, active: true);
        bubble.Set(row);
        bubble.Object.Find("DialogSign")?.SetActive(row.next_a_id != 0);
        return bubble;
    }
}
