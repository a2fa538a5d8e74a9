using Velmora.Engine;

namespace Velmora.Game;

// The day changes at six in the morning, and the player signs in anew.
public sealed partial class VelmoraLoginManager
{
    const string NEED_RELOGIN = "NEED_RELOGIN", TimerName = "ScheduledReLogin";
    const int DayChange = 6;                                // local hour
    const int DayIsOver = 30071;                            // Message id

    BaseTimer? ScheduledReLoginTimer;

    /// <summary>The day has changed during a battle: its result, or the next scene that is no battle, goes on with <see cref="ProcessReLogin"/>.</summary>
    public bool NeedToReLogin { get; set; }

    /// <summary>The player's day: after midnight it is still yesterday.</summary>
    public static DateTime Today => Clock.LocalNow.AddHours(-DayChange).Date;
    DateTime _day;

    /// <summary>The window was put away for a while, or the machine slept: the day may be over. Who isn't signed in need not do it anew.</summary>
    void LookAgain()
    {
        if (ScheduledReLoginTimer is not { IsStart: true })
            return;
        if (_day != Today)
            Preferences.Set(NEED_RELOGIN, 1);
        ScheduledReLogin();
    }

    /// <summary>Looks again a minute after the next full hour. The look after the day's last hour asks the player to sign in anew.</summary>
    public void ScheduledReLogin()
    {
        if (ScheduledReLoginTimer is { IsStart: true })
        {
            OfferReLogin();
            ScheduledReLoginTimer.Stop();
        }

        var now = Clock.LocalNow;
        _day = Today;
        Preferences.Set(NEED_RELOGIN, now.Hour + 1 == DayChange ? 1 : 0);
        ScheduledReLoginTimer = EasyTimer.StartTimer(TimerName, 3660 - 60 * now.Minute - now.Second)?.OnTimerComplete(() =>
        {
            Log.Detail($"<b>[CheckReLogin]</b> 排程:每1小時檢查是否重新登入；狀態：{Preferences.GetInt(NEED_RELOGIN) == 1}；起始時間：{now}；當前時間：{Clock.LocalNow}");
            OfferReLogin();
            ScheduledReLogin();
        });
    }

    /// <summary>Asks when it is due, but never in a battle or on the way to the next scene.</summary>
    void OfferReLogin()
    {
        if (Preferences.GetInt(NEED_RELOGIN) != 1)
            return;
        if (VelmoraSceneBase.Running is null or { IsBattle: true })
            NeedToReLogin = true;
        else
            ProcessReLogin();
    }

    /// <summary>Tells the player, who then starts from the beginning.</summary>
    public void ProcessReLogin()
    {
        VelmoraUIRoot.instance.ShowMsgBox(needCancel: false, DayIsOver, onConfirm: VelmoraMessageMgr.Restart);
        Preferences.Set(NEED_RELOGIN, 0);
    }
}
