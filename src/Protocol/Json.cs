using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Velmora.Protocol;

/// <summary>The one way in which records become JSON text and come back.</summary>
public static class Json
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,   // Chinese stays readable; nothing here is ever put into a web page
        Converters = { new Vector2Converter() },
    };

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    /// <summary>Reads a JSON text; an empty text and the literal null give nothing.</summary>
    public static T? Read<T>(string text) => text.Length == 0 ? default : JsonSerializer.Deserialize<T>(text, Options);

    /// <summary>Reads what a player sent. Throws for a text with a null anywhere in it: no request holds one.</summary>
    public static T ReadWhole<T>(string text) where T : class
    {
        var reader = new Utf8JsonReader(System.Text.Encoding.UTF8.GetBytes(text));
        while (reader.Read())
            if (reader.TokenType == JsonTokenType.Null)
                throw new JsonException("There is a null.");
        return JsonSerializer.Deserialize<T>(text, Options)!;
    }

    public static T? Read<T>(JsonElement value) => value.ValueKind == JsonValueKind.Undefined ? default : value.Deserialize<T>(Options);

    /// <summary>The value as a JSON node.</summary>
    public static JsonElement Node<T>(T value) => JsonSerializer.SerializeToElement(value, Options);

    sealed class Vector2Converter : JsonConverter<Vector2>
    {
        struct Point { public float x, y; }

        public override Vector2 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var point = JsonSerializer.Deserialize<Point>(ref reader, options);
            return new Vector2(point.x, point.y);
        }

        public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new Point { x = value.X, y = value.Y }, options);
    }
}
