namespace Velmora.Builder.Checks;

/// <summary>The other knights, the letters and the mall talk like the rest of Velmora.</summary>
public sealed class PlayersSoundLikeUs : IContentCheck
{
    public IEnumerable<Fault> Run(Content content) =>
        from file in content.Files
        where file.StartsWith("server/", StringComparison.Ordinal) && file.EndsWith(".json", StringComparison.Ordinal)
        from line in File.ReadLines(Path.Combine(content.Folder, file)).Select((text, index) => (text, index))
        let found = TextsSoundLikeUs.Foreign().Match(line.text)
        where found.Success
        select new Fault(file, line.index + 1, $"says \"{found.Value}\"; we don't.");
}
