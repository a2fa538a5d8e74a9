/*
 * Goes through the attributes of the XML files except theme.xml and looks up the effect or sound
 * that they name. FaultOf decides by how the attribute's name ends, in upper or lower case, and
 * lets other attributes pass.
 */
using System.Xml.Linq;

namespace Velmora.Builder.Checks;

/// <summary>Effects and sounds that screens and scenes name by a number or a word, in fields called "…EfxId" and "…SoundId", exist.</summary>
public sealed class ScreensSparkleAndSound : IContentCheck
{
    static readonly string[] SoundPacks = ["soundfx_ui", "soundfx_npc", "soundfx_env"];

    public IEnumerable<Fault> Run(Content content) =>
        from file in content.Files
        where file.EndsWith(".xml") && file != "theme.xml"
        from field in content.ElementsOf(file).Attributes()
        let fault = FaultOf(content, field.Name.LocalName, field.Value)
        where fault is not null
        select new Fault(file, field.Line(), fault);

    /// <summary>
    /// Empty and 0 mean none. An effect 12 must be found as effect/e12#e12, while a sound may be in
    /// any one of SoundPacks.
    /// </summary>
    static string? FaultOf(Content content, string name, string value) =>
        value is "" or "0" ? null
        : name.EndsWith("EfxId", StringComparison.OrdinalIgnoreCase) && !content.Has($"effect/e{value}#e{value}") ? $"{name}: there is no effect e{value}."
        : name.EndsWith("SoundId", StringComparison.OrdinalIgnoreCase) && !SoundPacks.Any(pack => content.Has($"{pack}/pack#{value}"))
        ? $"{name}: there is no sound {value}."
        : null;
}
