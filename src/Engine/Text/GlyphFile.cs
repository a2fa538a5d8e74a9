using System.IO.Compression;

namespace Velmora.Engine;

/// <summary>Letters drawn in advance, so that a screen full of new ones opens without a hitch. The builder writes the file from all texts of the game.</summary>
public static class GlyphFile
{
    const int Magic = 0x31594C47;            // "GLY1"
    static readonly Dictionary<int, GlyphPicture> Known = [];

    /// <summary>Draws these letters and writes them.</summary>
    public static void Write(Stream to, IEnumerable<int> codes)
    {
        var pictures = codes.Distinct().Order().AsParallel().AsOrdered().Select(GlyphMaker.Make).OfType<GlyphPicture>().ToArray();
        using var file = new BinaryWriter(new BrotliStream(to, CompressionLevel.Optimal, leaveOpen: true));
        file.Write(Magic);
        file.Write(pictures.Length);
        foreach (var picture in pictures)
        {
            file.Write(picture.Code);
            file.Write(picture.Size);
            file.Write((sbyte)picture.Left);
            file.Write((sbyte)picture.Top);
            file.Write((byte)picture.Width);
            file.Write((byte)picture.Height);
            file.Write(picture.Field);
        }
    }

    /// <summary>From now on its letters need no drawing.</summary>
    /// <exception cref="InvalidDataException">It is no such file.</exception>
    public static void Read(Stream from)
    {
        using var file = new BinaryReader(new BrotliStream(from, CompressionMode.Decompress));
        try
        {
            Read(file);
        }
        catch (EndOfStreamException)
        {
            throw new InvalidDataException("This file of letters is cut off.");
        }
    }

    static void Read(BinaryReader file)
    {
        if (file.ReadInt32() != Magic)
            throw new InvalidDataException("This is no file of letters.");
        for (var count = file.ReadInt32(); count > 0; count--)
        {
            var (code, size, left, top) = (file.ReadInt32(), file.ReadSingle(), file.ReadSByte(), file.ReadSByte());
            var (width, height) = (file.ReadByte(), file.ReadByte());
            Known[code] = new(code, size, left, top, width, height, file.ReadBytes(width * height));
        }
    }

    internal static GlyphPicture? Find(int code) => Known.GetValueOrDefault(code);
}
