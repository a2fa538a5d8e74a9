using System.Collections;
using System.Reflection;

namespace Velmora.Engine;

/// <summary>Copies objects with their components and everything authored; references inside the copied tree point into the copy.</summary>
public static class Copying
{
    static readonly Dictionary<Type, (FieldInfo Field, bool IsPlain)[]> AuthoredFields = [];

    /// <summary>
    /// Copies a template or a living object under a parent. The copy is called like it with "(Clone)" behind; creation has run when this returns.
    /// </summary>
    /// <param name="original">What to copy.</param>
    /// <param name="parent">The copy's parent, or null for the top of the tree.</param>
    /// <param name="active">Whether the copy starts active; left out, like the original.</param>
    /// <param name="keepWorld">Whether the copy keeps the original's place in the world in place of its local one.</param>
    public static SceneObject Copy(this SceneObject original, SceneObject? parent = null, bool? active = null, bool keepWorld = false)
    {
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = Tree(original, twins);
        copy.Name = original.Name + "(Clone)";
        foreach (var (from, to) in twins)
            if (from is Component component)
                Fill(component, to, component.GetType(), twins);
        copy.SetActiveQuietly(active ?? original.ActiveSelf);
        copy.Join(parent);
        if (keepWorld)
            copy.Matrix = original.Matrix;
        Lifecycle.Create(copy);
        return copy;
    }

    /// <summary>Copies the object of a component and returns the copy's component.</summary>
    public static T Copy<T>(this T original, SceneObject? parent = null, bool? active = null, bool keepWorld = false) where T : Component
    {
        var place = original.Object.ComponentList.IndexOf(original);
        return (T)original.Object.Copy(parent, active, keepWorld).ComponentList[place];
    }

    static SceneObject Tree(SceneObject original, Dictionary<object, object> twins)
    {
        var copy = original.Twin();
        twins.Add(original, copy);
        foreach (var component in original.ComponentList)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            copy.Attach(twin);
            twins.Add(component, twin);
        }
        foreach (var child in original.ChildList)
        {
            var twin = Tree(child, twins);
            if (child.IsOwnTemplate)
                twin.MarkTemplate();                     // a row kept to be copied stays one in the copied screen
            copy.Adopt(twin);
        }
        return copy;
    }

    static void Fill(object from, object to, Type type, Dictionary<object, object> twins)
    {
        foreach (var (field, isPlain) in FieldsOf(type))
            field.SetValue(to, isPlain ? field.GetValue(from) : Value(field.GetValue(from), twins));
        if (from is Component { IsEnabled: false })
            ((Component)to).IsEnabled = false;
    }

    static object? Value(object? value, Dictionary<object, object> twins)
    {
        switch (value)
        {
            case null or string or Delegate:
                return value;
            case SceneObject or Component:
                return twins.GetValueOrDefault(value, value);
            case Array array:
                var elements = (Array)array.Clone();
                if (!array.GetType().GetElementType()!.IsPrimitive)
                    for (var i = 0; i < elements.Length; i++)
                        elements.SetValue(Value(elements.GetValue(i), twins), i);
                return elements;
            case IList list when value.GetType().IsGenericType:
                var copy = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (var element in list)
                    copy.Add(Value(element, twins));
                return copy;
        }
        var type = value.GetType();
        if (!type.IsDefined(typeof(AuthoredAttribute)))
            return value;
        var record = Activator.CreateInstance(type)!;
        Fill(value, record, type, twins);
        return record;
    }

    static (FieldInfo Field, bool IsPlain)[] FieldsOf(Type type)
    {
        if (AuthoredFields.TryGetValue(type, out var known))
            return known;
        var fields = new List<(FieldInfo, bool)>();
        for (var at = type; at is not null && at != typeof(Component) && at != typeof(object); at = at.BaseType)
            foreach (var field in at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!field.IsInitOnly && !typeof(Delegate).IsAssignableFrom(field.FieldType)
                    && (field.IsPublic ? !field.IsDefined(typeof(NotCopiedAttribute)) : field.IsDefined(typeof(AuthoredAttribute))))
                    fields.Add((field, IsPlain(field.FieldType)));
        return AuthoredFields[type] = [.. fields];
    }

    /// <summary>Holds nothing that has to be copied itself.</summary>
    static bool IsPlain(Type type) =>
        type == typeof(string) || type.IsValueType && !(Nullable.GetUnderlyingType(type) ?? type).IsDefined(typeof(AuthoredAttribute));
}

public sealed partial class SceneObject
{
    /// <summary>An object like this one, without components and children, that belongs nowhere yet.</summary>
    internal SceneObject Twin() => new(Name, template: false)
    {
        Tag = Tag,
        Layer = Layer,
        _activeSelf = _activeSelf,
        _position = _position,
        _rotation = _rotation,
        _scale = _scale,
    };

    internal void Adopt(SceneObject child)
    {
        child.Parent = this;
        ChildList.Add(child);
    }

    internal void Join(SceneObject? parent)
    {
        Parent = parent;
        (parent?.ChildList ?? World.Roots).Add(this);
        Placement?.ParentChanged();
        MarkMoved();
    }

    internal void SetActiveQuietly(bool active) => _activeSelf = active;
}
