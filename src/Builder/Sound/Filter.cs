/*
 * Filters one stream sample by sample: call Tune before the first Next, and again whenever the
 * frequency moves. The state lives in the struct, so a copy runs on separately.
 */
using System.Runtime.CompilerServices;

namespace Velmora.Builder.Sound;

public enum Pass { Low, Band, High }

/// <summary>A two-pole state variable filter; its frequency may change while it runs.</summary>
public struct Filter(Pass pass, double damping)
{
    float _a1, _a2, _a3, _s1, _s2;

    public void Tune(double hz)
    {
        // The tangent would grow without bound towards half the sample rate, hence the upper
        // limit.
        var g = Math.Tan(Math.PI * Math.Clamp(hz, 10, Stage.Rate * .45) / Stage.Rate);
        _a1 = (float)(1 / (1 + g * (g + damping)));
        _a2 = (float)(g * _a1);
        _a3 = (float)(g * _a2);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next(float x)
    {
        var v3 = x - _s2;
        var band = _a1 * _s1 + _a2 * v3;
        var low = _s2 + _a2 * _s1 + _a3 * v3;
        _s1 = 2 * band - _s1;
        _s2 = 2 * low - _s2;
        // Scaling by damping gives the band a peak of 1; high is what remains.
        return pass switch
        {
            Pass.Low => low,
            Pass.Band => (float)damping * band,
            _ => x - (float)damping * band - low,
        };
    }
}
