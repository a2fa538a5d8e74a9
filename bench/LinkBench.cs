/*
 * Measures three things one after another, so that none takes time from the next: enciphering in
 * memory, logins from four clients at once, and fetching a knight's state beside 5000 other
 * accounts. The last two each start a local server on a temporary folder, and the server is
 * disposed before its folder. A reply without the expected account or name throws, so a refusal
 * can't pass for a fast answer.
 */
using System.Diagnostics;
using Dapper;
using Velmora.Builder.Bundles;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Velmora.Server;
using Velmora.Server.Tests;

namespace Velmora.Bench;

/// <summary>How fast requests travel: record, cipher, HTTP, database, reply, record.</summary>
static class LinkBench
{
    const int Clients = 4, Accounts = 5000, Measured = 40;
    const int WarmUp = 5000;                            // requests of each client, until the code runs at full speed
    static readonly TimeSpan Length = TimeSpan.FromSeconds(5);

    public static int Run()
    {
        Console.WriteLine($"link.cipher_mb: {CipherMegabytes():F0}");
        Console.WriteLine($"link.per_second: {RoundTrips().GetAwaiter().GetResult():F0}");
        Console.WriteLine($"link.state_ms: {StateMilliseconds().GetAwaiter().GetResult():F1}");
        return 0;
    }

    /// <summary>Megabytes enciphered in a second of one core, in bodies of the size of an inventory.</summary>
    static double CipherMegabytes()
    {
        var body = new byte[32 * 1024];
        var key = new byte[16];
        Random.Shared.NextBytes(body);
        Random.Shared.NextBytes(key);

        Encipher(megabytes: 50);
        var before = Environment.CpuUsage.TotalTime;       // not by the clock: other programs may have the core for a while
        Encipher(megabytes: 500);
        return 500 / (Environment.CpuUsage.TotalTime - before).TotalSeconds;

        void Encipher(int megabytes)
        {
            // Whole bodies are enciphered until the target is reached, so 500 megabytes take 15259
            // calls and come to 500,006,912 bytes; the surplus is too small to show in the result.
            for (var bytes = 0L; bytes < megabytes * 1_000_000L; bytes += body.Length)
                BodyCipher.Encrypt(body, key);
        }
    }

    static async Task<double> RoundTrips()
    {
        using var folder = new TemporaryFolder();
        using var server = LocalServer.Start(new ServerOptions { DataFolder = folder.Path });
        return await Play(server);
    }

    static async Task<double> Play(LocalServer server)
    {
        var clients = await Task.WhenAll(Enumerable.Range(0, Clients).Select(number => SignIn(server, $"device {number}")));
        // Waiting for all clients here keeps the last warm-up requests out of the measured time.
        await Task.WhenAll(clients.Select(client => Play(client, count => count < WarmUp)));

        var watch = Stopwatch.StartNew();
        // The clock is asked before a request, so one begun just before the end still finishes and
        // counts. The sum is therefore divided by the time that really passed: 10,000 requests in
        // 5.01 seconds give 1996, not 2000.
        var counts = await Task.WhenAll(clients.Select(client => Play(client, _ => watch.Elapsed < Length)));
        return counts.Sum() / watch.Elapsed.TotalSeconds;
    }

    static async Task<(WireClient Wire, string Device)> SignIn(LocalServer server, string device)
    {
        var wire = new WireClient(server.GameAddress);
        await wire.ExchangeKey();
        await wire.Send<DCreate>(new UCreate { Device_ID = device });
        return (wire, device);
    }

    /// <summary>How long somebody who signs in among many accounts waits for all that is known of its knight.</summary>
    static async Task<double> StateMilliseconds()
    {
        using var folder = new TemporaryFolder();
        TablePack.Make(Path.Combine(Repository.Root, "content"), folder.Path);
        using var server = LocalServer.Start(new ServerOptions { DataFolder = folder.Path, BundleFolder = folder.Path });
        using var wire = (await SignIn(server, "device")).Wire;
        await wire.Send<DCreateUser>(new UCreateUser { Name = "顧湯的", Job = EJob.mage, Appearance = new KnightData() });
        // Has to follow the making of the knight, whose rows are the pattern for all the others.
        Multiply(Path.Combine(folder.Path, "knights.db"));

        var times = new List<double>();
        for (var i = 0; i < 2 * Measured; i++)
        {
            var watch = Stopwatch.StartNew();
            var state = await wire.Send<DSceneLogin>(new USceneLogin());
            times.Add(watch.Elapsed.TotalMilliseconds);
            if (state.userData?.Name != "顧湯的")
                throw new InvalidOperationException($"The state ended with {state.ReturnCode}.");
        }

        // Of 80 times the first 40 are dropped; the element at 20 of the sorted rest is the upper
        // of the two middle ones, so a few slow replies don't move it.
        return times.Skip(Measured).Order().ElementAt(Measured / 2);            // the middle one, once the code runs at full speed
    }

    /// <summary>Gives the one player many others beside it, who have planted up to a hundred beans of each kind.</summary>
    static void Multiply(string file)
    {
        using var database = new Database(file);
        // Number runs from 1 to Accounts. The join copies each row of PlayerState for each other
        // account, so the table may hold just the one player beforehand. In copies of the Knight
        // part, name and beans are replaced: account 50 gets 50 * 7 % 101 = 47, thus 0.47 for
        // "str". The last statement gives the first player fixed shares.
        database.Run(db => (db.Execute("""
            create temp table Other as with recursive Number (i) as (select 1 union all select i + 1 from Number where i < @Accounts)
                select i, 'other' || i as Id from Number;
            insert into Account (UserId, UiId, CreateTime, HasUser) select Id, Id, 0, 1 from Other;
            insert into PlayerState select Id, Part, iif(Part = 'Knight', json_set(Json, '$.Name', Id, '$.Planted', json_object(
                'str', i * 7 % 101 / 100.0, 'int', i * 11 % 101 / 100.0, 'vit', i * 13 % 101 / 100.0, 'men', i * 17 % 101 / 100.0,
                'spd', i * 19 % 101 / 100.0, 'dex', i * 23 % 101 / 100.0)), Json)
                from PlayerState, Other;
            insert or replace into PlayerState select UserId, Part, json_set(Json, '$.Planted',
                json('{"str":0.5,"int":0.9,"vit":0.5,"men":1,"spd":0.5,"dex":0.5}'))
                from PlayerState where Part = 'Knight' and UserId not like 'other%';
            """, new { Accounts }), true));
    }

    /// <summary>
    /// Sends one login after another, with no pause and never two at once for a client. The
    /// condition sees the number of finished requests before the next begins, so "count &lt;
    /// WarmUp" gives exactly 5000.
    /// </summary>
    static async Task<int> Play((WireClient Wire, string Device) client, Func<int, bool> goOn)
    {
        var count = 0;
        for (; goOn(count); count++)
        {
            var reply = await client.Wire.Send<DLogin>(new ULogin { Device_ID = client.Device, Email = "", Password = "" }, Guid.NewGuid().ToString("N"));
            if (!reply.HasAccount || reply.UserId == null)
                throw new InvalidOperationException($"The login ended with {reply.ReturnCode}.");
        }

        return count;
    }
}
