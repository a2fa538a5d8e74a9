namespace Velmora.Engine;

/// <summary>Calls operations that the file binds to touches of anything: <c>&lt;Image with="TouchTrigger" onClick="Close"/&gt;</c></summary>
public class TouchTrigger : Component, IPointerDown, IPointerUp, IPointerClick
{
    public UIEvent<PointerEvent> OnDown = new(), OnUp = new(), OnClick = new();

    public void OnPointerDown(PointerEvent e) => OnDown.Invoke(e);
    public void OnPointerUp(PointerEvent e) => OnUp.Invoke(e);
    public void OnPointerClick(PointerEvent e) => OnClick.Invoke(e);
}

/// <summary>The same for drags. What lies in a list and has this can't be used to move the list.</summary>
public class DragTrigger : Component, IBeginDrag, IDrag, IEndDrag
{
    public UIEvent<PointerEvent> OnBegin = new(), OnMove = new(), OnEnd = new();

    public void OnBeginDrag(PointerEvent e) => OnBegin.Invoke(e);
    public void OnDrag(PointerEvent e) => OnMove.Invoke(e);
    public void OnEndDrag(PointerEvent e) => OnEnd.Invoke(e);
}
