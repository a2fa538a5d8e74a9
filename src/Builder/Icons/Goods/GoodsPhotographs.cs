/*
 * Lists the icon files to be made from goods and how the bytes of each come about. All maps an
 * icon's path to a function that builds its Good, and List turns each entry into a MadeFile whose
 * photograph is taken when its delegate runs. The files listed after those are derived from
 * another icon, which they read through content and name in Uses.
 */
using Velmora.Builder.Icons.Signs;

namespace Velmora.Builder.Icons.Goods;

/// <summary>Photographs what lies in cells and shops, and what stands for things to do.</summary>
sealed class GoodsPhotographs : IMaker
{
    /// <summary>What there is to photograph, by the path of its icon.</summary>
    public static readonly Dictionary<string, Func<Good>> All = new(
    [
        .. In("icon_item", Coins.All, Keepsakes.All, Gifts.All, Leftovers.All, Papers.All),
        .. In("icon_hub", HubThings.All, Errands.All),
        .. In("icon_store", Wares.All),
        .. Enumerable.Range(1, 6).Select(star => new KeyValuePair<string, Func<Good>>($"icon_store/pack/bag{star}.png", () => Wares.Bag(star))),
        .. Enumerable.Range(1, Ranks.Count).Select(rank => new KeyValuePair<string, Func<Good>>(Emblem(rank), () => Ranks.Of(rank))),
    ]);

    IEnumerable<string> IMaker.Code => ["Icons/Goods", "Icons/Signs", "Figures", "Modelling", "Photo"];

    public IEnumerable<MadeFile> List(Content content)
    {
        foreach (var (path, make) in All)
            yield return new(path, Glyph.Symbols, () => make().Photograph());
        for (var rank = 1; rank <= Ranks.Count; rank++)
        {
            // Kept in a local because rank is one variable for the whole loop, and a delegate run
            // later would see its last value.
            var picture = Emblem(rank);
            yield return new($"img_pvpzel/pack/zel{rank}_b.png", "", () => Medal.Pressed(content.Read(picture))) { Uses = [picture] };
        }
        // Rows may share an icon; Distinct keeps its path from being listed twice.
        foreach (var suit in content.HasTables ? content.Tables.Fashion.param.Select(row => row.icon).Distinct() : [])
            yield return new($"icon_store/pack/{suit}.png", "", () => content.Read($"icon_item/pack/{suit}.png")) { Uses = [$"icon_item/pack/{suit}.png"] };
    }

    static string Emblem(int rank) => $"img_pvpzel/pack/zel{rank}_a.png";

    /// <summary>
    /// Two goods that end up with the same path make the constructor of All throw.
    /// </summary>
    static IEnumerable<KeyValuePair<string, Func<Good>>> In(string pack, params IEnumerable<KeyValuePair<string, Func<Good>>>[] goods) =>
        goods.SelectMany(kind => kind).Select(good => new KeyValuePair<string, Func<Good>>($"{pack}/pack/{good.Key}.png", good.Value));
}
