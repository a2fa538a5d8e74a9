/*
 * Turns a table's JSON text into row objects by reflection. Read walks the bytes with a
 * forward-only reader; ReadRow creates a row with its defaults and sets each named field through
 * the cached Column of that name. The reader goes by ref from method to method, because a copy of
 * the struct would leave the caller's position behind. Faults thrown on the way are caught in Read
 * and leave it as a TableException.
 */
using System.Reflection;
using System.Text.Json;

namespace Velmora.Protocol;

/// <summary>A fault in a table's text, with table, line and what is wrong.</summary>
public sealed class TableException(string message, Exception? inner = null) : Exception(message, inner);

/// <summary>Reads the rows of a table: a JSON array with one row a line, each naming only the fields that differ from the default.</summary>
public static class TableReader
{
    public static List<TRow> Read<TRow>(string table, ReadOnlySpan<byte> json) where TRow : class, new()
    {
        if (json.StartsWith("\uFEFF"u8))                // some editors begin with it
            json = json[3..];
        var reader = new Utf8JsonReader(json, new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip });
        try
        {
            return ReadRows<TRow>(ref reader);
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or FormatException)
        {
            var line = fault is JsonException { LineNumber: { } known } ? known + 1 : json[..(int)reader.TokenStartIndex].Count((byte)'\n') + 1;
            // The JSON library ends its message with its own position, which is cut off here.
            throw new TableException($"{table}.json line {line}: {fault.Message.Split(" LineNumber:")[0]}", fault);
        }
    }

    static List<TRow> ReadRows<TRow>(ref Utf8JsonReader reader) where TRow : class, new()
    {
        var rows = new List<TRow>();
        Expect(ref reader, JsonTokenType.StartArray);

        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            rows.Add(ReadRow<TRow>(ref reader));

        reader.Read();                                 // refuses whatever stands behind the list
        return rows;
    }

    static TRow ReadRow<TRow>(ref Utf8JsonReader reader) where TRow : class, new()
    {
        if (reader.TokenType != JsonTokenType.StartObject)
            throw new FormatException("a row is an object of fields.");

        var row = new TRow();
        var next = 0;                                  // rows name their fields in order, so the search goes on where it stopped
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var column = Columns<TRow>.Find(ref reader, ref next);
            reader.Read();
            column.Field.SetValue(row, column.Read(ref reader));
        }
        return row;
    }

    static void Expect(ref Utf8JsonReader reader, JsonTokenType token)
    {
        if (!reader.Read() || reader.TokenType != token)
            throw new FormatException("a table is a list of rows.");
    }

    static class Columns<TRow>
    {
        /// <summary>
        /// GetFields promises no order, so the metadata tokens bring the fields into the order that
        /// Find's search profits from.
        /// </summary>
        static readonly Column[] All = [.. typeof(TRow).GetFields().OrderBy(field => field.MetadataToken).Select(field => new Column(field))];

        public static Column Find(ref Utf8JsonReader reader, ref int next)
        {
            // One full round at most: with next at 2 of 5 fields it tries 2, 3, 4, 0, 1, so a
            // field out of order is found too, just later.
            for (var tried = 0; tried < All.Length; tried++)
            {
                var column = All[next];
                next = next + 1 < All.Length ? next + 1 : 0;
                if (reader.ValueTextEquals(column.Name))
                    return column;
            }
            throw new FormatException($"there is no field \"{reader.GetString()}\".");
        }
    }

    sealed class Column(FieldInfo field)
    {
        public readonly byte[] Name = System.Text.Encoding.UTF8.GetBytes(field.Name);
        public readonly FieldInfo Field = field;
        readonly TypeCode _type = Type.GetTypeCode(field.FieldType);

        /// <summary>
        /// Types other than int and float are read as text, with JSON null as an empty string. A
        /// value of the wrong kind throws InvalidOperationException, a number out of range
        /// FormatException; Read handles both.
        /// </summary>
        public object Read(ref Utf8JsonReader reader) => _type switch
        {
            TypeCode.Int32 => reader.GetInt32(),
            TypeCode.Single => reader.GetSingle(),
            _ => reader.GetString() ?? "",
        };
    }
}
