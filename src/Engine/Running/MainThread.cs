using System.Collections.Concurrent;

namespace Velmora.Engine;

/// <summary>Hands results of other threads over to the game, which runs on one.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> Waiting = new();

    /// <summary>Runs at the beginning of the next frame. May be called from any thread.</summary>
    public static void Post(Action action) => Waiting.Enqueue(action);

    internal static void Drain()
    {
        for (var count = Waiting.Count; count > 0 && Waiting.TryDequeue(out var action); count--)
        {
            try
            {
                action();
            }
            catch (Exception fault)
            {
                Log.Fault("Posted result", fault);
            }
            Lifecycle.Settle();
        }
    }

    internal static void Reset() => Waiting.Clear();
}
