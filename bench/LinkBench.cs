using System.Diagnostics;
using Velmora.Protocol;
using Velmora.Server;
using Velmora.Server.Tests;

namespace Velmora.Bench;

/// <summary>How fast requests travel: record, cipher, HTTP, database, reply, record.</summary>
static class LinkBench
{
    const int Clients = 4;
    const int WarmUp = 5000;                            // requests of each client, until the code runs at full speed
    static readonly TimeSpan Length = TimeSpan.FromSeconds(5);

    public static int Run()
    {
        Console.WriteLine($"link.cipher_mb: {CipherMegabytes():F0}");
        Console.WriteLine($"link.per_second: {RoundTrips().GetAwaiter().GetResult():F0}");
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
            for (var bytes = 0L; bytes < megabytes * 1_000_000L; bytes += body.Length)
                BodyCipher.Encrypt(body, key);
        }
    }

    static async Task<double> RoundTrips()
    {
        var folder = Directory.CreateTempSubdirectory("velmora").FullName;
        try
        {
            using var server = LocalServer.Start(new ServerOptions { DataFolder = folder });
            return await Play(server);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static async Task<double> Play(LocalServer server)
    {
        var clients = await Task.WhenAll(Enumerable.Range(0, Clients).Select(number => SignIn(server, $"device {number}")));
        await Task.WhenAll(clients.Select(client => Play(client, count => count < WarmUp)));

        var watch = Stopwatch.StartNew();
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
