using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A panel beside somebody who has one thing to give: their words, what it is, and a button for it.</summary>
public abstract class NpcCounterUI : UICanvasBase, INpcCounter
{
    const float FadeTime = 0.3f, CloseTime = 0.14f;

    public Label textTitle = null!, textMessage = null!, textContent = null!;
    public VelmoraButton btnGet = null!;

    private protected SceneNpc Giver { get; private set; } = null!;

    public void Setup(SceneNpc giver) => Giver = giver;

    protected override void OpenFor(SceneUI way)
    {
        var person = Giver.ShownParam!;
        textTitle.Text = person.name;
        textMessage.Text = VelmoraTable.Dialog.Get(person.dialog_id_1)?.dialog_a ?? "";
        SetupLayout();
        (uiCanvasGroup.Interactable, uiCanvasGroup.Alpha) = (false, 0);
        Open();
        uiCanvasGroup.FadeTo(1, FadeTime).OnComplete(() => uiCanvasGroup.Interactable = !IsClosing);
    }

    /// <summary>Shows what there is to get, and whether it can be had now.</summary>
    private protected abstract void SetupLayout();

    private protected void ShowButton(bool isOpen, string caption) => (btnGet.Interactable, btnGet.Caption) = (isOpen, caption);

    public override void OnClickReturn()
    {
        base.OnClickReturn();
        Giver.Alive()?.OnCloseNpcUI();
    }

    public override void GoBack() => OnClickReturn();

    public override IEnumerator StartClose()
    {
        uiCanvasGroup.Interactable = false;
        yield return uiCanvasGroup.FadeTo(0, CloseTime);
    }
}
