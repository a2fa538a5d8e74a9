/*
 * Sends the client's requests through a Road to a LocalServer, both on this machine. The client
 * only knows the address of the road, so a server can stop and another take its place while the
 * client's settings stay as they are. Wait and Send turn the callbacks into results by running
 * frames until an answer has come. The road can also lose replies, which lets the tests see how
 * the client copes with a broken connection.
 */
using Velmora.Engine;
using Velmora.Engine.Tests;
using Velmora.Protocol;
using Velmora.Server;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>The client's link against the real server.</summary>
public sealed class LinkTests : GameTest
{
    /// <summary>
    /// Has to outlive each server, since its address is what the constructor gives to the client.
    /// </summary>
    readonly Road _road = new();
    LocalServer _server = null!;

    public LinkTests()
    {
        StartServer();
        NetworkConnectSettings.Use(_road.Address + "/index.php", _road.Address + "/bundles/", _road.Address + "/content/");
    }

    void StartServer()
    {
        // The data folder is the same at each start, so accounts outlast a restart, although the
        // agreed keys do not.
        _server = LocalServer.Start(new ServerOptions { DataFolder = Path.Combine(Folder, "server"), BundleFolder = Folder, Log = _ => { } });
        // The new server may listen on another port, so the road is pointed at it again.
        _road.Target = new Uri(_server.GameAddress).Port;
    }

    public override void Dispose()
    {
        _server.Stop();
        _road.Dispose();
        base.Dispose();
    }

    (bool Success, string? Text) Wait(Action<Action<bool, string?>> begin)
    {
        (bool, string?)? result = null;
        begin((success, text) => result = (success, text));
        Assert.True(Host.RunUntil(() => result != null));
        return result!.Value;
    }

    (bool, string?) Check() => Wait(done => NetworkManager.instance.CheckServer(done));

    (bool, string?) ExchangeKey() => Wait(NetworkManager.instance.ExchangeKey);

    D Send<D>(UMessageBase request, int retries = 0) where D : DMessageBase, new()
    {
        var replies = new List<D>();
        // With retries at 0 the request gets one attempt, and a failure comes as a reply too, with
        // NETWORK_ERROR as its code.
        NetworkManager.instance.SendAndReceive<D>(request, replies.Add, retries);
        Assert.True(Host.RunUntil(() => replies.Count > 0));
        // A second reply to the same request would come a little later. These extra frames give it
        // time to show up and fail the check below.
        Host.Run(0.1f);
        return Assert.Single(replies);
    }

    /// <summary>
    /// Without email and password the device id alone tells whose account it is.
    /// </summary>
    static ULogin Guest => new() { Device_ID = "mine", Email = "", Password = "" };

    [Fact]
    public void A_session_through_maintenance_a_lost_reply_and_a_restart()
    {
        Expect("Server Maintenance Mode", "No key has been agreed", "An error occurred while sending");
        _server.InMaintenance = true;
        Assert.Equal((false, "maintenance"), Check());
        Assert.Equal(EReturnCode.NETWORK_ERROR, Send<DLogin>(Guest).ReturnCode);                // no key yet

        _server.InMaintenance = false;
        Assert.Equal((true, ""), Check());
        Assert.Equal((true, null), ExchangeKey());
        Assert.False(Send<DLogin>(Guest).HasAccount);

        var create = new UCreate { Device_ID = "mine" };
        // To the caller a lost reply looks like a lost request, so it can only send the same
        // create again, and that has to succeed.
        _road.LosesReplies = true;
        Assert.Equal(EReturnCode.NETWORK_ERROR, Send<DCreate>(create).ReturnCode);
        _road.LosesReplies = false;
        var made = Send<DCreate>(create);
        Assert.Equal(EReturnCode.RETURN_SUCCESS, made.ReturnCode);

        _server.Stop();
        Assert.Equal(EReturnCode.NETWORK_ERROR, Send<DLogin>(Guest).ReturnCode);
        StartServer();
        // The restarted server doesn't know the old key. The client must agree on a new one, after
        // which the login finds the account made before the restart.
        Assert.Equal(EReturnCode.AUTH_SESSION_FAILED, Send<DLogin>(Guest).ReturnCode);
        Assert.Equal((true, null), ExchangeKey());
        Assert.Equal(made.UserId, Send<DLogin>(Guest).UserId);
    }

    [Fact]
    public void An_unreachable_server_is_asked_as_often_as_the_caller_says()
    {
        Expect("http.error");
        // Without a key the login would end in NETWORK_ERROR as well, but for another reason than
        // the lost replies.
        ExchangeKey();
        _road.LosesReplies = true;
        var before = _road.Lost;
        Assert.Equal(EReturnCode.NETWORK_ERROR, Send<DLogin>(Guest, retries: 2).ReturnCode);
        // Two retries make three attempts, hence at least 3. The upper bound allows four
        // connections for each.
        Assert.InRange(_road.Lost - before, 3, 12);                                             // each may be tried on several connections
        // The attempts together leave one line in the log, not one each.
        Assert.Single(Lines, line => line.Contains("http.error="));
    }

    [Fact]
    public void The_road_can_be_tried_in_a_scene()
    {
        Expect("CheckServer: False", "An error occurred while sending");
        new SceneObject("Trial").Add<NetworkManagerTest>();
        Assert.True(Host.RunUntil(() => Lines.Contains("Info: RETURN_SUCCESS")));

        // The trial's own lines have to go, as the checks of the monitor are counted below.
        Lines.Clear();
        _server.Stop();
        new SceneObject("Monitor").Add<NetworkMonitor>();
        Assert.True(Host.RunUntil(() => Lines.Exists(line => line.StartsWith("Error: CheckServer: False"))));
        Assert.False(NetworkMonitor.Instance.IsInitServer);
        // Nobody calls the monitor from here on: it has to notice the server and exchange the key
        // by itself.
        StartServer();
        Assert.True(Host.RunUntil(() => Lines.Contains("Detail: ExchangeKey: True")));
        Assert.Equal(2, Lines.Count(line => line.Contains(": CheckServer: ")));
    }

    [Fact]
    public async Task A_proxy_stands_only_before_other_machines()
    {
        // A request that went through this proxy would fail, so an answer from the local server
        // shows that it was passed by.
        HttpClient.DefaultProxy = new System.Net.WebProxy("http://127.0.0.1:9");
        // The start has to come after the proxy is set, as it is what makes local addresses bypass
        // it.
        Runtime.Start(Runtime.Options);
        using var web = new HttpClient();
        Assert.NotEmpty(await web.GetStringAsync(_server.ContentAddress + "server"));
        // This only asks the proxy about the address and sends nothing.
        Assert.False(HttpClient.DefaultProxy.IsBypassed(new Uri("http://elsewhere.invalid/")));
    }

    [Fact]
    public void The_content_server_is_read_by_path()
    {
        Assert.Equal((true, "errno=\"0\";\r\nerrstr=\"\";\r\n"), Wait(done => NetworkManager.instance.SendAndReceiveApi("server", done)));
        Assert.False(Wait(done => NetworkManager.instance.SendAndReceiveApi("no such file", done)).Success);
    }
}
