using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Whoever gets a present has an answer: each group of answers has a row for everybody it can meet.</summary>
public sealed class PresentsAreAnswered : TableCheck
{
    static readonly Dictionary<int, ReturnType[]> Needed = new()
    {
        [1] = [.. Enum.GetValues<ReturnType>().Where(type => type <= ReturnType.Shaman)],
        [2] = [ReturnType.None, ReturnType.LevelHigherThanTarget, ReturnType.LevelLowerThanTarget],
        [4] = [ReturnType.SameGender, ReturnType.NotSameGender],
    };

    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var group in tables.Return.param.GroupBy(row => row.group))
        {
            var first = group.First();
            if (group.Any(row => row.type_group != first.type_group) || !Needed.TryGetValue(first.type_group, out var needed))
                yield return At(tables.Return, first, $"all rows of group {group.Key} need the same type_group: 1 class, 2 level or 4 gender.");
            else
                foreach (var type in needed.Where(type => !group.Any(row => row.type == (int)type)))
                    yield return At(tables.Return, first, $"group {group.Key} has no row for {type} ({(int)type}).");
            foreach (var row in group.Where(row => row.exp < 1 || row.dialog_id_0 == 0))
                yield return At(tables.Return, row, "needs exp and dialog_id_0.");
        }
    }
}
