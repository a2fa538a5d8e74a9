using System.Reflection;

namespace Velmora.Engine;

/// <summary>One operation that an authored file names: on which component, and with which fixed argument, if any.</summary>
[Authored]
public sealed class BoundCall
{
    public Component Target = null!;
    public MethodInfo Operation = null!;
    /// <summary>Given in place of the event's own value.</summary>
    public object? Argument;
    public bool HasArgument;

    Action? _plain;

    internal void Invoke<T>(T value)
    {
        if (Target.IsDestroyed)
            return;
        if (HasArgument)
            Operation.Invoke(Target, [Argument]);
        else if (Operation.GetParameters().Length == 1)
            Operation.Invoke(Target, [value]);
        else
            (_plain ??= Operation.CreateDelegate<Action>(Target))();
    }
}

/// <summary>The operations that the authored file binds to an event.</summary>
[Authored]
public abstract class UIEventBase
{
    [Authored] internal List<BoundCall> Calls = [];

    /// <summary>What it brings along.</summary>
    internal abstract Type ValueType { get; }
}

/// <summary>
/// What happens on a click or a change: operations bound in the authored file, then listeners added by code. A failing one disturbs no other.
/// </summary>
[Authored]
public class UIEvent<T> : UIEventBase
{
    internal override Type ValueType => typeof(T);

    Action<T>? _listeners;

    /// <summary>Whether it makes anything happen.</summary>
    public bool IsHeard => Calls.Count > 0 || _listeners is not null;

    public void Add(Action<T> listener) => _listeners += listener;
    public void Remove(Action<T> listener) => _listeners -= listener;

    /// <summary>Removes what code has added; what the file binds stays.</summary>
    public void Clear() => _listeners = null;

    public void Invoke(T value)
    {
        for (var i = 0; i < Calls.Count; i++)
            Guard(Calls[i], value);
        foreach (var listener in Delegate.EnumerateInvocationList(_listeners))
            Guard(listener, value);
    }

    static void Guard(BoundCall call, T value)
    {
        try
        {
            call.Invoke(value);
        }
        catch (Exception fault)
        {
            Log.Fault($"{call.Target.GetType().Name}.{call.Operation.Name}", (fault as TargetInvocationException)?.InnerException ?? fault);
        }
        Lifecycle.Settle();
    }

    static void Guard(Action<T> listener, T value)
    {
        try
        {
            listener(value);
        }
        catch (Exception fault)
        {
            Log.Fault($"{listener.Method.DeclaringType?.Name}.{listener.Method.Name}", fault);
        }
        Lifecycle.Settle();
    }
}

/// <summary>An event without a value.</summary>
[Authored]
public sealed class UIEvent : UIEvent<None>
{
    Dictionary<Action, Action<None>>? _wrapped;

    public void Add(Action listener) => Add((_wrapped ??= [])[listener] = _ => listener());

    public void Remove(Action listener)
    {
        if (_wrapped is not null && _wrapped.Remove(listener, out var wrapped))
            Remove(wrapped);
    }

    public void Invoke() => Invoke(default);
}

/// <summary>No value.</summary>
public readonly record struct None;
