/*
 * Runs the server as a process of its own on one data folder, has accounts made until the process
 * is killed, and repeats that Kills times. Each new process gets the unanswered request once more
 * and has to know the last devices in _known, which Create fills from the replies. After the last
 * round the database is opened directly and compared with _known.
 */
using System.Diagnostics;
using Dapper;
using Microsoft.Data.Sqlite;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

/// <summary>The server's process is killed while it writes, again and again.</summary>
public sealed class KillTests : IDisposable
{
    /// <summary>More of them: set VELMORA_KILLS.</summary>
    static readonly int Kills = int.Parse(Environment.GetEnvironmentVariable("VELMORA_KILLS") ?? "5");

    readonly TemporaryFolder _folder = new();

    /// <summary>User ids by device, as the server has told them.</summary>
    readonly Dictionary<string, string> _known = [];

    public void Dispose() => _folder.Dispose();

    [Fact]
    public async Task No_account_is_lost_or_half_made()
    {
        // Set before the request goes out, so after a kill it names the device whose reply did not
        // come.
        string? unanswered = null;
        for (var kill = 0; kill < Kills; kill++)
        {
            using var server = Process.Start(new ProcessStartInfo("dotnet",
                [typeof(LocalServer).Assembly.Location, _folder.Path, "0"]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
            var address = (await server.StandardOutput.ReadLineAsync())!.Split(' ')[1];
            using var player = new WireClient(address);
            await player.ExchangeKey();

            if (unanswered != null)
                await Create(player, unanswered);                           // sent again, under its old key
            foreach (var (device, userId) in _known.TakeLast(20))
                Assert.Equal(userId, (await player.Send<DLogin>(new ULogin { Device_ID = device, Email = "", Password = "" })).UserId);

            // The kill comes 0 to 59 milliseconds later, in the middle of the endless loop below;
            // the broken connection is what ends that loop.
            var killing = Task.Delay(Random.Shared.Next(60)).ContinueWith(_ => server.Kill());
            try
            {
                for (var i = 0; ; i++)
                    await Create(player, unanswered = $"device {kill} {i}");
            }
            catch (HttpRequestException)
            {
            }

            await killing;
            // The next round starts a process on the same folder, so this one has to be gone
            // first.
            await server.WaitForExitAsync();
        }

        using var db = new SqliteConnection($"Data Source={Path.Combine(_folder.Path, "knights.db")};Pooling=False");
        Assert.Equal("ok", db.ExecuteScalar<string>("pragma integrity_check"));
        Assert.Empty(_known.Values.Except(db.Query<string>("select UserId from Account")));
        // Unanswered requests of earlier rounds were sent again and entered in _known, so one
        // account at most can be extra.
        Assert.InRange(db.ExecuteScalar<int>("select count(*) from Account") - _known.Count, 0, 1);             // the last one may be there
        // The full join keeps rows without a partner on either side: an account that has no kept
        // reply, or a reply that has no account.
        Assert.Equal(0, db.ExecuteScalar<int>("select count(*) from Account full join KeptReply using (UserId) where Account.UserId is null or Key is null"));
    }

    async Task Create(WireClient player, string device)
    {
        // The device is the request's key as well, so sending it again repeats the same request
        // and has to succeed whether or not the first one was stored.
        var reply = await player.Send<DCreate>(new UCreate { Device_ID = device }, device);
        Assert.Equal(EReturnCode.RETURN_SUCCESS, reply.ReturnCode);
        _known[device] = reply.UserId!;
    }
}
