/*
 * Finds component and record classes by their simple names and keeps the settable members of each
 * type. A name that is not yet known makes Find go through the loaded assemblies, and Add sorts
 * their classes into the two tables. Seen lets each assembly be examined once, while those loaded
 * later are still picked up by the next miss.
 */
using System.Reflection;

namespace Velmora.Engine;

/// <summary>Which components and records a file can name, and what can be set on them: all of the engine and of whatever is built on it.</summary>
static class KnownTypes
{
    static readonly Dictionary<string, Type> Components = new(StringComparer.OrdinalIgnoreCase), Records = new(StringComparer.OrdinalIgnoreCase);
    static readonly Dictionary<Type, AuthoredType> Authored = [];
    static readonly HashSet<Assembly> Seen = [];

    public static Type? Component(string name) => Find(Components, name);
    public static Type? Record(string name) => Find(Records, name);

    static Type? Find(Dictionary<string, Type> among, string name)
    {
        // One lock guards Seen and both name tables, since a single scan fills them together.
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
        // Only direct references count, so an assembly that reaches the engine through another one
        // is passed over.
        return assembly == engine || assembly.GetReferencedAssemblies().Any(used => used.Name == engine.GetName().Name);
    }

    static void Add(Assembly assembly)
    {
        // Names carry no namespace and ignore case; of two classes with the same name, the one
        // added last stays.
        foreach (var type in assembly.GetTypes())
            if (type.IsAbstract || type.IsGenericTypeDefinition)
                continue;
            else if (type.IsAssignableTo(typeof(Component)))
                Components[type.Name] = type;
            else if (type.IsDefined(typeof(AuthoredAttribute)))
                Records[type.Name] = type;
    }

    /// <summary>What a file can set on this type.</summary>
    public static AuthoredType Of(Type type)
    {
        lock (Authored)
        {
            if (!Authored.TryGetValue(type, out var members))
                Authored[type] = members = new AuthoredType(type);
            return members;
        }
    }
}
