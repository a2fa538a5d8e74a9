using System.Numerics;
using System.Runtime.CompilerServices;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>
/// Every hair style goes with every hat: where the hat covers the head, hair lies down inside it, and from under its rim it falls as it always does.
/// Places are measured in skulls round the middle of the head: how far aside of the face, how high, and how far out.
/// </summary>
public static class HairUnderHat
{
    const int Columns = 72, Rows = 48;
    const float Lowest = -2.6f, Step = MathF.Tau / Columns;
    const float Lining = 0.03f;                             // between hat and hair
    const float Spreads = 1.1f;                             // how fast hair gets free beyond the rim
    const float Pressed = 0.8f;                             // of the room: such hair lies still, without an outline
    const int Seen = 3;                                     // cells that one looks in under the rim
    const float Chin = -0.8f, Collar = 0.6f, Shoulders = -1.2f;     // a hat that closes round the neck or falls over the shoulders keeps all hair in

    const float Peeps = 0.13f, Fringe = 0.33f;              // radians: how far under the brow of a hat, and how low hair hangs over a face at most
    const float Forehead = 0.6f, Temples = 1.3f;            // up and aside of it

    static readonly Vector3 Middle = new(0, 0.245f, 0), Skull = new(0.327f, 0.294f, 0.3f);      // metres above the neck, and half sizes

    /// <summary>Worked out once for each hat, whoever wears it.</summary>
    static readonly ConditionalWeakTable<Model, Room> Rooms = [];

    /// <summary>The hair as it looks under the hat. Both hang on the same bone.</summary>
    public static Model Fit(Model hair, Model hat)
    {
        var room = Rooms.GetValue(hat, static hat => new Room(hat.Mesh));
        var still = (byte)Array.FindIndex(hair.Joints, joint => hair.Skeleton.Names[joint.Bone] == "head");
        var vertices = hair.Mesh.Vertices.ToArray();
        PushDown(vertices, room.Brow);
        var isHidden = new bool[vertices.Length];
        for (var i = 0; i < vertices.Length; i++)
        {
            ref var vertex = ref vertices[i];
            vertex.Look |= Look.Face;                       // in the hat's shadow, blond would be brown
            var place = new Place(vertex.Position);
            (var limit, isHidden[i]) = room.At(place);
            var share = (place.Out - place.Skin) / MathF.Max(0.01f, limit - Lining - place.Skin);
            if (share <= 0)
                continue;
            // Locks keep their order, or they would flicker through each other.
            vertex.Position = place.MovedTo(place.Skin + (place.Out - place.Skin) / MathF.Pow(1 + share * share * share * share, 0.25f));
            if (share > Pressed)
                (vertex.Hull, vertex.BoneA, vertex.BoneB, vertex.Weight) = (0, still, still, 255);
        }

        var triangles = new List<int>();
        var slots = new Slot[hair.Slots.Length];
        for (var i = 0; i < slots.Length; i++)
        {
            var (slot, first) = (hair.Slots[i], triangles.Count);
            foreach (var corners in hair.Mesh.Triangles.AsSpan(slot.First, slot.Count).ToArray().Chunk(3))
                if (!corners.All(corner => isHidden[corner]))
                    triangles.AddRange(corners);
            slots[i] = slot with { First = first, Count = triangles.Count - first };
        }
        return new Model(hair.Name, new Mesh(vertices, [.. triangles], hair.Mesh.Fewer), slots, hair.Skeleton, hair.Joints, []);
    }

    /// <summary>A hat pushes hair that is combed back on to the forehead. Else whoever wears one would look bald.</summary>
    static void PushDown(MeshVertex[] vertices, float brow)
    {
        var places = Array.ConvertAll(vertices, static vertex => new Place(vertex.Position));
        var hairline = places.Where(static place => place.Height > 0 && place.Out > place.Skin && MathF.Abs(place.Aside) < Forehead / 2).Min(static place => (float?)place.Height) ?? 0;
        var push = hairline - MathF.Max(brow - Peeps, Fringe);
        if (push <= 0)
            return;
        for (var i = 0; i < vertices.Length; i++)
            if (places[i].Height > 0)
                vertices[i].Position = places[i].Lowered(push * Math.Clamp(1 - (places[i].Height - hairline) / Forehead, 0, 1) * Math.Clamp(2 - 2 * MathF.Abs(places[i].Aside) / Temples, 0, 1));
    }

    /// <summary>Over the ears, height is an angle and out is away from the middle; below, both are measured from the axis of the neck, as hair hangs.</summary>
    readonly struct Place
    {
        readonly Vector3 _point;

        public Place(Vector3 point)
        {
            _point = (point - Middle) / Skull;
            var flat = new Vector2(_point.X, _point.Z).Length();
            Aside = MathF.Atan2(_point.X, _point.Z);
            (Height, Out) = _point.Y > 0 ? (MathF.Atan2(_point.Y, flat), _point.Length()) : (_point.Y, flat);
            Skin = _point.Y > 0 ? 1 : MathF.Sqrt(MathF.Max(0.1f, 1 - _point.Y * _point.Y));
        }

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

    /// <summary>How far out hair may lie everywhere round the head, and where nobody sees it.</summary>
    sealed class Room
    {
        readonly float[] _limit = new float[Columns * Rows];
        bool[] _isHidden = new bool[Columns * Rows];

        public Room(Mesh hat)
        {
            Array.Fill(_limit, float.PositiveInfinity);
            for (var i = 0; i < hat.Triangles.Length; i += 3)
                Cover(hat.Vertices[hat.Triangles[i]].Position, hat.Vertices[hat.Triangles[i + 1]].Position, hat.Vertices[hat.Triangles[i + 2]].Position);
            for (var row = Rows - 1; row >= 0 && _isHidden[row * Columns + Column(0)]; row--)
                Brow = Lowest + row * Step;
            CloseCollar();
            for (var i = 0; i < Seen; i++)
                _isHidden = [.. _isHidden.Select((isHidden, cell) => isHidden && Neighbours(cell).All(next => _isHidden[next]))];
            for (var i = 0; i < 2; i++)                     // once is not enough behind the head, where the first column follows the last
            {
                for (var cell = 0; cell < _limit.Length; cell++)
                    Spread(cell);
                for (var cell = _limit.Length - 1; cell >= 0; cell--)
                    Spread(cell);
            }
        }

        /// <summary>How low it reaches over the face; infinite for what leaves the crown free.</summary>
        public float Brow { get; private set; } = float.PositiveInfinity;

        public (float Limit, bool IsHidden) At(Place place)
        {
            var cell = Row(place.Height) * Columns + Column(place.Aside);
            return (_limit[cell], _isHidden[cell]);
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
    }
}
