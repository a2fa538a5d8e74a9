/*
 * Turns the text of an event attribute into bound calls. Bind parts the text at semicolons and
 * looks each operation up: a dotted name through On, on the object it names, a plain one through
 * Above, on the object of the telling component and then its parents. SetArgument then reads the
 * argument for the parameter of the method found. It needs the finished tree, as it looks up
 * objects by name.
 */
using System.Reflection;

namespace Velmora.Engine;

/// <summary>Finds the operations that events name: <c>"Close"</c>, <c>"Select(3)"</c>, <c>"panel.Hide; Refresh"</c>.</summary>
static class MarkupCalls
{
    public static void Bind(UIEventBase to, string text, Component from, SceneObject root, Action<string> fault)
    {
        foreach (var part in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var open = part.IndexOf('(');
            // "panel.Select(3)" gives the name "panel.Select" and the argument "3". Null means no
            // brackets and an empty text means empty brackets, a difference that On relies on.
            var (name, argument) = open < 0 ? (part, null) : (part[..open], part[(open + 1)..].TrimEnd(')').Trim().Trim('"', '\''));
            var dot = name.LastIndexOf('.');
            var call = dot < 0
                ? Above(from, name, argument, to.ValueType)
                : (root.Name == name[..dot] ? root : root.Child(name[..dot]) ?? root.Find(name[..dot])) is { } named
                ? On(named, name[(dot + 1)..], argument, to.ValueType, inherited: true) : null;
            // A call joins the event only once its argument is set; a fault in one part doesn't
            // keep the others from being bound.
            if (call is null)
                fault($"There is no operation '{part}' to call.");
            else if (argument is { Length: > 0 } && !SetArgument(call, argument, from, root))
                fault($"'{argument}' is no {call.Operation.GetParameters()[0].ParameterType.Name} for '{name}'.");
            else
                to.Calls.Add(call);
        }
    }

    /// <summary>The nearest, but never the component that tells: it would call itself for ever.</summary>
    static BoundCall? Above(Component from, string name, string? argument, Type value)
    {
        for (SceneObject? at = from.Object; at is not null; at = at.Parent)
            if (On(at, name, argument, value, inherited: false, except: from) is { } call)
                return call;
        return null;
    }

    /// <param name="at">Whose components are asked.</param>
    /// <param name="name">Of the operation.</param>
    /// <param name="argument">Null when the file gives none.</param>
    /// <param name="value">What the event brings along.</param>
    /// <param name="inherited">Whether what every component can do counts, like SetActive.</param>
    /// <param name="except">A component that is not asked.</param>
    static BoundCall? On(SceneObject at, string name, string? argument, Type value, bool inherited, Component? except = null)
    {
        BoundCall? best = null;
        foreach (var component in at.Components.Where(component => component != except))
            foreach (var method in component.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public))
                if (method.Name == name && (inherited || method.DeclaringType != typeof(Component)) && method.DeclaringType != typeof(object)
                    && !method.IsGenericMethod)
                {
                    var parameters = method.GetParameters();
                    // With an argument only methods of one parameter fit. "Close()" takes only a
                    // method without parameters, but "Close" also takes one that accepts the value
                    // of the event.
                    var fits = argument is { Length: > 0 } ? parameters.Length == 1
                        : parameters.Length == 0 || argument is null && parameters.Length == 1 && parameters[0].ParameterType.IsAssignableFrom(value);
                    // A method with one parameter replaces one without, so that "Refresh" receives
                    // the event's value where it can.
                    if (fits && (best is null || parameters.Length == 1))
                        best = new BoundCall { Target = component, Operation = method };
                }
        return best;
    }

    static bool SetArgument(BoundCall call, string text, Component from, SceneObject root)
    {
        var type = call.Operation.GetParameters()[0].ParameterType;
        call.HasArgument = true;
        // Reading as a value comes first, so a text parameter takes the argument literally and
        // never as an object's name.
        if (AuthoredText.TryRead(text, type, out call.Argument))
            return true;
        var named = text == "this" ? from.Object : root.Name == text ? root : root.Find(text);
        // With "this", a parameter that the telling component fits gets that very component;
        // otherwise the first fitting one on the named object is taken.
        call.Argument = type == typeof(SceneObject) ? named
            : text == "this" && type.IsInstanceOfType(from) ? from : named?.Components.FirstOrDefault(type.IsInstanceOfType);
        return call.Argument is not null;
    }
}
