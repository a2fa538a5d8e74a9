/*
 * Converts replies between their line form and ResponseData. Write makes the lines; Parse splits
 * them with Read, lets IsComplete check the two error lines, and goes on to the output only when
 * the error number is 0: Base64, deciphering if there is a key, then JSON. Malformed lines or
 * output come back as a ResponseData with an error code, not as an exception. Write and IsComplete
 * store the error text as Base64, and Parse hands it on undecoded.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Velmora.Protocol;

/// <summary>The text form of a reply: lines of key="value"; with the keys errno, errstr and output.</summary>
public static class ReplyLines
{
    /// <summary>The lines by their keys; the error number is an integer, everything else text.</summary>
    public static Dictionary<string, object?> Read(string text)
    {
        var lines = new Dictionary<string, object?>();
        foreach (var range in text.AsSpan().Split('\n'))
        {
            var line = text.AsSpan()[range].TrimEnd('\r');
            // The first equals sign divides the line, so Base64 padding in the value does no harm.
            var equals = line.IndexOf('=');
            // An equals sign, two quotes and a semicolon are the least that must follow the key;
            // blank lines drop out here too.
            if (equals < 0 || line.Length < equals + 4)
                continue;

            // Cut by position: in errno="0"; the equals sign is at 5, so the value starts at 7 and
            // ends before the last two characters.
            var value = line[(equals + 2)..^2].ToString();
            // A repeated key keeps its last value. An error number that can't be parsed stays
            // text, which IsComplete rejects.
            lines[line[..equals].ToString()] =
                line[..equals] is ResponseData.ERROR_NUMBER && int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
                ? number : value;
        }

        return lines;
    }

    /// <summary>A whole reply. Its output is deciphered with the key, or only decoded without one.</summary>
    public static ResponseData Parse(string text, byte[]? key)
    {
        var lines = Read(text);
        // Has to run before the lines are used: it adds missing keys, and the cast to int below
        // relies on its check.
        if (!IsComplete(lines))
            return new ResponseData(lines, RPCError.DATA_FORMAT, (string?)lines[ResponseData.ERROR_STRING]);

        var errno = (int)lines[ResponseData.ERROR_NUMBER]!;
        var errstr = (string?)lines[ResponseData.ERROR_STRING];
        if (errno != 0)
            return new ResponseData(lines, errno, errstr);

        try
        {
            // Thrown into the catch below, so a missing output ends as DESERIALIZE like bad Base64
            // or JSON.
            if (lines.GetValueOrDefault(ResponseData.OUTPUT) is not string output)
                throw new FormatException("There is no output.");

            var body = BodyCipher.FromBase64(output);
            var json = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(key == null ? body : BodyCipher.Decrypt(body, key))
                ?? throw new FormatException("The output is null.");
            return new ResponseData(json.ToDictionary(member => member.Key, object? (member) => member.Value), 0, errstr);
        }
        catch (Exception e) when (e is FormatException or JsonException)
        {
            ProtocolLog.Error("ParseResponseData: parse failed " + e.Message);
            return new ResponseData(null, RPCError.DESERIALIZE, e.Message);
        }
    }

    /// <summary>Whether both error lines are there; otherwise the map is marked as malformed.</summary>
    public static bool IsComplete(Dictionary<string, object?> lines)
    {
        var missing = new StringBuilder();
        foreach (var key in (string[])[ResponseData.ERROR_NUMBER, ResponseData.ERROR_STRING])
            if (!lines.ContainsKey(key) || (key == ResponseData.ERROR_NUMBER && lines[key] is not int))
            {
                missing.Append($"Can't found '{key}' from result\n");
                // An error number that is there but unparsed keeps its text, so the message can
                // show it.
                lines.TryAdd(key, null);
            }

        if (missing.Length == 0)
            return true;

        var message = $"{missing}Result is '{{{string.Join(", ", lines.Select(line => $"{line.Key}:\"{line.Value}\""))}}}'";
        ProtocolLog.Error(message);
        // Set only now, because the message lists the values as they were before.
        lines[ResponseData.ERROR_NUMBER] = RPCError.DATA_FORMAT;
        lines[ResponseData.ERROR_STRING] = Convert.ToBase64String(Encoding.UTF8.GetBytes("[Client] " + message));
        return false;
    }

    public static string Write(int errno, string errstr = "", string? output = null)
    {
        // Base64 keeps quotes and line breaks in the text from breaking the line form. The output
        // is written as it is, so callers pass it already encoded.
        var error = Convert.ToBase64String(Encoding.UTF8.GetBytes(errstr));
        var text = $"errno=\"{errno.ToString(CultureInfo.InvariantCulture)}\";\r\nerrstr=\"{error}\";\r\n";
        return output == null ? text : $"{text}output=\"{output}\";\r\n";
    }
}
