using Microsoft.AspNetCore.Http;

namespace Velmora.Server;

/// <summary>The content server's address: plain files by their path.</summary>
sealed class ContentWire(Realm realm)
{
    readonly Dictionary<string, ContentPage> _pages = Parts.All<ContentPage>().ToDictionary(page => page.Name);

    public async Task Answer(HttpContext http)
    {
        var path = http.Request.Path.Value!.TrimStart('/').Split('/', 2);
        var text = _pages.TryGetValue(path[0], out var page)
            ? realm.Database.Run(db => (page.Read(path.ElementAtOrDefault(1) ?? "", new Call(realm, db, null)), false))
            : null;

        http.Response.StatusCode = text == null ? StatusCodes.Status404NotFound : StatusCodes.Status200OK;
        http.Response.ContentType = "text/plain; charset=utf-8";
        await http.Response.WriteAsync(text ?? "");
    }
}
