using System.Numerics;

namespace Velmora.Engine;

/// <summary>One clip on its way through the mixer.</summary>
sealed class Voice
{
    readonly short[] _part = new short[Qoa.FrameSamples * 2];
    SoundClip? _clip;
    float _factor, _pace;
    bool _loops, _isStopping;
    int _next, _at, _count;
    float? _gain;
    Vector2 _last, _now;        // the samples between which it is, left and right
    float _between;

    public SoundSource? Source { get; private set; }

    /// <summary>Whether it plays the source's own clip, not one beside it.</summary>
    public bool IsMain { get; private set; }

    public bool IsFree => _clip is null || _isStopping;

    /// <summary>Counts up with every start: the lowest is the oldest.</summary>
    public long Started { get; private set; }

    public bool IsPassing => !IsMain || !_loops;

    /// <summary>Samples since its clip began.</summary>
    public int Position => (_count > 0 ? _next - 1 : _next) * Qoa.FrameSamples + _at;

    public void Start(SoundSource source, SoundClip clip, int from, float factor, float pace, bool loops, bool isMain, long started)
    {
        (Source, _clip, _factor, _loops, IsMain, Started) = (source, clip, factor, loops, isMain, started);
        (_next, _at, _count, _gain, _isStopping) = (from / Qoa.FrameSamples, from % Qoa.FrameSamples, 0, null, false);
        (_pace, _between, _last, _now) = (pace, 1, default, default);
    }

    public void Stop() => (_isStopping, Source) = (true, null);

    public void Clear() => (_clip, Source) = (null, null);

    /// <summary>Adds its next samples. The volume glides to where it has to be, as a jump would click.</summary>
    public void Mix(Span<float> stereo)
    {
        if (_clip is null)
            return;
        var target = _isStopping ? 0 : Source!.Volume * _factor;
        var gain = _gain ?? target;
        var step = (target - gain) / (stereo.Length / 2);
        for (var i = 0; i < stereo.Length; i += 2)
        {
            for (_between += _pace; _between > 1; _between--, _at++)
            {
                if (_at >= _count && !Advance())
                    return;
                (_last, _now) = (_now, new(_part[_at * 2], _part[_at * 2 + 1]));
            }
            gain += step;
            var heard = Vector2.Lerp(_last, _now, _between) * gain;
            stereo[i] += heard.X;
            stereo[i + 1] += heard.Y;
        }
        _gain = target;
        if (_isStopping)
            Clear();
    }

    bool Advance()
    {
        if (_next * Qoa.FrameSamples >= _clip!.Samples)
        {
            if (!_loops)
            {
                Clear();
                return false;
            }
            _next = 0;
        }
        _at -= _count;
        _count = _clip.Read(_next++, _part);
        return true;
    }
}
