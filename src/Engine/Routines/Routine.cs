/*
 * Runs nested enumerators as one sequence that gives up control wherever it has to wait. The
 * scheduler calls Advance when it starts a routine and once a frame after that; Advance takes
 * steps until a wait holds or the routine is done. A yielded enumerator goes onto the stack to run
 * first, anything else to WaitFor, whose record IsWaiting tests before the next step. End only
 * marks the routine done; Close disposes what is left on the stack.
 */
using System.Collections;

namespace Velmora.Engine;

/// <summary>A running sequence of steps; see <see cref="Scheduler"/>.</summary>
public sealed class Routine : IProgressing
{
    /// <summary>
    /// The innermost enumerator is on top; the one below goes on, in the same frame, once it has
    /// run out.
    /// </summary>
    readonly Stack<IEnumerator> _steps = new();
    object? _waitingFor;
    double _resumeAt;
    int _waitingSince;
    bool _isStepping;

    internal Routine(IEnumerator steps, string? tag, Component? owner, bool whileActive)
    {
        _steps.Push(steps);
        Tag = tag;
        Owner = owner;
        WhileActive = whileActive;
        Name = steps.GetType().Name;
    }

    public string Name { get; }
    public string? Tag { get; }
    internal Component? Owner { get; }
    internal bool WhileActive { get; }

    /// <summary>Ended, failed or killed.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Something in it went wrong; the log says what.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>A paused routine stays where it is; its waits go on counting.</summary>
    public bool IsPaused { get; set; }

    internal int EndedInFrame { get; private set; }

    /// <summary>Never resumes; its finally blocks run. A routine that kills itself finishes the step it is in.</summary>
    public void Kill()
    {
        if (IsDone)
            return;
        End();
        // Inside a step only the mark is set; Advance closes the stack once MoveNext has returned.
        if (!_isStepping)
            Close();
    }

    void End()
    {
        IsDone = true;
        EndedInFrame = GameTime.Frame;
    }

    void Close()
    {
        // Innermost first, and a fault in one is logged so that the others are still disposed.
        while (_steps.TryPop(out var step))
            try
            {
                (step as IDisposable)?.Dispose();
            }
            catch (Exception fault)
            {
                Log.Fault(Name, fault);
            }
    }

    internal void Advance()
    {
        if (IsDone || IsPaused)
            return;
        _isStepping = true;
        try
        {
            while (!IsDone && !IsWaiting())
                Next();
        }
        catch (Exception fault)
        {
            Log.Fault($"Routine {Name}", fault);
            HasFailed = true;
            End();
        }
        _isStepping = false;
        if (IsDone)
            Close();
    }

    void Next()
    {
        var current = _steps.Peek();
        if (!current.MoveNext())
        {
            // Popped before it is disposed, so that Close doesn't meet it again if Dispose throws.
            _steps.Pop();
            (current as IDisposable)?.Dispose();
            if (_steps.Count == 0 && !IsDone)
                End();
            return;
        }
        // The step may have killed its own routine; what it yielded is then dropped.
        if (IsDone)
            return;
        if (current.Current is IEnumerator inner)
            _steps.Push(inner);
        else
            WaitFor(current.Current);
    }

    void WaitFor(object? what)
    {
        _waitingFor = what ?? this;                 // itself: until the next frame
        _waitingSince = GameTime.Frame;
        _resumeAt = what switch
        {
            Wait.ForSeconds { Real: true } wait => GameTime.RealSinceStart + wait.Length,
            Wait.ForSeconds wait => GameTime.SinceStart + wait.Length,
            _ => 0,
        };
    }

    bool IsWaiting()
    {
        // Seconds hold through the frame they were yielded in, however few: zero seconds from
        // frame 5 go on in frame 6.
        var waits = _waitingFor switch
        {
            null => false,
            Wait.ForSeconds wait => GameTime.Frame == _waitingSince || (wait.Real ? GameTime.RealSinceStart : GameTime.SinceStart) < _resumeAt,
            Wait.ForCondition condition => !condition.IsMet(),
            Wait.ForAll all => !Array.TrueForAll(all.Routines, HasEndedBefore),
            Routine other => other == this ? GameTime.Frame == _waitingSince : !HasEndedBefore(other),
            IProgressing work => !work.IsDone,
            var unknown => throw new InvalidOperationException($"A routine can't wait for {unknown.GetType().Name}."),
        };
        if (!waits)
            _waitingFor = null;
        return waits;
    }

    /// <summary>
    /// Strictly earlier, so the order of stepping doesn't matter: an end in frame 7 frees its
    /// waiters in frame 8.
    /// </summary>
    static bool HasEndedBefore(Routine routine) => routine.IsDone && routine.EndedInFrame < GameTime.Frame;
}
