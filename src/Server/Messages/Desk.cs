using Dapper;
using Microsoft.Data.Sqlite;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Hands each request to its handler, in one transaction together with the reply that is kept for a repeated send.</summary>
sealed class Desk(Realm realm)
{
    readonly Dictionary<int, Handler> _handlers = Parts.All<Handler>().ToDictionary(handler => handler.Mode);

    /// <summary>The reply's JSON text. A request that comes again under its key gets the same reply and changes nothing.</summary>
    public byte[] Answer(Session session, Request request)
    {
        if (!_handlers.TryGetValue(request.Mode, out var handler))
            return Refuse(request, EReturnCode.BAD_REQUEST, "there is no such message").ToJson();

        lock (session)
        {
            var (reply, userId) = realm.Database.Run(db => Answer(db, session, request, handler));
            session.UserId = userId;
            return reply;
        }
    }

    ((byte[] Reply, string? UserId), bool Keep) Answer(SqliteConnection db, Session session, Request request, Handler handler)
    {
        if (request.Key != null && FindReply(db, request.Key) is { } known)
            return known.Body.AsSpan().SequenceEqual(request.Fingerprint) && (known.UserId == session.UserId || !handler.NeedsAccount)
                ? ((known.Reply, known.UserId), false)
                : ((Refuse(request, EReturnCode.BAD_REQUEST, "its key belongs to another request").ToJson(), session.UserId), false);

        var account = handler.NeedsAccount && session.UserId != null ? Account.Find(db, session.UserId) : null;
        var call = new Call(realm, db, account);
        var changes = CountChanges(db);
        var reply = Handle(handler, request, call);
        if (reply.IsRefusal)
            return ((reply.ToJson(), session.UserId), false);

        call.SaveState();
        var json = reply.ToJson();
        var userId = call.IsSignIn ? call.SignedIn?.UserId : session.UserId;
        if (request.Key != null && CountChanges(db) != changes)
            KeepReply(db, new KeptReply { Key = request.Key, Body = request.Fingerprint, UserId = userId, Reply = json, Time = call.Now });
        if (call.IsSignIn)
            ForgetReplies(db, userId, call.Now);
        return ((json, userId), true);
    }

    Reply Handle(Handler handler, Request request, Call call)
    {
        if (handler.NeedsAccount && call.SignedIn == null)
            return Refuse(request, EReturnCode.AUTH_SESSION_FAILED, "nobody is signed in");
        if (handler.NeedsKnight && !call.Account.HasUser)
            return Refuse(request, EReturnCode.PARMETER_ERROR, "there is no knight yet");
        try
        {
            return handler.Handle(request.Values, call);
        }
        catch (RefusedException e)
        {
            return e.Code;
        }
        catch (ParameterException e)
        {
            realm.Options.Log(e.Message);
            return EReturnCode.PARMETER_ERROR;
        }
    }

    /// <summary>For what the game never sends.</summary>
    Reply Refuse(Request request, EReturnCode code, string why)
    {
        realm.Options.Log($"Refused message {request.Mode} with {code}: {why}.");
        return code;
    }

    /// <summary>
    /// Gives the answers that a player waits for after signing in once to nobody, and without effect: the first time takes many times as long
    /// as all that follow. For a thread beside those that answer.
    /// </summary>
    public void Rehearse()
    {
        try
        {
            foreach (var request in (UMessageBase[])[new USceneLogin(), new USceneBar(), new USceneFriend(), new UGetMallList(),
                new UChkChallenge(), new UChkPvp()])
                realm.Database.Run(db =>
                {
                    if (db.QueryFirstOrDefault<Account>("select * from Account where HasUser limit 1") is { } account)
                    {
                        var call = new Call(realm, db, account);
                        _handlers[request.Mode].Handle([], call).ToJson();
                        call.SaveState();
                    }
                    return (true, Keep: false);
                });
        }
        catch (Exception fault)             // whoever really asks is told of it; or the server has been closed meanwhile
        {
            realm.Options.Log($"Rehearsal: {fault.Message}");
        }
    }

    static long CountChanges(SqliteConnection db) => SQLitePCL.raw.sqlite3_total_changes(db.Handle);

    static KeptReply? FindReply(SqliteConnection db, string key) =>
        db.QueryFirstOrDefault<KeptReply>("select * from KeptReply where Key = @key", new { key });

    static void KeepReply(SqliteConnection db, KeptReply reply) =>
        db.Execute("insert into KeptReply (Key, Body, UserId, Reply, Time) values (@Key, @Body, @UserId, @Reply, @Time)", reply);

    /// <summary>The game may offer for days to send a request again, but never after it has begun anew. Some players don't come back.</summary>
    static void ForgetReplies(SqliteConnection db, string? userId, int now) =>
        db.Execute("delete from KeptReply where Time < @day and UserId = @userId or Time < @month",
            new { userId, day = now - Seconds.Day, month = now - 30 * Seconds.Day });

    sealed class KeptReply
    {
        public string Key { get; init; } = "";
        public byte[] Body { get; init; } = [];
        public string? UserId { get; init; }
        public byte[] Reply { get; init; } = [];
        public int Time { get; init; }
    }

    sealed class KeptReplySchema : Schema
    {
        public override string[] Spare => ["KeptReply"];

        public override string[] Steps =>
        [
            """
            create table KeptReply (Key text primary key, Body blob not null, UserId text, Reply blob not null, Time integer not null);
            create index KeptReplyTime on KeptReply (Time);
            """,
        ];
    }
}
