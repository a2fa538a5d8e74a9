using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Every help button has its page, and the loading screen something to say.</summary>
public sealed class HelpIsThere : TableCheck
{
    const int FirstPage = 101, LastPage = 128, LoadingTip = 2;

    public override IEnumerable<Fault> Run(Tables tables)
    {
        for (var id = FirstPage; id <= LastPage; id++)
            if (tables.Wiki.param.Find(row => row.id == id) is not { tex_id.Length: > 0, message_1.Length: > 0, message_2.Length: > 0 })
                yield return At(tables.Wiki, $"help page {id} is missing or has no tex_id, title or text.");
        if (VelmoraTableUtility.GetWikiByGroup(tables.Wiki, LoadingTip).Count == 0)
            yield return At(tables.Wiki, $"needs loading tips, rows of type {LoadingTip}.");
    }
}
