using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;
using SQLitePCL;

namespace Velmora.Server;

/// <summary>
/// What the disk tells of a database, in a copy beside it. A disk that fails now and then gives another answer each time it is asked;
/// the copy stays the same, so only by it can anybody tell whether the database is damaged.
/// </summary>
sealed class Snapshot(string database) : IDisposable
{
    const int Page = 4096, Tries = 5;

    static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    public string File { get; } = database + ".seen";

    /// <summary>False when pages are unread; they are empty in the copy. An unread log throws: its changes would be missing without a trace.</summary>
    public bool Take()
    {
        Delete();                                                           // an earlier start may have left one
        if (System.IO.File.Exists(database + Rescue.Log) && !Copy(database + Rescue.Log, File + Rescue.Log))
            throw new SqliteException($"{database + Rescue.Log} can't be read.", raw.SQLITE_IOERR, raw.SQLITE_IOERR_READ);
        return Copy(database, File);
    }

    /// <summary>What can't be deleted now is at the next start that needs one.</summary>
    public void Dispose()
    {
        try
        {
            Delete();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
        }
    }

    void Delete()
    {
        foreach (var part in (string[])["", Rescue.Log, Rescue.Index])
            System.IO.File.Delete(File + part);
    }

    static bool Copy(string from, string to)
    {
        using var source = System.IO.File.OpenHandle(from, share: FileShare.ReadWrite | FileShare.Delete);
        using var copy = System.IO.File.OpenHandle(to, FileMode.CreateNew, FileAccess.Write);
        var length = RandomAccess.GetLength(source);
        RandomAccess.SetLength(copy, length);
        var missing = new List<long>();
        for (var at = 0L; at < length; at += Page)
            missing.Add(at);

        var page = new byte[Page];
        for (var tries = 1; ; tries++)
        {
            missing.RemoveAll(at =>
            {
                var bytes = page.AsSpan(0, (int)Math.Min(Page, length - at));
                if (!IsRead(source, bytes, at))
                    return false;
                RandomAccess.Write(copy, bytes, at);
                return true;
            });
            if (missing.Count == 0 || tries == Tries)
                return missing.Count == 0;
            Thread.Sleep(Pause);
        }
    }

    /// <summary>Half a page is none: the rest would look like damage.</summary>
    static bool IsRead(SafeFileHandle source, Span<byte> bytes, long at)
    {
        try
        {
            return RandomAccess.Read(source, bytes, at) == bytes.Length;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
