/*
 * Packs 16-bit samples into a byte array and unpacks them frame by frame. Both directions run the
 * same predictor, which guesses a sample, takes a coarse residual and adapts from that residual
 * alone, so writer and reader stay in step only while their arithmetic is identical. Write finds
 * the residuals through trials in Pack, and Read replays them. The predictors' state is stored at
 * the head of a frame, so Read needs nothing from earlier ones and changes nothing in the object.
 * Its offsets rest on the length that the constructor has checked.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Velmora.Engine;

/// <summary>
/// QOA, the "Quite OK Audio" format: a fifth of the size of plain samples, in frames of 5120 samples
/// that can each be read alone. Samples of several channels lie side by side.
/// </summary>
public sealed class Qoa
{
    /// <summary>
    /// Has to stay a multiple of SliceSamples (256 slices now), as SizeOf counts slices over the
    /// whole length. Voice sizes its buffer by it too.
    /// </summary>
    public const int FrameSamples = 5120;

    const int SliceSamples = 20;
    const int Header = 8;
    const uint Magic = 0x716F6166;    // "qoaf"

    // Rounded (s + 1)^2.75, then times the eight steps that a residual can take.
    static readonly int[] Scale = [1, 7, 21, 45, 84, 138, 211, 304, 421, 562, 731, 928, 1157, 1419, 1715, 2048];
    /// <summary>
    /// The 1 added makes up for the division rounding down: without it 7 / 7 would come out as 0.
    /// Needs long, as the share of scale 1 is above 32 bits.
    /// </summary>
    static readonly long[] Shares = [.. Scale.Select(scale => (1L << 32) / scale + 1)];       // to multiply with, which is quicker than to divide
    /// <summary>
    /// Eight in a row for each scale, so the index is scale * 8 + code. Scale 7 gives 5, -5, 18,
    /// -18, 32, -32, 49, -49: odd codes are the negative ones.
    /// </summary>
    static readonly int[] Steps = [.. Scale.SelectMany(s => new[] { .75, -.75, 2.5, -2.5, 4.5, -4.5, 7, -7 }
        .Select(step => (int)Math.Round(s * step, MidpointRounding.AwayFromZero)))];
    static readonly int[] Nearest = [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6];    // of -8 to 8

    readonly byte[] _file;

    /// <summary>Checks a whole file, so that reading its frames can't fail later.</summary>
    /// <exception cref="InvalidDataException">The file is damaged, or no QOA file.</exception>
    public Qoa(byte[] file)
    {
        // Kept, not copied: whoever passes the array must not change it afterwards.
        _file = file;
        if (file.Length < Header + 8 || BinaryPrimitives.ReadUInt32BigEndian(file) != Magic)
            throw new InvalidDataException("this is no QOA file");
        Samples = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(4));
        Channels = file[Header];
        Rate = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(Header)) & 0xFFFFFF;
        // A count too large for an int reads as negative and is refused here as well.
        if (Samples <= 0 || Channels is < 1 or > 2 || Rate is < 8000 or > 192000)
            throw new InvalidDataException($"{Samples} samples in {Channels} channels at {Rate} Hz can't be played");
        if (file.Length != Header + SizeOf(Samples, Channels))
            throw new InvalidDataException("its end is missing or too much");
    }

    /// <summary>In each channel.</summary>
    public int Samples { get; }
    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Reads one frame and returns how many samples each channel has in it.</summary>
    public int Read(int frame, Span<short> samples)
    {
        // Full for all frames but the last. The frame must lie within the clip, and the span must
        // hold count * Channels values.
        var count = Math.Min(FrameSamples, Samples - frame * FrameSamples);
        // Frames before this one are full, so their size is computed, not looked up. The last 8
        // skip the frame's own header.
        var at = Header + (int)SizeOf((long)frame * FrameSamples, Channels) + 8;
        Span<Predictor> predictors = stackalloc Predictor[Channels];
        for (var c = 0; c < Channels; c++, at += 16)
            predictors[c] = Predictor.Read(_file.AsSpan(at));

        for (var start = 0; start < count; start += SliceSamples)
            for (var c = 0; c < Channels; c++, at += 8)
            {
                var slice = BinaryPrimitives.ReadUInt64BigEndian(_file.AsSpan(at));
                var steps = (int)(slice >> 60) * 8;
                var end = Math.Min(start + SliceSamples, count);
                for (var i = start; i < end; i++)
                {
                    // The scale fills the top four bits. Shifting first brings the next code to
                    // bits 60 to 62; the mask drops what is left above it.
                    slice <<= 3;
                    var residual = Steps[steps + (int)(slice >> 60 & 7)];
                    samples[i * Channels + c] = predictors[c].Next(residual);
                }
            }
        return count;
    }

    public static byte[] Write(ReadOnlySpan<short> samples, int channels, int rate)
    {
        var total = samples.Length / channels;
        var file = new byte[Header + SizeOf(total, channels)];
        BinaryPrimitives.WriteUInt32BigEndian(file, Magic);
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(4), total);
        var predictors = new Predictor[channels];
        for (var c = 0; c < channels; c++)
            predictors[c] = Predictor.After(samples, c, channels);    // a loop begins where it ended, without a click
        // Carried from slice to slice, since neighbouring slices tend to need similar scales and
        // Pack tries those first.
        var scales = new int[channels];

        var at = Header;
        for (var first = 0; first < total; first += FrameSamples)
        {
            var count = Math.Min(FrameSamples, total - first);
            BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(at), channels << 24 | rate);
            BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(at + 4), count << 16 | (int)SizeOf(count, channels));
            at += 8;
            for (var c = 0; c < channels; c++, at += 16)
                predictors[c].Write(file.AsSpan(at));
            for (var start = 0; start < count; start += SliceSamples)
                for (var c = 0; c < channels; c++, at += 8)
                {
                    // Only the clip's last slice can be shorter, but it still takes 8 bytes.
                    var length = Math.Min(SliceSamples, count - start);
                    var slice = samples.Slice((first + start) * channels, length * channels);
                    BinaryPrimitives.WriteUInt64BigEndian(file.AsSpan(at), Pack(slice, c, channels, ref predictors[c], ref scales[c]));
                }
        }
        return file;
    }

    /// <summary>Tries every scale, the last slice's and those beside it first, and keeps the one that comes nearest.</summary>
    static ulong Pack(ReadOnlySpan<short> samples, int channel, int channels, ref Predictor predictor, ref int scale)
    {
        var best = long.MaxValue;
        var (bestSlice, bestScale, bestPredictor) = (0ul, scale, predictor);
        for (var tried = 0; tried < 16; tried++)
        {
            // From 5 the order is 5, 6, 4, 7, 3 and so on; the mask wraps round, so all 16 come up
            // once.
            var s = scale + (tried % 2 == 0 ? -tried / 2 : (tried + 1) / 2) & 15;
            // The predictor is a struct, so each trial works on its own copy from the same state.
            var (slice, trial, error) = ((ulong)s, predictor, 0L);
            // Stops as soon as a trial can't win any more, which is why a good first guess saves
            // time.
            for (var i = channel; i < samples.Length && error < best; i += channels)
            {
                var residual = Math.Clamp(Divide(samples[i] - trial.Guess(), s), -8, 8);
                var code = Nearest[residual + 8];
                var off = samples[i] - trial.Next(Steps[s * 8 + code]);
                error += (long)off * off + trial.Strain();
                slice = slice << 3 | (uint)code;
            }
            if (error < best)
                (best, bestSlice, bestScale, bestPredictor) = (error, slice, s, trial);
        }
        (scale, predictor) = (bestScale, bestPredictor);
        // Moves a short slice up to where Read expects it: 7 samples fill 4 + 21 bits and are
        // shifted by 39. A full one isn't shifted.
        return bestSlice << 3 * (SliceSamples - samples.Length / channels);
    }

    /// <summary>By a scale. Rounds away from 0, as a residual of 0 has no code.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static int Divide(int value, int scale) => (int)((Math.Abs(value) + Scale[scale] / 2) * Shares[scale] >> 32) is var n && n == 0
        ? Math.Sign(value) : n * Math.Sign(value);

    static long SizeOf(long samples, int channels)
    {
        // Both divisions round up: 6000 stereo samples make 2 frames and 300 slices a channel, 2 *
        // 40 + 300 * 16 = 4880 bytes.
        var frames = (samples + FrameSamples - 1) / FrameSamples;
        var slices = (samples + SliceSamples - 1) / SliceSamples;
        return frames * (8 + 16 * channels) + slices * channels * 8;
    }

    /// <summary>Guesses a sample from the last four, and learns from how wrong it was.</summary>
    struct Predictor
    {
        /// <summary>
        /// The last samples, oldest first, and their weights, where 8192 counts as 1.
        /// </summary>
        int _h0, _h1, _h2, _h3, _w0, _w1, _w2, _w3;

        public static Predictor After(ReadOnlySpan<short> samples, int channel, int channels)
        {
            // Weights of -1 and 2 on the newest two samples carry on a straight line: after 100
            // and 110 comes 120.
            var predictor = new Predictor { _w2 = -(1 << 13), _w3 = 1 << 14 };
            if (samples.Length >= 4 * channels)
                for (var i = samples.Length - 4 * channels + channel; i < samples.Length; i += channels)
                    predictor.Remember(samples[i]);
            return predictor;
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public readonly int Guess() => _h0 * _w0 + _h1 * _w1 + _h2 * _w2 + _h3 * _w3 >> 13;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public short Next(int residual)
        {
            var sample = (short)Math.Clamp(Guess() + residual, short.MinValue, short.MaxValue);
            // Each weight moves by a sixteenth of the residual, in the direction that would have
            // brought the guess nearer. This must use the old samples, so Remember comes last.
            var delta = residual >> 4;
            _w0 += _h0 < 0 ? -delta : delta;
            _w1 += _h1 < 0 ? -delta : delta;
            _w2 += _h2 < 0 ? -delta : delta;
            _w3 += _h3 < 0 ? -delta : delta;
            Remember(sample);
            return sample;
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        void Remember(short sample) => (_h0, _h1, _h2, _h3) = (_h1, _h2, _h3, sample);

        /// <summary>A price on weights that grow too large for 16 bits.</summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public readonly long Strain()
        {
            // The starting weights give 1280, which costs nothing. A single weight of 32768 gives
            // 4096 - 2303 = 1793, squared 3214849, so Pack prefers another scale.
            var over = Math.Max(0, ((long)_w0 * _w0 + (long)_w1 * _w1 + (long)_w2 * _w2 + (long)_w3 * _w3 >> 18) - 0x8ff);
            return over * over;
        }

        public static Predictor Read(ReadOnlySpan<byte> from)
        {
            static int At(ReadOnlySpan<byte> bytes, int i) => BinaryPrimitives.ReadInt16BigEndian(bytes[(i * 2)..]);
            return new()
            {
                _h0 = At(from, 0), _h1 = At(from, 1), _h2 = At(from, 2), _h3 = At(from, 3),
                _w0 = At(from, 4), _w1 = At(from, 5), _w2 = At(from, 6), _w3 = At(from, 7),
            };
        }

        public readonly void Write(Span<byte> to)
        {
            ReadOnlySpan<int> all = [_h0, _h1, _h2, _h3, _w0, _w1, _w2, _w3];
            // Weights are cut to 16 bits here while the writer goes on with the full ones; Strain
            // keeps the two from drifting apart.
            for (var i = 0; i < all.Length; i++)
                BinaryPrimitives.WriteInt16BigEndian(to[(i * 2)..], (short)all[i]);
        }
    }
}
