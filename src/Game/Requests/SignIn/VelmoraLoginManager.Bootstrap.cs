using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// After signing in: all that the game needs to know of the player, and how it stays fresh.
public sealed partial class VelmoraLoginManager
{
    const float FriendsRefresh = 600, MallRefresh = 3600;   // seconds

    Routine? _bootstrap, _friends, _mall;

    /// <summary>Fetches everything, one after the other. A failure is shown to the player; the callback waits until all of it is here.</summary>
    public void GetAllKnightData(Action<bool>? onFinish)
    {
        _bootstrap?.Kill();
        _bootstrap = Scheduler.Run(StartGetAllUserData(onFinish));
    }

    IEnumerator StartGetAllUserData(Action<bool>? onFinish)
    {
        var isGood = true;
        yield return GetSceneLogin(Note(nameof(GetSceneLogin)));
        yield return GetSceneBar(Note(nameof(GetSceneBar)));
        yield return GetSceneFriend(Note(nameof(GetSceneFriend)));
        yield return GetProductData(Note(nameof(GetProductData)));
        VelmoraIAP.instance.Begin(OpenPurchases.Settle);
        onFinish?.Invoke(isGood);

        Action<bool> Note(string step) => success =>
        {
            Log.Detail($"<b>[VelmoraLoginManager]</b> {step}: {success}");
            isGood &= success;
        };
    }

    public IEnumerator GetSceneLogin(Action<bool>? callback) =>
        Wait<DSceneLogin>(done => VelmoraMessageMgr.RequestSceneLogin(new USceneLogin(), done), callback);
    public IEnumerator GetSceneBar(Action<bool>? callback) => Wait<DSceneBar>(done => VelmoraMessageMgr.RequestSceneBar(new USceneBar(), done), callback);
    public IEnumerator GetSceneFriend(Action<bool>? callback) =>
        Wait<DSceneFriend>(done => VelmoraMessageMgr.RequestSceneFriend(new USceneFriend(), done), callback);
    public IEnumerator GetProductData(Action<bool>? callback) =>
        Wait<DGetMallList>(done => VelmoraMessageMgr.RequestGetMallList(new UGetMallList(), done), callback);

    static IEnumerator Wait<D>(Action<Action<D>> request, Action<bool>? callback) where D : DMessageBase
    {
        var isDone = false;
        request(reply =>
        {
            isDone = true;
            callback?.Invoke(IsGood(reply));
        });
        while (!isDone)
            yield return null;
    }

    /// <summary>From now on members and mall are fetched again from time to time, and the player signs in anew each morning.</summary>
    public void SetupAutoUpdateUserData()
    {
        _friends?.Kill();
        _friends = Scheduler.Run(StartRepeatSceneFriend());
        _mall?.Kill();
        _mall = Scheduler.Run(StartRequestProductData());
        ScheduledReLoginTimer?.Stop();                      // whoever has just signed in need not do it again
        ScheduledReLogin();
    }

    static IEnumerator StartRepeatSceneFriend() => StartRepeat(FriendsRefresh, static () =>
    {
        Log.Detail("<b>[RequestSceneFriend]</b> 每10分鐘或升級時刷新好友資料&經驗寶庫");
        VelmoraMessageMgr.RequestSceneFriend(new USceneFriend(), isRefresh: true);
    });

    static IEnumerator StartRequestProductData() => StartRepeat(MallRefresh, static () =>
    {
        Log.Detail("<b>[RequestGetMallList]</b> 重複:每1小時或升級時刷新商城資料");
        VelmoraMessageMgr.RequestGetMallList(new UGetMallList(), isRefresh: true);
    });

    /// <summary>Members grow with the player, whose level decides, too, which lucky bags there are and which of them is free.</summary>
    static IEnumerator StartRepeat(float interval, Action refresh)
    {
        while (true)
        {
            var (level, next) = (PlayerData.instance.Level, GameTime.SinceStart + interval);
            while (PlayerData.instance.Level == level && GameTime.SinceStart < next)
                yield return null;
            refresh();
        }
    }

    /// <summary>Nobody is signed in any more: nothing is fetched until somebody is.</summary>
    public void StopAll()
    {
        _bootstrap?.Kill();
        _friends?.Kill();
        _mall?.Kill();
        ScheduledReLoginTimer?.Stop();
        NeedToReLogin = false;
    }
}
