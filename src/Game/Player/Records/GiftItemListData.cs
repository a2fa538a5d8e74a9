using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The entry that a cell of the gift list stands for.</summary>
public sealed class GiftItemListData : Component
{
    [NotCopied] public ItemData? itemData;
}
