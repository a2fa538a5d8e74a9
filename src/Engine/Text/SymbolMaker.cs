/*
 * Turns the path text of a symbol into a GlyphPicture, the form that letters have too. Make lets
 * PathReader break the path into outlines of straight lines, Cover measures how much of each pixel
 * they fill, and DistanceField makes the field from that. PathReader goes through the text once
 * with a cursor and keeps the pen between commands, so numbers must be taken in the path's order.
 * An unknown command or a missing number throws a FormatException.
 */
using System.Globalization;
using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// Draws the symbols of the theme from their outlines: the path language of SVG with M L H V Q C A Z and small letters, on a field of 64 x 64,
/// y down. Areas that lie in an even number of outlines are holes.
/// </summary>
static class SymbolMaker
{
    /// <summary>
    /// 64 units become 48 pixels of 4 x 4 samples, which makes 192 sample rows and three samples to
    /// a unit.
    /// </summary>
    const int Field = 64, Pixels = 48, Samples = 4;

    /// <summary>The symbol is as large as the font size and stands on its field's lower edge.</summary>
    public static GlyphPicture? Make(Symbol symbol)
    {
        var outlines = new PathReader(symbol.Path).Read();
        var coverage = Cover(outlines);
        const int reach = DistanceField.Reach;
        // The field is wider than the drawing by the reach on each side; this Top leaves the
        // drawing's lower edge on the baseline.
        return new(0, Pixels, -reach, Pixels + reach, Pixels + 2 * reach, Pixels + 2 * reach, DistanceField.From(coverage, Pixels, Pixels));
    }

    static byte[] Cover(List<List<Vector2>> outlines)
    {
        var hits = new int[Pixels * Pixels];
        var crossings = new List<float>();
        for (var row = 0; row < Pixels * Samples; row++)
        {
            var y = (row + 0.5f) * Field / (Pixels * Samples);
            crossings.Clear();
            foreach (var outline in outlines)
                for (var i = 0; i < outline.Count; i++)
                {
                    // The index wraps round, so an outline is closed here even without a Z.
                    var (a, b) = (outline[i], outline[(i + 1) % outline.Count]);
                    // An end exactly on the row belongs to one side only, so a line passing
                    // through a corner is counted once. Level edges drop out, which keeps the
                    // division below from zero.
                    if (a.Y <= y != b.Y <= y)
                        crossings.Add(a.X + (y - a.Y) / (b.Y - a.Y) * (b.X - a.X));
                }
            crossings.Sort();
            for (var i = 0; i + 1 < crossings.Count; i += 2)
            {
                // Takes the samples whose middles lie between the crossings: 10 and 20 give 30 and
                // 60, so samples 30 to 59. The limits keep x within its own row of hits.
                var from = (int)MathF.Ceiling(Math.Max(crossings[i], 0) * Pixels * Samples / Field - 0.5f);
                var to = (int)MathF.Ceiling(Math.Min(crossings[i + 1], Field) * Pixels * Samples / Field - 0.5f);
                for (var x = from; x < to; x++)
                    hits[row / Samples * Pixels + x / Samples]++;
            }
        }
        return Array.ConvertAll(hits, static hit => (byte)(hit * 255 / (Samples * Samples)));
    }
}

/// <summary>Reads an SVG path into outlines of short straight lines.</summary>
ref struct PathReader(string path)
{
    const int Steps = 12;

    readonly List<List<Vector2>> _outlines = [];
    readonly string _path = path;
    int _next;
    Vector2 _at, _start, _bend;             // the last curve goes on towards _bend

    public List<List<Vector2>> Read()
    {
        var command = 'M';
        while (SkipBlanks())
        {
            if (char.IsLetter(_path[_next]))
                command = _path[_next++];
            // Fixed before any point is read, so that all points of a small-letter curve count
            // from where the curve begins.
            var origin = char.IsLower(command) ? _at : Vector2.Zero;
            switch (char.ToUpperInvariant(command))
            {
                case 'M':
                    _start = _at = origin + Point();
                    _outlines.Add([_at]);
                    // Further pairs after a move are lines: "M0 0 10 0" draws one to 10, 0.
                    command = command == 'M' ? 'L' : 'l';
                    break;
                case 'L': LineTo(origin + Point()); break;
                case 'H': LineTo(new(origin.X + Number(), _at.Y)); break;
                case 'V': LineTo(new(_at.X, origin.Y + Number())); break;
                case 'Q': Curve(origin + Point(), default, origin + Point(), quadratic: true); break;
                case 'C': Curve(origin + Point(), origin + Point(), origin + Point(), quadratic: false); break;
                case 'S': Curve(_bend, origin + Point(), origin + Point(), quadratic: false); break;
                case 'A': Arc(Point(), Number(), Number() != 0, Number() != 0, origin + Point()); break;
                // Adds no point, as Cover closes outlines itself; it only takes the pen back for
                // what follows.
                case 'Z': _at = _start; break;
                default: throw new FormatException($"A path has no '{command}'.");
            }
        }
        return _outlines;
    }

    /// <summary>
    /// Needs an outline to add to, so a path has to begin with a move.
    /// </summary>
    void LineTo(Vector2 to) => _outlines[^1].Add(_bend = _at = to);

    void Curve(Vector2 a, Vector2 b, Vector2 to, bool quadratic)
    {
        var from = _at;
        for (var i = 1; i <= Steps; i++)
        {
            var t = (float)i / Steps;
            var s = 1 - t;
            LineTo(quadratic
                ? s * s * from + 2 * s * t * a + t * t * to
                : s * s * s * from + 3 * s * s * t * a + 3 * s * t * t * b + t * t * t * to);
        }
        // Has to follow the loop, where LineTo overwrites _bend. For C and S it mirrors the second
        // handle: b at 8, 0 and an end at 10, 0 give 12, 0.
        _bend = 2 * to - b;
    }

    /// <summary>An arc given by its ends, as SVG's notes on implementation turn it into one given by its middle.</summary>
    void Arc(Vector2 radius, float turn, bool isLarge, bool isClockwise, Vector2 to)
    {
        var from = _at;
        if (from == to)
            return;
        var rotation = Matrix3x2.CreateRotation(turn * MathF.PI / 180);
        Matrix3x2.Invert(rotation, out var back);
        var half = Vector2.Transform((from - to) / 2, back);
        // Radii too short to span both ends grow until they just do: ends 10 apart with radius 3
        // get radius 5.
        var tooFar = (half / radius).LengthSquared();
        if (tooFar > 1)
            radius *= MathF.Sqrt(tooFar);
        var unit = half / radius;
        // In units of the radii the arc lies on a circle of radius 1. Half a chord of 0.6 gives
        // 1.33 here, and so a middle 0.8 from the chord; the sign picks one of the two possible
        // middles.
        var away = MathF.Sqrt(Math.Max(0, 1 / Math.Max(unit.LengthSquared(), 1e-9f) - 1)) * (isLarge == isClockwise ? -1 : 1);
        var middle = new Vector2(unit.Y, -unit.X) * away;
        var (first, last) = (unit - middle, -unit - middle);
        var start = MathF.Atan2(first.Y, first.X);
        var sweep = MathF.Atan2(last.Y, last.X) - start;
        // The angles' difference may run the wrong way round: from 170 to -170 degrees is -340,
        // which becomes 20.
        if (isClockwise && sweep < 0)
            sweep += MathF.Tau;
        if (!isClockwise && sweep > 0)
            sweep -= MathF.Tau;
        var center = (from + to) / 2 + Vector2.Transform(middle * radius, rotation);
        for (var i = 1; i <= 2 * Steps; i++)
        {
            var (sin, cos) = MathF.SinCos(start + sweep * i / (2 * Steps));
            LineTo(center + Vector2.Transform(new Vector2(cos, sin) * radius, rotation));
        }
        // Drops the rounding of the last step, so that later small letters don't inherit it.
        _at = to;
    }

    Vector2 Point() => new(Number(), Number());

    float Number()
    {
        SkipBlanks();
        var from = _next;
        if (_next < _path.Length && _path[_next] is '-' or '+')
            _next++;
        var hasPoint = false;
        // A second point begins a new number, so "1.5.5" reads as 1.5 and .5.
        while (_next < _path.Length && (char.IsAsciiDigit(_path[_next]) || _path[_next] == '.' && !hasPoint))
            hasPoint |= _path[_next++] == '.';
        return float.TryParse(_path.AsSpan(from, _next - from), CultureInfo.InvariantCulture, out var number)
            ? number : throw new FormatException($"A number is missing at character {from} of a path.");
    }

    bool SkipBlanks()
    {
        while (_next < _path.Length && _path[_next] is ' ' or ',' or '\n' or '\r' or '\t')
            _next++;
        return _next < _path.Length;
    }
}
