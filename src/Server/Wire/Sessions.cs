using System.Security.Cryptography;

namespace Velmora.Server;

/// <summary>The sessions by their cookies. When there are too many, the one unused for longest goes, and somebody who is signed in last of all.</summary>
sealed class Sessions
{
    const int Most = 256;

    readonly Lock _gate = new();
    readonly Dictionary<string, Session> _byCookie = [];
    long _uses;

    public Session Open()
    {
        var session = new Session { Cookie = RandomNumberGenerator.GetHexString(32, lowercase: true) };
        lock (_gate)
        {
            if (_byCookie.Count >= Most)
                _byCookie.Remove(_byCookie.Values.MinBy(old => (old.UserId != null, old.BodyKey != null, old.LastUsed))!.Cookie);
            session.LastUsed = ++_uses;
            _byCookie.Add(session.Cookie, session);
        }

        return session;
    }

    public Session? Find(string? cookie)
    {
        lock (_gate)
        {
            if (cookie == null || !_byCookie.TryGetValue(cookie, out var session))
                return null;

            session.LastUsed = ++_uses;
            return session;
        }
    }
}
