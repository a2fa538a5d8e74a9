using Velmora.Engine;

namespace Velmora.Builder.Bundles;

/// <summary>Lays beside a published program what it needs on a machine without its sources: the content, the font and whom to thank.</summary>
static class FolderCommand
{
    const string FreeFont = "LXGW", Notices = "NOTICES.txt";

    /// <param name="folder">The program's.</param>
    /// <param name="notices">Files of what the program brings along, to be told with the others.</param>
    public static int Run(string folder, string[] notices)
    {
        var font = Fonts.Main.Path;
        if (!Path.GetFileName(font).StartsWith(FreeFont))                      // others may not be given away
        {
            Console.Error.WriteLine("The folder brings its font along: please install LXGW WenKai first.");
            return 1;
        }
        if (ContentCommand.PrepareHere() is not 0 and var failure)
            return failure;

        var (made, content) = (Path.Combine(Repository.Root, "build"), Path.Combine(folder, "program", "content"));
        if (Directory.Exists(content))
            Directory.Delete(content, recursive: true);
        foreach (var file in Directory.EnumerateFiles(Path.Combine(made, "bundles"), "*", SearchOption.AllDirectories)
            .Concat(Directory.EnumerateFiles(Path.Combine(made, Place.Pictures))).Append(Path.Combine(made, Bundle.BuiltIn)))
            Copy(file, Path.Combine(content, Path.GetRelativePath(made, file)));
        Copy(font, Path.Combine(folder, "program", "fonts", Path.GetFileName(font)));
        File.WriteAllLines(Path.Combine(folder, Notices), notices.Prepend(Path.Combine(Repository.Root, Notices)).SelectMany(File.ReadLines));
        return 0;
    }

    static void Copy(string file, string to)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(to)!);
        File.Copy(file, to, overwrite: true);
    }
}
