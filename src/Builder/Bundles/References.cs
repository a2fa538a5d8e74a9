using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Velmora.Builder.Bundles;

/// <summary>What screens, scenes and other templates name as "bundle#asset".</summary>
static partial class References
{
    public static IEnumerable<(string Reference, int Line)> In(byte[] xml)
    {
        foreach (var element in XDocument.Load(new MemoryStream(xml), LoadOptions.SetLineInfo).Descendants())
            foreach (var attribute in element.Attributes())
                foreach (Match match in Reference().Matches(attribute.Value))
                    yield return (match.Value, ((IXmlLineInfo)attribute).LineNumber);
    }

    [GeneratedRegex(@"[\w/]+#\w+")]
    private static partial Regex Reference();
}

/// <summary>A template is well-formed, and everything it names exists.</summary>
sealed class ReferencesLeadSomewhere : IContentCheck
{
    public IEnumerable<Fault> Run(Content content) => content.Files.Where(file => file.EndsWith(".xml")).AsParallel().SelectMany(file =>
    {
        try
        {
            return References.In(content.Read(file)).Where(found => !content.Has(found.Reference))
                .Select(found => new Fault(file, found.Line, $"there is no '{found.Reference}'.")).ToList();
        }
        catch (XmlException fault)
        {
            return [new Fault(file, fault.LineNumber, fault.Message)];
        }
    });
}
