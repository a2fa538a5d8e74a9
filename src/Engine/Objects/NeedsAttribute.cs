using System.Reflection;

namespace Velmora.Engine;

/// <summary>A component that can't do without another one beside it: attaching it attaches that first, unless there is one.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class NeedsAttribute(Type component) : Attribute
{
    static readonly Dictionary<Type, Type[]> Known = [];

    public Type Component => component;

    internal static Type[] Of(Type type)
    {
        if (!Known.TryGetValue(type, out var needs))
            Known[type] = needs = [.. type.GetCustomAttributes<NeedsAttribute>(inherit: true).Select(need => need.Component)];
        return needs;
    }
}
