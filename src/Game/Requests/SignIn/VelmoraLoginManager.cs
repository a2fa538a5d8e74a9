using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Knows how the player signs in: as a guest of this device, or with an account at Google or Facebook. It then fetches all that the game
/// needs to know of the player, and keeps that fresh. Screens decide what comes after each result.
/// </summary>
public sealed partial class VelmoraLoginManager : TSingleton<VelmoraLoginManager>
{
    const string PRENDAL_GUID = "PRENDAL_GUID", E_MAIL = "E_MAIL", MEMBER_ID = "MEMBER_ID";

    readonly OutsideAccount _facebook = new("Facebook", "FACEBOOK_ID", static settings => settings.facebook);
    readonly OutsideAccount _google = new("Google", "GOOGLE_ID", static settings => settings.google);

    /// <summary>Whether the player can sign in now.</summary>
    public bool IsReady { get; private set; }

    protected override void Created()
    {
        base.Created();
        if (IsInstance)
            Runtime.Resumed += LookAgain;
    }

    protected override void Destroyed() => Runtime.Resumed -= LookAgain;

    protected override void FirstActive() => Init();

    public void Init() => IsReady = true;

    /// <summary>Signs in the way the player did last; the reply is none when there was no last time, or the player gave up.</summary>
    public void CheckUser(Action<bool, DLogin?>? onFinish)
    {
        if (_facebook.IsChosen)
            LoginWithFB(onFinish);
        else if (_google.IsChosen)
        {
            Log.Info("以 'Google' 登入帳號");
            LoginWithGoogle(onFinish);
        }
        else if (Preferences.GetText(PRENDAL_GUID).Length > 0)
        {
            Log.Info("以 '遊客' 登入帳號");
            var request = new ULogin { Device_ID = CommonFunc.GetIntGuidString(), Email = Preferences.GetText(E_MAIL), Password = "" };
            VelmoraMessageMgr.RequestLogin(request, reply => onFinish?.Invoke(IsGood(reply), reply));
        }
        else
            onFinish?.Invoke(false, null);
    }

    /// <summary>Makes the guest account of this device, or finds it.</summary>
    public void CreateAccount(Action<bool, DCreate>? onFinish) =>
        VelmoraMessageMgr.RequestCreate(new UCreate { Device_ID = CommonFunc.GetIntGuidString() }, reply =>
        {
            if (IsGood(reply))
                Choose(null, null);
            onFinish?.Invoke(IsGood(reply), reply);
        });

    /// <summary>Next time the player signs in the same way: with this account from elsewhere, or as a guest.</summary>
    void Choose(OutsideAccount? account, OutsideUser? user)
    {
        foreach (var other in new[] { _facebook, _google })
            if (other == account)
                other.Choose(user!);
            else
                other.Unchoose();
    }

    /// <summary>Only signs in with the outside account; the callback is told whether the player did.</summary>
    public void FBSignIn(Action<bool>? onFinished) => _facebook.SignIn(user => onFinished?.Invoke(user != null));
    public void SignInWithGoogle(Action<bool>? onFinished) => _google.SignIn(user => onFinished?.Invoke(user != null));

    /// <summary>The callback is told whether there is an account here, too.</summary>
    public void LoginWithFB(Action<bool, DLogin?>? onFinished) =>
        Login(_facebook, static user => new ULogin { FB_ID = user.Id, Password = user.Proof }, onFinished);
    public void LoginWithGoogle(Action<bool, DLogin?>? onFinished) =>
        Login(_google, static user => new ULogin { Google_ID = user.Id, Email = user.Email, Password = user.Proof }, onFinished);

    /// <summary>Signs in, and makes an account when there is none here yet. The callback is told of success, and whether there is a knight.</summary>
    public void CreateAccountWithFB(Action<bool, bool>? onFinished) => LoginWithFB((hasAccount, reply) => CreateUnless(hasAccount, reply, _facebook,
        static user => new UCreate { Device_ID = CommonFunc.GetIntGuidString(), FB_ID = user.Id, Password = user.Proof }, onFinished));
    public void CreateAccountWithGoogle(Action<bool, bool>? onFinished) => LoginWithGoogle((hasAccount, reply) => CreateUnless(hasAccount, reply, _google,
        static user => new UCreate { Device_ID = CommonFunc.GetIntGuidString(), Google_ID = user.Id, Email = user.Email, Password = user.Proof }, onFinished));

    /// <summary>From now on the outside account leads to the one that is signed in.</summary>
    public void BindingAccountWithFB(Action<bool, DBind?>? onFinished) =>
        Bind(_facebook, static user => new UBind { FB_ID = user.Id, Password = user.Proof }, static bound => bound.facebook = true, onFinished);
    public void BindingAccountWithGoogle(Action<bool, DBind?>? onFinished) =>
        Bind(_google, static user => new UBind { Google_ID = user.Id, Email = user.Email, Password = user.Proof },
            static bound => bound.google = true, onFinished);

    void Login(OutsideAccount account, Func<OutsideUser, ULogin> ask, Action<bool, DLogin?>? onFinished) => account.SignIn(user =>
    {
        if (user is null)
        {
            onFinished?.Invoke(false, null);
            return;
        }

        account.Forget();                                   // until the server has taken the proof
        VelmoraMessageMgr.RequestLogin(ask(user), reply =>
        {
            account.Remember(user);
            var hasAccount = IsGood(reply) && reply.HasAccount;
            onFinished?.Invoke(hasAccount, reply);
            if (hasAccount)
                Choose(account, user);
        });
    });

    void CreateUnless(bool hasAccount, DLogin? login, OutsideAccount account, Func<OutsideUser, UCreate> ask, Action<bool, bool>? onFinished)
    {
        if (login is null || hasAccount)
        {
            onFinished?.Invoke(hasAccount, hasAccount && login!.HasUser);
            return;
        }

        account.SignIn(user =>
        {
            if (user is null)
                onFinished?.Invoke(false, false);
            else
                VelmoraMessageMgr.RequestCreate(ask(user), reply =>
                {
                    onFinished?.Invoke(IsGood(reply), false);
                    if (IsGood(reply))
                        Choose(account, user);
                });
        });
    }

    static void Bind(OutsideAccount account, Func<OutsideUser, UBind> ask, Action<BindData> mark, Action<bool, DBind?>? onFinished) => account.SignIn(user =>
    {
        if (user is null)
        {
            onFinished?.Invoke(false, null);
            return;
        }

        account.Forget();                                   // it may belong to somebody else
        VelmoraMessageMgr.RequestBind(ask(user), reply =>
        {
            account.Remember(user);
            if (IsGood(reply))
                mark(PlayerData.instance.AccountBindData);
            onFinished?.Invoke(IsGood(reply), reply);
            if (IsGood(reply))
                account.Choose(user);
        });
    });

    /// <summary>Forgets how the player signed in. The device stays known: a guest has nothing else.</summary>
    public void ClearAllCache()
    {
        StopAll();
        _google.Unchoose();
        _facebook.Unchoose();
        Preferences.Delete(MEMBER_ID);
        Preferences.Save();
    }

    /// <summary>The caller shows every failure itself.</summary>
    public void CreateKnight(UCreateUser request, Action<bool, DCreateUser>? onFinish) =>
        VelmoraMessageMgr.RequestCreateUser(request, reply => onFinish?.Invoke(IsGood(reply), reply));

    static bool IsGood(DMessageBase reply) => reply.ReturnCode == EReturnCode.RETURN_SUCCESS;
}
