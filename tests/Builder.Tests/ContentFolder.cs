using System.Text;
using Velmora.Engine;
using Velmora.Engine.Tests;

namespace Velmora.Builder.Tests;

/// <summary>Content that a test writes, in a folder of its own.</summary>
public sealed class ContentFolder : IDisposable
{
    readonly TemporaryFolder _folder = new();

    /// <summary>As that of the repository: "content" lies in it, and "build" once something is built.</summary>
    public string Root => _folder.Path;

    /// <param name="path">In "content".</param>
    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public void Write(string path, byte[] bytes) => WholeFile.Write(Path.Combine(Root, "content", path), bytes);

    public void Delete(string path) => File.Delete(Path.Combine(Root, "content", path));

    public void Dispose() => _folder.Dispose();
}
