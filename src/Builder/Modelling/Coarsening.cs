namespace Velmora.Builder.Modelling;

/// <summary>
/// Finds the corners that a mesh can do without where little is seen of it. One point after the other gives way to a neighbour, those first
/// that change least, as long as the surface hardly moves. Seams between colours, edges and bones stay where they are.
/// </summary>
sealed class Coarsening
{
    const float SameWay = .93f;             // cosine between a corner's normal and what shows in its place
    const float SameColor = .1f, SameBones = .35f;
    const float Raised = .3f;               // share of the deviation outwards: else a surface would hide what lies on it
    const float Unturned = .5f;             // cosine between a triangle's front before and after

    readonly List<Vertex> _vertices;
    readonly int[] _corners;                // of the triangles, as they are by now
    readonly int[] _to;                     // where each corner went
    readonly int[] _point;                  // corners in one place are one point
    readonly List<Vector3> _places = [];    // of the points
    readonly ILookup<int, int> _cornersAt;  // each point
    readonly List<int>[] _triangles;        // round each point
    readonly Planes[] _surface;             // that each point stands for
    readonly bool[] _isRim;                 // of a sheet
    readonly int[] _plans;                  // how many were made for each point; only the last one counts
    readonly PriorityQueue<(int From, int To, int Plan), float> _next = new();
    readonly List<int> _near = [], _nearFrom = [], _nearTo = [], _moved = [], _shared = [], _beside = [], _seen = [];     // each used again and again
    readonly List<(int To, float Change)> _moves = [];
    float _deviation;
    bool _isShadow;                         // colours and edges don't count

    Coarsening(Mesh mesh)
    {
        _vertices = mesh.Vertices;
        _corners = [.. mesh.Triangles];
        _to = [.. Enumerable.Range(0, _vertices.Count)];
        _point = FindPoints();
        _cornersAt = Enumerable.Range(0, _point.Length).ToLookup(corner => _point[corner]);
        _triangles = [.. _places.Select(static _ => new List<int>())];
        _surface = new Planes[_places.Count];
        _isRim = new bool[_places.Count];
        _plans = new int[_places.Count];
        AddSurface();
    }

    /// <summary>For each corner the one that takes its place, where the mesh is small in the picture and in its shadow; many are their own.</summary>
    /// <param name="far">How far the surface may move.</param>
    /// <param name="shadow">The same for the shadow, at least as far.</param>
    public static (int[] Far, int[] Shadow) Of(Mesh mesh, float far, float shadow)
    {
        var coarsening = new Coarsening(mesh);
        return (coarsening.Run(far), coarsening.Run(shadow, isShadow: true));
    }

    int[] FindPoints()
    {
        var half = new Vector3(.00005f);                // corners in one place may still be rounded to two
        var (known, knownBetween) = (new Dictionary<(int, int, int), int>(), new Dictionary<(int, int, int), int>());
        var points = new int[_vertices.Count];
        for (var i = 0; i < points.Length; i++)
        {
            var place = _vertices[i].Position;
            if (!known.TryGetValue(Surface.Key(place), out points[i]) && !knownBetween.TryGetValue(Surface.Key(place + half), out points[i]))
            {
                points[i] = _places.Count;
                _places.Add(place);
            }
            known[Surface.Key(place)] = knownBetween[Surface.Key(place + half)] = points[i];
        }
        return points;
    }

    void AddSurface()
    {
        for (var i = 0; i < _corners.Length; i++)
        {
            _triangles[PointOf(i)].Add(i / 3 * 3);
            _surface[PointOf(i)] += Planes.Through(At(i), Front(i / 3 * 3));
        }
        for (var i = 0; i < _corners.Length; i++)
        {
            var (from, to) = (PointOf(i), PointOf(Next(i)));
            if (CountBeside(Shared(from, to), from, to) != 1)
                continue;
            var wall = Planes.Through(At(i), Surface.Unit(Vector3.Cross(_places[to] - _places[from], Front(i / 3 * 3))));
            _surface[from] += wall;
            _surface[to] += wall;
            _isRim[from] = _isRim[to] = true;
        }
    }

    int[] Run(float deviation, bool isShadow = false)
    {
        (_deviation, _isShadow) = (deviation, isShadow);
        for (var point = 0; point < _places.Count; point++)
            Plan(point);
        while (_next.TryPeek(out var move, out var change) && change <= deviation * deviation)
        {
            _next.Dequeue();
            if (move.Plan != _plans[move.From])
                continue;
            if (!CanMove(move.From, move.To))
            {
                Plan(move.From);
                continue;
            }
            Move(move.From, move.To);
            FindNeighbours(move.To, _moved);
            foreach (var point in _moved)
                Plan(point);
            Plan(move.To);
        }
        return Array.ConvertAll(_to, End);
    }

    int End(int corner) => _to[corner] == corner ? corner : End(_to[corner]);

    /// <summary>Looks for the neighbour that changes least by taking the place of a point, if that is little enough.</summary>
    void Plan(int point)
    {
        var plan = ++_plans[point];
        _moves.Clear();
        FindNeighbours(point, _near);
        foreach (var to in _near)
            if (_surface[point].MeanSquareTo(_places[to]) is var change && change <= _deviation * _deviation)
                _moves.Add((to, change));
        while (_moves.Count > 0)
        {
            var least = 0;
            for (var i = 1; i < _moves.Count; i++)
                if (_moves[i].Change < _moves[least].Change)
                    least = i;
            var (to, change) = _moves[least];
            if (CanMove(point, to))
            {
                _next.Enqueue((point, to, plan), change);
                return;
            }
            _moves.RemoveAt(least);
        }
    }

    void FindNeighbours(int point, List<int> near)
    {
        near.Clear();
        foreach (var t in _triangles[point])
            for (var i = t; i < t + 3; i++)
                if (PointOf(i) is var other && other != point && !near.Contains(other))
                    near.Add(other);
    }

    /// <summary>Triangles that touch both points.</summary>
    List<int> Shared(int from, int to)
    {
        _shared.Clear();
        foreach (var t in _triangles[from])
            if (CornerAt(t, to) >= 0)
                _shared.Add(t);
        return _shared;
    }

    /// <summary>How many third points the triangles have that two share: one at the rim of a sheet, even if that has two sides.</summary>
    int CountBeside(List<int> shared, int from, int to)
    {
        _beside.Clear();
        foreach (var t in shared)
            for (var i = t; i < t + 3; i++)
                if (PointOf(i) is var point && point != from && point != to && !_beside.Contains(point))
                    _beside.Add(point);
        return _beside.Count;
    }

    bool CanMove(int from, int to)
    {
        var shared = Shared(from, to);
        var beside = CountBeside(shared, from, to);
        if (shared.Count == 0 || _isRim[from] && (!_isRim[to] || beside != 1))
            return false;
        FindNeighbours(from, _nearFrom);
        FindNeighbours(to, _nearTo);
        foreach (var point in _nearFrom)
            if (_nearTo.Contains(point))
                beside--;
        if (beside != 0)                                // it would fold
            return false;
        foreach (var t in _triangles[from])
            if (Partner(shared, _corners[CornerAt(t, from)], to) < 0 || !shared.Contains(t) && !IsUnturned(t, from, to))
                return false;
        if (_isShadow)
            return true;
        _seen.Clear();
        foreach (var t in _triangles[from])
            if (_corners[CornerAt(t, from)] is var corner && !_seen.Contains(corner))
            {
                if (!IsSeenAlike(corner, from, to, shared))
                    return false;
                _seen.Add(corner);
            }
        return true;
    }

    /// <summary>Colour and light stay as they are where the corner was, and it isn't buried.</summary>
    bool IsSeenAlike(int corner, int from, int to, List<int> shared)
    {
        var (own, partner) = (_vertices[corner], _vertices[Partner(shared, corner, to)]);
        var (normal, color, best) = (partner.Normal, partner.Color, float.MinValue);
        var depth = 0f;
        foreach (var t in _triangles[from])
        {
            if (_corners[CornerAt(t, from)] != corner || shared.Contains(t))
                continue;
            var next = Next(CornerAt(t, from));
            var (b, c) = (_vertices[_corners[next]], _vertices[_corners[Next(next)]]);
            var shares = Shares(own.Position, partner.Position, b.Position, c.Position);
            var inside = MathF.Min(shares.X, MathF.Min(shares.Y, shares.Z));
            if (inside <= best)
                continue;
            best = inside;
            depth = Vector3.Dot(partner.Position - own.Position, Surface.Unit(Vector3.Cross(b.Position - partner.Position, c.Position - partner.Position)));
            shares = Vector3.Max(shares, Vector3.Zero);
            shares /= shares.X + shares.Y + shares.Z;
            normal = Surface.Unit(partner.Normal * shares.X + b.Normal * shares.Y + c.Normal * shares.Z);
            color = partner.Color * shares.X + b.Color * shares.Y + c.Color * shares.Z;
        }
        color = Vector3.Abs(color - own.Color);
        return depth < Raised * _deviation && Vector3.Dot(normal, own.Normal) > SameWay && MathF.Max(color.X, MathF.Max(color.Y, color.Z)) < SameColor;
    }

    /// <summary>How much each corner of a triangle counts at a place over it; below 0 beside it.</summary>
    static Vector3 Shares(Vector3 place, Vector3 a, Vector3 b, Vector3 c)
    {
        var front = Vector3.Cross(b - a, c - a);
        var area = MathF.Max(front.LengthSquared(), 1e-20f);
        var (shareB, shareC) = (Vector3.Dot(Vector3.Cross(place - a, c - a), front) / area, Vector3.Dot(Vector3.Cross(b - a, place - a), front) / area);
        return new(1 - shareB - shareC, shareB, shareC);
    }

    bool IsUnturned(int t, int from, int to)
    {
        var corner = CornerAt(t, from);
        var (place, next, last) = (_places[to], At(Next(corner)), At(Next(Next(corner))));
        return Vector3.Dot(Surface.Unit(Vector3.Cross(next - place, last - place)), Front(t)) > Unturned;
    }

    /// <summary>The corner at the other point that goes on where this one ends: one triangle has both. Below 0 when they differ too much.</summary>
    int Partner(List<int> shared, int corner, int to)
    {
        foreach (var t in shared)
            if ((_isShadow || _corners[t] == corner || _corners[t + 1] == corner || _corners[t + 2] == corner)
                && IsAlike(_vertices[corner], _vertices[_corners[CornerAt(t, to)]]))
                return _corners[CornerAt(t, to)];
        return -1;
    }

    bool IsAlike(Vertex a, Vertex b)
    {
        if (MathF.Abs(ShareOf(a.BoneA, a) - ShareOf(a.BoneA, b)) > SameBones || MathF.Abs(ShareOf(b.BoneA, a) - ShareOf(b.BoneA, b)) > SameBones)
            return false;
        return _isShadow || a.Look == b.Look && (a.Hull == Vector3.Zero) == (b.Hull == Vector3.Zero);
    }

    static float ShareOf(int bone, Vertex v) => (v.BoneA == bone ? v.Weight : 0) + (v.BoneB == bone ? 1 - v.Weight : 0);

    void Move(int from, int to)
    {
        var shared = Shared(from, to);
        foreach (var corner in _cornersAt[from])        // also those of triangles that are gone, or these would come back
            _to[corner] = Partner(shared, corner, to) is var partner and >= 0 ? partner : _corners[CornerAt(shared[0], to)];
        foreach (var t in shared)
            for (var i = t; i < t + 3; i++)
                if (PointOf(i) != from)
                    _triangles[PointOf(i)].Remove(t);
        foreach (var t in _triangles[from].Except(shared))
        {
            ref var corner = ref _corners[CornerAt(t, from)];
            corner = _to[corner];
            _triangles[to].Add(t);
        }
        _triangles[from].Clear();
        _surface[to] += _surface[from];
    }

    int PointOf(int corner) => _point[_corners[corner]];
    Vector3 At(int corner) => _places[PointOf(corner)];
    static int Next(int corner) => corner % 3 == 2 ? corner - 2 : corner + 1;

    /// <summary>Of a triangle at a point, below 0 when it doesn't touch it.</summary>
    int CornerAt(int t, int point) => PointOf(t) == point ? t : PointOf(t + 1) == point ? t + 1 : PointOf(t + 2) == point ? t + 2 : -1;

    Vector3 Front(int t) => Surface.Unit(Vector3.Cross(At(t + 1) - At(t), At(t + 2) - At(t)));
}
