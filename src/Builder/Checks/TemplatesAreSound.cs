using Velmora.Engine;
using Velmora.Game;

namespace Velmora.Builder.Checks;

/// <summary>Every screen, scene and other template can be read by the game: components, fields, operations, styles and assets exist.</summary>
sealed class TemplatesAreSound : IContentCheck
{
    public IEnumerable<Fault> Run(Content content)
    {
        GameParts.Load();                                            // whose components the files name
        foreach (var file in content.Files.Where(file => file.EndsWith(".xml")))
            foreach (var fault in Faults(file, System.Text.Encoding.UTF8.GetString(content.Read(file)).TrimStart('\uFEFF'), content))
                yield return new Fault(file, fault.Line, fault.Message);
    }

    static IReadOnlyList<MarkupFault> Faults(string file, string xml, Content content)
    {
        if (file != "theme.xml")
            return Markup.Check(xml, file, content.Has);
        try
        {
            Theme.Read(xml, file);
            return [];
        }
        catch (MarkupException fault)
        {
            return fault.Faults;
        }
    }
}
