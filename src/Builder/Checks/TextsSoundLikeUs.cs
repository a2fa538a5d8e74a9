using System.Text.RegularExpressions;
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>The people of Velmora talk as Taiwan does, with full-width signs, and only one of them shouts.</summary>
public sealed partial class TextsSoundLikeUs : TableCheck
{
    const string Shouter = "安靜";

    /// <summary>A message that keeps its half-width sign, as players know it.</summary>
    const int Older = 30123;

    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var table in tables.All.Where(table => table is not Entity_ForbiddenWord))
            foreach (var field in table.RowType.GetFields().Where(field => field.FieldType == typeof(string)))
                foreach (var row in table.Rows)
                    if (row is not Entity_Message.Param { id: Older } && Foreign().Match((string)field.GetValue(row)!) is { Success: true } found)
                        yield return At(table, row, $"{field.Name} says \"{found.Value}\"; we don't.");

        foreach (var line in tables.Dialog.param.Where(line => line.name != Shouter && line.dialog_a.Count(sign => sign == '！') > 1))
            yield return At(tables.Dialog, line, "one ！ a line is enough, except for 安靜.");
    }

    /// <summary>Words from elsewhere, second spellings (濕, 杓, 回音, 錘, 鈕扣 and 鋪 are ours), and half-width signs after a Chinese character.</summary>
    [GeneratedRegex("視頻|質量|早上好|信息|網絡|軟件|溼|勺|迴音|鎚|釦|舖|[～〜]|(?<=[\u4e00-\u9fff])[,!?;:]")]
    internal static partial Regex Foreign();
}
