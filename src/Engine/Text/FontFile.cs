using System.Buffers.Binary;
using System.IO.MemoryMappedFiles;

namespace Velmora.Engine;

/// <summary>A TrueType or OpenType file: which letters it has and how wide they are. Lengths are shares of the font size.</summary>
public sealed unsafe class FontFile
{
    const int FullName = 4, Microsoft = 3;

    readonly byte* _data;                   // the file itself, of which only what is read comes into memory; open as long as the program runs
    readonly int _advances, _advanceCount, _unitsPerEm;
    readonly (int Offset, int Format) _map;

    FontFile(string path, byte* data, int length)
    {
        Path = path;
        _data = data;
        Length = length;
        if (Long(0) == 0x74746366)                          // "ttcf", a collection: its fonts begin elsewhere
            MoveBestFontToFront();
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
    /// <summary>Which of the fonts in the file.</summary>
    public int Face { get; private set; }
    /// <summary>From the baseline up to the top of a line, and down to its bottom.</summary>
    public float Ascent { get; }
    public float Descent { get; }

    internal byte* Data => _data;
    internal int Length { get; }

    /// <summary>Null when it can't be read or is no font.</summary>
    public static FontFile? Open(string path)
    {
        try
        {
            var length = checked((int)new FileInfo(path).Length);
            using var file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
            byte* data = null;
            file.CreateViewAccessor(0, length, MemoryMappedFileAccess.CopyOnWrite).SafeMemoryMappedViewHandle.AcquirePointer(ref data);
            return new FontFile(path, data, length);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException or OverflowException)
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

    int Table(string name, int font = 0)
    {
        for (var i = 0; i < Short(font + 4); i++)
            if (Long(font + 12 + 16 * i) == BinaryPrimitives.ReadUInt32BigEndian(System.Text.Encoding.ASCII.GetBytes(name)))
                return (int)Long(font + 20 + 16 * i);
        throw new InvalidDataException($"no table {name}");
    }

    /// <summary>
    /// Of the fonts in one file the one for Taiwan, else the first. Places in the file count from its beginning, so only the list of tables has to move.
    /// </summary>
    void MoveBestFontToFront()
    {
        for (var i = 0; i < (int)Long(8) && Face == 0; i++)
            if (IsForTaiwan((int)Long(12 + 4 * i)))
                Face = i;
        var start = (int)Long(12 + 4 * Face);
        All.Slice(start, 12 + 16 * Short(start + 4)).ToArray().CopyTo(All);
    }

    /// <summary>Its name says so: "Noto Sans CJK TC".</summary>
    bool IsForTaiwan(int font)
    {
        var names = Table("name", font);
        var texts = names + Short(names + 4);
        for (var i = 0; i < Short(names + 2); i++)
        {
            var name = names + 6 + 12 * i;
            if (Short(name + 6) == FullName && Short(name) == Microsoft
                && System.Text.Encoding.BigEndianUnicode.GetString(All.Slice(texts + Short(name + 10), Short(name + 8))).Contains(" TC"))
                return true;
        }
        return false;
    }

    Span<byte> All => new(_data, Length);

    int Short(int at) => BinaryPrimitives.ReadUInt16BigEndian(All[at..]);
    uint Long(int at) => BinaryPrimitives.ReadUInt32BigEndian(All[at..]);
}
