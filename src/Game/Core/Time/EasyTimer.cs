using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Countdowns by name. They count real time and outlive the scene that started them.</summary>
public static class EasyTimer
{
    static readonly Dictionary<string, BaseTimer> _timers = [];

    static SceneObject? EasyTimerManager;

    /// <summary>Makes the object that carries all timers.</summary>
    public static void InitManager()
    {
        _timers.Clear();
        EasyTimerManager = new SceneObject("::EasyTimerManager::") { IsKept = true };
    }

    /// <summary>Starts a countdown; none when one of this name runs already. Attach what shall happen to the timer that comes back.</summary>
    /// <param name="killOnFinished">Forget the timer when it stops.</param>
    public static BaseTimer? StartTimer(string key, float seconds, bool killOnFinished = false)
    {
        if (GetTimer(key) is not { } timer)
            return null;
        timer.KillOnFinished = killOnFinished;
        timer.Run(key, seconds);
        return timer;
    }

    /// <summary>The timer of this name, made if there is none; none while it runs.</summary>
    public static BaseTimer? GetTimer(string key)
    {
        if (GetExistTimer(key) is { } timer)
            return timer.IsStart ? null : timer;
        if (EasyTimerManager.IsGone())
            InitManager();
        return _timers[key] = EasyTimerManager!.Add<BaseTimer>();
    }

    public static BaseTimer? GetExistTimer(string key) => _timers.GetValueOrDefault(key).Alive();

    public static void StopTimer(string key) => GetExistTimer(key)?.Stop();
    public static void PauseTimer(string key) => GetExistTimer(key)?.Pause();
    public static void ContinueTimer(string key) => GetExistTimer(key)?.Continue();

    public static void StopAllTimers() => Each(static timer => timer.Stop());
    public static void PauseAllTimers() => Each(static timer => timer.Pause());
    public static void ContinueAllTimers() => Each(static timer => timer.Continue());

    static void Each(Action<BaseTimer> act)
    {
        foreach (var timer in _timers.Values.ToArray())
            if (!timer.IsDestroyed)
                act(timer);
    }

    /// <summary>What is left of those timers that have any time left. Only the keys are looked at.</summary>
    public static Dictionary<string, TimeSpan> CollectTimers(Dictionary<string, TimeSpan> keys)
    {
        var left = new Dictionary<string, TimeSpan>();
        foreach (var key in keys.Keys)
            if (GetExistTimer(key) is { } timer && timer.TimeLeft > TimeSpan.Zero)
                left.Add(key, timer.TimeLeft);
        return left;
    }

    public static BaseTimer OnTimerUpdate(this BaseTimer timer, Action method, float repeatRate)
    {
        timer.SetOnUpdate(method, repeatRate);
        return timer;
    }

    public static BaseTimer OnTimerComplete(this BaseTimer timer, Action method)
    {
        timer.SetOnComplete(method);
        return timer;
    }
}
