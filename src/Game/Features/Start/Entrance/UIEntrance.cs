/*
 * Takes the player from the title to the town or to character creation. A touch goes through
 * OnClickStart, waits for an effect to end and has VelmoraLoginManager check the user;
 * OnCheckUserFinish then goes on, asks how to sign in or shows an error. A chosen way to sign in
 * is held back by ProcessSignIn until the terms are confirmed. Input on uiCanvasGroup is turned
 * off during the user check, the guest request and the fetching of the player's data, and back on
 * when the player has to act.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The title over the player's town: a touch signs in, the first time after a choice of how.</summary>
public sealed partial class UIEntrance : UICanvasBase
{
    public const string ASSET_NAME = "Entrance";

    const float TitleFade = 0.5f;                           // seconds
    const int NotSignedIn = 30271;                          // Message id

    public ParticleSystem Logo = null!, LogoDisappear = null!;

    /// <summary>The game's name, which comes and goes with the effects.</summary>
    public CanvasGroup Title = null!;
    public UIEntranceTouchTip TouchTip = null!;

    /// <summary>The ways to sign in, and the terms that come before the chosen one.</summary>
    public SceneObject Login = null!, Contract = null!;
    public VelmoraButton ContractConfirmBtn = null!, ContractCancelBtn = null!;
    public Label textVersion = null!;

    UISceneArgs? uiSceneArgs;

    public override bool IsPartOfScene => true;

    protected override void FirstActive()
    {
        base.FirstActive();
        Logo.Play();
        VelmoraLoginManager.instance.Init();
    }

    /// <param name="args">They hold the town behind the title.</param>
    public void Setup(UISceneArgs args)
    {
        uiSceneArgs = args;
        textVersion.Text = "ver." + Runtime.Options.Version;
        SetActive(true);
    }

    public void OnClickStart()
    {
        // A touch counts only on the bare title: not while the logo effect still plays, before the
        // login manager is ready, or with the ways to sign in or the terms open.
        if (Logo.IsPlaying || !VelmoraLoginManager.instance.IsReady || Login.ActiveSelf || Contract.ActiveSelf)
            return;
        Logo.Stop(clear: true);
        Title.FadeTo(0, TitleFade);
        LogoDisappear.Play();
        uiCanvasGroup.Interactable = false;
        TouchTip.Click();
        Run(StartCheckUser(LogoDisappear));
    }

    IEnumerator StartCheckUser(ParticleSystem effect)
    {
        // The check starts only after the vanishing effect has died out, so its answer can't put a
        // panel over it.
        yield return Wait.Until(() => !effect.IsAlive());
        VelmoraLoginManager.instance.CheckUser(OnCheckUserFinish);
    }

    /// <summary>
    /// The reply alone decides, not isSuccess: no reply, or a good one without an account, leads to
    /// the choice of how to sign in. Input comes back first, since most outcomes need a touch;
    /// FetchPlayer turns it off again.
    /// </summary>
    public void OnCheckUserFinish(bool isSuccess, DLogin? dLogin)
    {
        uiCanvasGroup.Interactable = true;
        if (dLogin is null)
            AskHowToSignIn();
        else if (dLogin.ReturnCode != EReturnCode.RETURN_SUCCESS)
        {
            var text = $"<b>[UIEntrance]</b>  處理連線失敗，ReturnCode: {dLogin.ReturnCode}";
            Log.Error(text);
            SetLogo(false);
            SetTouchTip(false);
            // The touch tip returns only when the box is closed. Hiding and showing it also runs
            // its Enabled, which undoes what Click did, so that the player is asked afresh.
            VelmoraUIRoot.instance.ShowMsgBox(false, text, () => SetTouchTip(true));
        }
        else if (dLogin.HasAccount)
        {
            Log.Detail("<b>[UIEntrance]</b>  登入成功並檢查有沒有角色資料");
            ProcessAfterLogin(dLogin.HasUser);
        }
        else
        {
            Log.Warning("<b>[UIEntrance]</b>  未創建玩家帳號，返回手動登入");
            AskHowToSignIn();
        }
    }

    void AskHowToSignIn()
    {
        SetLogin(true);
        SetLogo(false);
        SetTouchTip(false);
    }

    /// <summary>
    /// The request is sent on confirming the terms, not on this call. Input stays off after a
    /// success, because the screen is about to be left; after a failure it returns with the terms
    /// still open, so the player can confirm again or decline.
    /// </summary>
    public void GuestLogin() => ProcessSignIn(() =>
    {
        uiCanvasGroup.Interactable = false;
        VelmoraLoginManager.instance.CreateAccount((success, account) =>
        {
            if (!success)
                uiCanvasGroup.Interactable = true;
            else if (account.HasUser)
                FetchPlayer();
            else
                GotoCreateCharacterScene();
        });
    });

    public void EmailLogin(string pw) => GuestLogin();

    public void FacebookLogin() => ProcessSignIn(() => VelmoraLoginManager.instance.CreateAccountWithFB(OnSignedInElsewhere));

    public void GoogleLogin() => ProcessSignIn(() => VelmoraLoginManager.instance.CreateAccountWithGoogle(OnSignedInElsewhere));

    void OnSignedInElsewhere(bool isSuccess, bool hasUser)
    {
        if (isSuccess)
        {
            ProcessAfterLogin(hasUser);
            return;
        }
        VelmoraUIRoot.instance.ShowMsgBox(false, NotSignedIn);
        uiCanvasGroup.Interactable = true;
    }

    /// <summary>Signs in when the player agrees to the terms.</summary>
    public void ProcessSignIn(Action signinMethod)
    {
        Contract.SetActive(true);
        SetLogin(false);
        // Both buttons serve every way to sign in, so earlier handlers must go first. Otherwise
        // choosing guest, declining and then choosing Google would leave two handlers, and one
        // confirmation would start both.
        ContractConfirmBtn.OnClick.Clear();
        ContractConfirmBtn.Clicked += signinMethod;
        ContractCancelBtn.OnClick.Clear();
        ContractCancelBtn.Clicked += Decline;
    }

    void Decline()
    {
        Contract.SetActive(false);
        SetLogin(true);
    }

    /// <summary>From the terms to the ways to sign in, and from there to the title.</summary>
    public override bool StepBack()
    {
        // Returns false when there is nothing to step back from, or while input is off because a
        // request is under way.
        if (!uiCanvasGroup.Interactable || !Contract.ActiveSelf && !Login.ActiveSelf)
            return false;
        if (Contract.ActiveSelf)
            Decline();
        else
        {
            SetLogin(false);
            SetLogo(true);
            SetTouchTip(true);
        }
        return true;
    }

    public void ProcessAfterLogin(bool hasUser)
    {
        Log.Detail($"====After Login Proccessing=== --> HasUser: {hasUser}");
        if (hasUser)
            FetchPlayer();
        else
            GotoCreateCharacterScene();
        // Reported for new and known players alike, without waiting for the data that FetchPlayer
        // asks for.
        AttributionReports.OnLogin();
    }

    void FetchPlayer()
    {
        uiCanvasGroup.Interactable = false;
        VelmoraLoginManager.instance.GetAllKnightData(isSuccess => Run(GetAllUserDataFinish(isSuccess)));
    }

    public void GotoCreateCharacterScene()
    {
        Unload();
        VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(SceneName.createcharacter, playTransition: false,
            new CreateCharacterSceneArgs(isRecreate: false));
    }

    public void GotoFbClub() => VelmoraUIRoot.instance.OpenPage(NetworkConnectSettings.FanPage);

    public void SetLogin(bool show) => Login.SetActive(show);

    public void SetLogo(bool show)
    {
        Logo.SetActive(show);
        Title.SetActive(show);
        // OnClickStart fades the title to 0; without this it would come back invisible.
        Title.Alpha = 1;
        if (show)
            Logo.Play();
        else
            Logo.Pause();
    }

    public void SetTouchTip(bool show) => TouchTip.SetActive(show);
}
