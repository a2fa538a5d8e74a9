/*
 * Writes nested lists and maps by recursion, choosing the form by each item's runtime type, and
 * checks maps for usable entries.
 */
using System.Collections;
using System.Text;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Lists and maps as text, for the log.</summary>
public static class ContainerToString
{
    public static string GetArrayContent(IList data)
    {
        var text = new StringBuilder("[");
        // string[] is also an IList, so its case must come first. Only plain values get an index
        // and a comma: "a" and "b" give [0:"a", 1:"b"].
        for (var i = 0; i < data.Count; i++)
            _ = data[i] switch
            {
                string[] texts => text.Append(GetStringArrayContent(texts)).Append('\n'),
                IDictionary map => text.Append(GetDictionaryContent(map)),
                IList list => text.Append(GetArrayContent(list)),
                var value => text.Append($"{i}:\"{value}\"{(i < data.Count - 1 ? ", " : "")}"),
            };
        return text.Append(']').ToString();
    }

    public static string GetStringArrayContent(string[] data) => string.Join(", ", data);

    /// <summary>
    /// Only maps are followed inside a map; a list as a value shows whatever its ToString gives.
    /// </summary>
    public static string GetDictionaryContent(IDictionary data) =>
        $"{{{string.Join(", ",
            data.Keys.Cast<object>().Select(key => $"{key}:\"{(data[key] is IDictionary map ? GetDictionaryContent(map) : data[key])}\""))}}}";

    /// <summary>Whether it holds something under the key; a key without a value is an error of whoever filled it.</summary>
    public static bool DictionaryContentExist(IDictionary? dic, object key)
    {
        // A missing map or key is an ordinary no; only a key holding null is logged.
        if (dic is null || !dic.Contains(key))
            return false;
        if (dic[key] is not null)
            return true;
        Log.Error($"Dictionary contains key:{key} with null value!");
        return false;
    }
}
