using Xunit;

namespace Velmora.Engine.Tests;

/// <summary>
/// A game without a window, in a folder of its own, with the lines it logged. Such tests run one after the other: there is one game at a time.
/// An error that the game logs fails the test that met it, unless the test has said <see cref="Expect"/>.
/// </summary>
[Collection("Game")]
public abstract class GameTest : IDisposable
{
    readonly List<string> _expected = [], _errors = [];
    readonly TemporaryFolder _folder = new();

    protected GameTest()
    {
        Log.Written += Collect;
        Host = new HeadlessHost(new RuntimeOptions { PlayerFolder = Folder });
    }

    protected string Folder => _folder.Path;
    protected HeadlessHost Host { get; }
    protected List<string> Lines { get; } = [];

    /// <summary>This test provokes errors whose lines hold these words.</summary>
    protected void Expect(params string[] errors) => _expected.AddRange(errors);

    void Collect(LogLevel level, string line)
    {
        lock (_errors)
        {
            Lines.Add($"{level}: {line}");
            if (level == LogLevel.Error)
                _errors.Add(line);
        }
    }

    public virtual void Dispose()
    {
        Host.Dispose();
        Log.Written -= Collect;
        _folder.Dispose();
        var faults = _errors.FindAll(line => !_expected.Exists(line.Contains));
        Assert.True(faults.Count == 0, $"The game logged errors that this test doesn't expect:\n{string.Join('\n', faults)}");
    }
}

[CollectionDefinition("Game", DisableParallelization = true)]
public sealed class OneGameAtATime;
