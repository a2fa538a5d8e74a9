namespace Velmora.Game;

/// <summary>A service that counts how players came to the game. Nothing is reported while it has no address.</summary>
public sealed class AttributionSettings
{
    /// <summary>Reports are posted here, over https.</summary>
    public string address = "";

    /// <summary>As the service has registered the game.</summary>
    public string key = "", appId = "", environment = "production";
}
