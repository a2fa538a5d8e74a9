using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Shows how many stars an item has, in the colour of its quality; nothing for none. <c>&lt;StarIconUI anchor="bottom" size="142 25"/&gt;</c>
/// </summary>
[Needs(typeof(Engine.Stars))]
public sealed class StarIconUI : Component
{
    protected override void Created() => Get<Engine.Stars>()!.Kind = "qualityStar";

    public void Setup(Entity_Item.Param paramItem) => Setup(paramItem.star, paramItem.color);

    /// <param name="star">How many.</param>
    /// <param name="color">Quality, 0 to 5; any other looks like 0.</param>
    public void Setup(int star, int color)
    {
        var stars = Get<Engine.Stars>()!;
        (stars.Count, stars.Tier) = (star, color is >= 0 and <= 5 ? color : 0);
        SetActive(star > 0);
    }
}
