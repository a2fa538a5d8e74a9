using System.Collections.Concurrent;

namespace Velmora.Engine;

/// <summary>Hands results of other threads over to the game, which runs on one.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> Waiting = new();
    static readonly ManualResetEventSlim HasPosted = new();
    const int FramesToGoOn = 3;                         // from a result to what is fetched next
    static int _run;
    static int _underWay;
    static int _takenIn = -FramesToGoOn;                                // the frame of the last result

    /// <summary>Runs at the beginning of the next frame. May be called from any thread.</summary>
    public static void Post(Action action)
    {
        Waiting.Enqueue(action);
        HasPosted.Set();
    }

    /// <summary>
    /// Waits for work that goes on elsewhere (a download, a request) and hands it over, ended or failed, at the beginning of a frame.
    /// A game without a window then does not run ahead of it.
    /// </summary>
    public static void Await<T>(Task<T> work, Action<Task<T>> done)
    {
        var run = _run;
        _underWay++;
        work.ContinueWith(ended => Post(() =>
        {
            if (run != _run)
                return;                                 // began in an earlier game
            _underWay--;
            done(ended);
        }), TaskScheduler.Default);
    }

    /// <summary>While work is under way elsewhere, a frame that need not wait for a screen takes its real time, or until a result is there.</summary>
    internal static void KeepPace(float seconds)
    {
        if (_underWay > 0 && Waiting.IsEmpty)
            HasPosted.Wait(TimeSpan.FromSeconds(seconds));
    }

    /// <summary>Whether something comes from elsewhere within this time, or came just now, so that another frame gets the game further.</summary>
    internal static bool IsGettingOn(TimeSpan atMost) => GameTime.Frame - _takenIn < FramesToGoOn || _underWay > 0 && HasPosted.Wait(atMost);

    internal static void Drain()
    {
        HasPosted.Reset();
        if (!Waiting.IsEmpty)
            _takenIn = GameTime.Frame;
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

    internal static void Reset()
    {
        Waiting.Clear();
        _run++;
        _underWay = 0;
        _takenIn = -FramesToGoOn;
    }
}
