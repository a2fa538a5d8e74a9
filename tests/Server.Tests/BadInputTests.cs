/*
 * Sends a running TestServer malformed, forged, cut and oversized requests and checks the error
 * code of each reply. xUnit makes a new instance for each test and each row of a theory, so every
 * case has a server of its own, which Dispose ends. The tests begin with a signed-in player,
 * except the one for paths, which speaks over a bare socket. Three of them finish with StillWorks,
 * which logs in over a new connection to show that the server has survived.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Dapper;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Server.Tests;

/// <summary>Whatever arrives, the server answers with an error, logs a line without secrets, and goes on.</summary>
public sealed class BadInputTests : IDisposable
{
    /// <summary>
    /// A well-formed login, so that a refusal can only come from what a test changes around it.
    /// </summary>
    const string Login = """{"mode":910201,"params":{"0":"device","1":"","2":""}}""";

    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    /// <summary>
    /// Each row is the mode named in the form, the body and the expected code. 400 answers a body
    /// of the wrong shape or an unknown or mismatched mode; the other codes answer well-formed
    /// bodies whose values are refused. So 99999999999, which does not fit an int, gives 400, while
    /// "[" inside a string parameter is a valid body and gives 1001.
    /// </summary>
    public static TheoryData<int, string, int> Bodies => new()
    {
        { 910201, "", 400 },
        { 910201, "{", 400 },
        { 910201, "[]", 400 },
        { 910201, """{"mode":910201}""", 400 },
        { 910201, """{"mode":"910201","params":{}}""", 400 },
        { 910201, """{"mode":910201.5,"params":{}}""", 400 },
        { 910201, """{"mode":910201,"params":{"0":null}}""", 400 },
        { 910201, """{"mode":910201,"params":{"0":{"a":1}}}""", 400 },
        { 910201, """{"mode":910201,"params":{"0":99999999999}}""", 400 },
        { 910201, new string('[', 100_000), 400 },
        { 910202, Login, 400 },                                                     // the form names another message than the body
        { 910201, """{"mode":910201,"params":{}}""", 1001 },
        { 910201, """{"mode":910201,"params":{"0":""}}""", 1102 },
        { 910603, """{"mode":910603,"params":{"0":"["}}""", 1001 },
        { 910603, """{"mode":910603,"params":{"0":"[null]"}}""", 1001 },
        { 123, """{"mode":123,"params":{}}""", 400 },
        { -1, """{"mode":-1,"params":{}}""", 400 },
    };

    [Theory]
    [MemberData(nameof(Bodies))]
    public async Task Wrong_bodies(int mode, string body, int code)
    {
        using var player = await _server.SignIn();
        // Writes to the server's own file through a second Database, so that the account counts as
        // having a user. The true in the tuple keeps the change.
        using (var database = new Database(Path.Combine(_server.Folder, "server", "knights.db")))
            database.Run(static db => (db.Execute("update Account set HasUser = 1"), true));
        // Counted after the sign-in, so that only lines caused by the bad body are compared.
        var before = _server.Log.Count;

        // DLogin serves as the reply for every mode here, because only its return code is read.
        var reply = new DLogin();
        reply.SetResponseData(ReplyLines.Parse(await player.Post(player.Form(mode, body)), player.Key));

        Assert.Equal(code, (int)reply.ReturnCode);
        // A failed login leaves no line in the log; every other refusal leaves exactly one.
        Assert.Equal(reply.ReturnCode == EReturnCode.LOGIN_FAIL ? 0 : 1, _server.Log.Count - before);
        await StillWorks();
    }

    [Fact]
    public async Task Wrong_keys_and_cookies()
    {
        using var player = await _server.SignIn();
        // Kept so that each case below spoils one thing and the good values can be put back.
        var (key, cookie) = (player.Key!, player.Cookie!);

        player.Key = new byte[16];
        await Refused("an own key");
        // The right key returns before the cookie is spoilt, so the next refusals are due to the
        // cookie alone.
        player.Key = key;
        player.Cookie = "PRENDAL=" + new string('0', 32);
        await Refused("an unknown cookie");
        player.Cookie = null;
        await Refused("no cookie");
        // The good cookie is followed by a second one of the same name with a control character.
        // Either reading is accepted: the session is found (0) or refused (1004).
        player.Cookie = cookie + "; PRENDAL=\u0007;;=;";
        Assert.Contains(await Code(), (int[])[0, 1004]);

        player.Cookie = cookie;
        // Exchange values that are empty, tiny, negative, not a number or 100,000 digits long are
        // all refused under a valid cookie.
        foreach (var value in (string[])["", "0", "1", "-5", "abc", new string('9', 100_000)])
            Assert.StartsWith("errno=\"1004\"", await player.Post(new UExchangeKey(2, value).Params));
        Assert.Equal(0, await Code());                                              // the session has not suffered

        // Neither the cookie's value, which is the part after the equals sign, nor the device ID
        // may turn up in a log line.
        Assert.DoesNotContain(_server.Log, line => line.Contains(cookie.Split('=')[1]) || line.Contains("device"));

        async Task<int> Code() => (int)(await player.Send<DLogin>(new ULogin { Device_ID = "device", Email = "", Password = "" })).ReturnCode;
        // The text becomes the assertion's message and tells which case was let through.
        async Task Refused(string what) => Assert.True(await Code() == 1004, what);
    }

    [Fact]
    public async Task Truncated_shuffled_and_random_bodies()
    {
        using var player = await _server.SignIn();
        // A fixed seed repeats the same 200 bodies on each run, so a failure can be reproduced.
        var random = new Random(1);
        // The form is built once and only its params are replaced, so its other fields stay valid.
        var good = player.Form(910201, Login);
        var body = (string)good["params"];

        for (var i = 0; i < 200; i++)
        {
            var letters = body.ToCharArray();
            // The four kinds take turns, 50 of each. The cut body is always at least one letter
            // short, since Next excludes its upper bound; the third kind is valid Base64 around
            // random bytes, the last is raw letters from 0 to 255.
            good["params"] = (i % 4) switch
            {
                0 => body[..random.Next(body.Length)],
                1 => Shuffled(letters),
                2 => Convert.ToBase64String(RandomBytes(random.Next(500))),
                _ => Encoding.Latin1.GetString(RandomBytes(random.Next(500))),
            };
            Assert.Matches("^errno=\"(1004|400)\"", await player.Post(good));
        }

        await StillWorks();

        string Shuffled(char[] letters)
        {
            // Shuffles in place, which leaves the body whole because ToCharArray made a new array
            // for this round.
            random.Shuffle(letters);
            return new string(letters);
        }

        byte[] RandomBytes(int count)
        {
            var bytes = new byte[count];
            random.NextBytes(bytes);
            return bytes;
        }
    }

    [Fact]
    public async Task Huge_and_broken_requests()
    {
        using var player = await _server.SignIn();
        Assert.StartsWith("errno=\"400\"", await player.Post(player.Form(910201, Login), new string('k', 1000)));
        Assert.StartsWith("errno=\"400\"", await player.Post(new StringContent("{}", Encoding.UTF8, "application/json")));
        // A repeated id, empty pairs and a broken percent escape still pass as a form, so the
        // answer is 1004 and not 400.
        Assert.StartsWith("errno=\"1004\"",
            await player.Post(new StringContent("id=1&id=2&&&=&params=%zz", Encoding.UTF8, "application/x-www-form-urlencoded")));
        Assert.StartsWith("errno=\"1004\"", await player.Post(new Dictionary<string, object> { ["id"] = 1, ["params"] = new string('A', 900_000) }));
        // Passes if the connection breaks or if any reply other than success arrives, because the
        // inner assertion throws too. Only an accepted body of 5,000,000 bytes fails.
        await Assert.ThrowsAnyAsync<Exception>(async () => Assert.StartsWith("errno=\"0\"", await player.Post(new ByteArrayContent(new byte[5_000_000]))));

        // The header promises 100 bytes and 7 are sent before the socket closes, leaving the
        // server with an unfinished read each time.
        for (var i = 0; i < 20; i++)                                                // cut off in the middle
        {
            using var socket = new TcpClient();
            await socket.ConnectAsync(IPAddress.Loopback, new Uri(_server.Running.GameAddress).Port);
            await socket.GetStream()
                .WriteAsync(
                    "POST /index.php HTTP/1.1\r\nHost: x\r\nContent-Type: application/x-www-form-urlencoded\r\nContent-Length: 100\r\n\r\nid=9102"u8.ToArray());
        }

        await StillWorks();
    }

    [Theory]
    [InlineData("bundles/../server/knights.db")]
    [InlineData("bundles/%2e%2e/server/knights.db")]
    [InlineData("bundles/..%2fserver/knights.db")]
    [InlineData("content/version/../../knights.db")]
    [InlineData("bundles//etc/passwd")]
    public async Task Nobody_reads_outside_the_served_folders(string path)
    {
        using var socket = new TcpClient();                                         // HttpClient would tidy the path
        var address = new Uri(_server.Running.GameAddress);
        await socket.ConnectAsync(IPAddress.Loopback, address.Port);
        // Connection: close makes the server end the stream, without which ReadToEndAsync would go
        // on waiting.
        await socket.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"GET /{path} HTTP/1.1\r\nHost: {address.Authority}\r\nConnection: close\r\n\r\n"));
        using var reader = new StreamReader(socket.GetStream());
        Assert.Matches("^HTTP/1.1 40[04]", await reader.ReadToEndAsync());
    }

    /// <summary>
    /// Uses a connection of its own, so the spoilt player's key and cookie play no part. Callers
    /// have signed in before, and the account for "device" must still be found.
    /// </summary>
    async Task StillWorks()
    {
        using var other = await _server.Connect();
        Assert.True((await other.Send<DLogin>(new ULogin { Device_ID = "device", Email = "", Password = "" })).HasAccount);
    }
}
