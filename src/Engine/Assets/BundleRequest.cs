using System.Net;
using System.Net.Http.Headers;

namespace Velmora.Engine;

/// <summary>
/// The download of one bundle. It always ends: with the file, or with an error after at most the time-out without a byte, ten times that in all.
/// A bundle asked for by its hash comes from the cache when it is there, is kept when it arrives intact, and goes on where a broken download stopped.
/// </summary>
public sealed class BundleRequest : IProgressing, IDisposable
{
    static readonly HttpClient Client = new(new SocketsHttpHandler { UseCookies = false, AllowAutoRedirect = false }) { Timeout = Timeout.InfiniteTimeSpan };

    const string Damaged = "The download is damaged.";

    readonly CancellationTokenSource _stop = new();
    readonly TimeSpan _timeout;
    readonly long _giveUpAt;
    readonly string? _hash;
    Stream? _file;
    volatile float _progress;
    bool _isDisposed;

    /// <param name="address">Where it lies.</param>
    /// <param name="hash">SHA-256 of the file; without one it is never cached.</param>
    /// <param name="timeout">Seconds.</param>
    public BundleRequest(string address, string? hash, float timeout)
    {
        Address = address;
        _hash = hash;
        _timeout = TimeSpan.FromSeconds(timeout);
        _giveUpAt = Environment.TickCount64 + (long)(timeout * 10_000);
        MainThread.Await(Task.Run(Load), End);
    }

    public string Address { get; }
    public float Progress => _progress;
    public bool IsDone { get; private set; }

    /// <summary>No connection, too slow, or damaged on its way.</summary>
    public bool IsNetworkError { get; private set; }

    /// <summary>The server answered, but not with the file.</summary>
    public bool IsHttpError { get; private set; }

    /// <summary>What went wrong; null while it runs and when it succeeded.</summary>
    public string? Error { get; private set; }

    /// <summary>Hands the file over to the caller; null when there is none.</summary>
    public Stream? TakeFile() => Interlocked.Exchange(ref _file, null);

    void End(Task<Stream> load)
    {
        IsDone = true;
        if (load.IsCompletedSuccessfully)
        {
            _progress = 1;
            _file = load.Result;
            if (_isDisposed)
                TakeFile()?.Dispose();
            return;
        }
        var fault = load.Exception?.InnerException;
        IsHttpError = fault is HttpRequestException { StatusCode: not null };
        IsNetworkError = !IsHttpError;
        Error = fault is null or OperationCanceledException ? "Request timeout" : fault.Message;
    }

    async Task<Stream> Load()
    {
        Wait();
        if (_hash is null)
            return await LoadInto(new MemoryStream());
        try
        {
            return await LoadIntoCache(_hash);
        }
        catch (Exception fault) when (fault is UnauthorizedAccessException or IOException and not HttpIOException && fault.InnerException is null)
        {
            // A full disk, or one that can't be written on: the game goes on without keeping it.
            Log.Warning($"{Address} can't be kept: {fault.Message}");
            BundleCache.HasNoRoom = true;
            var file = await LoadInto(new MemoryStream());
            return BundleCache.IsIntact(file, _hash) ? file : throw new InvalidDataException(Damaged);
        }
    }

    async Task<Stream> LoadIntoCache(string hash)
    {
        while (true)
        {
            if (BundleCache.Open(hash) is { } kept)
                return kept;
            if (BundleCache.OpenPart(hash) is not { } part)
            {
                await Task.Delay(50, _stop.Token);      // somebody else is loading it
                continue;
            }
            await using (part)
            {
                var isRest = part.Length > 0;
                await LoadInto(part);
                if (!BundleCache.Keep(part, hash) && !isRest)
                    throw new InvalidDataException(Damaged);    // a rest may only have been written badly: once more from the beginning
            }
        }
    }

    async Task<Stream> LoadInto(Stream file)
    {
        file.Position = file.Length;
        using var request = new HttpRequestMessage(HttpMethod.Get, Address);
        if (file.Length > 0)
            request.Headers.Range = new RangeHeaderValue(file.Length, null);
        using var reply = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, _stop.Token);
        if (reply.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable)
            return file;                                // it was whole already: its hash will tell
        if (!reply.IsSuccessStatusCode)
            throw new HttpRequestException($"HTTP/1.1 {(int)reply.StatusCode} {reply.ReasonPhrase}", null, reply.StatusCode);
        if (reply.StatusCode != HttpStatusCode.PartialContent)
            file.SetLength(0);
        await Copy(reply.Content, file);
        return file;
    }

    async Task Copy(HttpContent from, Stream to)
    {
        var whole = to.Length + from.Headers.ContentLength;
        var buffer = new byte[64 * 1024];
        await using var stream = await from.ReadAsStreamAsync(_stop.Token);
        for (int count; (count = await stream.ReadAsync(buffer, _stop.Token)) > 0; Wait())
        {
            to.Write(buffer, 0, count);
            _progress = whole > 0 ? Math.Min(1, (float)to.Length / whole.Value) : 0;
        }
        to.Position = 0;
    }

    /// <summary>Gives the server its time anew, unless the whole has taken too long.</summary>
    void Wait()
    {
        var left = TimeSpan.FromMilliseconds(Math.Max(0, _giveUpAt - Environment.TickCount64));
        _stop.CancelAfter(left < _timeout ? left : _timeout);
    }

    /// <summary>Ends the download if it still runs, and lets go of a file that nobody took.</summary>
    public void Dispose()
    {
        _isDisposed = true;
        _stop.Cancel();
        TakeFile()?.Dispose();
    }
}
