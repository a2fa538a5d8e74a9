/*
 * Walks through the sign-in pages the way a program would, using the OAuth authorization code flow
 * with PKCE, and then uses the result in game requests. GiveName posts an account name to the
 * address from AskForName, Code takes the code out of the redirect, and Redeem trades it for a
 * token. SignIn joins these steps and returns the id together with its proof. The game requests
 * carry the id in Google_ID or FB_ID and the proof in Password.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Web;
using Microsoft.AspNetCore.WebUtilities;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

/// <summary>What the server's own sign-in pages give to whom.</summary>
public sealed class SignInTests : IDisposable
{
    /// <summary>
    /// AskForName sends only the hash of Verifier, and Redeem sends Verifier itself, so both must
    /// use the same text. Nothing has to listen at Back, because the redirect is read and not
    /// followed.
    /// </summary>
    const string Verifier = "a verifier that only the program knows", Back = "http://127.0.0.1:9/";

    readonly TestServer _server = new();
    /// <summary>
    /// If redirects were followed, the client would go on to Back and Code would never see the
    /// Location header.
    /// </summary>
    readonly HttpClient _web = new(new SocketsHttpHandler { AllowAutoRedirect = false });

    public void Dispose()
    {
        _web.Dispose();
        _server.Dispose();
    }

    /// <summary>
    /// Keeps host and port of the running server and swaps only the end, so /index.php becomes
    /// /signin/google/page. Without /index.php in GameAddress the address would come back
    /// unchanged.
    /// </summary>
    string Page(string provider, string path) => _server.Running.GameAddress.Replace("/index.php", $"/signin/{provider}/{path}");

    /// <summary>
    /// The challenge is the SHA-256 hash of the verifier's ASCII bytes in base64url, as S256
    /// demands. A test can pass another back address to see it refused.
    /// </summary>
    string AskForName(string provider, string back = Back) => QueryHelpers.AddQueryString(Page(provider, "page"), new Dictionary<string, string?>
    {
        ["client_id"] = "velmora", ["response_type"] = "code", ["redirect_uri"] = back, ["state"] = "mine", ["code_challenge_method"] = "S256",
        ["code_challenge"] = WebEncoders.Base64UrlEncode(SHA256.HashData(Encoding.ASCII.GetBytes(Verifier))),
    });

    Task<HttpResponseMessage> GiveName(string provider, string account, string back = Back) =>
        _web.PostAsync(AskForName(provider, back), Form(("account", account)));

    /// <summary>
    /// Works only for a name that the server accepts: a refusal has no Location header, and this
    /// would then end in a NullReferenceException.
    /// </summary>
    async Task<string> Code(string provider, string account) =>
        HttpUtility.ParseQueryString((await GiveName(provider, account)).Headers.Location!.Query)["code"]!;

    Task<HttpResponseMessage> Redeem(string provider, string code, string verifier = Verifier) =>
        _web.PostAsync(Page(provider, "token"), Form(("code", code), ("redirect_uri", Back), ("code_verifier", verifier)));

    /// <summary>
    /// FormUrlEncodedContent also sets the form content type, which the page insists on.
    /// </summary>
    static FormUrlEncodedContent Form(params (string, string)[] fields) => new(fields.Select(field => KeyValuePair.Create(field.Item1, field.Item2)));

    async Task<(string Id, string Proof)> SignIn(string provider, string account)
    {
        var reply = await (await Redeem(provider, await Code(provider, account))).Content.ReadAsStringAsync();
        var proof = Json.Read<JsonElement>(reply).GetProperty("id_token").GetString()!;
        // The proof is a JSON Web Token, three parts joined by dots, and the middle one holds the
        // claims. They are only read here to learn the id in sub; judging the proof is left to the
        // server.
        var claims = Json.Read<JsonElement>(Encoding.UTF8.GetString(WebEncoders.Base64UrlDecode(proof.Split('.')[1])));
        return (claims.GetProperty("sub").GetString()!, proof);
    }

    [Fact]
    public async Task A_proof_opens_only_the_account_that_it_names()
    {
        using var player = await _server.Connect();
        var (anna, annasProof) = await SignIn("google", "Anna");
        var (ben, bensProof) = await SignIn("google", "Ben");

        var account = await player.Send<DCreate>(new UCreate { Device_ID = "mine", Google_ID = anna, Password = annasProof });
        Assert.Equal(account.UserId, (await player.Send<DLogin>(new ULogin { Google_ID = anna, Password = annasProof })).UserId);
        // Ben's proof is good, so the login itself is not refused, but no account belongs to him
        // yet.
        Assert.False((await player.Send<DLogin>(new ULogin { Google_ID = ben, Password = bensProof })).HasAccount);
        Assert.False((await player.Send<DLogin>(new ULogin { Device_ID = "mine", Email = "", Password = "" })).HasAccount);     // no guest's

        // Each of these logins spoils one thing: the proof of somebody else, the right proof under
        // the wrong service, a changed signature, text that is no token, and no proof at all.
        Assert.Equal(EReturnCode.LOGIN_FAIL, (await player.Send<DLogin>(new ULogin { Google_ID = anna, Password = bensProof })).ReturnCode);
        Assert.Equal(EReturnCode.LOGIN_FAIL, (await player.Send<DLogin>(new ULogin { FB_ID = anna, Password = annasProof })).ReturnCode);
        Assert.Equal(EReturnCode.LOGIN_FAIL, (await player.Send<DLogin>(new ULogin { Google_ID = anna, Password = annasProof[..^4] + "AAAA" })).ReturnCode);
        Assert.Equal(EReturnCode.LOGIN_FAIL, (await player.Send<DLogin>(new ULogin { Google_ID = anna, Password = "nonsense" })).ReturnCode);
        Assert.Equal(EReturnCode.LOGIN_FAIL, (await player.Send<DLogin>(new ULogin { Google_ID = anna })).ReturnCode);
    }

    [Fact]
    public async Task An_account_elsewhere_is_bound_to_one_knight()
    {
        using var first = await _server.SignIn("first");
        using var second = await _server.SignIn("second");
        var (id, proof) = await SignIn("facebook", "Anna");

        // The order matters: the two refusals must leave the id unbound, or the good proof after
        // them would not succeed.
        Assert.Equal(EReturnCode.LOGIN_FAIL, (await first.Send<DBind>(new UBind { FB_ID = id, Password = "" })).ReturnCode);
        Assert.Equal(EReturnCode.BIND_FAIL, (await first.Send<DBind>(new UBind())).ReturnCode);
        Assert.Equal(EReturnCode.RETURN_SUCCESS, (await first.Send<DBind>(new UBind { FB_ID = id, Password = proof })).ReturnCode);
        // The proof is as good as before, so REPEAT_BIND comes from the id being taken already.
        // Logging in with it still works and leads to an account bound to facebook.
        Assert.Equal(EReturnCode.REPEAT_BIND, (await second.Send<DBind>(new UBind { FB_ID = id, Password = proof })).ReturnCode);
        Assert.True((await second.Send<DLogin>(new ULogin { FB_ID = id, Password = proof })).Bind!.facebook);
    }

    [Fact]
    public async Task The_page_knows_who_was_there_last()
    {
        await GiveName("google", "<b>Anna");
        var page = await _web.GetStringAsync(AskForName("google"));
        // The name is remembered once it is given, without any code being redeemed. It must come
        // back escaped, since it stands inside an attribute, and only on the page of the same
        // provider.
        Assert.Contains("value=\"&lt;b&gt;Anna\"", page);
        Assert.DoesNotContain("<b>Anna", page);
        Assert.DoesNotContain("Anna", await _web.GetStringAsync(AskForName("facebook")));
    }

    [Fact]
    public async Task Codes_serve_the_program_that_asked_and_only_once()
    {
        Assert.Equal(HttpStatusCode.BadRequest, (await GiveName("google", "Anna", back: "http://elsewhere.example/")).StatusCode);
        Assert.Equal(HttpStatusCode.BadRequest, (await GiveName("google", " ")).StatusCode);
        // StringContent is sent as text/plain, so the body reads like a form but is not declared
        // as one.
        Assert.Equal(HttpStatusCode.BadRequest, (await _web.PostAsync(AskForName("google"), new StringContent("account=Anna"))).StatusCode);
        // This case and the next each fetch a fresh code, so only the wrong verifier, or the wrong
        // provider, can be the reason for the refusal.
        Assert.Equal(HttpStatusCode.BadRequest, (await Redeem("google", await Code("google", "Anna"), verifier: "a guess")).StatusCode);
        Assert.Equal(HttpStatusCode.BadRequest, (await Redeem("google", await Code("facebook", "Anna"))).StatusCode);

        var code = await Code("google", "Anna");
        Assert.Equal(HttpStatusCode.OK, (await Redeem("google", code)).StatusCode);
        Assert.Equal(HttpStatusCode.BadRequest, (await Redeem("google", code)).StatusCode);
    }
}
