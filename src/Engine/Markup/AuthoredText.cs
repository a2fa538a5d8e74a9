/*
 * Turns the text of attributes into typed values for the fields of components and records. TryRead
 * is the way in: it unwraps a nullable type, then tries the table of readers, then enums, then
 * lists, whose items it reads by calling itself. CanRead and Describe go through the same three
 * cases, so an entry in the table makes a new type known to all of them. A failed read answers
 * false, and whatever value is left behind then means nothing.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Velmora.Engine;

/// <summary>Values as authors write them: "true", "0.5 1", "F0B64A", "OutBack", "0 0, 0.5 1.2, 1 1".</summary>
static class AuthoredText
{
    delegate bool Reader(string text, out object? value);

    /// <summary>
    /// Keyed by the type without its nullable wrapper, since lookups go through Plain first. The
    /// name ends up in faults after "which is a". Numbers are read with the invariant culture, so
    /// "0.5" means the same on every machine. The vector readers build their value even when
    /// Numbers fails and so rely on it for an array of at least the length they ask for.
    /// </summary>
    static readonly Dictionary<Type, (string Name, Reader Read)> Readers = new()
    {
        [typeof(string)] = ("text", (string text, out object? value) => (value = text.Replace("\\n", "\n")) is not null),
        [typeof(bool)] = ("true or false", (string text, out object? value) => Is(bool.TryParse(text, out var it), it, out value)),
        [typeof(int)] = ("whole number", (string text, out object? value) => Is(int.TryParse(text, CultureInfo.InvariantCulture, out var it), it, out value)),
        [typeof(long)] = ("whole number", (string text, out object? value) => Is(long.TryParse(text, CultureInfo.InvariantCulture, out var it), it, out value)),
        [typeof(float)] = ("number", (string text, out object? value) => Is(float.TryParse(text, CultureInfo.InvariantCulture, out var it), it, out value)),
        [typeof(double)] = ("number", (string text, out object? value) => Is(double.TryParse(text, CultureInfo.InvariantCulture, out var it), it, out value)),
        [typeof(Vector2)] = ("pair of numbers", (string text, out object? value) => Is(Numbers(text, 2, out var n), new Vector2(n[0], n[1]), out value)),
        [typeof(Vector3)] = ("three numbers", (string text, out object? value) => Is(Numbers(text, 3, out var n), new Vector3(n[0], n[1], n[2]), out value)),
        [typeof(Vector4)] = ("number for all sides, one for left and right and one for top and bottom, or four", ReadSides),
        [typeof(Quaternion)] =
            ("three angles", (string text, out object? value) => Is(Numbers(text, 3, out var n), Angles.ToRotation(new(n[0], n[1], n[2])), out value)),
        [typeof(Color)] = ("colour", (string text, out object? value) => Is(TryColor(text, out var it), it, out value)),
        [typeof(TextGradient)] = ("colours from top to bottom", ReadGradient),
        [typeof(UIMaterial)] = ("material", (string text, out object? value) => (value = UIMaterial.Find(text)) is not null),
        [typeof(TextStyle)] = ("text style of the theme", (string text, out object? value) => (value = Theme.Current.Text(text)) is not null),
        [typeof(Curve)] = ("curve", ReadCurve),
    };

    static bool Is(bool isFine, object it, out object? value)
    {
        value = it;
        return isFine;
    }

    public static bool CanRead(Type type) => Readers.ContainsKey(Plain(type)) || Plain(type).IsEnum || ItemOf(type) is { } item && CanRead(item);

    /// <summary>
    /// Nests for lists: a list of floats becomes "list, each a number". An enum lists its names, so
    /// the fault shows what may be written.
    /// </summary>
    public static string Describe(Type type) =>
        Readers.TryGetValue(Plain(type), out var known) ? known.Name
        : Plain(type).IsEnum ? $"{Plain(type).Name}: {string.Join(", ", Enum.GetNames(Plain(type)))}"
        : ItemOf(type) is { } item ? $"list, each a {Describe(item)}" : type.Name;

    public static bool TryRead(string text, Type type, out object? value)
    {
        type = Plain(type);
        if (Readers.TryGetValue(type, out var known))
            return known.Read(text, out value);
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out value);
        value = null;
        // Asked before the text is split, so a list of components is refused even for an empty
        // text, and the caller can look its parts up as names instead.
        if (ItemOf(type) is not { } item || !CanRead(item))
            return false;
        var items = new List<object>();
        // For a list of Vector2, "0 0, 1 1" and "0,0; 1,1" give the same two pairs, as one
        // semicolon leaves the commas to the items. An empty text gives an empty list and
        // succeeds; a single unreadable part fails the whole list.
        foreach (var part in Items(text))
        {
            if (!TryRead(part, item, out var one))
                return false;
            items.Add(one!);
        }
        value = ListOf(type, item, items);
        return true;
    }

    static Type Plain(Type type) => Nullable.GetUnderlyingType(type) ?? type;

    /// <summary>What an array or list holds; null for other types.</summary>
    public static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() is var list && (list == typeof(List<>) || list == typeof(IReadOnlyList<>))
        ? type.GetGenericArguments()[0]
        : null;

    /// <summary>Parted by semicolons or, when there are none, by commas.</summary>
    public static string[] Items(string text) =>
        text.Split(text.Contains(';') ? ';' : ',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Expects a type that ItemOf recognises and items that fit it. Arrays and IReadOnlyList fields
    /// get an array, which has a fixed size and is filled by index; a List is created empty and
    /// grows by Add.
    /// </summary>
    public static object ListOf(Type type, Type item, List<object> items)
    {
        var list = type.IsArray || type.IsInterface ? Array.CreateInstance(item, items.Count) : (IList)Activator.CreateInstance(type)!;
        for (var i = 0; i < items.Count; i++)
            if (list.IsFixedSize)
                list[i] = items[i];
            else
                list.Add(items[i]);
        return list;
    }

    /// <summary>
    /// Takes exactly the asked count, or one number that then stands for all: "5" with a count of 3
    /// gives 5, 5, 5. Empty text fails, and so does "1 2" with a count of 3.
    /// </summary>
    public static bool Numbers(string text, int count, out float[] numbers)
    {
        var parts = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        // Never shorter than count, even on failure, because callers index into it before they
        // look at the result.
        numbers = new float[Math.Max(count, parts.Length)];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                return false;
        if (parts.Length == 1)
            Array.Fill(numbers, numbers[0]);
        return parts.Length == count || parts.Length == 1;
    }

    static bool ReadSides(string text, out object? value)
    {
        // Numbers also accepts a single number here, so the space tells a real pair apart. "8 4"
        // becomes 8, 4, 8, 4, while "6" falls through to the read of four and becomes 6, 6, 6, 6.
        var isPair = Numbers(text, 2, out var n) && text.Trim().Contains(' ');
        if (!isPair && !Numbers(text, 4, out n))
            return Is(false, default(Vector4), out value);
        return Is(true, isPair ? new Vector4(n[0], n[1], n[0], n[1]) : new(n[0], n[1], n[2], n[3]), out value);
    }

    /// <summary>
    /// The theme is asked first, so a colour name of the theme wins over the same text read as a
    /// colour value.
    /// </summary>
    static bool TryColor(string text, out Color color) => Theme.Current.TryColor(text, out color) || Color.TryParse(text, out color);

    static bool ReadGradient(string text, out object? value)
    {
        var colors = new List<Color>();
        foreach (var part in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (TryColor(part, out var color))
                colors.Add(color);
        value = colors.Count switch
        {
            2 => new TextGradient(colors[0], colors[1]),
            4 => new TextGradient(colors[0], colors[1], colors[2], colors[3]),
            _ => null,
        };
        return value is not null;
    }

    static bool ReadCurve(string text, out object? value)
    {
        // These two exceptions are how a malformed curve shows itself, and they become an ordinary
        // failed read; others pass through to the caller.
        try
        {
            value = Curve.Parse(text);
            return true;
        }
        catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException)
        {
            value = null;
            return false;
        }
    }
}
