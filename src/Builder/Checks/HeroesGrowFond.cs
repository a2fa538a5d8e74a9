using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Every adviser can become a friend, and always has something to say.</summary>
public sealed class HeroesGrowFond : TableCheck
{
    const int FirstGroup = 101, RowsEach = 10;

    public override IEnumerable<Fault> Run(Tables tables)
    {
        var heroes = tables.Hero.param.FindAll(row => row.group_id != 0);
        foreach (var row in heroes)
        {
            if (row.id / RowsEach != row.group_id - FirstGroup || row.id % RowsEach != row.level_0)
                yield return At(tables.Hero, row, $"the id must be {RowsEach} × (group_id - {FirstGroup}) + level_0: it also picks the portrait.");
            if (Numbered(row, "dialog_").Contains(0))
                yield return At(tables.Hero, row, "needs all thirty dialogs: a 0 answers a tap with nothing.");
            var isTop = !heroes.Exists(other => other.group_id == row.group_id && other.level_0 == row.level_0 + 1);
            if (!isTop && row.level_1 < 1)
                yield return At(tables.Hero, row, "needs level_1, the points of its level.");
            if (row.level_0 > 1 && row.gift_id == 0)
                yield return At(tables.Hero, row, "needs gift_id, the present for reaching the level.");
        }
        foreach (var gift in heroes.Where(row => row.gift_id != 0).GroupBy(row => row.gift_id).Where(rows => rows.Count() > 1))
            yield return At(tables.Hero, gift.Last(), $"gift_id {gift.Key} stands there twice; it tells the server whose level is meant.");
    }
}
