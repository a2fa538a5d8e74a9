namespace Velmora.Engine;

/// <summary>Does something when it is clicked. <c>&lt;Button style="gold" caption="確認" onClick="OnConfirm"/&gt;</c></summary>
[Needs(typeof(Image))]
public class Button : Control, IPointerClick
{
    /// <summary>Operations bound in the authored file, and everybody who listens to <see cref="Clicked"/>.</summary>
    public UIEvent OnClick = new();

    public event Action Clicked
    {
        add => OnClick.Add(value);
        remove => OnClick.Remove(value);
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (CanBeUsed)
            OnClick.Invoke();
    }
}
