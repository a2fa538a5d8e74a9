using System.Globalization;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The talks with members of the order. The server hands over each message once, so they are kept on this machine.</summary>
public sealed class MessageManager : TSingleton<MessageManager>
{
    const int msgLimit = 100;
    const string KeyStart = "ChatMessage_";

    // A talk is kept as "text_time_flag_" for each message. These stand for a text's own "_", and for no text.
    const char Separator = '_', SeparatorInText = '\uE05F';
    const string NoText = "\uE060";

    /// <summary>By the names under which they are kept: another player of this run has talks of its own.</summary>
    readonly Dictionary<string, List<MsgInfo>> msgDic = [];
    readonly Dictionary<string, UReceiveMessage> _questions = [];

    /// <summary>Adds a message to the talk with the other party, whose id comes back. The oldest goes when there are too many.</summary>
    public string SetMessage(string uid_sender, string uid_receiver, string content, int time, bool needSave)
    {
        var isMine = uid_sender == PlayerData.instance.Uid;
        var other = isMine ? uid_receiver : uid_sender;
        if (!msgDic.TryGetValue(KeyOf(other), out var talk))
            msgDic[KeyOf(other)] = talk = ReadKept(other) ?? [];
        if (talk.Count >= msgLimit)
            talk.RemoveAt(0);
        talk.Add(new MsgInfo(content, time, isMine));
        if (needSave)
            SaveMessageToROM(other);
        return other;
    }

    /// <summary>Others play on this machine, too, and know the same people. Older talks lie under the member's id alone.</summary>
    static string KeyOf(string uid) => $"{KeyStart}{PlayerData.instance.Uid}_{uid}";

    /// <summary>Asks for what a member has written: by the same request each time, so that the next reply brings what a lost one held.</summary>
    public UReceiveMessage QuestionTo(string uid)
    {
        if (!_questions.TryGetValue(KeyOf(uid), out var question))
            _questions[KeyOf(uid)] = question = new UReceiveMessage { FriendId = uid };
        return question;
    }

    public void SaveMessageToROM(string uid)
    {
        if (GetMessageList(uid) is { } talk)
            Preferences.Set(KeyOf(uid), string.Concat(talk.Select(Write)));
    }

    /// <summary>Reads the talks with those who are members now.</summary>
    public void UpdateAllMsgData()
    {
        msgDic.Clear();
        foreach (var member in PlayerData.instance.FriendData)
            if (ReadKept(member.user_id) is { } talk)
                msgDic[KeyOf(member.user_id)] = talk;
    }

    static List<MsgInfo>? ReadKept(string uid) =>
        Preferences.GetText(KeyOf(uid), Preferences.GetText(KeyStart + uid)) is { Length: > 0 } text ? Read(text) : null;

    /// <summary>Oldest first; none when there was no talk.</summary>
    public List<MsgInfo>? GetMessageList(string uid) => msgDic.GetValueOrDefault(KeyOf(uid));

    /// <summary>Forgets a talk until it is read again.</summary>
    public void RemoveMessageList(string uid) => msgDic.Remove(KeyOf(uid));

    static string Write(MsgInfo message)
    {
        var text = message.content.Length == 0 ? NoText : message.content.Replace(Separator, SeparatorInText);
        return string.Create(CultureInfo.InvariantCulture, $"{text}_{message.timestamp}_{(message.isMyMsg ? 1 : 0)}_");
    }

    static List<MsgInfo> Read(string text)
    {
        var talk = new List<MsgInfo>();
        foreach (var parts in text.Split(Separator, StringSplitOptions.RemoveEmptyEntries).Chunk(3))
            if (parts.Length == 3 && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var time))
                talk.Add(new MsgInfo(parts[0] == NoText ? "" : parts[0].Replace(SeparatorInText, Separator), time, parts[2] == "1"));
        return talk;
    }

    /// <summary>Day and time on two lines.</summary>
    public static string TimeParser(int timestamp) => VelmoraFormula.UnixTimeToLocalDateTime(timestamp).ToString("M/d\nHH:mm", CultureInfo.InvariantCulture);

    public static int GetUnixTime() => VelmoraFormula.UnixTimeNow();
}

/// <param name="timestamp">Unix seconds.</param>
/// <param name="isMyMsg">The player wrote it.</param>
public sealed record MsgInfo(string content, int timestamp, bool isMyMsg);
