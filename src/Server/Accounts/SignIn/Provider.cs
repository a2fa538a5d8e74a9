using Microsoft.IdentityModel.JsonWebTokens;
using Microsoft.IdentityModel.Protocols;
using Microsoft.IdentityModel.Protocols.OpenIdConnect;
using Microsoft.IdentityModel.Tokens;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Somebody who knows players from elsewhere and signs who they are.</summary>
sealed class Provider
{
    static readonly HttpClient Web = new() { Timeout = TimeSpan.FromSeconds(5) };

    readonly SignInProvider _settings;
    readonly TimeProvider _clock;
    readonly ConfigurationManager<OpenIdConnectConfiguration>? _outside;

    /// <param name="name">As the columns of <see cref="Account"/> begin.</param>
    public Provider(string name, SignInProvider settings, TimeProvider clock)
    {
        (Name, _settings, _clock) = (name, settings, clock);
        Page = new ProviderPage(name, settings.clientId, clock);
        if (settings.authority.Length > 0)
            _outside = new($"{settings.authority.TrimEnd('/')}/.well-known/openid-configuration", new OpenIdConnectConfigurationRetriever(),
                new HttpDocumentRetriever(Web));
    }

    public string Name { get; }

    /// <summary>Stands in for a provider where none is set.</summary>
    public ProviderPage Page { get; }

    /// <summary>The id of whom the provider has signed this for, lately and for this game; none for anything else.</summary>
    public string? Check(string proof)
    {
        var rules = new TokenValidationParameters
        {
            ValidAudience = _settings.clientId,
            ValidateIssuer = _outside != null,                  // the page is reached by several addresses; its key is its own
            IssuerSigningKey = _outside == null ? Page.Key : null,
            ConfigurationManager = _outside,
            RequireExpirationTime = true,
            LifetimeValidator = (_, until, _, _) => until > _clock.GetUtcNow().UtcDateTime,
        };
        var result = new JsonWebTokenHandler().ValidateTokenAsync(proof, rules).GetAwaiter().GetResult();
        return result.IsValid && result.Claims.TryGetValue("sub", out var id) ? id as string : null;
    }
}
