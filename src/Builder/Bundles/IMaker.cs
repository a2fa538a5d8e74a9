namespace Velmora.Builder.Bundles;

/// <summary>
/// Draws, shapes or composes files of the game by code. Every class that implements this takes part in the build by itself;
/// it needs a constructor without arguments.
/// </summary>
public interface IMaker
{
    /// <summary>All files it can make. Listing must be quick: the work belongs into <see cref="MadeFile.Make"/>.</summary>
    IEnumerable<MadeFile> List(Content content);

    /// <summary>Folders of src/Builder whose code decides what comes out: after a change there, everything of this maker is made anew.</summary>
    IEnumerable<string> Code => [GetType().Namespace!.Split('.')[2], "Modelling", "Photo"];
}

/// <summary>A file that is made when it is needed and has not been made before.</summary>
/// <param name="Path">Where it would lie in content/: "npc/baker.glb", "icon_item/pack/ic_item_03.png". A file that does lie there wins.</param>
/// <param name="From">All that decides what comes out, besides the maker's code: settings, table values, a seed.</param>
/// <param name="Make">Gives the file's bytes, always the same for the same input. Runs on any thread, beside others.</param>
public sealed record MadeFile(string Path, string From, Func<byte[]> Make)
{
    /// <summary>Files it is made from, by path. <see cref="Make"/> gets them from <see cref="Content.Read"/>, whether written or made.</summary>
    public IReadOnlyList<string> Uses { get; init; } = [];
}
