namespace Velmora.Server;

/// <summary>A file of the content server. Derive a class in the feature's folder and it is found by itself.</summary>
public abstract class ContentPage
{
    /// <summary>First part of the path, such as "leaderboard" for "leaderboard/1".</summary>
    public abstract string Name { get; }

    /// <summary>The text for the rest of the path, or null when there is no such file. Nobody is signed in.</summary>
    public abstract string? Read(string rest, Call call);
}
