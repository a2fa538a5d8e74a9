using System.Xml;
using System.Xml.Linq;

namespace Velmora.Engine;

/// <summary>A fault in an authored file.</summary>
public sealed record MarkupFault(string File, int Line, string Message)
{
    public override string ToString() => $"{File}({Line}): {Message}";
}

/// <summary>An authored file is refused; names every fault.</summary>
public sealed class MarkupException(IReadOnlyList<MarkupFault> faults) : Exception(string.Join('\n', faults))
{
    public IReadOnlyList<MarkupFault> Faults => faults;
}

/// <summary>Gathers the faults of one file.</summary>
sealed class MarkupFaults(string file)
{
    readonly List<MarkupFault> _faults = [];

    public void Add(XObject? at, string message) => _faults.Add(new(file, (at as IXmlLineInfo)?.LineNumber ?? 0, message));

    /// <summary>Null, with a fault, when the text is no XML.</summary>
    public XElement? Parse(string xml)
    {
        try
        {
            return XDocument.Parse(xml, LoadOptions.SetLineInfo).Root;
        }
        catch (XmlException fault)
        {
            _faults.Add(new(file, fault.LineNumber, fault.Message));
            return null;
        }
    }

    public void ThrowIfAny()
    {
        if (_faults.Count > 0)
            throw new MarkupException(_faults);
    }
}
