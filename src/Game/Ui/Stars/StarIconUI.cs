using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Shows how many stars an item has; nothing for none. <c>&lt;StarIconUI anchor="bottom" size="142 25"/&gt;</c></summary>
[Needs(typeof(Engine.Stars))]
public sealed class StarIconUI : Component
{
    public void Setup(Entity_Item.Param paramItem) => Setup(paramItem.star);

    public void Setup(int star)
    {
        Get<Engine.Stars>()!.Count = star;
        SetActive(star > 0);
    }
}
