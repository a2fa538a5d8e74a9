using System.Numerics;

namespace Velmora.Engine;

/// <summary>What a quad is; each kind has a shader of its own, which only does what that kind needs.</summary>
enum PaintKind { Plain, Picture, Letter, Frame }

readonly record struct PaintKey(PaintKind Kind, Texture? Texture, bool Shines);

/// <summary>
/// Sorts quads into few draws. One may join an earlier draw of its kind as long as it covers nothing that came in between:
/// thirty cells, each with frame, picture and number, become three draws.
/// </summary>
sealed class PaintOrder
{
    const int Look = 12;                            // how many draws back a quad looks for its kind

    /// <summary>Quads that are drawn together, or a thing between them. Remembers roughly which parts of the canvas it covers.</summary>
    public sealed class Batch
    {
        const int Rows = 135, Columns = 240, InWord = 60, Words = Columns / InWord;      // squares of 8 units
        readonly ulong[] _covered = new ulong[Rows * Words];

        public PaintKey Key;
        public IDrawnInPlace? Thing;
        public float Alpha;
        public int Count, First;

        public void Begin(PaintKey key, IDrawnInPlace? thing, float alpha)
        {
            (Key, Thing, Alpha, Count) = (key, thing, alpha, 0);
            Array.Clear(_covered);
        }

        public bool Covers(Area area) => Walk(area, mark: false);

        public void Cover(Area area) => Walk(area, mark: true);

        bool Walk(Area area, bool mark)
        {
            var (square, last) = (Canvas.Size / new Vector2(Columns, Rows), new Vector2(Columns - 1, Rows - 1));
            var from = Vector2.Clamp((area.Min + Canvas.Size / 2) / square, Vector2.Zero, last);
            var to = Vector2.Clamp((area.Max + Canvas.Size / 2) / square, Vector2.Zero, last);
            for (var word = (int)from.X / InWord; word <= (int)to.X / InWord; word++)
            {
                var bits = Bits(Math.Max((int)from.X - word * InWord, 0), Math.Min((int)to.X - word * InWord, InWord - 1));
                for (var row = (int)from.Y; row <= (int)to.Y; row++)
                    if (mark)
                        _covered[row * Words + word] |= bits;
                    else if ((_covered[row * Words + word] & bits) != 0)
                        return true;
            }
            return false;
        }

        static ulong Bits(int first, int last) => (1ul << last + 1) - (1ul << first);
    }

    readonly List<Batch> _batches = [];
    int[] _batchOf = new int[1024];
    int _quads;

    public int Count { get; private set; }

    public Batch this[int index] => _batches[index];

    public void Begin() => (Count, _quads) = (0, 0);

    public void Add(IDrawnInPlace thing, float alpha) => Open(default, thing, alpha);

    public void Add(PaintKey key, Area area)
    {
        var place = Count - 1;
        for (var last = Math.Max(Count - Look, 0); ; place--)
        {
            if (place < last || _batches[place].Thing is not null || _batches[place].Key != key && _batches[place].Covers(area))
            {
                place = Open(key, null, 1);
                break;
            }
            if (_batches[place].Key == key)
                break;
        }
        if (_quads == _batchOf.Length)
            Array.Resize(ref _batchOf, _quads * 2);
        _batchOf[_quads++] = place;
        _batches[place].Count++;
        _batches[place].Cover(area);
    }

    int Open(PaintKey key, IDrawnInPlace? thing, float alpha)
    {
        if (Count == _batches.Count)
            _batches.Add(new Batch());
        _batches[Count].Begin(key, thing, alpha);
        return Count++;
    }

    /// <summary>Writes six indices for each quad, batch after batch, and tells the batches where theirs begin.</summary>
    public int Write(ref uint[] indices)
    {
        if (indices.Length < _quads * 6)
            indices = new uint[_batchOf.Length * 6];
        var first = 0;
        for (var i = 0; i < Count; i++)
        {
            _batches[i].First = first;
            first += _batches[i].Count;
            _batches[i].Count = 0;
        }
        for (var quad = 0; quad < _quads; quad++)
        {
            var batch = _batches[_batchOf[quad]];
            var (at, corner) = ((batch.First + batch.Count++) * 6, (uint)quad * 4);
            (indices[at], indices[at + 1], indices[at + 2]) = (corner, corner + 1, corner + 2);
            (indices[at + 3], indices[at + 4], indices[at + 5]) = (corner, corner + 2, corner + 3);
        }
        return _quads * 6;
    }
}
