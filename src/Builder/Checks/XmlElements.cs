using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Velmora.Builder.Checks;

static class XmlElements
{
    /// <summary>All elements of a file; none if it can't be read: that is another rule's fault to name.</summary>
    public static IEnumerable<XElement> ElementsOf(this Content content, string file)
    {
        try
        {
            return XDocument.Parse(Encoding.UTF8.GetString(content.Read(file)).TrimStart('\uFEFF'), LoadOptions.SetLineInfo).Descendants();
        }
        catch (XmlException)
        {
            return [];
        }
    }

    public static int Line(this XObject part) => ((IXmlLineInfo)part).LineNumber;
}
