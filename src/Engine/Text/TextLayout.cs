using System.Globalization;
using System.Numerics;
using System.Text;

namespace Velmora.Engine;

/// <summary>One letter in its place: the pen on the baseline, from the text's upper left corner, y up.</summary>
readonly record struct Letter(Glyph Glyph, Vector2 Pen, float Size, Color? Color, bool IsBold);

/// <summary>How a text is set.</summary>
readonly record struct TextForm(float Size, float LetterSpacing, float LineSpacing, float Width, TextAlign Align, bool HasTags);

/// <summary>A text broken into lines, each letter in its place.</summary>
sealed class TextLayout
{
    /// <summary>Never begin a line.</summary>
    const string StaysBehind = "，。、；：！？）」』】》〉…—～·%,.;:!?)]}'\"’”";
    /// <summary>Never end a line.</summary>
    const string StaysAhead = "（「『【《〈([{‘“";

    /// <summary>Where a sentence pauses.</summary>
    const string Pauses = "，。、；：！？…,.;:!?";

    /// <summary>Letters that a line keeps when it gives one to the last line.</summary>
    const int ShortestAbove = 4;

    /// <summary>By how many letters two lines may differ more when the first one ends with a pause.</summary>
    const int WorthOfPause = 4;

    struct Line(int first, float top)
    {
        public int First = first, End;
        public float Top = top, Width, Ascent, Height;
    }

    readonly List<Letter> _letters = [];
    readonly List<Line> _lines = [];
    readonly StringBuilder _plain = new();

    public IReadOnlyList<Letter> Letters => _letters;
    public ReadOnlySpan<Letter> Span => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_letters);
    public string Plain { get; private set; } = "";
    public Vector2 Size { get; private set; }

    /// <summary>Counts all texts that were ever laid out; a quiet frame adds none.</summary>
    public static int Count { get; private set; }

    public void Set(string text, in TextForm form)
    {
        Count++;
        _letters.Clear();
        _lines.Clear();
        _plain.Clear();
        Read(text, form);
        Break(form);
        Align(form);
        Plain = _plain.Length == text.Length ? text : _plain.ToString();
    }

    /// <summary>Takes the tags out and sets all letters in one endless line; a line break becomes a letter without width.</summary>
    void Read(string text, in TextForm form)
    {
        var style = new TagStyle(form.Size);
        for (var i = 0; i < text.Length;)
        {
            if (form.HasTags && text[i] == '<' && style.Read(text.AsSpan(i), out var length, out var breaks))
            {
                i += length;
                if (breaks)
                    Add('\n', style);
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var used);
            i += used;
            if (rune.Value != '\r')
                Add(rune.Value, style);
        }
    }

    void Add(int code, TagStyle style)
    {
        _plain.Append(new Rune(code).ToString());
        _letters.Add(new(Glyph.Of(code), default, style.Size, style.Color, style.IsBold));
    }

    void Break(in TextForm form)
    {
        var letters = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_letters);
        var (line, x, canBreak, xAtBreak) = (new Line(0, 0), 0f, -1, 0f);
        for (var i = 0; i < letters.Length; i++)
        {
            ref var letter = ref letters[i];
            var code = letter.Glyph.Code;
            if (code == '\n')
            {
                GiveCompany(letters, ref line, i, ref x, form);
                End(letters, ref line, i, i + 1, x, form);
                (x, canBreak) = (0, -1);
                continue;
            }
            if (i > line.First && CanBreak(letters[i - 1].Glyph.Code, code))
                (canBreak, xAtBreak) = (i, x);
            var advance = letter.Glyph.Advance * letter.Size;
            if (x + advance > form.Width + 0.01f && i > line.First && code != ' ')
            {
                if (canBreak <= line.First)
                    (canBreak, xAtBreak) = (i, x);
                End(letters, ref line, canBreak, canBreak, xAtBreak, form);
                i = canBreak - 1;
                (x, canBreak) = (0, -1);
                continue;
            }
            letter = letter with { Pen = new(x, 0) };
            x += advance + form.LetterSpacing;
        }
        GiveCompany(letters, ref line, letters.Length, ref x, form);
        End(letters, ref line, letters.Length, letters.Length, x, form);
    }

    /// <summary>Before a paragraph's last line ends, the one above may give it letters.</summary>
    void GiveCompany(Span<Letter> letters, ref Line line, int end, ref float width, in TextForm form)
    {
        if (_lines.Count == 0 || _lines[^1].End != line.First)
            return;
        var above = _lines[^1];
        var isSecond = _lines.Count == 1 || _lines[^2].End != above.First;
        var first = form.Align == TextAlign.Center && isSecond ? EvenBreak(letters, above, end, width, form) : BreakForLone(letters, above, end);
        if (first >= line.First)
            return;
        var (start, moved, room) = (letters[first].Pen.X, line.First, RoomOf(letters, first, line.First, form));
        for (var i = first; i < end; i++)
            letters[i] = letters[i] with { Pen = new(letters[i].Pen.X + (i < moved ? -start : room), 0) };
        _lines.RemoveAt(_lines.Count - 1);
        line = new Line(above.First, above.Top);
        End(letters, ref line, first, first, start, form);
        width += room;
    }

    /// <summary>A letter that would stand alone takes the one before it along, if the line above stays long enough.</summary>
    static int BreakForLone(Span<Letter> letters, in Line above, int end)
    {
        if (!IsLone(letters[above.End..end]))
            return above.End;
        var first = above.End - 1;
        while (first > above.First && !CanBreak(letters[first - 1].Glyph.Code, letters[first].Glyph.Code))
            first--;
        return first - above.First < ShortestAbove ? above.End : first;
    }

    /// <summary>Two lines round a middle are about equally long, and part where the sentence pauses, if it does so near there.</summary>
    static int EvenBreak(Span<Letter> letters, in Line above, int end, float width, in TextForm form)
    {
        var (best, least) = (above.End, float.MaxValue);
        for (var i = above.End; i > above.First; i--)
        {
            if (i < end && !CanBreak(letters[i - 1].Glyph.Code, letters[i].Glyph.Code))
                continue;
            var room = i < above.End ? RoomOf(letters, i, above.End, form) : 0;
            if (width + room - form.LetterSpacing > form.Width + 0.01f)
                break;
            var difference = MathF.Abs(above.Width - room - (width + room)) - (Has(Pauses, letters[i - 1].Glyph.Code) ? WorthOfPause * form.Size : 0);
            if (difference < least)
                (best, least) = (i, difference);
        }
        return best;
    }

    /// <summary>What letters of one line take up.</summary>
    static float RoomOf(Span<Letter> letters, int first, int end, in TextForm form)
    {
        var last = letters[end - 1];
        return last.Pen.X + last.Glyph.Advance * last.Size + form.LetterSpacing - letters[first].Pen.X;
    }

    static bool IsLone(ReadOnlySpan<Letter> letters)
    {
        var count = 0;
        foreach (var letter in letters)
            if (!Has(StaysBehind, letter.Glyph.Code))
                count++;
        return count == 1;
    }

    static bool CanBreak(int before, int code)
    {
        if (before == ' ')
            return code != ' ';
        if (code == ' ' || code < 0x2E80 && before < 0x2E80)
            return false;                                   // within a word of letters
        return !Has(StaysBehind, code) && !Has(StaysAhead, before);
    }

    static bool Has(string among, int code) => code < 0x10000 && among.Contains((char)code);

    void End(Span<Letter> letters, ref Line line, int end, int next, float width, in TextForm form)
    {
        var font = Fonts.Main;
        var largest = end > line.First ? 0 : form.Size;
        var last = end;
        while (last > line.First && letters[last - 1].Glyph.Code == ' ')
            last--;                                         // blanks at the end of a line have no width
        if (last < end)
            width = letters[last].Pen.X;
        for (var i = line.First; i < end; i++)
            largest = Math.Max(largest, letters[i].Size);
        line.End = end;
        line.Width = last > line.First ? width - form.LetterSpacing : 0;
        line.Ascent = font.Ascent * largest;
        line.Height = (font.Ascent + font.Descent) * largest;
        _lines.Add(line);
        line = new Line(next, line.Top + line.Height + form.LineSpacing);
    }

    void Align(in TextForm form)
    {
        var letters = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_letters);
        var widest = 0f;
        foreach (var line in _lines)
            widest = Math.Max(widest, line.Width);
        Size = new(widest, _lines[^1].Top + _lines[^1].Height);
        foreach (var line in _lines)
        {
            var start = (widest - line.Width) * (form.Align switch { TextAlign.Left => 0, TextAlign.Center => 0.5f, _ => 1 });
            for (var i = line.First; i < line.End; i++)
                letters[i] = letters[i] with { Pen = new(letters[i].Pen.X + start, -line.Top - line.Ascent) };
        }
    }

    /// <summary>The pen's place before a letter, for a caret; after the last one when there are no more.</summary>
    public Vector2 CaretAt(int letter)
    {
        if (letter < _letters.Count)
            return _letters[letter].Pen;
        if (_letters.Count == 0)
            return new(0, -_lines[0].Ascent);
        var last = _letters[^1];
        return last.Pen + new Vector2(last.Glyph.Advance * last.Size, 0);
    }
}

/// <summary>What the tags read so far say about the next letters.</summary>
struct TagStyle(float size)
{
    readonly float _base = size;
    Stack<Color?>? _colors;
    Stack<float>? _sizes;

    public float Size = size;
    public Color? Color;
    public bool IsBold;

    /// <summary>Reads one tag; false when this is no tag of ours and has to be shown.</summary>
    public bool Read(ReadOnlySpan<char> text, out int length, out bool breaks)
    {
        breaks = false;
        length = text.IndexOf('>') + 1;
        if (length == 0)
            return false;
        var tag = text[1..(length - 1)];
        var cut = tag.IndexOf('=');
        var value = cut < 0 ? default : tag[(cut + 1)..].Trim('"');
        switch (cut < 0 ? tag : tag[..cut])
        {
            case "b": IsBold = true; return true;
            case "/b": IsBold = false; return true;
            case "br": return breaks = true;
            case "i" or "/i": return true;
            case "color" when Engine.Color.TryParse(value, out var color) || Theme.Current.TryColor(value, out color):
                (_colors ??= new()).Push(Color);
                Color = color;
                return true;
            case "/color":
                Color = _colors is { Count: > 0 } ? _colors.Pop() : null;
                return true;
            case "size" when SizeOf(value) is { } size:
                (_sizes ??= new()).Push(Size);
                Size = size;
                return true;
            case "/size":
                Size = _sizes is { Count: > 0 } ? _sizes.Pop() : _base;
                return true;
            default:
                return false;
        }
    }

    /// <summary>"28", "120%", "+4".</summary>
    readonly float? SizeOf(ReadOnlySpan<char> value)
    {
        if (!float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return null;
        return value[^1] == '%' ? _base * number / 100 : value[0] is '+' or '-' ? Size + number : number;
    }
}
