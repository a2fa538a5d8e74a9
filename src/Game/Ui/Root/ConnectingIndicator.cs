using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Keeps touches away while a request is out. It can be seen only when that takes long: most answers come at once.</summary>
public sealed class ConnectingIndicator : Component
{
    const float Patience = 0.4f, FadeTime = 0.2f;             // seconds

    public CanvasGroup Shown = null!;

    protected override void Enabled()
    {
        Shown.Alpha = 0;
        Shown.FadeTo(1, FadeTime).WithDelay(Patience);
    }
}
