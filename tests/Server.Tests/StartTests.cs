/*
 * Stops a running server, spoils or compares what lies on disk, and starts it again to see what
 * the start does. A start that fails must throw StartException with a message fit for the player.
 */
using Xunit;

namespace Velmora.Server.Tests;

/// <summary>What the server finds in its folder when it starts.</summary>
public sealed class StartTests : IDisposable
{
    readonly TestServer _server = new();
    readonly string _file;

    /// <summary>
    /// Set here because a field initializer can not use another instance field.
    /// </summary>
    public StartTests() => _file = Path.Combine(_server.Folder, "server", "knights.db");

    public void Dispose() => _server.Dispose();

    /// <summary>
    /// The number is the offset of the 4,096 bytes to be overwritten. 0 ruins the beginning of the
    /// file, while 12,288 leaves it intact and needs a file of at least 16,384 bytes.
    /// </summary>
    [Theory]
    [InlineData(0)]                                                         // no database at all
    [InlineData(3 * 4096)]
    public async Task A_damaged_database_is_kept_aside_and_told_of(int damage)
    {
        (await _server.SignIn()).Dispose();
        _server.Running.Stop();
        var bytes = File.ReadAllBytes(_file);
        // The fixed seed makes the damage the same in each run.
        new Random(1).NextBytes(bytes.AsSpan(damage, 4096));
        File.WriteAllBytes(_file, bytes);

        var fault = Assert.Throws<StartException>(_server.Restart);
        var kept = Assert.Single(Directory.GetFiles(Path.GetDirectoryName(_file)!, "*.damaged"));
        Assert.Contains(kept, fault.Message);
        Assert.Equal(bytes, File.ReadAllBytes(kept));

        // The failed start moved the damaged file out of the way, so the second one succeeds.
        _server.Restart();
        (await _server.SignIn()).Dispose();
    }

    [Fact]
    public void A_folder_that_can_not_be_written_is_told_of()
    {
        _server.Running.Stop();
        Directory.Delete(Path.GetDirectoryName(_file)!, recursive: true);
        // A file where the folder should be blocks the server whatever rights the user has.
        File.WriteAllText(Path.GetDirectoryName(_file)!, "");
        Assert.Contains("冒險紀錄打不開", Assert.Throws<StartException>(_server.Restart).Message);
    }

    [Fact]
    public void Whatever_else_fails_is_told_in_the_players_language()
    {
        // The running server holds this port. The separate data folder leaves the port as the only
        // clash.
        var taken = new ServerOptions { DataFolder = Path.Combine(_server.Folder, "other"), Port = new Uri(_server.Running.GameAddress).Port };
        Assert.Contains("伺服器打不開", Assert.Throws<StartException>(() => LocalServer.Start(taken)).Message);
    }

    [Fact]
    public void A_start_writes_nothing()
    {
        _server.Running.Stop();
        var bytes = File.ReadAllBytes(_file);
        _server.Restart();
        _server.Running.Stop();
        Assert.Equal(bytes, File.ReadAllBytes(_file));
    }
}
