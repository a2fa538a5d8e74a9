using System.IO.Compression;

namespace Velmora.Engine;

/// <summary>
/// Letters drawn in advance, so that a screen full of new ones opens without a hitch. The builder writes the file from all texts of the game.
/// </summary>
public sealed class GlyphFile
{
    const int Magic = 0x31594C47;            // "GLY1"
    static Dictionary<int, GlyphPicture> _known = [];

    readonly string _font;
    readonly Dictionary<int, GlyphPicture> _pictures;

    GlyphFile(string font, Dictionary<int, GlyphPicture> pictures) => (_font, _pictures) = (font, pictures);

    /// <summary>By which a machine recognises that the letters are those of its own font.</summary>
    static string Font => $"{Path.GetFileName(Fonts.Main.Path)} {Fonts.Main.Length}";

    public static GlyphFile Draw(IEnumerable<int> codes) =>
        new(Font, codes.Distinct().AsParallel().Select(GlyphMaker.Make).OfType<GlyphPicture>().ToDictionary(picture => picture.Code));

    public byte[] ToBytes()
    {
        using var bytes = new MemoryStream();
        using (var file = new BinaryWriter(new BrotliStream(bytes, CompressionLevel.Optimal)))
        {
            file.Write(Magic);
            file.Write(_font);
            file.Write(_pictures.Count);
            foreach (var picture in _pictures.Values.OrderBy(picture => picture.Code))
                Write(file, picture);
        }
        return bytes.ToArray();
    }

    static void Write(BinaryWriter file, GlyphPicture picture)
    {
        file.Write(picture.Code);
        file.Write(picture.Size);
        file.Write((sbyte)picture.Left);
        file.Write((sbyte)picture.Top);
        file.Write((byte)picture.Width);
        file.Write((byte)picture.Height);
        file.Write(picture.Field);
    }

    /// <exception cref="InvalidDataException">It is no such file, or damaged.</exception>
    public static GlyphFile Read(byte[] bytes)
    {
        try
        {
            using var file = new BinaryReader(new BrotliStream(new MemoryStream(bytes), CompressionMode.Decompress));
            if (file.ReadInt32() != Magic)
                throw new InvalidDataException("This is no file of letters.");
            var font = file.ReadString();
            var pictures = new Dictionary<int, GlyphPicture>();
            for (var left = file.ReadInt32(); left > 0; left--)
                if (ReadPicture(file) is var picture)
                    pictures[picture.Code] = picture;
            return new GlyphFile(font, pictures);
        }
        catch (Exception fault) when (fault is EndOfStreamException or InvalidOperationException)
        {
            throw new InvalidDataException("This file of letters is damaged.", fault);
        }
    }

    static GlyphPicture ReadPicture(BinaryReader file)
    {
        var (code, size, left, top) = (file.ReadInt32(), file.ReadSingle(), file.ReadSByte(), file.ReadSByte());
        var (width, height) = (file.ReadByte(), file.ReadByte());
        var field = file.ReadBytes(width * height);
        return field.Length == width * height ? new(code, size, left, top, width, height, field) : throw new EndOfStreamException();
    }

    /// <summary>From now on its letters need no drawing, if this machine writes with the same font.</summary>
    public void Use()
    {
        if (_font == Font)
            _known = _pictures;
    }

    internal static GlyphPicture? Find(int code) => _known.GetValueOrDefault(code);
}
