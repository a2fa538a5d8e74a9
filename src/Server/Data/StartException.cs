using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Velmora.Server;

/// <summary>The server can't start. The message is for the player: what is wrong, and what to do.</summary>
public sealed class StartException(string message, Exception fault) : Exception(message, fault)
{
    /// <summary>Bytes that opening a database takes, and some more.</summary>
    const long LeastSpace = 1 << 20;

    /// <summary>What a full disk is called by Windows, and by all others.</summary>
    const int DiskFull = unchecked((int)0x80070070), NoSpace = 28;

    /// <summary>SQLITE_IOERR_CORRUPTFS: a page that the disk can't read. On Windows that is <see cref="raw.SQLITE_IOERR_READ"/>.</summary>
    const int UnreadablePage = raw.SQLITE_IOERR | 33 << 8;

    internal static bool IsDamage(Exception fault) => fault is SqliteException { SqliteErrorCode: raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB };

    /// <summary>The disk didn't answer; it may the next time.</summary>
    internal static bool IsUnread(Exception fault) => fault is SqliteException { SqliteExtendedErrorCode: UnreadablePage or raw.SQLITE_IOERR_READ };

    /// <summary>Nobody can read it: it is moved aside, so that the next start makes a new one.</summary>
    internal static StartException Damaged(string file, Exception fault) => Rescue.PutAside(file) is { } kept
        ? new($"冒險紀錄壞掉了，讀不出來。\n壞掉的檔案已經另外收好：\n{kept}\n再次開始遊戲，就會從新的紀錄開始。\n如果有備份，請先放回原處。", fault)
        : Unopened(file, fault);

    static StartException Unopened(string file, Exception fault) =>
        new($"冒險紀錄打不開。\n請確認這個資料夾可以寫入，\n而且沒有其他程式正在使用它，再次開始遊戲。\n{FolderOf(file)}", fault);

    /// <summary>Why the players' database can't be opened; it stays where it is.</summary>
    internal static StartException Explain(string file, Exception fault)
    {
        if (IsDamage(fault) || IsUnread(fault))
            return new($"冒險紀錄還在，只是現在讀不出來。\n請等一下，再次開始遊戲。\n如果一直這樣，磁碟可能壞了：請先備份整個資料夾，\n再把「{Path.GetFileName(file)}」開頭的檔案全部移開，就會從新的紀錄開始。\n{FolderOf(file)}", fault);
        var folder = FolderOf(file);
        if (fault is SqliteException { SqliteErrorCode: raw.SQLITE_FULL } or IOException { HResult: DiskFull or NoSpace }
            || Directory.Exists(folder) && new DriveInfo(folder).AvailableFreeSpace < LeastSpace)
            return new($"磁碟已經滿了，冒險紀錄打不開。\n請先清出一些空間，再次開始遊戲。\n{folder}", fault);
        return Unopened(file, fault);
    }

    static string FolderOf(string file) => Path.GetDirectoryName(Path.GetFullPath(file))!;
}
