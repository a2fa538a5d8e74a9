/*
 * Answers the HTTP requests of a sign-in by authorization code. GET /page shows a form for a name,
 * and POST /page keeps a grant under a fresh code and sends the browser back to the program with
 * it. POST /token trades that code for a signed ID token, which can be checked with the public key
 * from /keys. Grants and the signing key live only in memory, so a restart ends sign-ins that are
 * under way.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.IdentityModel.JsonWebTokens;
using Microsoft.IdentityModel.Tokens;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>
/// Signs players in by the name they give, as long as no outside provider is set: a small OpenID Connect provider for the players of one machine.
/// Its key lives as long as the server.
/// </summary>
sealed class ProviderPage(string name, string clientId, TimeProvider clock)
{
    /// <summary>
    /// Enforced twice: by the form's maxlength and again in TakeName, as a POST need not come from
    /// the form. After trimming, 40 characters pass and 41 are refused.
    /// </summary>
    const int LongestName = 40;
    const string LastAccount = "account";

    static readonly TimeSpan CodeLife = TimeSpan.FromMinutes(1), ProofLife = TimeSpan.FromHours(1);

    /// <summary>
    /// By code. Requests may overlap, hence the concurrent dictionary. An entry leaves when its
    /// code is presented, or once expired, when somebody next gives a name.
    /// </summary>
    readonly ConcurrentDictionary<string, Grant> _grants = [];

    /// <summary>
    /// What /token must find again: the challenge and redirect address of the request that began
    /// the sign-in.
    /// </summary>
    sealed record Grant(string Account, string Challenge, string RedirectUri, DateTimeOffset Until);

    /// <summary>
    /// Runs MakeKey once, even when several requests come together; a null result is kept as well,
    /// so a failure is not tried again.
    /// </summary>
    readonly Lazy<ECDsaSecurityKey?> _key = new(MakeKey);

    /// <summary>Made when the page is first needed. None where the system can't make one: then nobody can sign in here.</summary>
    public ECDsaSecurityKey? Key => _key.Value;

    /// <summary>
    /// The order of the arms matters: without a key every POST ends at 503, so TakeName and
    /// GiveProof can count on one. The form check comes first because ReadFormAsync throws on other
    /// content types.
    /// </summary>
    public Task Answer(HttpContext web) => (web.Request.Method, web.Request.Path.Value) switch
    {
        ("GET", "/.well-known/openid-configuration") => Write(web, Describe(Address(web))),
        ("GET", "/keys") => Write(web, new { keys = Key is { } key ? new[] { Describe(key) } : [] }),
        ("GET", "/page") => Show(web),
        ("POST", _) when Key is null => Refuse(web, StatusCodes.Status503ServiceUnavailable),
        ("POST", "/page") when web.Request.HasFormContentType => TakeName(web),
        ("POST", "/token") when web.Request.HasFormContentType => GiveProof(web),
        ("POST", _) => Refuse(web),
        _ => Refuse(web, StatusCodes.Status404NotFound),
    };

    /// <summary>
    /// The random KeyId goes into each token's header and into /keys, so that a reader can match
    /// the two.
    /// </summary>
    static ECDsaSecurityKey? MakeKey()
    {
        try
        {
            return new(ECDsa.Create(ECCurve.NamedCurves.nistP256)) { KeyId = Guid.NewGuid().ToString("N") };
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    /// <summary>
    /// Taken from the request, so the endpoints and the issuer follow whichever address the caller
    /// used.
    /// </summary>
    static string Address(HttpContext web) => $"{web.Request.Scheme}://{web.Request.Host}{web.Request.PathBase}";

    static object Describe(string address) => new
    {
        issuer = address,
        authorization_endpoint = address + "/page",
        token_endpoint = address + "/token",
        jwks_uri = address + "/keys",
        response_types_supported = new[] { "code" },
        subject_types_supported = new[] { "public" },
        id_token_signing_alg_values_supported = new[] { SecurityAlgorithms.EcdsaSha256 },
        code_challenge_methods_supported = new[] { "S256" },
    };

    static object Describe(ECDsaSecurityKey key)
    {
        // Exports the public point alone; the private part must not get into /keys.
        var point = key.ECDsa.ExportParameters(includePrivateParameters: false).Q;
        return new { kty = "EC", crv = "P-256", use = "sig", alg = SecurityAlgorithms.EcdsaSha256, kid = key.KeyId, x = Base64Url(point.X!),
            y = Base64Url(point.Y!) };
    }

    /// <summary>Answers go only to programs of this machine.</summary>
    bool IsSound(IQueryCollection query) =>
        query["client_id"] == clientId && query["response_type"] == "code" && query["code_challenge_method"] == "S256" && query["code_challenge"]
            .ToString().Length > 0
        && Uri.TryCreate(query["redirect_uri"], UriKind.Absolute, out var back) && back is { Scheme: "http", IsLoopback: true };

    /// <summary>Whoever was here last only has to agree.</summary>
    Task Show(HttpContext web)
    {
        var query = web.Request.Query;
        if (!IsSound(query))
            return Refuse(web);
        // Built only after IsSound, since Back needs a redirect address. Encoded because it lands
        // in an HTML attribute.
        var cancel = WebUtility.HtmlEncode(Back(query, "error", "access_denied"));
        // The form has no action, so it posts to the page's own URL, query included; TakeName
        // depends on that to see the same client, challenge and state.
        return Key is null ? WebPage.Show(web, $"""
            <h1>{name} 登入</h1>
            <p>這台電腦的系統做不出登入要用的鑰匙，<br>所以這裡不能用 {name} 登入。請回到遊戲，用其他方式開始。</p>
            <div class="choice"><a href="{cancel}">回到遊戲</a></div>
            """) : WebPage.Show(web, $"""
            <h1>{name} 登入</h1>
            <p>告訴守門人你的帳號名稱。<br>下次輸入同一個名稱，就能回到同一位騎士身邊。</p>
            <form method="post">
                <input name="account" value="{WebUtility.HtmlEncode(web.Request.Cookies[LastAccount])}" placeholder="帳號名稱"
                    maxlength="{LongestName}" autocomplete="username" autofocus required>
                <div class="choice"><a href="{cancel}">取消</a><button>登入</button></div>
            </form>
            <small>這個帳號只留在這台電腦上，不會連上 {name}。</small>
            """);
    }

    /// <summary>The program's address, with the answer.</summary>
    static string Back(IQueryCollection query, string key, string answer) =>
        QueryHelpers.AddQueryString(query["redirect_uri"]!, new Dictionary<string, string?> { [key] = answer, ["state"] = query["state"] });

    async Task TakeName(HttpContext web)
    {
        var query = web.Request.Query;
        // A missing field gives an empty string, which the length check below refuses.
        var account = (await web.Request.ReadFormAsync())["account"].ToString().Trim();
        if (!IsSound(query) || account.Length is 0 or > LongestName)
        {
            await Refuse(web);
            return;
        }

        // Clears out codes that were never traded. A ConcurrentDictionary allows removal while it
        // is being enumerated.
        foreach (var (old, grant) in _grants)
            if (grant.Until < clock.GetUtcNow())
                _grants.TryRemove(old, out _);
        var code = Base64Url(RandomNumberGenerator.GetBytes(32));
        _grants[code] = new Grant(account, query["code_challenge"]!, query["redirect_uri"]!, clock.GetUtcNow() + CodeLife);
        // Only fills in the name field on the next visit; nothing here accepts the cookie as a
        // sign-in.
        web.Response.Cookies.Append(LastAccount, account, new CookieOptions
        {
            Path = web.Request.PathBase, HttpOnly = true, SameSite = SameSiteMode.Lax, MaxAge = TimeSpan.FromDays(365),
        });
        web.Response.Redirect(Back(query, "code", code));
    }

    /// <summary>Only for whoever began the sign-in, and once.</summary>
    async Task GiveProof(HttpContext web)
    {
        var form = await web.Request.ReadFormAsync();
        // Removal comes first, so a code is used up even if a later check fails, and of two
        // simultaneous requests only one gets the grant. The verifier's SHA-256, in unpadded
        // Base64Url, must equal the challenge stored by TakeName.
        if (!_grants.TryRemove(form["code"].ToString(), out var grant) || grant.Until < clock.GetUtcNow() || grant.RedirectUri != form["redirect_uri"]
            || grant.Challenge != Base64Url(SHA256.HashData(Encoding.ASCII.GetBytes(form["code_verifier"].ToString()))))
        {
            // Set before Write, as the status can't change once the body has begun.
            web.Response.StatusCode = StatusCodes.Status400BadRequest;
            await Write(web, new { error = "invalid_grant" });
            return;
        }

        // Read once, so that the token's times agree: issued at 12:00, it expires at 13:00.
        var now = clock.GetUtcNow().UtcDateTime;
        // The subject is the hash of the name, not of the key, so the same name gives the same 64
        // hex digits after a restart. Upper and lower case count as different names.
        var proof = new JsonWebTokenHandler().CreateToken(new SecurityTokenDescriptor
        {
            Issuer = Address(web),
            Audience = clientId,
            IssuedAt = now,
            NotBefore = now,
            Expires = now + ProofLife,
            Claims = new Dictionary<string, object> { ["sub"] = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(grant.Account))) },
            SigningCredentials = new SigningCredentials(Key, SecurityAlgorithms.EcdsaSha256),
        });
        await Write(web, new { id_token = proof, access_token = Guid.NewGuid().ToString("N"), token_type = "Bearer",
            expires_in = (int)ProofLife.TotalSeconds });
    }

    static Task Write(HttpContext web, object value)
    {
        web.Response.ContentType = "application/json";
        return web.Response.WriteAsync(Json.Write(value));
    }

    static Task Refuse(HttpContext web, int status = StatusCodes.Status400BadRequest)
    {
        web.Response.StatusCode = status;
        return Task.CompletedTask;
    }

    /// <summary>
    /// Leaves out the "=" padding, as both the key's coordinates and the challenge comparison
    /// require.
    /// </summary>
    static string Base64Url(byte[] bytes) => WebEncoders.Base64UrlEncode(bytes);
}
