using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Velmora.Engine;

/// <summary>
/// Screens, scenes and other templates written as XML. An element is an object, its name the class of its component, attributes are the
/// public fields and properties of that component, children its children.
/// <list type="bullet">
/// <item><c>name active template tag layer kept</c> belong to the object; <c>pos rot scale</c> place it.</item>
/// <item>An element of the interface has <c>anchor</c> ("top left", "wide bottom", "fill", or two or four shares), <c>pivot pos size</c> and
/// <c>margin</c> (left top right bottom, where it is stretched). Without any of them it fills its parent.</item>
/// <item><c>with="CanvasGroup UITweener"</c> adds components, <c>CanvasGroup.alpha="0"</c> adds one and sets its field.</item>
/// <item>A field that holds an object or component takes a name ("Close") or, when it isn't set, the object of the field's own name below it.
/// A field of a list takes "row_0, row_1" or all of <c>row_0 row_1 …</c> there are. If the field may not be null, it must be found.</item>
/// <item>Pictures, sounds and templates are named "bundle#asset".</item>
/// <item><c>onClick="Close"</c> calls a public operation of the nearest component above that has it; <c>onClick="Select(3); panel.Hide"</c> works, too.</item>
/// <item>A list of records stands in an element of its own: <c>&lt;UITweener.steps&gt;&lt;TweenSetting to="0 1"/&gt;&lt;/UITweener.steps&gt;</c>.</item>
/// </list>
/// </summary>
public static partial class Markup
{
    /// <summary>Makes the template that a file describes; assets come from open bundles.</summary>
    /// <exception cref="MarkupException">Names every fault with its line.</exception>
    public static SceneObject Read(string xml, string fileName)
    {
        var faults = new MarkupFaults(fileName);
        var root = faults.Parse(xml);
        faults.ThrowIfAny();
        return Build(root!, fileName, faults, InOpenBundles);
    }

    static object? InOpenBundles(Type type, string reference)
    {
        var cut = reference.IndexOf('#');
        return Bundle.Find(reference[..cut])?.Load(reference[(cut + 1)..], type);
    }

    /// <summary>Everything that is wrong with a file, without a window and without loading anything.</summary>
    /// <param name="xml">The file's text.</param>
    /// <param name="fileName">For the faults.</param>
    /// <param name="hasAsset">Whether there is a "bundle#asset".</param>
    public static IReadOnlyList<MarkupFault> Check(string xml, string fileName, Func<string, bool> hasAsset)
    {
        var faults = new MarkupFaults(fileName);
        try
        {
            if (faults.Parse(xml) is { } root)
                Build(root, fileName, faults, (_, reference) => hasAsset(reference) ? System.Reflection.Missing.Value : null);
            faults.ThrowIfAny();
            return [];
        }
        catch (MarkupException fault)
        {
            return fault.Faults;
        }
    }

    internal static SceneObject Build(XElement root, string fileName) => Build(root, fileName, new MarkupFaults(fileName), InOpenBundles);

    static SceneObject Build(XElement root, string fileName, MarkupFaults faults, Func<Type, string, object?> find)
    {
        var made = new MarkupReader(faults, find).Read(root, Path.GetFileNameWithoutExtension(fileName));
        faults.ThrowIfAny();
        return made;
    }

    /// <summary>All "bundle#asset" that a file names.</summary>
    public static IEnumerable<string> ReferencesIn(string xml) => Reference().Matches(xml).Select(match => match.Value);

    [GeneratedRegex(@"[\w/]+#\w+")]
    private static partial Regex Reference();
}

/// <summary>A template in a bundle: read on any thread, built on the game's own.</summary>
sealed class MarkupFile
{
    readonly string _name;
    readonly XElement _root;
    readonly string _xml;

    public MarkupFile(AssetFile file)
    {
        _name = $"{file.Bundle.Name}/{file.Name}.xml";
        var faults = new MarkupFaults(_name);
        _xml = System.Text.Encoding.UTF8.GetString(file.Bytes).TrimStart('\uFEFF');
        var root = faults.Parse(_xml);
        faults.ThrowIfAny();
        _root = root!;
    }

    public IEnumerable<string> References => Markup.ReferencesIn(_xml);

    public SceneObject Build() => Markup.Build(_root, _name);
}
