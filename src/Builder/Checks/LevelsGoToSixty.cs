using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>New knights have level 1, and the rows reach as far as a weapon of six stars is improved.</summary>
public sealed class LevelsGoToSixty : TableCheck
{
    const int SixStars = 60;

    public override IEnumerable<Fault> Run(Tables tables)
    {
        var rows = tables.Character.param;
        if (rows.Count <= SixStars)
            yield return At(tables.Character, $"needs rows 0 to {SixStars}: a piece of six stars at +10 reads the last.");
        foreach (var row in rows.Take(2).Where(row => row.exp != 0))
            yield return At(tables.Character, row, "costs no experience: new knights begin with level 1.");
        foreach (var row in rows.Skip(2).Where(row => row.exp < 1))
            yield return At(tables.Character, row, "needs exp.");
        foreach (var row in rows.Skip(1).Where(row => row.reinforce_exp < 1 || row.mod_rate <= 0 || row.mod_rate != MathF.Floor(row.mod_rate)))
            yield return At(tables.Character, row, "needs reinforce_exp, and a whole mod_rate: prices are shown with it.");
    }
}
