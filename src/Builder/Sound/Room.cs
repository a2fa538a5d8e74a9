namespace Velmora.Builder.Sound;

/// <summary>The hall that everybody plays in: eight echoes that feed each other.</summary>
public static class Room
{
    static readonly int[] Delays = [1033, 1171, 1303, 1447, 1601, 1759, 1907, 2089];

    sealed class Echo(int length, double seconds)
    {
        readonly float[] _line = new float[length];
        readonly float _decay = (float)Math.Pow(10, -3.0 * length / (Stage.Rate * seconds));
        int _at;
        float _dull;

        public float Heard => _line[_at];

        public void Feed(float sound)
        {
            _dull += .55f * (sound * _decay - _dull);
            _line[_at] = _dull;
            _at = _at + 1 == _line.Length ? 0 : _at + 1;
        }
    }

    /// <summary>Adds the room to what is on stage. A loop is heard twice, so that its beginning rings with its end.</summary>
    public static void Add(Stage stage, double seconds, double percent)
    {
        var echoes = Array.ConvertAll(Delays, d => new Echo((int)(d * (.75 + seconds / 4)), seconds));
        var left = new Filter(Pass.High, 1.4);
        var right = new Filter(Pass.High, 1.4);
        left.Tune(90);
        right.Tune(90);
        var delay = Stage.Samples(.014);
        var wet = (float)(percent / 100 * .4);    // so that 20 % lies 9 to 17 dB under what is played
        var (roomLeft, roomRight) = (new float[stage.Length], new float[stage.Length]);

        Span<float> heard = stackalloc float[Delays.Length];
        for (var pass = stage.Loops ? 0 : 1; pass < 2; pass++)
            for (var i = 0; i < stage.Length; i++)
            {
                var from = i - delay;
                if (from < 0 && stage.Loops)
                    from += stage.Length;
                var l = from < 0 ? 0 : left.Next(stage.Left[from]);
                var r = from < 0 ? 0 : right.Next(stage.Right[from]);
                var sum = 0f;
                for (var e = 0; e < heard.Length; e++)
                    sum += heard[e] = echoes[e].Heard;
                sum /= heard.Length / 2;
                for (var e = 0; e < heard.Length; e++)
                    echoes[e].Feed((e % 2 == 0 ? l : r) + heard[e] - sum);
                roomLeft[i] = (heard[0] - heard[2] + heard[4] - heard[6]) * wet;
                roomRight[i] = (heard[1] - heard[3] + heard[5] - heard[7]) * wet;
            }
        for (var i = 0; i < stage.Length; i++)
        {
            stage.Left[i] += roomLeft[i];
            stage.Right[i] += roomRight[i];
        }
    }
}
