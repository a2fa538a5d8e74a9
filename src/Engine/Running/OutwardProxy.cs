using System.Net;

namespace Velmora.Engine;

/// <summary>The proxy that the machine uses, but only for what lies elsewhere: the game's own server runs on this machine.</summary>
sealed class OutwardProxy(IWebProxy usual) : IWebProxy
{
    /// <summary>Holds for every connection that the program opens from now on.</summary>
    public static void Use()
    {
        if (HttpClient.DefaultProxy is not OutwardProxy)
            HttpClient.DefaultProxy = new OutwardProxy(HttpClient.DefaultProxy);
    }

    public ICredentials? Credentials { get => usual.Credentials; set => usual.Credentials = value; }

    public Uri? GetProxy(Uri destination) => usual.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || usual.IsBypassed(host);
}
