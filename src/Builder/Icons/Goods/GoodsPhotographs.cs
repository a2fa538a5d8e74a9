using Velmora.Builder.Bundles;

namespace Velmora.Builder.Icons.Goods;

/// <summary>Photographs what lies in cells and shops.</summary>
sealed class GoodsPhotographs : IMaker
{
    IEnumerable<string> IMaker.Code => ["Icons/Goods", "Icons/Signs", "Modelling", "Photo"];

    public IEnumerable<MadeFile> List(Content content) =>
        Coins.All.Concat(Keepsakes.All).Concat(Gifts.All).Concat(Leftovers.All).Concat(Papers.All).Select(good => new MadeFile($"icon_item/pack/{good.Key}.png", "", () => good.Value().Photograph()));
}
