namespace Velmora.Engine;

/// <summary>How a tween goes on after its end.</summary>
public enum Loop { Restart, Yoyo, Incremental }

/// <summary>
/// A movement over time: of a value, or of a whole <see cref="Sequence"/>. It starts by itself in the next tween step.
/// <list type="bullet">
/// <item><see cref="OnEnd"/> runs exactly once for every tween that started, also when it was killed, replaced or its target destroyed.</item>
/// <item><see cref="OnComplete"/> runs only when it got to its end, just before OnEnd.</item>
/// </list>
/// </summary>
public abstract partial class Tween : IProgressing
{
    Action? _start, _update, _complete, _end, _rewound;
    Ease _ease;
    Curve? _curve;
    float _delay;
    int _loops = 1;
    Loop _loopKind;
    bool _keep;
    bool _backwards;
    bool _unscaled;
    bool _hasEnded;
    float _time;
    int _round;

    /// <summary>Seconds of one round, without delay.</summary>
    public float Duration { get; protected set; }

    public bool IsStarted { get; private set; }
    /// <summary>Ended for good: completed, killed, or its target destroyed.</summary>
    public bool IsDone { get; private set; }
    public bool IsPaused { get; private set; }
    public bool IsComplete { get; private set; }

    /// <summary>By which it is found: a text, a number, an object. Its target finds it, too.</summary>
    public object? Id { get; private set; }
    public object? Target { get; private set; }

    /// <summary>Who waits for a kept tween waits for its end, not for its life.</summary>
    bool IProgressing.IsDone => IsDone || IsComplete;

    /// <summary>Share of the running round that has passed, 0 to 1.</summary>
    public float Elapsed => Duration > 0 ? Math.Clamp(_time / Duration, 0, 1) : 1;

    public Tween WithEase(Ease ease) { _ease = ease; return this; }
    public Tween WithEase(Curve curve) { (_ease, _curve) = (Ease.Custom, curve); return this; }
    /// <summary>Less than nothing begins it on its way.</summary>
    public Tween WithDelay(float seconds) { _delay = seconds; return this; }
    /// <summary>Rounds in all; -1 goes on for ever.</summary>
    public Tween WithLoops(int rounds, Loop kind = Loop.Restart) { (_loops, _loopKind) = (rounds, kind); return this; }
    public Tween WithId(object id) { Id = id; return this; }
    /// <summary>Ends with this object or component.</summary>
    public Tween WithTarget(object target) { Target = target; return this; }
    /// <summary>Runs on real time, whatever the time scale.</summary>
    public Tween InRealTime() { _unscaled = true; return this; }
    /// <summary>Stays after its end, to be rewound or played backwards, until it is killed.</summary>
    public Tween Keep() { _keep = true; return this; }

    public Tween OnStart(Action call) { _start += call; return this; }
    public Tween OnUpdate(Action call) { _update += call; return this; }
    public Tween OnComplete(Action call) { _complete += call; return this; }
    public Tween OnEnd(Action call) { _end += call; return this; }
    /// <summary>Runs when it has been played back to its beginning.</summary>
    public Tween OnRewound(Action call) { _rewound += call; return this; }

    public void Pause() => IsPaused = true;
    public void Resume() => IsPaused = false;

    /// <summary>Plays on from where it stands, towards its end.</summary>
    public void PlayForward() => Play(backwards: false);

    /// <summary>Plays back from where it stands, towards its beginning. Only for kept tweens.</summary>
    public void PlayBackward() => Play(backwards: true);

    void Play(bool backwards)
    {
        if (IsDone)
            throw new InvalidOperationException("This tween has ended; call Keep() to play it again.");
        _backwards = backwards;
        IsComplete = false;
        IsPaused = false;
    }

    /// <summary>Back to its beginning at once, paused.</summary>
    public void Rewind()
    {
        (_time, _round) = (-_delay, 0);
        IsComplete = false;
        if (IsStarted)
            Apply(0);
        Pause();
    }

    public void Restart()
    {
        Rewind();
        PlayForward();
    }

    /// <summary>Stops it where it stands.</summary>
    public void Kill()
    {
        if (IsDone)
            return;
        IsDone = true;
        KillParts();
        if (IsStarted)
            CallEnd();
    }

    private protected virtual void KillParts() { }

    void CallEnd()
    {
        if (_hasEnded)
            return;
        _hasEnded = true;
        Call(_end);
    }

    /// <summary>Puts it at its end at once.</summary>
    public void Complete()
    {
        if (IsDone || IsComplete)
            return;
        Begin();
        _time = Duration;
        GoToRound(Math.Max(_loops - 1, 0));
        Apply(EndShare());
        Finish();
    }

    /// <summary>Sets everything to a share of the way; eased shares may lie outside 0 to 1.</summary>
    protected abstract void Apply(float share);

    /// <summary>Takes the present values as the beginning.</summary>
    protected virtual void Capture() { }

    /// <summary>Moves the beginning to where the last round ended.</summary>
    protected virtual void Accumulate() { }

    internal void Advance(float scaled, float unscaled)
    {
        if (IsDone || IsPaused || IsComplete)
            return;
        if (Target is ILiving { IsDestroyed: true })
        {
            Kill();
            return;
        }
        var delta = _unscaled ? unscaled : scaled;
        if (!IsStarted && _time == 0)
            _time = -_delay;
        _time += _backwards ? -delta : delta;
        if (_time < 0 && !_backwards)
            return;
        Begin();
        if (_backwards)
            StepBack();
        else
            StepOn();
    }

    internal void Begin()
    {
        if (IsStarted)
            return;
        IsStarted = true;
        Call(_start);
        Capture();
    }

    void StepOn()
    {
        while (_time >= Duration && (_loops < 0 || _round < _loops - 1))
        {
            _time -= Math.Max(Duration, 0.0001f);
            GoToRound(_round + 1);
        }
        var ended = _time >= Duration;
        if (ended)
            _time = Duration;
        Apply(ended ? EndShare() : Share());
        Call(_update);
        if (ended && !IsDone)
            Finish();
    }

    void GoToRound(int round)
    {
        for (; _round < round; _round++)
            if (_loopKind == Loop.Incremental)
                Accumulate();
        _round = round;
    }

    void StepBack()
    {
        var rewound = _time <= 0;
        _time = Math.Max(_time, 0);
        Apply(rewound ? 0 : Share());
        Call(_update);
        if (!rewound)
            return;
        Pause();
        Call(_rewound);
    }

    void Finish()
    {
        IsComplete = true;
        Call(_complete);
        if (!_keep && IsComplete)
            Kill();
    }

    float Share() => Eased(IsMirrored ? 1 - Elapsed : Elapsed);

    float EndShare() => Eased(IsMirrored ? 0 : 1);

    bool IsMirrored => _loopKind == Loop.Yoyo && _round % 2 == 1;

    float Eased(float t) => _ease == Ease.Custom ? _curve?.At(t) ?? t : _ease == Ease.Default ? DefaultEase.At(t) : _ease.At(t);

    private protected virtual Ease DefaultEase => Ease.OutQuad;

    private protected static void Call(Action? call)
    {
        try
        {
            call?.Invoke();
        }
        catch (Exception fault)
        {
            Log.Fault("Tween callback", fault);
        }
        Lifecycle.Settle();
    }
}
