using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Somebody who has signed in elsewhere.</summary>
/// <param name="Proof">Signed by the provider: it shows the game server who this is.</param>
/// <param name="Until">From then on the proof is worth nothing.</param>
sealed record OutsideUser(string Id, string Email, string Proof, DateTimeOffset Until);

/// <summary>Signing in with an account at one provider.</summary>
/// <param name="preference">Where it is kept that the player signs in this way.</param>
sealed class OutsideAccount(string name, string preference, Func<NetworkConnectSettings, SignInProvider> settings)
{
    static readonly TimeSpan Spare = TimeSpan.FromMinutes(1);

    OutsideUser? _user;
    CancellationTokenSource? _running;

    public bool IsChosen => Preferences.GetText(preference).Length > 0;

    public void Choose(OutsideUser user)
    {
        Preferences.Set(preference, user.Id);
        Preferences.Save();
    }

    public void Unchoose()
    {
        Preferences.Delete(preference);
        Forget();
    }

    public void Remember(OutsideUser user) => _user = user;

    public void Forget() => _user = null;

    /// <summary>Opens the provider's page in the browser, unless the player was there lately. Calls back with none when the player gives up or it fails.</summary>
    public void SignIn(Action<OutsideUser?> onFinished)
    {
        if (_user != null && _user.Until > Clock.UtcNow + Spare)
        {
            onFinished(_user);
            return;
        }

        _running?.Cancel();
        var running = _running = new CancellationTokenSource();
        var game = VelmoraMessageMgr.Restarts;
        var usual = $"請在瀏覽器中完成 {name} 登入，\n完成後會自動回到遊戲。";
        var page = new SignInPage(settings(NetworkConnectSettings.Instance), ownPage: new Uri(new Uri(NetworkConnectSettings.Server), $"/signin/{name.ToLowerInvariant()}"));
        page.NotShown = address =>
        {
            Clipboard.Text = address;
            AskToGoOn("這裡打不開瀏覽器。登入網址已複製，\n請貼到瀏覽器中繼續。");
        };
        VelmoraUIRoot.instance.SetConnectingUI(false);
        NetworkQuestion? question = null;
        AskToGoOn(usual);
        MainThread.Await(Task.Run(() => page.SignIn(running.Token)), result =>
        {
            VelmoraUIRoot.instance.uiNetworkMsgBox.Withdraw(question);
            if (running == _running)
                Runtime.ComeToFront();

            _user = result.IsCompletedSuccessfully ? result.Result : null;
            if (_user != null)
                Log.Info($"::{name} SignIn:: {name} SignIn Success");
            else if (running.IsCancellationRequested)
                Log.Warning($"::{name} SignIn:: {name} SignIn Has Been Canceled!!");
            else
                Log.Error($"::{name} SignIn:: {name} SignIn Progress Went Wrong: {result.Exception?.InnerException?.Message}");
            if (game == VelmoraMessageMgr.Restarts)
                onFinished(_user);
        });

        void AskToGoOn(string text) => question = VelmoraUIRoot.instance.ShowNetworkMsgBox(text, ShowPage, running.Cancel, "重開網頁", "取消");

        void ShowPage()
        {
            AskToGoOn(usual);
            page.Show();
        }
    }
}
