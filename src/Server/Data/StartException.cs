using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Velmora.Server;

/// <summary>The server can't start. The message is for the player: what is wrong, and what to do.</summary>
public sealed class StartException(string message, Exception fault) : Exception(message, fault)
{
    /// <summary>Bytes that opening a database takes, and some more.</summary>
    const long LeastSpace = 1 << 20;

    /// <summary>SQLITE_IOERR_CORRUPTFS: a page that the disk can't read. On Windows that is <see cref="raw.SQLITE_IOERR_READ"/>.</summary>
    const int UnreadablePage = raw.SQLITE_IOERR | 33 << 8;

    /// <summary>What won't pass.</summary>
    internal static bool IsDamage(Exception fault) => fault is SqliteException { SqliteErrorCode: raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB }
        or SqliteException { SqliteExtendedErrorCode: UnreadablePage or raw.SQLITE_IOERR_READ };

    /// <summary>Why the players' database can't be opened. A damaged one is moved aside, so that the next start makes a new one.</summary>
    internal static StartException Explain(string file, Exception fault)
    {
        var folder = Path.GetDirectoryName(Path.GetFullPath(file))!;
        if (IsDamage(fault) && Rescue.PutAside(file) is { } kept)
            return new($"冒險紀錄壞掉了，讀不出來。\n壞掉的檔案已經另外收好：\n{kept}\n再次開始遊戲，就會從新的紀錄開始。\n如果有備份，請先放回原處。", fault);
        if (fault is SqliteException { SqliteErrorCode: raw.SQLITE_FULL } || Directory.Exists(folder) && new DriveInfo(folder).AvailableFreeSpace < LeastSpace)
            return new($"磁碟已經滿了，冒險紀錄打不開。\n請先清出一些空間，再次開始遊戲。\n{folder}", fault);
        return new($"冒險紀錄打不開。\n請確認這個資料夾可以寫入，\n而且沒有其他程式正在使用它，再次開始遊戲。\n{folder}", fault);
    }
}
