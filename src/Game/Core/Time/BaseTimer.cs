using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>One countdown of <see cref="EasyTimer"/>. It looks at the clock a few times a second, so it ends up to one look late.</summary>
public sealed class BaseTimer : Component
{
    Action? _onUpdate, _onComplete;
    float _updateRepeatRate = 0.2f;             // seconds between looks
    TimeSpan _duration;
    double _runsSince;
    double _ranBefore;                          // seconds, until the last pause

    public string ID { get; private set; } = "";
    public bool IsStart { get; private set; }
    public bool IsPause { get; private set; }
    public bool KillOnFinished { get; set; }

    /// <summary>How long it has run, at the last look.</summary>
    public TimeSpan CurTime { get; private set; }
    public TimeSpan TimeLeft { get; private set; }

    /// <summary>0 to 1.</summary>
    public float Process { get; private set; }

    TimeSpan Elapsed => TimeSpan.FromSeconds(_ranBefore + (IsPause ? 0 : GameTime.RealSinceStart - _runsSince));

    public void Run(string id, float duration)
    {
        ID = id;
        _duration = TimeLeft = TimeSpan.FromSeconds(duration);
        (_runsSince, _ranBefore) = (GameTime.RealSinceStart, 0);
        (IsStart, IsPause) = (true, false);
        Scheduler.Run(Count(), id);
    }

    IEnumerator Count()
    {
        while (IsPause || Elapsed < _duration)
        {
            yield return Yielders.GetTime(_updateRepeatRate);
            CurTime = Elapsed;
            TimeLeft = _duration - CurTime;
            Process = _duration > TimeSpan.Zero ? (float)(CurTime / _duration) : 1;
            _onUpdate?.Invoke();
            if (!IsStart)
                yield break;                    // it was stopped just now
        }
        Stop();
        _onComplete?.Invoke();
    }

    /// <summary>Ends it without completing it; what it showed last stays.</summary>
    public void Stop()
    {
        if (!IsStart)
            return;
        (IsStart, IsPause) = (false, false);
        Scheduler.Kill(ID);
        if (KillOnFinished)
            Remove();
    }

    public void Pause()
    {
        if (!IsStart || IsPause)
            return;
        _ranBefore = Elapsed.TotalSeconds;
        IsPause = true;
    }

    public void Continue()
    {
        if (!IsStart || !IsPause)
            return;
        _runsSince = GameTime.RealSinceStart;
        IsPause = false;
    }

    public void AddTime(float seconds) => _duration += TimeSpan.FromSeconds(seconds);

    public void SubtractTime(float seconds)
    {
        _duration -= TimeSpan.FromSeconds(seconds);
        if (_duration < TimeSpan.Zero)
            _duration = TimeSpan.Zero;
    }

    public void SetOnUpdate(Action? method, float repeatRate) => (_onUpdate, _updateRepeatRate) = (method, repeatRate);

    public void SetOnComplete(Action? method) => _onComplete = method;

    protected override void Destroyed()
    {
        if (IsStart)
            Scheduler.Kill(ID);
    }
}
