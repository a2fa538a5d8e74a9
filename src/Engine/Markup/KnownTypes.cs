using System.Reflection;

namespace Velmora.Engine;

/// <summary>Which components and records a file can name, and what can be set on them: all of the engine and of whatever is built on it.</summary>
static class KnownTypes
{
    static readonly Dictionary<string, Type> Components = new(StringComparer.OrdinalIgnoreCase), Records = new(StringComparer.OrdinalIgnoreCase);
    static readonly Dictionary<Type, Dictionary<string, AuthoredMember>> Members = [];
    static readonly HashSet<Assembly> Seen = [];

    public static Type? Component(string name) => Find(Components, name);
    public static Type? Record(string name) => Find(Records, name);

    static Type? Find(Dictionary<string, Type> among, string name)
    {
        lock (Seen)
        {
            if (!among.ContainsKey(name))
                foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
                    if (Seen.Add(assembly) && IsOfGame(assembly))
                        Add(assembly);
            return among.GetValueOrDefault(name);
        }
    }

    static bool IsOfGame(Assembly assembly)
    {
        var engine = typeof(Component).Assembly;
        return assembly == engine || assembly.GetReferencedAssemblies().Any(used => used.Name == engine.GetName().Name);
    }

    static void Add(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (type.IsAbstract || type.IsGenericTypeDefinition)
                continue;
            else if (type.IsAssignableTo(typeof(Component)))
                Components[type.Name] = type;
            else if (type.IsDefined(typeof(AuthoredAttribute)))
                Records[type.Name] = type;
    }

    /// <summary>By name, without regard to letter case; the most derived class wins.</summary>
    public static IReadOnlyDictionary<string, AuthoredMember> MembersOf(Type type)
    {
        lock (Members)
        {
            if (!Members.TryGetValue(type, out var members))
                Members[type] = members = Find(type);
            return members;
        }
    }

    static Dictionary<string, AuthoredMember> Find(Type type)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var members = new Dictionary<string, AuthoredMember>(StringComparer.OrdinalIgnoreCase);
        for (var at = type; at is not null && at != typeof(object) && at != typeof(Component); at = at.BaseType)
        {
            foreach (var property in at.GetProperties(all))
                if (property is { CanWrite: true, SetMethod.IsPublic: true } && property.GetIndexParameters().Length == 0)
                    members.TryAdd(property.Name, new(property, property.PropertyType, property.GetValue, property.SetValue));
            foreach (var field in at.GetFields(all))
                if (!field.IsInitOnly && (field.IsPublic || field.IsDefined(typeof(AuthoredAttribute))))
                    members.TryAdd(field.Name.TrimStart('_'), new(field, field.FieldType, field.GetValue, field.SetValue));
        }
        if (type.IsAssignableTo(typeof(Component)) && typeof(Component).GetProperty(nameof(Engine.Component.IsEnabled)) is { } enabled)
            members.TryAdd("enabled", new(enabled, typeof(bool), enabled.GetValue, enabled.SetValue));
        return members;
    }
}

/// <summary>A field or property that a file can set.</summary>
sealed record AuthoredMember(MemberInfo Info, Type Type, Func<object?, object?> Get, Action<object?, object?> Set)
{
    bool? _isRequired;

    public string Name => Info.Name;

    /// <summary>A field declared so that it is never null.</summary>
    public bool IsRequired => _isRequired ??= Info is FieldInfo held && new NullabilityInfoContext().Create(held).WriteState == NullabilityState.NotNull;
}
