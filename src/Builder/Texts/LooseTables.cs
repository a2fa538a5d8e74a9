namespace Velmora.Builder.Texts;

/// <summary>Two tables once more in bundles of their own: with them developers try the loader.</summary>
sealed class LooseTables : IMaker
{
    public IEnumerable<MadeFile> List(Content content) =>
        from name in (string[])["Ai", "Character"]
        let written = $"tables/{name}.json"
        where content.Files.Contains(written)
        select new MadeFile($"table/{name}.json", "", () => content.Read(written)) { Uses = [written] };
}
