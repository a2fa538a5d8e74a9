using Velmora.Engine;

namespace Velmora.Game;

/// <summary>How things jump towards the player and back.</summary>
public static class UIDefineData
{
    public static readonly Curve VelmoraTweenButtonEaseCurve = Curve.Parse("0 0, 0.4 1, 1 0");
    public static readonly Curve CoinConsumeCurve = Curve.Parse("0 0, 0.3 1, 0.6 -0.2, 1 0");
}
