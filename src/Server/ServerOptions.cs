using Velmora.Protocol;

namespace Velmora.Server;

public sealed record ServerOptions
{
    /// <summary>Where the database of the players lives.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The built bundles, with the folder "Android" in it.</summary>
    public string BundleFolder { get; init; } = Path.Combine("build", "bundles");

    /// <summary>Pictures for banners and offers.</summary>
    public string PictureFolder { get; init; } = Path.Combine("build", "pictures");

    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }

    /// <summary>The version of the program that this server gets on with.</summary>
    public string Version { get; init; } = typeof(ServerOptions).Assembly.GetName().Version!.ToString(3);

    /// <summary>Where players sign in with accounts from elsewhere.</summary>
    public SignInProvider Google { get; init; } = new();
    public SignInProvider Facebook { get; init; } = new();

    /// <summary>Clock and time zone.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>How long a stage of a quest takes at least. Whoever has won sooner hasn't fought.</summary>
    public TimeSpan ShortestStage { get; init; } = TimeSpan.FromSeconds(5);

    /// <summary>Gets one line for everything that went wrong. No line holds a secret.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}
