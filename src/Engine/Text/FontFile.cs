using System.Buffers.Binary;

namespace Velmora.Engine;

/// <summary>A TrueType or OpenType file: which letters it has and how wide they are. Lengths are shares of the font size.</summary>
public sealed class FontFile
{
    readonly byte[] _data;
    readonly int _advances, _advanceCount, _unitsPerEm;
    readonly (int Offset, int Format) _map;

    FontFile(string path, byte[] data)
    {
        Path = path;
        _data = data;
        if (Long(0) == 0x74746366)                          // "ttcf", a collection: its first font begins elsewhere
            MoveFirstFontToFront();
        var head = Table("head");
        var metrics = Table("hhea");
        _unitsPerEm = Short(head + 18);
        Ascent = (short)Short(metrics + 4) / (float)_unitsPerEm;
        Descent = -(short)Short(metrics + 6) / (float)_unitsPerEm;
        _advanceCount = Short(metrics + 34);
        _advances = Table("hmtx");
        _map = FindMap(Table("cmap"));
    }

    public string Path { get; }
    /// <summary>From the baseline up to the top of a line, and down to its bottom.</summary>
    public float Ascent { get; }
    public float Descent { get; }

    internal byte[] Data => _data;

    /// <summary>Null when it can't be read or is no font.</summary>
    public static FontFile? Open(string path)
    {
        try
        {
            var data = GC.AllocateUninitializedArray<byte>((int)new FileInfo(path).Length, pinned: true);
            using var file = File.OpenRead(path);
            file.ReadExactly(data);
            return new FontFile(path, data);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentOutOfRangeException or IndexOutOfRangeException)
        {
            Log.Warning($"{path} is no usable font: {fault.Message}");
            return null;
        }
    }

    public bool Has(int code) => Glyph(code) != 0;

    public float Advance(int code)
    {
        var glyph = Math.Min(Glyph(code), _advanceCount - 1);
        return Short(_advances + 4 * glyph) / (float)_unitsPerEm;
    }

    int Glyph(int code) => _map.Format == 12 ? GlyphInGroups(code) : GlyphInSegments(code);

    int GlyphInGroups(int code)
    {
        var (low, high) = (0, (int)Long(_map.Offset + 12) - 1);
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var group = _map.Offset + 16 + 12 * middle;
            if (code < Long(group))
                high = middle - 1;
            else if (code > Long(group + 4))
                low = middle + 1;
            else
                return (int)(Long(group + 8) + (uint)code - Long(group));
        }
        return 0;
    }

    int GlyphInSegments(int code)
    {
        var count = Short(_map.Offset + 6) / 2;
        var ends = _map.Offset + 14;
        var starts = ends + 2 * count + 2;
        for (var i = 0; i < count; i++)
        {
            if (code > Short(ends + 2 * i))
                continue;
            var start = Short(starts + 2 * i);
            if (code < start)
                return 0;
            var delta = Short(starts + 2 * (count + i));
            var rangeAt = starts + 2 * (2 * count + i);
            var range = Short(rangeAt);
            if (range == 0)
                return code + delta & 0xFFFF;
            var glyph = Short(rangeAt + range + 2 * (code - start));
            return glyph == 0 ? 0 : glyph + delta & 0xFFFF;
        }
        return 0;
    }

    (int, int) FindMap(int table)
    {
        var best = (Offset: 0, Format: 0);
        for (var i = 0; i < Short(table + 2); i++)
        {
            var offset = table + (int)Long(table + 8 + 8 * i);
            var format = Short(offset);
            if (format is 4 or 12 && format > best.Format)
                best = (offset, format);
        }
        return best.Format > 0 ? best : throw new InvalidDataException("no table of characters");
    }

    int Table(string name)
    {
        for (var i = 0; i < Short(4); i++)
            if (Long(12 + 16 * i) == BinaryPrimitives.ReadUInt32BigEndian(System.Text.Encoding.ASCII.GetBytes(name)))
                return (int)Long(20 + 16 * i);
        throw new InvalidDataException($"no table {name}");
    }

    /// <summary>Places in the file count from its beginning, so only the list of tables has to move.</summary>
    void MoveFirstFontToFront()
    {
        var start = (int)Long(12);
        _data.AsSpan(start, 12 + 16 * Short(start + 4)).ToArray().CopyTo(_data, 0);
    }

    int Short(int at) => BinaryPrimitives.ReadUInt16BigEndian(_data.AsSpan(at));
    uint Long(int at) => BinaryPrimitives.ReadUInt32BigEndian(_data.AsSpan(at));
}
