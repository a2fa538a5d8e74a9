using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Shows how far a knight's attributes have come: one to five stars, each time five are full in a finer metal. <c>&lt;StarController size="240 42"/&gt;</c>
/// </summary>
[Needs(typeof(Engine.Stars))]
public sealed class StarController : Component
{
    const int StarsInTier = 5;

    public void SetBigStar(AttributesStats stats) => Set(stats);

    public void SetSmallStar(AttributesStats stats) => Set(stats);

    void Set(AttributesStats stats)
    {
        var rank = VelmoraFormula.AttributeStarRank(VelmoraFormula.AttributePoint(stats)) - 1;
        var stars = Get<Engine.Stars>()!;
        (stars.Tier, stars.Count) = (rank / StarsInTier, rank % StarsInTier + 1);
    }
}
