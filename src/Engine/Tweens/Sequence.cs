/*
 * Plays tweens and calls on one time line. The building methods fill _parts and stretch Duration;
 * Apply then turns its share into a time and hands it to PlayOn or PlayBack, which place each
 * tween with Seek. _at keeps the time of the last Apply, from which direction and due calls are
 * told.
 */
namespace Velmora.Engine;

/// <summary>Tweens and calls one after another or side by side, played as one. Each takes its beginning when its time first comes.</summary>
public sealed class Sequence : Tween
{
    sealed class Part(float start, Tween? tween, Action? call)
    {
        public readonly float Start = start;
        public readonly Tween? Tween = tween;
        public readonly Action? Call = call;
        public float End => Start + (Tween?.TotalDuration ?? 0);
    }

    readonly List<Part> _parts = [];
    float _last;
    float _at = -1;                                  // before the first call at 0

    public static Sequence Create() => Start(new Sequence());

    /// <summary>After everything so far.</summary>
    public Sequence Append(Tween tween) => Insert(_last = Duration, tween);

    /// <summary>Together with what was appended last.</summary>
    public Sequence Join(Tween tween) => Insert(_last, tween);

    public Sequence Insert(float at, Tween tween)
    {
        // Without this StepAll would go on stepping the tween as well.
        tween.HandOver();
        return Add(new Part(at, tween, null));
    }

    public Sequence AppendDelay(float seconds)
    {
        // Only the end moves: after a tween of 1 s and a delay of 0.5, both Append and Join begin
        // at 1.5.
        Duration += seconds;
        _last = Duration;
        return this;
    }

    public Sequence InsertCall(float at, Action call) => Add(new Part(at, null, call));

    Sequence Add(Part part)
    {
        _parts.Add(part);
        Duration = Math.Max(Duration, part.End);
        return this;
    }

    /// <summary>
    /// The share must stay true time; each tween inside has its own ease.
    /// </summary>
    private protected override Ease DefaultEase => Ease.Linear;

    protected override void Apply(float share)
    {
        var (before, now) = (_at, share * Duration);
        _at = now;
        if (now < before)
            PlayBack(now);
        else
            foreach (var part in _parts)
                if (part.Start <= now)
                    PlayOn(part, before, now);
    }

    static void PlayOn(Part part, float before, float now)
    {
        if (part.Call is not null && part.Start > before)
            Call(part.Call);
        // A tween whose end was jumped over is still sought once, so that it lands on its end and
        // completes.
        if (part.Tween is { } tween && !(tween.IsComplete && part.End <= before))
            tween.Seek(now - part.Start);
    }

    void PlayBack(float now)
    {
        // Goes from last to first, so that where several tweens set the same value, the earliest
        // has the last word. Calls are not run backwards.
        for (var i = _parts.Count - 1; i >= 0; i--)
            if (_parts[i].Tween is { IsStarted: true } tween && _parts[i].End > now)
                tween.Seek(Math.Max(now - _parts[i].Start, 0));
        // Lets calls at 0 run again when it next plays on.
        if (now <= 0)
            _at = -1;
    }

    private protected override void KillParts()
    {
        foreach (var part in _parts)
            part.Tween?.Kill();
    }
}

public abstract partial class Tween
{
    internal float TotalDuration => _delay + Duration * Math.Max(_loops, 1);

    /// <summary>Puts a tween that a sequence owns at a time of its own.</summary>
    internal void Seek(float time)
    {
        time -= _delay;
        if (time < 0 && !IsStarted || Target is ILiving { IsDestroyed: true })
            return;
        Begin();
        var total = Duration * Math.Max(_loops, 1);
        var at = Math.Clamp(time, 0, total);
        // The very end belongs to the last round: 3 rounds of 1 s at time 3 give round 2, not 3.
        GoToRound(Duration > 0 ? Math.Min((int)(at / Duration), Math.Max(_loops, 1) - 1) : 0);
        _time = at - _round * Duration;
        var ended = time >= total;
        Apply(ended ? EndShare() : Share());
        Call(_update);
        if (ended && !IsComplete)
        {
            IsComplete = true;
            Call(_complete);
            CallEnd();
        }
        else if (!ended)
            IsComplete = false;
    }
}
