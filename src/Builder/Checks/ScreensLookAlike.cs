/*
 * Reads the XML files under ui/ and reports elements whose text is too small, or whose back
 * button, title or help button is out of place. Run hands each element to FaultOf, which tells its
 * kind by name, attributes and child signs. A file that can't be parsed gives no elements, and so
 * no fault here.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Velmora.Builder.Checks;

/// <summary>The way back, the title and the help button have the same place on every screen, and no text is too small to read.</summary>
public sealed class ScreensLookAlike : IContentCheck
{
    const float SmallestText = 24;
    const string ButtonSize = "98 88";

    public IEnumerable<Fault> Run(Content content) =>
        from file in content.Files
        where file.StartsWith("ui/", StringComparison.Ordinal) && file.EndsWith(".xml", StringComparison.Ordinal)
        from element in content.ElementsOf(file)
        let fault = FaultOf(element)
        where fault is not null
        select new Fault(file, element.Line(), fault);

    /// <summary>
    /// The conditions are tried in order and the first that holds gives the element's only fault: a
    /// title that is both too small and misplaced is reported for its size. A missing or unreadable
    /// fontSize just leads on to the next condition, and 24 itself passes.
    /// </summary>
    static string? FaultOf(XElement element) =>
        float.TryParse(Value(element, "fontSize"), CultureInfo.InvariantCulture, out var size) && size < SmallestText
            ? $"A text of {size} is too small to read; {SmallestText} is the least."
        : IsWayBack(element) && !Stands(element, "40 -30", ButtonSize) ? $"The way back belongs at 40 -30, {ButtonSize} large."
        : IsTitle(element) && !Stands(element, "164 -34") ? "A title belongs at 164 -34, beside the way back."
        : IsHelp(element) && !Stands(element, "-40 -30", ButtonSize) && !Stands(element, "154 -30", ButtonSize)
        ? $"Help belongs in the corner, at -40 -30, or beside the way back, at 154 -30, {ButtonSize} large."
        : null;

    /// <summary>
    /// The sign that points left sets the way back apart from other night buttons in the corner.
    /// </summary>
    static bool IsWayBack(XElement element) =>
        IsNightButton(element) && IsInCorner(element) && element.Elements("Sign").Any(static sign => Value(sign, "symbol") == "left");

    static bool IsTitle(XElement element) => Value(element, "style") == "title" && IsInCorner(element);

    static bool IsHelp(XElement element) => element.Name == "UIHintButton" && IsNightButton(element);

    static bool IsNightButton(XElement element) => Value(element, "style") == "night";

    static bool IsInCorner(XElement element) => Value(element, "anchor") == "top left";

    /// <summary>
    /// Compares the attributes as text, not as numbers, so "40.0 -30" is not "40 -30". Without a
    /// size only the place counts.
    /// </summary>
    static bool Stands(XElement element, string place, string? size = null) =>
        Value(element, "pos") == place && (size is null || Value(element, "size") == size);

    static string? Value(XElement element, string name) => element.Attribute(name)?.Value;
}
