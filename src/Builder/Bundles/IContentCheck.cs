namespace Velmora.Builder.Bundles;

/// <summary>One rule that content has to keep. Every class that implements this is run by the build; it needs a constructor without arguments.</summary>
public interface IContentCheck
{
    IEnumerable<Fault> Run(Content content);
}

/// <summary>What is wrong, and where.</summary>
/// <param name="File">Path below content/.</param>
/// <param name="Line">Counted from 1; 0 when no line can be named.</param>
/// <param name="Text">What is wrong, so that its author can mend it.</param>
public sealed record Fault(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"content/{File}:{Line}: {Text}" : $"content/{File}: {Text}";
}
