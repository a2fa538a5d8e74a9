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
    const int GoOnThere = 30051, NoBrowser = 30052, ShowAgain = 30053, Cancel = 30054;      // Message ids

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

    /// <summary>
    /// Opens the provider's page in the browser, unless the player was there lately. Calls back with none when the player gives up or it fails.
    /// </summary>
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
        var usual = Messages.Text(GoOnThere, name);
        var page = new SignInPage(settings(NetworkConnectSettings.Instance),
            ownPage: new Uri(new Uri(NetworkConnectSettings.Server), $"/signin/{name.ToLowerInvariant()}"));
        page.NotShown = address =>
        {
            Clipboard.Text = address;
            AskToGoOn(Messages.Text(NoBrowser));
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

        void AskToGoOn(string text) => question =
            VelmoraUIRoot.instance.ShowNetworkMsgBox(text, ShowPage, running.Cancel, Messages.Text(ShowAgain), Messages.Text(Cancel));

        void ShowPage()
        {
            AskToGoOn(usual);
            page.Show();
        }
    }
}
