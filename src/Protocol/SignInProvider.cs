namespace Velmora.Protocol;

/// <summary>Where players sign in with an account from elsewhere, by OpenID Connect.</summary>
public sealed class SignInProvider
{
    /// <summary>The provider's address; empty for the page of the game's own server.</summary>
    public string authority = "";

    /// <summary>As the provider has registered the game.</summary>
    public string clientId = "velmora";

    /// <summary>Some providers give one to programs on desktops, too, though it is no secret there. Only the client needs it.</summary>
    public string clientSecret = "";
}
