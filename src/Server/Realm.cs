/*
 * Holds the options, database, tables and sign-in providers that the server's parts share. The
 * constructor opens the database and fills the tables from the zip in the bundle folder; disposing
 * closes the database.
 */
using System.IO.Compression;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What all parts of a running server share.</summary>
public sealed class Realm : IDisposable
{
    public Realm(ServerOptions options)
    {
        // Has to come before LoadTables, which reads the folder and the log from this property.
        Options = options;
        Database = new Database(Path.Combine(options.DataFolder, "knights.db"), options.Log);
        Tables = LoadTables();
        Google = new Provider("Google", options.Google, options.Clock);
        Facebook = new Provider("Facebook", options.Facebook, options.Clock);
    }

    public ServerOptions Options { get; }
    public Database Database { get; }
    public Tables Tables { get; }
    internal Provider Google { get; }
    internal Provider Facebook { get; }
    /// <summary>
    /// Volatile, so that a request on another thread sees a change without a lock.
    /// </summary>
    public volatile bool InMaintenance;

    /// <summary>Followed by the name of a picture's file; known once the server listens.</summary>
    public string PictureAddress { get; internal set; } = "";

    public void Dispose() => Database.Dispose();

    Tables LoadTables()
    {
        var tables = new Tables();
        var pack = Path.Combine(Options.BundleFolder, "Android", "table", "pack");
        if (!File.Exists(pack))
        {
            // A missing pack doesn't stop the server: it starts with tables into which nothing was
            // read.
            Options.Log($"No tables at {pack}: build the bundles first.");
            return tables;
        }

        using var zip = ZipFile.OpenRead(pack);
        foreach (var table in tables.All)
            if (zip.GetEntry(table.Name + ".json") is { } file)
                using (var stream = file.Open())
                {
                    // Length is the unpacked size. A single Read may return less than that, hence
                    // ReadExactly, which throws if the entry ends early.
                    var bytes = new byte[file.Length];
                    stream.ReadExactly(bytes);
                    table.Read(bytes);
                }
            else
                Options.Log($"No table {table.Name} at {pack}.");
        return tables;
    }
}
