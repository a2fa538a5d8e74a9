using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Shows an item's stars in the colour of its quality. <c>&lt;StarIconGroupUI align="Left" size="260 46"/&gt;</c></summary>
[Needs(typeof(Engine.Stars))]
public sealed class StarIconGroupUI : Component
{
    protected override void Created() => Get<Engine.Stars>()!.Kind = "qualityStar";

    public void Setup(Entity_Item.Param paramItem) => Setup(paramItem.star, paramItem.color);

    /// <param name="star">How many.</param>
    /// <param name="color">Quality, 0 to 5.</param>
    public void Setup(int star, int color)
    {
        var stars = Get<Engine.Stars>()!;
        (stars.Count, stars.Tier) = (star, color);
    }
}
