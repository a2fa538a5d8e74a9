using System.Collections;

namespace Velmora.Engine;

/// <summary>
/// Steps all running routines once a frame.
/// <list type="bullet">
/// <item>The first step runs inside the starting call.</item>
/// <item>Who waits for a routine goes on in the frame after it has ended, also when it failed or was killed.</item>
/// <item>A failure ends that routine only and is logged with its name.</item>
/// <item>A routine with an owner ends with it; one without lives until it ends or is killed.</item>
/// </list>
/// </summary>
public static class Scheduler
{
    static readonly List<Routine> Running = [];

    public static Routine Run(IEnumerator steps, string? tag = null) => Run(steps, tag, owner: null);

    internal static Routine Run(IEnumerator steps, string? tag, Component? owner, bool whileActive = false)
    {
        var routine = new Routine(steps, tag, owner, whileActive);
        if (owner is { IsDestroyed: true } || whileActive && owner is { IsActive: false })
        {
            Log.Warning($"Routine {routine.Name} not started: {owner.GetType().Name} is gone or hidden.");
            routine.Kill();
            return routine;
        }
        Running.Add(routine);
        routine.Advance();
        return routine;
    }

    /// <summary>Kills every routine with this tag; one that kills its own tag finishes its step.</summary>
    public static void Kill(string tag)
    {
        for (var i = 0; i < Running.Count; i++)
            if (Running[i].Tag == tag)
                Running[i].Kill();
    }

    public static bool IsRunning(string tag) => Running.Exists(routine => !routine.IsDone && routine.Tag == tag);

    internal static void Step()
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++)
        {
            Running[i].Advance();
            Lifecycle.Settle();
        }
        Running.RemoveAll(static routine => routine.IsDone);
    }

    internal static void Destroyed(Component owner) => KillOwned(owner, all: true);

    internal static void Hidden(Component owner) => KillOwned(owner, all: false);

    static void KillOwned(Component owner, bool all)
    {
        for (var i = 0; i < Running.Count; i++)
            if (Running[i].Owner == owner && (all || Running[i].WhileActive))
                Running[i].Kill();
    }

    internal static void Reset()
    {
        foreach (var routine in Running.ToArray())
            routine.Kill();
        Running.Clear();
    }
}
