using Microsoft.Data.Sqlite;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What a handler works with besides the request.</summary>
public sealed class Call(Realm realm, SqliteConnection db, Account? account)
{
    /// <summary>Hour of the clock on the wall.</summary>
    const int DayBegins = 6;

    /// <summary>In 2037: what lasts a while still fits.</summary>
    const int LatestTime = int.MaxValue - 365 * Seconds.Day;

    PlayerState? _state;

    /// <summary>Inside the request's transaction.</summary>
    public SqliteConnection Db { get; } = db;

    /// <summary>Who is signed in.</summary>
    public Account Account => SignedIn ?? throw new RefusedException(EReturnCode.AUTH_SESSION_FAILED);

    /// <summary>
    /// A part of what is kept of the player, such as <see cref="Purse"/> or <see cref="Bag"/>. Change it freely: it is saved with the request.
    /// </summary>
    public T Own<T>() where T : class, new() => (_state ??= new(Db, Account.UserId) { WhenRead = part => (part as ITimed)?.SetRight(this) }).Get<T>();

    public Tables Tables => realm.Tables;
    internal Provider Google => realm.Google;
    internal Provider Facebook => realm.Facebook;
    public ServerOptions Options => realm.Options;

    /// <summary>Where the game fetches a picture that the builder made for the content server: "mall1".</summary>
    public string AddressOf(string picture) => $"{realm.PictureAddress}{picture}.jpg";

    public bool InMaintenance => realm.InMaintenance;

    /// <summary>Unix seconds, the same throughout the request. A clock that shows a year too late to be kept is wrong, but goes on: so does this.</summary>
    public int Now { get; } = (int)(realm.Options.Clock.GetUtcNow().ToUnixTimeSeconds() % LatestTime);

    /// <summary>The number of the game's day, which begins at six in the morning.</summary>
    public int Day => DayOf(Now);

    /// <summary>Whether what was done on that day was done today. None begins twice because the clock is a few hours behind, or was ahead.</summary>
    internal bool IsToday(int day) => day == Day || day == Day + 1;

    internal int DayOf(int time) => DateOnly.FromDateTime(Local(time).AddHours(-DayBegins)).DayNumber;

    /// <summary>Unix seconds of this morning at six.</summary>
    public int DayBegan => MorningOf(Now);
    internal int MorningOf(int time) => time - (int)Local(time).AddHours(-DayBegins).TimeOfDay.TotalSeconds;

    /// <summary>Sets a time right that was kept while the machine's clock was wrong; 0 is none.</summary>
    /// <param name="length">How far ahead it lies when it is new.</param>
    internal void SetRight(ref int time, int length = 0)
    {
        if (time > 0)
            time = Own<WrongClock>().SetRight(this, time - length) + length;
    }

    /// <summary>What the clock on the wall shows.</summary>
    public DateTime Local(int time) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(time), realm.Options.Clock.LocalTimeZone).DateTime;

    internal Account? SignedIn { get; private set; } = account;

    /// <summary>The request says anew to whom the session belongs.</summary>
    internal bool IsSignIn { get; private set; }

    internal void SaveState() => _state?.Save();

    /// <summary>The session belongs to this account from now on, or to none.</summary>
    internal void SignIn(Account? account) => (SignedIn, IsSignIn) = (account, true);
}
