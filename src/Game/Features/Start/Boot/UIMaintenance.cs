using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Where the start ends while the servers are being looked after.</summary>
public sealed class UIMaintenance : UICanvasBase
{
    public const string ASSET_NAME = "UIMaintenance";

    public void GotoFbClub() => VelmoraUIRoot.instance.OpenPage(NetworkConnectSettings.FanPage);
}

/// <summary>A bar that goes across again and again.</summary>
public sealed class MaintenanceBar : Component
{
    public UIRect Bar = null!;

    /// <summary>Anchored.</summary>
    public float StartPosX, EndPosX;

    /// <summary>Seconds for one way.</summary>
    public float Time = 3;

    Tween? _move;

    protected override void Enabled()
    {
        Bar.AnchoredPosition = new(StartPosX, 0);
        if (_move is not null)
            _move.Resume();
        else
            _move = Bar.MoveTo(new(EndPosX, 0), Time).WithEase(Ease.Linear).WithLoops(-1);
    }

    protected override void Disabled() => _move?.Pause();

    protected override void Destroyed() => _move?.Kill();
}
