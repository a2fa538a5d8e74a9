using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>A set has two pieces or more, each in the slot where it is worn, and they know their set.</summary>
public sealed class SetsAreWorn : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var set in tables.FullSet.param)
        {
            var pieces = Numbered(set, "item_id_");
            if (pieces.Count(id => id > 0) < 2)
                yield return At(tables.FullSet, set, "needs at least two pieces.");
            for (var slot = 0; slot < pieces.Length; slot++)
                if (pieces[slot] != 0 && tables.Item.param.Find(item => item.id == pieces[slot]) is { } piece)
                {
                    if (!VelmoraTableUtility.FitsSlot(piece, slot))
                        yield return At(tables.FullSet, set, $"item_id_{slot} {piece.id} can't be worn in that slot.");
                    if (piece.FullSet != set.id)
                        yield return At(tables.Item, piece, $"is part of set {set.id}, so FullSet must say so.");
                }
        }
    }
}
