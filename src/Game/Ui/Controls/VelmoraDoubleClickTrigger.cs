using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Tells when it is clicked twice within a moment.</summary>
public sealed class VelmoraDoubleClickTrigger : Component, IPointerClick
{
    const double Moment = 0.35;                                   // seconds

    public UIEvent OnDoubleClick = new();

    double _lastClickTime = double.MinValue;

    public void OnPointerClick(PointerEvent e)
    {
        var isSecond = GameTime.SinceStart < _lastClickTime + Moment;
        _lastClickTime = GameTime.SinceStart;
        if (isSecond)
            OnDoubleClick.Invoke();
    }
}
