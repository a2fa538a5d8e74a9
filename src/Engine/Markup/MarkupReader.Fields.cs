/*
 * Sets single members and resolves the names they refer to. Set handles one attribute: plain
 * values are written at once, while events and names go into _later, because the objects they mean
 * may not be built yet. Refer turns a name or an asset reference into an object or component.
 * FillUnset serves the fields that the file leaves out and searches below the component by the
 * field's name, through FillList for lists.
 */
using System.Collections;
using System.Xml.Linq;

namespace Velmora.Engine;

sealed partial class MarkupReader
{
    /// <param name="component">From where names are looked up.</param>
    /// <param name="target">The component itself, or a record of it.</param>
    /// <param name="member">What is set.</param>
    /// <param name="text">As it stands in the file.</param>
    /// <param name="at">For faults.</param>
    void Set(Component component, object target, AuthoredMember member, string text, XObject at)
    {
        var type = member.Type;
        // Noted before anything is resolved: FillUnset runs ahead of the deferred steps and would
        // otherwise take the field for unset.
        _set.Add((component, member));
        // The event already held by the member is kept, and calls are added to it. A member that
        // holds none yet is treated like any other value.
        if (member.Get(target) is UIEventBase calls)
            _later.Add(() => MarkupCalls.Bind(calls, text, component, _root, message => faults.Add(at, message)));
        else if (AuthoredText.TryRead(text, type, out var value))
        {
            // A style or symbol is mere text and reads without trouble, so the theme has to be
            // asked separately whether the name exists.
            if (member.Name is "Style" && text.Length > 0 && !IsStyle(target, text))
                faults.Add(at, $"The theme has no style '{text}'.");
            else if (member.Name is "Symbol" && target is Sign && Theme.Current.Symbol(text) is null)
                faults.Add(at, $"The theme has no symbol '{text}'.");
            else
                member.Set(target, value);
        }
        else if (member.ItemType is { } item)
            _later.Add(() =>
                member.Set(target,
                    AuthoredText.ListOf(type, item, AuthoredText.Items(text).Select(part => Refer(component, item, part, at)).OfType<object>().ToList())));
        else if (AuthoredText.CanRead(type))
            faults.Add(at, $"'{text}' is no value for '{member.Name}', which is a {AuthoredText.Describe(type)}.");
        else
            _later.Add(() =>
            {
                // When nothing is found, Refer has noted the fault or the file is only being
                // checked; either way the field keeps its value.
                if (Refer(component, type, text, at) is { } found)
                    member.Set(target, found);
            });
    }

    static bool IsStyle(object target, string name) =>
        target is Label ? Theme.Current.Text(name) is not null : target is not Image || Theme.Current.Frame(name) is not null;

    /// <summary>What a name or "bundle#asset" means for a field of this type; null with a fault when it means nothing.</summary>
    object? Refer(Component from, Type type, string text, XObject at)
    {
        object? found;
        if (text.Contains('#'))
        {
            var isComponent = type.IsAssignableTo(typeof(Component));
            // For a component the template is requested and the component is then taken from it.
            found = findAsset(isComponent ? typeof(SceneObject) : type, text);
            // Markup.Check answers with Missing for an asset that exists but isn't loaded. Null
            // without a fault lets the check go on.
            if (found == System.Reflection.Missing.Value)
                return null;
            if (isComponent && found is SceneObject template)
                found = As(template, type);
        }
        else if (AuthoredMember.IsLiving(type))
            found = NamedObject(from.Object, text) is { } named ? As(named, type) : null;
        else
            found = null;
        if (found is null)
            faults.Add(at, $"There is no {type.Name} '{text}'.");
        return found;
    }

    /// <summary>
    /// Looks from the component's own object first and from the root only after that, so where two
    /// panels each have a "Close", a component finds its own. A name with a slash is taken as a
    /// path.
    /// </summary>
    SceneObject? NamedObject(SceneObject from, string name) =>
        name == "this" ? from : name.Contains('/') ? from.Child(name) ?? _root.Child(name) : from.Find(name) ?? (_root.Name == name ? _root : _root.Find(name));

    static object? As(SceneObject named, Type type)
    {
        if (type == typeof(SceneObject))
            return named;
        foreach (var component in named.Components)
            if (type.IsInstanceOfType(component))
                return component;
        return null;
    }

    /// <summary>Gives fields that hold objects, and that the file doesn't set, the objects of their own names below.</summary>
    void FillUnset(Component component, XElement element)
    {
        foreach (var member in KnownTypes.Of(component.GetType()).Holding)
        {
            // Only null or an empty collection counts as unset; what the component put there
            // itself is left alone.
            if (_set.Contains((component, member)) || member.Get(component) is not (null or ICollection { Count: 0 }))
                continue;
            if (member.ItemType is { } item)
                FillList(component, member, item);
            else if (Below(component.Object, member.Name.TrimStart('_'), member.Type) is { } found)
                member.Set(component, found);
            else if (member.IsRequired)
                faults.Add(element, $"{component.GetType().Name} needs a {member.Type.Name} called '{member.Name}' below it.");
        }
    }

    static void FillList(Component component, AuthoredMember member, Type item)
    {
        var found = new List<object>();
        // The count of those found is the next number to look for, so the list ends at the first
        // gap: with row_0, row_1 and row_3 it holds two.
        while (Below(component.Object, $"{member.Name.TrimStart('_')}_{found.Count}", item) is { } next)
            found.Add(next);
        // A null field gets an empty list even when no row exists, while an empty list that is
        // already there stays.
        if (found.Count > 0 || member.Get(component) is null)
            member.Set(component, AuthoredText.ListOf(member.Type, item, found));
    }

    /// <summary>
    /// Direct children come before deeper ones, but the whole subtree of the first child is
    /// searched before that of the second. A child of the right name without the wanted component
    /// is passed over, and the search goes on.
    /// </summary>
    static object? Below(SceneObject at, string name, Type type)
    {
        foreach (var child in at.Children)
            if ((child.Name.Equals(name, StringComparison.OrdinalIgnoreCase) ? As(child, type) : null) is { } own)
                return own;
        foreach (var child in at.Children)
            if (Below(child, name, type) is { } found)
                return found;
        return null;
    }
}
