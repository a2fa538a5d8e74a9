/*
 * Builds a tree of objects from parsed XML. Read makes the root and calls Fill, which adds
 * components, sets attributes, text and records, and calls Object for each child element, which in
 * turn calls Fill. When the tree stands, FillUnset completes the components and the steps in
 * _later resolve names and events. Faults are gathered and not thrown, so that one run names as
 * many as possible, and the caller has to ask for them afterwards. A reader serves one file, since
 * its lists are never emptied.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Velmora.Engine;

/// <summary>Builds the tree of one file. Names and operations are looked up when all of it stands.</summary>
sealed partial class MarkupReader(MarkupFaults faults, Func<Type, string, object?> findAsset)
{
    /// <summary>
    /// Fill keeps these from the components. A field of a component with such a name can still be
    /// set in the dotted form, as that full name isn't in the set.
    /// </summary>
    static readonly HashSet<string> OfObject = new(["name", "active", "template", "tag", "layer", "kept", "with", "pos", "rot", "scale"],
        StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// Held back only where the object is placed by a UIRect; elsewhere "size" goes to a component
    /// like any other field.
    /// </summary>
    static readonly HashSet<string> OfRect = new(["anchor", "pivot", "size", "margin"], StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// Steps that need the whole tree. A step must not add another, because Read goes through the
    /// list with foreach.
    /// </summary>
    readonly List<Action> _later = [];
    readonly List<(Component Component, XElement Element)> _components = [];
    /// <summary>
    /// Members that the file mentions, whether or not their value is there yet; FillUnset keeps
    /// away from them.
    /// </summary>
    readonly HashSet<(Component, AuthoredMember)> _set = [];
    SceneObject _root = null!;

    public SceneObject Read(XElement element, string name)
    {
        var made = new SceneObject(element.Attribute("name")?.Value ?? name, template: true);
        _root = made;
        Fill(made, element);
        // Has to wait for the whole tree, as the objects searched for below a component are made
        // after its attributes are read.
        foreach (var (component, at) in _components)
            FillUnset(component, at);
        foreach (var step in _later)
            step();
        return made;
    }

    SceneObject Object(XElement element, SceneObject parent)
    {
        var made = new SceneObject(element.Attribute("name")?.Value ?? element.Name.LocalName, template: false) { Layer = parent.Layer };
        // Adopted before it is filled, because Fill asks the parent's placement to decide whether
        // this object belongs to the interface.
        parent.Adopt(made);
        Fill(made, element);
        return made;
    }

    void Fill(SceneObject at, XElement element)
    {
        var types = ComponentsOf(element);
        // Comes before SetObject and the attributes, since both ask whether Placement is a UIRect.
        if (IsOfInterface(at, element, types))
            at.GetOrAdd<UIRect>();
        foreach (var type in types)
            if (!at.ComponentList.Exists(component => component.GetType() == type))          // another may have needed it
                at.Add(type);
        SetObject(at, element);
        foreach (var attribute in element.Attributes())
            if (!attribute.IsNamespaceDeclaration && !OfObject.Contains(attribute.Name.LocalName)
                && !(at.Placement is UIRect && OfRect.Contains(attribute.Name.LocalName)))
                SetMember(at, attribute, types.FirstOrDefault());
        if (element.Nodes().OfType<XText>().Any(text => !string.IsNullOrWhiteSpace(text.Value)))
            SetText(at, element);
        foreach (var child in element.Elements())
            if (child.Name.LocalName.IndexOf('.') is > 0 and var cut)
                SetRecords(at, child, cut);
            else
                Object(child, at);
        // Taken from the object and not from types, so components that others brought along are
        // completed, too. Children have been filled by now and therefore stand earlier in the
        // list.
        foreach (var component in at.Components)
            _components.Add((component, element));
    }

    /// <summary>The element's own component first, then those that it names beside it.</summary>
    List<Type> ComponentsOf(XElement element)
    {
        // The order matters: the first type found is passed to SetMember as the element's own.
        // "Object" and "Scene" stand for plain objects and bring no component.
        var names = new List<string>();
        if (element.Name.LocalName is not ("Object" or "Scene"))
            names.Add(element.Name.LocalName);
        names.AddRange((element.Attribute("with")?.Value ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries));
        // A dotted attribute brings its component along, unless it is named already:
        // "CanvasGroup.alpha" next to a "with" that lists CanvasGroup adds nothing more.
        foreach (var attribute in element.Attributes())
            if (attribute.Name.LocalName.IndexOf('.') is > 0 and var cut && !names.Contains(attribute.Name.LocalName[..cut], StringComparer.OrdinalIgnoreCase))
                names.Add(attribute.Name.LocalName[..cut]);
        var types = new List<Type>();
        foreach (var name in names)
            if (KnownTypes.Component(name) is { } type)
                types.Add(type);
            else
                faults.Add(element, $"There is no component '{name}'.");
        return types;
    }

    static bool IsOfInterface(SceneObject at, XElement element, List<Type> types)
    {
        if (types.Exists(static type => type.IsAssignableTo(typeof(IDrawnInPlace))))
            return false;
        // Below a UIRect, a missing "pos" or one like "10 20" makes a rect, while three numbers
        // like "0 1 0" place the object in space. An anchor makes a rect wherever it stands.
        return element.Attribute("anchor") is not null || at.Parent?.Placement is UIRect
            && element.Attribute("pos")?.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length != 3;
    }

    void SetObject(SceneObject at, XElement element)
    {
        at.Tag = element.Attribute("tag")?.Value ?? "";
        if (Value<bool>(element, "active") is false)
            at.SetActiveQuietly(false);
        if (Value<bool>(element, "template") is true)
            at.MarkTemplate();
        at.IsKept = Value<bool>(element, "kept") ?? false;
        // A name is looked up among the public constants of Layers, and anything else is read as a
        // number. GetRawConstantValue works on constants only, so the fields there must stay
        // const. Without the attribute, a child keeps the layer it got from its parent.
        if (element.Attribute("layer") is { } layer)
            at.Layer = typeof(Layers).GetField(layer.Value,
                System.Reflection.BindingFlags.IgnoreCase | System.Reflection.BindingFlags.Static | System.Reflection.BindingFlags.Public) is { } known
                ? (int)known.GetRawConstantValue()! : Value<int>(element, "layer") ?? 0;
        else if (at.Placement is UIRect && at.Parent is null)
            at.Layer = Layers.Ui;
        // A single number turns about the last axis: "45" gives 0, 0, 45. The space has to be
        // tested, because a Vector3 read from one number would put it on all three axes.
        if (element.Attribute("rot")?.Value is { } turn)
            at.LocalAngles = turn.Trim().Contains(' ') ? Value<Vector3>(element, "rot") ?? default : new(0, 0, Value<float>(element, "rot") ?? 0);
        if (element.Attribute("scale")?.Value is { } scale)
            at.LocalScale = scale.Trim().Contains(' ') ? Value<Vector3>(element, "scale") ?? default : new(Value<float>(element, "scale") ?? 1);
        if (at.Placement is UIRect rect)
            RectText.Set(rect, element, faults);
        else if (Value<Vector3>(element, "pos") is { } position)
            at.LocalPosition = position;
    }

    /// <summary>
    /// Null stands for a missing attribute as well as for an unreadable one, which also leaves a
    /// fault; the callers' defaults cover both and let the build go on.
    /// </summary>
    T? Value<T>(XElement element, string attribute) where T : struct
    {
        if (element.Attribute(attribute) is not { } given)
            return null;
        if (AuthoredText.TryRead(given.Value, typeof(T), out var value))
            return (T)value!;
        faults.Add(given, $"'{given.Value}' is no value for '{attribute}'.");
        return null;
    }

    /// <summary>The element's own component comes before those beside it.</summary>
    void SetMember(SceneObject at, XAttribute attribute, Type? own)
    {
        var name = attribute.Name.LocalName;
        var cut = name.IndexOf('.');
        var owner = cut > 0 ? name[..cut] : null;
        // Without a dot, cut is -1 and the whole name stays. "CanvasGroup.alpha" has its cut at
        // 11, which gives the owner "CanvasGroup" and the field "alpha".
        name = name[(cut + 1)..];
        var (component, member) = (default(Component), default(AuthoredMember));
        // The first component with such a field is taken, and a later one replaces it only if it
        // is of the element's own type.
        foreach (var candidate in at.Components)
            if ((owner is null || IsCalled(candidate.GetType(), owner)) && (member is null || candidate.GetType() == own) && KnownTypes.Of(candidate.GetType())
                .Find(name) is { } found)
                (component, member) = (candidate, found);
        if (member is not null)
            Set(component!, component!, member, attribute.Value, attribute);
        else
            faults.Add(attribute, $"{owner ?? attribute.Parent!.Name.LocalName} has no field '{name}'.");
    }

    /// <summary>
    /// Base classes count as well, so an owner may be named by a class that the component derives
    /// from.
    /// </summary>
    static bool IsCalled(Type type, string name)
    {
        for (var at = type; at is not null; at = at.BaseType)
            if (at.Name.Equals(name, StringComparison.OrdinalIgnoreCase))
                return true;
        return false;
    }

    void SetText(SceneObject at, XElement element)
    {
        // Trimming each line keeps the file's indentation out of the label. A written \\n is
        // replaced last, so the breaks it makes, and the spaces around them, survive the trimming.
        if (at.Get<Label>() is { } label)
            label.Text = string.Join('\n', string.Concat(element.Nodes().OfType<XText>().Select(text => text.Value)).Trim().Split('\n')
                .Select(line => line.Trim())).Replace("\\n", "\n");
        else
            faults.Add(element, "Only a label can hold text.");
    }

    void SetRecords(SceneObject at, XElement element, int cut)
    {
        var (owner, name) = (element.Name.LocalName[..cut], element.Name.LocalName[(cut + 1)..]);
        var component = at.Components.FirstOrDefault(component => IsCalled(component.GetType(), owner));
        if (component is null || KnownTypes.Of(component.GetType()).Find(name) is not { } member)
        {
            faults.Add(element, $"There is no '{owner}.{name}' here.");
            return;
        }
        // Keeps FillUnset from filling the field by name afterwards, even if the records turn out
        // faulty.
        _set.Add((component, member));
        var itemType = member.ItemType;
        // Faulty records come back as null and are dropped, their faults already noted. The
        // records replace what the field held; a field that is no list takes exactly one.
        var records = element.Elements().Select(child => Record(component, child, itemType ?? member.Type)).OfType<object>().ToList();
        if (itemType is not null)
            member.Set(component, AuthoredText.ListOf(member.Type, itemType, records));
        else if (records.Count == 1)
            member.Set(component, records[0]);
        else
            faults.Add(element, $"{owner}.{name} holds one {member.Type.Name}.");
    }

    object? Record(Component component, XElement element, Type wanted)
    {
        // The field's own type is accepted by its exact name without a lookup; other names must be
        // known records that can stand in for it, such as derived ones.
        var type = element.Name.LocalName == wanted.Name ? wanted : KnownTypes.Record(element.Name.LocalName);
        if (type is null || !type.IsAssignableTo(wanted))
        {
            faults.Add(element, $"'{element.Name}' is no {wanted.Name}.");
            return null;
        }
        // Needs a constructor without parameters. Names in its attributes are looked up from the
        // component, as a record has no place in the tree, and are written to this same object
        // later.
        var record = Activator.CreateInstance(type)!;
        foreach (var attribute in element.Attributes())
            if (KnownTypes.Of(type).Find(attribute.Name.LocalName) is { } member)
                Set(component, record, member, attribute.Value, attribute);
            else
                faults.Add(attribute, $"{type.Name} has no field '{attribute.Name}'.");
        return record;
    }
}
