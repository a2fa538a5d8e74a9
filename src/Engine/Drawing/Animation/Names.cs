using System.Collections.Concurrent;

namespace Velmora.Engine;

/// <summary>Numbers for names, the same in every run.</summary>
static class Names
{
    static readonly ConcurrentDictionary<int, string> Known = [];

    public static int Add(string name)
    {
        var hash = unchecked((int)2166136261);
        foreach (var character in name)
            hash = unchecked((hash ^ character) * 16777619);
        Known[hash] = name;
        return hash;
    }

    /// <summary>Empty for a number that stands for no name.</summary>
    public static string Of(int hash) => Known.GetValueOrDefault(hash, "");
}
