using System.Reflection;

namespace Velmora.Game;

/// <summary>The assemblies of the game, for whatever takes part by being there.</summary>
public static class Parts
{
    static readonly List<Assembly> Known = [];

    public static void Add(Assembly part)
    {
        if (!Known.Contains(part))
            Known.Add(part);
    }

    /// <summary>One of each class that derives from this one.</summary>
    public static T[] All<T>() where T : class =>
        [.. from part in Known from type in part.GetTypes() where !type.IsAbstract && type.IsAssignableTo(typeof(T))
            select (T)Activator.CreateInstance(type, nonPublic: true)!];
}
