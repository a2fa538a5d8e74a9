using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// A movement that stands in a screen's file: forward to open, backward to close.
/// <code>
/// &lt;UITweener.sequence&gt;
///   &lt;Move from="0 -80" to="0 0" duration="0.3" ease="OutBack"/&gt;
///   &lt;Fade from="0" to="1" duration="0.3" addType="Join"/&gt;
/// &lt;/UITweener.sequence&gt;
/// </code>
/// </summary>
public sealed class UITweener : Component
{
    /// <summary>By which its movement is found among all others.</summary>
    public string SequenceID = "";
    public float DelayStart;
    public bool IsLoop;
    public Loop LoopType;

    public TweenSetting[] Sequence = [];

    /// <summary>Runs whenever it has got to its end, or back to its beginning.</summary>
    public UIEvent OnCompleted = new();

    Action? AddtionalOnCompleted;
    Tween? _sequence;

    public bool IsPlaying { get; private set; }

    /// <summary>
    /// Ignored while it plays, and backward before it has ever gone forward.
    /// Else it ends in a call of <paramref name="onCompleted"/>, unless it goes round and round.
    /// </summary>
    public void Play(bool forward = true, Action? onCompleted = null)
    {
        if (IsPlaying)
            return;
        if (Sequence.Length > 0 && _sequence is null && !forward)
        {
            Log.Error("::UITweener:: --> Playing Backwards is not available before the tweener has been play forward at least once!!");
            return;
        }
        (IsPlaying, AddtionalOnCompleted) = (true, onCompleted);
        if (Sequence.Length == 0)
            Complete();
        else if (forward)
            (_sequence ??= Build()).PlayForward();
        else
            _sequence!.PlayBackward();
    }

    Tween Build()
    {
        var all = Engine.Sequence.Create();
        foreach (var step in Sequence)
            step.AddTo(all, Object);
        if (IsLoop)
            all.WithLoops(-1, LoopType);
        if (SequenceID.Length > 0)
            all.WithId(SequenceID);
        return all.WithDelay(DelayStart).Keep().WithTarget(this).OnComplete(Complete).OnRewound(Complete);
    }

    void Complete()
    {
        OnCompleted.Invoke();
        AddtionalOnCompleted?.Invoke();
        IsPlaying = false;
    }

    /// <summary>Puts everything back to where it comes from.</summary>
    public void ResetToBegining()
    {
        foreach (var step in Sequence)
            step.Begin(Object);
        if (_sequence is null)
            return;
        _sequence.Rewind();
        Complete();
    }

    public void Stop()
    {
        if (IsPlaying)
            _sequence?.Pause();
        IsPlaying = false;
    }
}
