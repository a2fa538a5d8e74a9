using Velmora.Builder.Bundles;
using Velmora.Builder.Icons.Signs;

namespace Velmora.Builder.Icons.Goods;

/// <summary>Photographs what lies in cells and shops.</summary>
sealed class GoodsPhotographs : IMaker
{
    IEnumerable<string> IMaker.Code => ["Icons/Goods", "Icons/Signs", "Modelling", "Photo"];

    public IEnumerable<MadeFile> List(Content content)
    {
        foreach (var (name, make) in Coins.All.Concat(Keepsakes.All).Concat(Gifts.All).Concat(Leftovers.All).Concat(Papers.All))
            yield return new($"icon_item/pack/{name}.png", "", () => make().Photograph());
        foreach (var (name, make) in Wares.All)
            yield return new($"icon_store/pack/{name}.png", "", () => make().Photograph());
        foreach (var (name, make) in Errands.All)
            yield return new($"icon_hub/pack/{name}.png", "", () => make().Photograph());
        for (var star = 1; star <= 6; star++)
        {
            var number = star;
            yield return new($"icon_store/pack/bag{star}.png", "", () => Wares.Bag(number).Photograph());
        }
        foreach (var suit in content.HasTables ? content.Tables.Fashion.param.Select(row => row.icon).Distinct() : [])
            yield return new($"icon_store/pack/{suit}.png", "", () => content.Read($"icon_item/pack/{suit}.png")) { Uses = [$"icon_item/pack/{suit}.png"] };
        for (var rank = 1; rank <= Ranks.Count; rank++)
        {
            var (number, picture) = (rank, $"img_pvpzel/pack/zel{rank}_a.png");
            yield return new(picture, "", () => Ranks.Of(number).Photograph());
            yield return new($"img_pvpzel/pack/zel{rank}_b.png", "", () => Medal.Pressed(content.Read(picture))) { Uses = [picture] };
        }
    }
}
