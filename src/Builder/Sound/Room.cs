namespace Velmora.Builder.Sound;

/// <summary>The hall that everybody plays in: its walls answer first, then eight echoes that feed each other.</summary>
public sealed class Room
{
    const double FirstWall = .0113;
    static readonly double[] LeftWalls = [.0071, .0113, .0179, .0236, .0317, .0413], RightWalls = [.0089, .0137, .0191, .0269, .0343, .0449];
    static readonly int[] Delays = [1033, 1171, 1303, 1447, 1601, 1759, 1907, 2089];

    readonly double _seconds;
    readonly float _wet;
    readonly Side _left, _right;
    readonly Echo[] _echoes;

    /// <param name="seconds">Until a sound has died away in it.</param>
    /// <param name="percent">How much of it is heard: at 18 it lies 11 dB below what is played.</param>
    public Room(double seconds, double percent)
    {
        var size = .75 + seconds / 4;
        (_seconds, _wet) = (seconds, (float)(percent / 100 * .45));
        _left = new(size, LeftWalls, 241, 557);
        _right = new(size, RightWalls, 263, 593);
        _echoes = Array.ConvertAll(Delays, delay => new Echo((int)(delay * size), seconds));
    }

    /// <summary>Puts what the room answers in place of what was played into it. On a loop, its beginning rings with its end.</summary>
    public void Answer(Stage stage)
    {
        Span<float> heard = stackalloc float[Delays.Length];
        for (var i = stage.Loops ? -Stage.Samples(1.5 * _seconds) : 0; i < stage.Length; i++)
        {
            var at = i < 0 ? stage.Wrap(i) : i;
            _left.Hear(stage.Left[at]);
            _right.Hear(stage.Right[at]);
            var (late, lateRight) = (_left.Late(), _right.Late());
            var sum = 0f;
            for (var e = 0; e < heard.Length; e++)
                sum += heard[e] = _echoes[e].Heard;
            sum /= heard.Length / 2;
            for (var e = 0; e < heard.Length; e++)
                _echoes[e].Feed((e % 2 == 0 ? late : lateRight) + heard[e] - sum);
            if (i < 0)
                continue;
            stage.Left[at] = (heard[0] - heard[2] + heard[4] - heard[6] + _left.Walls(_right)) * _wet;
            stage.Right[at] = (heard[1] - heard[3] + heard[5] - heard[7] + _right.Walls(_left)) * _wet;
        }
    }

    /// <summary>What arrives at one side: it is remembered for a while, because the walls are not all equally near.</summary>
    sealed class Side
    {
        const int Memory = 4096;              // a power of 2

        readonly float[] _past = new float[Memory];
        readonly (int Delay, float Strength)[] _walls;
        readonly int _late;
        readonly Blur _first, _second;
        Filter _low = new(Pass.High, 1.4);
        int _at;

        public Side(double size, double[] walls, int first, int second)
        {
            _walls = [.. walls.Select((delay, i) => (Stage.Samples(delay * size), (float)((i % 2 == 0 ? 1.1 : -1.1) * (1 - .12 * i))))];
            _late = Stage.Samples(FirstWall * size);
            (_first, _second) = (new(first), new(second));
            _low.Tune(120);
        }

        public void Hear(float sound) => _past[_at = _at + 1 & Memory - 1] = _low.Next(sound);

        public float Late() => _second.Next(_first.Next(Past(_late)));

        /// <summary>Every second wall stands on the other side.</summary>
        public float Walls(Side other)
        {
            var sum = 0f;
            for (var i = 0; i < _walls.Length; i++)
                sum += (i % 2 == 0 ? this : other).Past(_walls[i].Delay) * _walls[i].Strength;
            return sum;
        }

        float Past(int delay) => _past[_at - delay & Memory - 1];
    }

    /// <summary>An all-pass: smears a sound over time without colouring it.</summary>
    sealed class Blur(int length)
    {
        readonly float[] _line = new float[length];
        int _at;

        public float Next(float sound)
        {
            var old = _line[_at];
            var kept = sound + .6f * old;
            _line[_at] = kept;
            _at = _at + 1 == length ? 0 : _at + 1;
            return old - .6f * kept;
        }
    }

    sealed class Echo(int length, double seconds)
    {
        readonly float[] _line = new float[length];
        readonly float _decay = (float)Math.Pow(10, -3.0 * length / (Stage.Rate * seconds));
        int _at;
        float _dull;

        public float Heard => _line[_at];

        public void Feed(float sound)
        {
            _dull += .5f * (sound * _decay - _dull);
            _line[_at] = _dull;
            _at = _at + 1 == _line.Length ? 0 : _at + 1;
        }
    }
}
