using System.Text;
using System.Text.Json;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Files of the content server.
public static partial class VelmoraMessageMgr
{
    /// <summary>Reads a JSON file such as "leaderboard/2". Without one, the callback gets a record that says so by its code.</summary>
    public static void RequestApi<T>(string path, Action<T>? callback) where T : DMessageBase, new() => ReadFile(path, callback, isAskedFor: false);

    /// <summary>Shows that a file can't be read; the callback gets it when the player tries again.</summary>
    public static void ShowNetworkMsgBox<T>(string path, Action<T>? callback) where T : DMessageBase, new()
    {
        Unanswered.Value.Add(new object(), () => ReadFile(path, callback, isAskedFor: true));
        VelmoraUIRoot.instance.ShowNetworkMsgBox($"RequestApi Error\n{path}", SendAgain, Restart);
    }

    /// <param name="isAskedFor">The player wants it, and is told when it fails again.</param>
    static void ReadFile<T>(string path, Action<T>? callback, bool isAskedFor) where T : DMessageBase, new()
    {
        var game = Restarts;
        NetworkManager.instance.SendAndReceiveApi(path, (success, text) =>
        {
            if (game != Restarts)
                return;
            if (success && Read<T>(text) is { } record)
                callback?.Invoke(record);
            else if (success || isAskedFor)
                ShowNetworkMsgBox(path, callback);
            else
            {
                Log.Error($"<b>[RequestApi]</b> 處理連線失敗: error={text}");
                callback?.Invoke(new T { ReturnCode = EReturnCode.NETWORK_ERROR });
            }
        });
    }

    static T? Read<T>(string text) where T : DMessageBase, new()
    {
        try
        {
            if (Json.Read<JsonElement>(text) is { ValueKind: JsonValueKind.Object } payload)
            {
                var record = new T();
                record.SetPayload(payload);
                return record;
            }
        }
        catch (JsonException)
        {
        }

        Log.Error($"<b>[RequestApi]</b> parse資料失敗 responseData={text}");
        return null;
    }

    /// <summary>Whether this version of the program is the current one: the text is then the size of all bundles in bytes, otherwise what went wrong.</summary>
    public static void RequestCheckVersion(string path, Action<EReturnCode, string> callback) =>
        NetworkManager.instance.SendAndReceiveApi(path, (success, text) =>
        {
            if (!success)
            {
                Log.Error($"<b>[RequestCheckVersion]</b> 處理連線失敗 error={text}");
                callback(EReturnCode.NETWORK_ERROR, text);
            }
            else if (text.Split(NetworkManager.PartEnd, StringSplitOptions.RemoveEmptyEntries) is [var code, var size, ..] && code.Contains("1010"))
                callback(EReturnCode.VERSION_CORRECT, Decode(size));
            else
                callback(EReturnCode.VERSION_ERROR, text);
        });

    static string Decode(string line)
    {
        var bytes = new byte[line.Length];
        return Convert.TryFromBase64String(line.Replace("errstr=", "").Replace("\"", ""), bytes, out var count) ? Encoding.UTF8.GetString(bytes, 0, count) : "";
    }
}
