namespace Velmora.Engine;

/// <summary>The fonts of this machine that the game writes with: its own, and others for letters that it lacks.</summary>
public static class Fonts
{
    /// <summary>In order of preference. The later ones are what systems bring along for Traditional Chinese.</summary>
    static readonly string[] Wanted =
    [
        "LXGWWenKai-Bold", "LXGWWenKaiTC-Bold", "LXGWWenKaiTC-Medium", "LXGWWenKai-Medium", "LXGWWenKai-Regular", "LXGWWenKaiTC-Regular",
        "NotoSansCJK-Bold", "NotoSansTC-Bold", "NotoSansCJKtc-Bold", "NotoSansCJK-Regular", "msjhbd", "msjh", "PingFang", "STHeiti Medium",
        "Hiragino Sans GB", "wqy-microhei", "DroidSansFallbackFull", "DejaVuSans-Bold",
    ];

    static readonly Lazy<Queue<string>> Unopened = new(Find);
    static readonly List<FontFile> Opened = [];

    /// <summary>The game's own font; its line height counts for all text.</summary>
    public static FontFile Main => Opened.Count > 0 || OpenNext() ? Opened[0]
        : throw new FileNotFoundException("No font for Traditional Chinese was found.");

    public static bool AreMissing => Opened.Count == 0 && !OpenNext();

    /// <summary>Whether the main font has this letter.</summary>
    public static bool Has(int code) => Main.Has(code);

    /// <summary>The first font that has a letter; the main one when none has.</summary>
    internal static FontFile For(int code)
    {
        var main = Main;
        if (main.Has(code))
            return main;
        lock (Opened)
            for (var i = 1; i < Opened.Count || OpenNext(); i++)
                if (Opened[i].Has(code))
                    return Opened[i];
        return main;
    }

    static bool OpenNext()
    {
        lock (Opened)
            while (Unopened.Value.TryDequeue(out var path))
                if (FontFile.Open(path) is { } font)
                {
                    Opened.Add(font);
                    return true;
                }
        return false;
    }

    static Queue<string> Find()
    {
        var found = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var folder in Folders().Where(Directory.Exists))
            foreach (var file in Directory.EnumerateFiles(folder, "*.?t?", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
                found.TryAdd(Path.GetFileNameWithoutExtension(file), file);
        return new(Wanted.Where(found.ContainsKey).Select(name => found[name]));
    }

    /// <summary>First what the program brings along.</summary>
    static IEnumerable<string> Folders() => [Path.Combine(AppContext.BaseDirectory, "fonts"), .. FoldersOfSystem()];

    static IEnumerable<string> FoldersOfSystem()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        if (OperatingSystem.IsWindows())
            return [Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
                Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Microsoft", "Windows", "Fonts")];
        if (OperatingSystem.IsMacOS())
            return [Path.Combine(home, "Library/Fonts"), "/Library/Fonts", "/System/Library/Fonts"];
        return [Path.Combine(home, ".local/share/fonts"), Path.Combine(home, ".fonts"), "/usr/local/share/fonts", "/usr/share/fonts"];
    }
}
