using System.Numerics;

namespace Velmora.Game;

/// <summary>A corner of hair that lies under a hat.</summary>
/// <param name="IsHidden">Nobody sees it there.</param>
/// <param name="IsPressed">It lies still, without an outline.</param>
public readonly record struct LainHair(Vector3 Position, bool IsHidden, bool IsPressed);

/// <summary>
/// What a hat does to hair, whoever wears it: where the hat covers the head, hair lies down inside it, and from under its rim it falls as it always does.
/// Places are measured in skulls round the middle of the head: how far aside of the face, how high, and how far out.
/// </summary>
public sealed class RoomUnderHat
{
    const int Columns = 72, Rows = 48;
    const float Lowest = -2.6f, Step = MathF.Tau / Columns;
    const float Lining = 0.03f;                             // between hat and hair
    const float Spreads = 1.1f;                             // how fast hair gets free beyond the rim
    const float Pressed = 0.8f;                             // of the room
    const int Seen = 3;                                     // cells that one looks in under the rim
    const float Chin = -0.8f, Collar = 0.6f, Shoulders = -1.2f;     // a hat that closes round the neck or falls over the shoulders keeps all hair in

    const float Peeps = 0.13f, Fringe = 0.33f;              // radians: how far under the brow of a hat, and how low hair hangs over a face at most
    const float Forehead = 0.6f, Temples = 1.3f;            // up and aside of it

    static readonly Vector3 Middle = new(0, 0.245f, 0), Skull = new(0.327f, 0.294f, 0.3f);      // metres above the neck, and half sizes

    /// <summary>How far out hair may lie in each cell round the head, and where nobody sees it.</summary>
    readonly float[] _limit = new float[Columns * Rows];
    bool[] _isHidden = new bool[Columns * Rows];

    /// <summary>How low the hat reaches over the face; infinite for what leaves the crown free.</summary>
    readonly float _brow = float.PositiveInfinity;

    /// <param name="hat">The corners of its triangles, in metres from the neck.</param>
    public RoomUnderHat(ReadOnlySpan<Vector3> hat)
    {
        Array.Fill(_limit, float.PositiveInfinity);
        for (var i = 0; i < hat.Length; i += 3)
            Cover(hat[i], hat[i + 1], hat[i + 2]);
        for (var row = Rows - 1; row >= 0 && _isHidden[row * Columns + Column(0)]; row--)
            _brow = Lowest + row * Step;
        CloseCollar();
        for (var i = 0; i < Seen; i++)
            _isHidden = [.. _isHidden.Select((isHidden, cell) => isHidden && Neighbours(cell).All(next => _isHidden[next]))];
        for (var i = 0; i < 2; i++)                         // once is not enough behind the head, where the first column follows the last
        {
            for (var cell = 0; cell < _limit.Length; cell++)
                Spread(cell);
            for (var cell = _limit.Length - 1; cell >= 0; cell--)
                Spread(cell);
        }
    }

    /// <param name="hair">All its corners, in metres from the neck.</param>
    public LainHair[] Lay(ReadOnlySpan<Vector3> hair)
    {
        var lain = new LainHair[hair.Length];
        var places = new Place[hair.Length];
        for (var i = 0; i < places.Length; i++)
            places[i] = new(hair[i]);
        PushDown(places);
        for (var i = 0; i < lain.Length; i++)
        {
            var place = places[i];
            var cell = Row(place.Height) * Columns + Column(place.Aside);
            var share = (place.Out - place.Skin) / MathF.Max(0.01f, _limit[cell] - Lining - place.Skin);
            // Locks keep their order, or they would flicker through each other.
            var at = share <= 0 ? place.At : place.MovedTo(place.Skin + (place.Out - place.Skin) / MathF.Pow(1 + share * share * share * share, 0.25f));
            lain[i] = new(at, _isHidden[cell], share > Pressed);
        }
        return lain;
    }

    /// <summary>A hat pushes hair that is combed back on to the forehead. Else whoever wears one would look bald.</summary>
    void PushDown(Place[] places)
    {
        var hairline = places.Where(static place => place.Height > 0 && place.Out > place.Skin && MathF.Abs(place.Aside) < Forehead / 2)
            .Min(static place => (float?)place.Height) ?? 0;
        var push = hairline - MathF.Max(_brow - Peeps, Fringe);
        if (push <= 0)
            return;
        foreach (ref var place in places.AsSpan())
            if (place.Height > 0)
            {
                var (up, aside) = (1 - (place.Height - hairline) / Forehead, 2 - 2 * MathF.Abs(place.Aside) / Temples);
                place = new(place.Lowered(push * Math.Clamp(up, 0, 1) * Math.Clamp(aside, 0, 1)));
            }
    }

    static int Row(float height) => Math.Clamp((int)((height - Lowest) / Step), 0, Rows - 1);
    static int Column(float aside) => ((int)((aside + MathF.PI) / Step) + Columns) % Columns;

    /// <summary>Round the top of the head, columns are narrow.</summary>
    static float Narrow(int row) => MathF.Cos(MathF.Max(0, Lowest + (row + 0.5f) * Step));

    void Cover(Vector3 a, Vector3 b, Vector3 c)
    {
        var longest = MathF.Max(MathF.Max(Vector3.Distance(a, b), Vector3.Distance(b, c)), Vector3.Distance(c, a));
        var steps = 1 + (int)(longest / (Step * 0.5f * Skull.Y));
        for (var i = 0; i <= steps; i++)
            for (var j = 0; j <= steps - i; j++)
                Cover(new Place(a + ((b - a) * i + (c - a) * j) / steps));
    }

    void Cover(Place place)
    {
        if (place.Out < place.Skin)
            return;
        var row = Row(place.Height);
        var reach = (int)(0.5f / Narrow(row));
        for (var aside = -reach; aside <= reach; aside++)
        {
            var cell = row * Columns + (Column(place.Aside) + aside + Columns) % Columns;
            (_limit[cell], _isHidden[cell]) = (MathF.Min(_limit[cell], place.Out), true);
        }
    }

    void CloseCollar()
    {
        for (var cell = Row(Chin) * Columns - 1; cell >= 0; cell--)
            if (!_isHidden[cell] && _isHidden[cell + Columns] && (_limit[cell + Columns] < Collar || cell / Columns < Row(Shoulders)))
                (_limit[cell], _isHidden[cell]) = (_limit[cell + Columns], true);
    }

    static IEnumerable<int> Neighbours(int cell)
    {
        var (row, column) = (cell / Columns, cell % Columns);
        yield return row * Columns + (column + 1) % Columns;
        yield return row * Columns + (column + Columns - 1) % Columns;
        if (row > 0)
            yield return cell - Columns;
        if (row < Rows - 1)
            yield return cell + Columns;
    }

    /// <summary>Beyond the rim, hair gets free little by little.</summary>
    void Spread(int cell)
    {
        foreach (var next in Neighbours(cell))
            _limit[cell] = MathF.Min(_limit[cell], _limit[next] + Spreads * Step * (next / Columns == cell / Columns ? Narrow(cell / Columns) : 1));
    }

    /// <summary>Over the ears, height is an angle and out is away from the middle; below, both are measured from the axis of the neck, as hair hangs.</summary>
    readonly struct Place
    {
        readonly Vector3 _point;

        public Place(Vector3 at)
        {
            (At, _point) = (at, (at - Middle) / Skull);
            var flat = new Vector2(_point.X, _point.Z).Length();
            Aside = MathF.Atan2(_point.X, _point.Z);
            (Height, Out) = _point.Y > 0 ? (MathF.Atan2(_point.Y, flat), _point.Length()) : (_point.Y, flat);
            Skin = _point.Y > 0 ? 1 : MathF.Sqrt(MathF.Max(0.1f, 1 - _point.Y * _point.Y));
        }

        public Vector3 At { get; }
        public float Aside { get; }
        public float Height { get; }
        public float Out { get; }
        public float Skin { get; }

        public Vector3 MovedTo(float distance)
        {
            var by = distance / Out;
            return _point * new Vector3(by, _point.Y > 0 ? by : 1, by) * Skull + Middle;
        }

        /// <summary>By an angle; only over the ears.</summary>
        public Vector3 Lowered(float by)
        {
            var (up, flat) = MathF.SinCos(Height - by);
            var (x, z) = MathF.SinCos(Aside);
            return new Vector3(x * flat, up, z * flat) * Out * Skull + Middle;
        }
    }
}
