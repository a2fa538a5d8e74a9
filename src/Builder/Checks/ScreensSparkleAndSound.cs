using System.Text;
using System.Xml;
using System.Xml.Linq;
using Velmora.Builder.Bundles;

namespace Velmora.Builder.Checks;

/// <summary>Effects and sounds that screens and scenes name by a number or a word, in fields called "…EfxId" and "…SoundId", exist.</summary>
public sealed class ScreensSparkleAndSound : IContentCheck
{
    static readonly string[] SoundPacks = ["soundfx_ui", "soundfx_npc", "soundfx_env"];

    public IEnumerable<Fault> Run(Content content) =>
        from file in content.Files
        where file.EndsWith(".xml") && file != "theme.xml"
        from field in Fields(content, file)
        let fault = FaultOf(content, field.Name.LocalName, field.Value)
        where fault is not null
        select new Fault(file, ((IXmlLineInfo)field).LineNumber, fault);

    static string? FaultOf(Content content, string name, string value) =>
        value is "" or "0" ? null
        : name.EndsWith("EfxId", StringComparison.OrdinalIgnoreCase) && !content.Has($"effect/e{value}#e{value}") ? $"{name}: there is no effect e{value}."
        : name.EndsWith("SoundId", StringComparison.OrdinalIgnoreCase) && !SoundPacks.Any(pack => content.Has($"{pack}/pack#{value}")) ? $"{name}: there is no sound {value}."
        : null;

    /// <summary>None of a file that can't be read: that is another rule's fault to name.</summary>
    static IEnumerable<XAttribute> Fields(Content content, string file)
    {
        try
        {
            return XDocument.Parse(Encoding.UTF8.GetString(content.Read(file)).TrimStart('\uFEFF'), LoadOptions.SetLineInfo).Descendants().Attributes();
        }
        catch (XmlException)
        {
            return [];
        }
    }
}
