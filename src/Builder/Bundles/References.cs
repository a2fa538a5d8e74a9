/*
 * Finds "path#name" references in the attribute values of an XML file; element text is not
 * searched.
 */
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Velmora.Builder.Bundles;

/// <summary>What screens, scenes and other templates name as "bundle#asset".</summary>
static partial class References
{
    public static IEnumerable<(string Reference, int Line)> In(byte[] xml)
    {
        // SetLineInfo makes the line numbers available, otherwise LineNumber would be 0. Parsing
        // waits until the result is enumerated.
        foreach (var element in XDocument.Load(new MemoryStream(xml), LoadOptions.SetLineInfo).Descendants())
            foreach (var attribute in element.Attributes())
                foreach (Match match in Reference().Matches(attribute.Value))
                    yield return (match.Value, ((IXmlLineInfo)attribute).LineNumber);
    }

    [GeneratedRegex(@"[\w/]+#\w+")]
    private static partial Regex Reference();
}
