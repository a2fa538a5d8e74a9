namespace Velmora.Engine;

/// <summary>Something that can be destroyed while others still hold it: objects and components.</summary>
public interface ILiving
{
    bool IsDestroyed { get; }
}

public static class Life
{
    /// <summary>True for nothing and for what has been destroyed.</summary>
    public static bool IsGone(this ILiving? thing) => thing is null || thing.IsDestroyed;

    /// <summary>The thing itself, or null once it has been destroyed: <c>target.Alive()?.Close()</c>.</summary>
    public static T? Alive<T>(this T? thing) where T : class, ILiving => thing is { IsDestroyed: false } ? thing : null;
}

/// <summary>
/// Marks a private field (or a plain class) that belongs to what an author wrote: it is copied with its component.
/// Public fields are copied without it; all other state starts anew in a copy.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>Marks a public field that is running state and starts anew in a copy.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;
