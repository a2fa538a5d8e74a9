using System.Numerics;

namespace Velmora.Engine;

/// <summary>What the rim of a balloon tells: said calmly, shouted, only thought.</summary>
public enum BalloonRim { Smooth, Jagged, Cloud }

/// <summary>
/// A line of a talk whose speaker stands beside it. Its rim tells the mood, in the colours of its frame's last two layers: line and paper.
/// <c>&lt;Balloon style="talk" rim="Cloud" speaker="-1"/&gt;</c>
/// </summary>
public sealed class Balloon : Image
{
    const float LineWidth = 4, TailSize = 52, SpikeSize = 60, PuffSize = 56;
    const float Pitch = 46, Inside = 12;                            // of spikes and puffs: from one to the next, from the edge

    readonly record struct Lump(Vector2 Middle, float Size, Symbol Symbol);

    /// <summary>-1 to the left, 1 to the right, 0 out of sight.</summary>
    public int Speaker = -1;
    public BalloonRim Rim;

    readonly List<Lump> _lumps = [];
    (Area, BalloonRim, int Theme) _shape;

    protected internal override void Paint(Painter painter)
    {
        if (Frame is not { LayerCount: > 1, FirstLayer: var first, LayerCount: var count })
        {
            base.Paint(painter);
            return;
        }
        if (_shape != (Rect.Area, Rim, Theme.Version))
            FindLumps();
        foreach (var lump in _lumps)
            Paint(painter, lump, Theme.Current.Layers[first + count - 2], LineWidth);
        base.Paint(painter);
        foreach (var lump in _lumps)                                // once more without its line: it opens into the balloon
            Paint(painter, lump, Theme.Current.Layers[first + count - 1], 0);
    }

    void Paint(Painter painter, Lump lump, in FrameLayer layer, float outwards)
    {
        var half = lump.Size / 2;
        var (top, bottom) = (ColorAt(layer, lump.Middle.Y + half), ColorAt(layer, lump.Middle.Y - half));
        painter.Letter(lump.Symbol.Glyph, lump.Middle - new Vector2(half), lump.Size, new(top, top, bottom, bottom), outwards);
    }

    Color ColorAt(in FrameLayer layer, float y) =>
        Color.Mix(Color.FromBytes(layer.Bottom), Color.FromBytes(layer.Top), Math.Clamp((y - Rect.Area.Min.Y) / Rect.Area.Size.Y, 0, 1)) * Color;

    void FindLumps()
    {
        _shape = (Rect.Area, Rim, Theme.Version);
        _lumps.Clear();
        if (Rim == BalloonRim.Jagged)
            AddRound("diamond", SpikeSize);
        else if (Rim == BalloonRim.Cloud)
            AddRound("puff", PuffSize);

        var mouth = new Vector2(Speaker < 0 ? Rect.Area.Min.X : Rect.Area.Max.X, Rect.Area.Center.Y);
        if (Speaker != 0 && Rim == BalloonRim.Cloud)
        {
            Add("puff", mouth + new Vector2(Speaker * 24, -22), 22);
            Add("puff", mouth + new Vector2(Speaker * 40, -34), 14);
        }
        else if (Speaker != 0)
            Add(Speaker < 0 ? "tailLeft" : "tailRight", mouth + new Vector2(Speaker * 10, 0), TailSize);
    }

    void Add(string symbol, Vector2 middle, float size)
    {
        if (Theme.Current.Symbol(symbol) is { } known)
            _lumps.Add(new(middle, size, known));
    }

    /// <summary>Along all sides, large and small by turns, with large ones at the corners.</summary>
    void AddRound(string symbol, float size)
    {
        var (min, room) = (Rect.Area.Min + new Vector2(Inside), Rect.Area.Size - new Vector2(2 * Inside));
        var (columns, rows) = (Steps(room.X), Steps(room.Y));
        for (var column = 0; column <= columns; column++)
            for (var row = 0; row <= rows; row += column == 0 || column == columns ? 1 : rows)
                Add(symbol, min + room * new Vector2((float)column / columns, (float)row / rows), size * ((column + row) % 2 == 0 ? 1.15f : 0.85f));
    }

    static int Steps(float length) => Math.Max((int)MathF.Round(length / Pitch / 2), 1) * 2;
}
