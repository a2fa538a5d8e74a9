using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.StaticFiles;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Hosting;

namespace Velmora.Server;

/// <summary>Game server, content server and bundle server for the players of one machine, on its loopback address.</summary>
public sealed class LocalServer : IDisposable
{
    const long BrowserStart = 20_000, PictureWait = 1_000;          // milliseconds

    readonly WebApplication _web;
    readonly Realm _realm;
    long _lastVisit;

    LocalServer(ServerOptions options)
    {
        _realm = new Realm(options);
        try
        {
            _web = Build(options);
            _web.Start();
        }
        catch
        {
            _realm.Dispose();
            throw;
        }

        var address = _web.Urls.First();
        GameAddress = address + "/index.php";
        ContentAddress = address + "/content/";
        BundleAddress = address + "/bundles/";
        _realm.PictureAddress = ContentAddress + "pictures/";
    }

    /// <summary>Every request is posted here.</summary>
    public string GameAddress { get; }

    /// <summary>Followed by a path such as "server" or "leaderboard/1".</summary>
    public string ContentAddress { get; }

    /// <summary>Followed by "Android/" and the name of a bundle.</summary>
    public string BundleAddress { get; }

    /// <summary>While set, players are turned away.</summary>
    public bool InMaintenance { get => _realm.InMaintenance; set => _realm.InMaintenance = value; }

    /// <summary>Throws a <see cref="StartException"/> alone.</summary>
    public static LocalServer Start(ServerOptions options)
    {
        try
        {
            return new(options);
        }
        catch (Exception fault) when (fault is not StartException)
        {
            throw new StartException($"遊戲的伺服器打不開。\n請重新開機，再次開始遊戲。\n如果還是不行，請把這一行交給管理這台電腦的人：\n{fault.Message}", fault);
        }
    }

    /// <summary>Stays until the player's browser has fetched a page that was opened just before the end, with its pictures.</summary>
    /// <param name="page">Its address; others need no waiting.</param>
    /// <param name="since">When it was opened, as <see cref="Environment.TickCount64"/> counts.</param>
    public void AwaitVisit(string page, long since)
    {
        while (page.StartsWith(_web.Urls.First()) && Environment.TickCount64 - since < BrowserStart
            && (Volatile.Read(ref _lastVisit) <= since || Environment.TickCount64 - _lastVisit < PictureWait))
            Thread.Sleep(50);
    }

    /// <summary>Answers what is under way, then closes the database.</summary>
    public void Stop()
    {
        _web.StopAsync(TimeSpan.FromSeconds(5)).GetAwaiter().GetResult();
        _realm.Dispose();
    }

    public void Dispose() => Stop();

    WebApplication Build(ServerOptions options)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddSingleton<IHostLifetime, PartOfAnotherProgram>();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(IPAddress.Loopback, options.Port);
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = GameWire.LongestBody;
        });

        var web = builder.Build();
        web.Use(async (http, next) =>
        {
            Volatile.Write(ref _lastVisit, Environment.TickCount64);
            try
            {
                await next(http);
            }
            catch (Exception e) when (!http.Response.HasStarted)
            {
                options.Log($"An answer failed: {e.ToString().ReplaceLineEndings(" ")}");
                http.Response.StatusCode = StatusCodes.Status500InternalServerError;
            }
        });
        ServeFolder(web, "/bundles", options.BundleFolder);
        ServeFolder(web, "/content/pictures", options.PictureFolder);
        web.Map("/content/club", page => page.Run(http => WebPage.Show(http, Notices.Club)));
        web.Map("/content", pages => pages.Run(new ContentWire(_realm).Answer));
        web.Map("/signin/google", page => page.Run(_realm.Google.Page.Answer));
        web.Map("/signin/facebook", page => page.Run(_realm.Facebook.Page.Answer));
        web.Map("/signin/done", page => page.Run(http => WebPage.Show(http, Notices.BackToGame)));
        var wire = new GameWire(_realm);
        web.Map("/index.php", game => game.Run(wire.Answer));
        Task.Run(wire.Rehearse);                                    // while the game is on its way to the title
        return web;
    }

    static void ServeFolder(WebApplication web, string path, string folder)
    {
        if (Directory.Exists(folder))
            web.UseStaticFiles(new StaticFileOptions
            {
                RequestPath = path,
                FileProvider = new PhysicalFileProvider(Path.GetFullPath(folder)),
                ContentTypeProvider = new FileExtensionContentTypeProvider(new Dictionary<string, string> { [".png"] = "image/png", [".jpg"] = "image/jpeg" }),
                DefaultContentType = "application/octet-stream",
                ServeUnknownFileTypes = true,
            });
    }

    /// <summary>Leaves Ctrl+C and the end of the process to the program around it.</summary>
    sealed class PartOfAnotherProgram : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
