/*
 * Fetches the version, status, club and bundle pages of a running TestServer over plain HTTP and
 * compares their texts and status codes.
 */
using System.Net;
using System.Net.Http.Headers;
using Xunit;

namespace Velmora.Server.Tests;

public sealed class ContentTests : IDisposable
{
    readonly TestServer _server = new();
    readonly HttpClient _http = new();

    public void Dispose()
    {
        _http.Dispose();
        _server.Dispose();
    }

    Task<string> Read(string path) => _http.GetStringAsync(_server.Running.ContentAddress + path);

    [Fact]
    public async Task The_version_page_tells_the_size_of_all_bundles()
    {
        _server.AddBundle("Android", "12345");
        _server.AddBundle("ui/uismithy", "678");
        // The two bundles have 5 and 3 bytes, and their sum, 8, is sent as Base64 text.
        Assert.Equal($"errno=\"1010\";\r\nerrstr=\"{Convert.ToBase64String("8"u8)}\";\r\n", await Read("version/android/1.0.0"));
        Assert.StartsWith("errno=\"1009\"", await Read("version/android/0.9.0"));
        Assert.StartsWith("errno=\"1009\"", await Read("version/"));
    }

    [Fact]
    public async Task The_status_page_tells_of_maintenance()
    {
        Assert.StartsWith("errno=\"0\";\r\n", await Read("server"));
        _server.Running.InMaintenance = true;
        Assert.StartsWith("errno=\"503\";\r\n", await Read("server"));
    }

    [Fact]
    public async Task The_browser_gets_a_page_that_was_opened_at_the_end()
    {
        var page = _server.Running.ContentAddress + "club";
        // An address that is not the server's own page must not block, or the test would hang
        // here.
        _server.Running.AwaitVisit("https://elsewhere.example/", Environment.TickCount64);
        // Runs on another thread because the call blocks until the page is fetched.
        var end = Task.Run(() => _server.Running.AwaitVisit(page, Environment.TickCount64));
        await Task.Delay(200);
        // Still waiting after 200 ms shows that the visit below, and not mere time, ends it.
        Assert.False(end.IsCompleted);
        Assert.Contains("粉絲專頁", await _http.GetStringAsync(page));
        await end.WaitAsync(TimeSpan.FromSeconds(10));
    }

    [Fact]
    public async Task Bundles_come_whole_or_from_where_a_download_stopped()
    {
        _server.AddBundle("ui/uismithy", "0123456789");
        var address = _server.Running.BundleAddress + "Android/ui/uismithy";
        Assert.Equal("0123456789", await _http.GetStringAsync(address));

        // An open range from byte 7 asks for the last three of ten bytes, as a resumed download
        // does.
        using var request = new HttpRequestMessage(HttpMethod.Get, address) { Headers = { Range = new RangeHeaderValue(7, null) } };
        using var rest = await _http.SendAsync(request);
        Assert.Equal((HttpStatusCode.PartialContent, "789"), (rest.StatusCode, await rest.Content.ReadAsStringAsync()));
        Assert.Equal(HttpStatusCode.NotFound, (await _http.GetAsync(address + "x")).StatusCode);
    }
}
