using Xunit;

namespace Velmora.Engine.Tests;

/// <summary>A game without a window, in a folder of its own, with the lines it logged. Such tests run one after the other: there is one game at a time.</summary>
[Collection("Game")]
public abstract class GameTest : IDisposable
{
    protected GameTest()
    {
        Log.Written += Collect;
        Host = new HeadlessHost(new RuntimeOptions { PlayerFolder = Folder });
    }

    protected string Folder { get; } = Directory.CreateTempSubdirectory().FullName;
    protected HeadlessHost Host { get; }
    protected List<string> Lines { get; } = [];

    void Collect(LogLevel level, string line) => Lines.Add($"{level}: {line}");

    public virtual void Dispose()
    {
        Host.Dispose();
        Log.Written -= Collect;
        Directory.Delete(Folder, recursive: true);
    }
}

[CollectionDefinition("Game", DisableParallelization = true)]
public sealed class OneGameAtATime;
