using Microsoft.AspNetCore.Http;

namespace Velmora.Server;

/// <summary>A page for the player's browser, in the look of the game.</summary>
static class WebPage
{
    static readonly string Frame = Read();

    /// <param name="content">HTML; what players typed must be encoded.</param>
    public static Task Show(HttpContext web, string content)
    {
        web.Response.ContentType = "text/html; charset=utf-8";
        web.Response.Headers.ContentSecurityPolicy = "default-src 'none'; img-src 'self' data:; style-src 'unsafe-inline'; frame-ancestors 'none'";
        return web.Response.WriteAsync(Frame.Replace("{{content}}", content));
    }

    static string Read()
    {
        using var file = new StreamReader(typeof(WebPage).Assembly.GetManifestResourceStream("page.html")!);
        return file.ReadToEnd();
    }
}
