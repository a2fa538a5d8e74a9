/*
 * Handles the account in the settings: shows the player's id and diamonds, binds Facebook or
 * Google, redeems gift codes and deletes the account. Requests end in callbacks that may run after
 * the screen has gone, so those that touch its controls check IsDestroyed first. Deletion starts
 * from the Confirm layout, where the toggle enables the button, and on success BeginAnew wipes the
 * local data and restarts.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Whose account this is: how it is signed in, gift codes, and its end.
public sealed partial class SettingsUI
{
    const int BindsFacebook = 1221, BindsGoogle = 1222, CodeRedeemed = 1212;    // Message ids
    const int IdCopied = 30341, NotBound = 30342, MaybeDeleted = 30343, NotDeleted = 30344;

    public Label textPlayerId = null!, textDiamond = null!, textDiamondFree = null!;
    public VelmoraButton fbSignInBtn = null!, googleSignInBtn = null!;

    /// <summary>Deletes the account, once the player has ticked that this is understood.</summary>
    public VelmoraButton confirmBtn = null!;
    public VelmoraToggle checkToggle = null!;

    /// <summary>The same one at each press: after a lost reply the server tells what came of the first.</summary>
    readonly UDelete _deletion = new();

    public SceneObject layoutSerialNumber = null!;
    public InputField serialNumberInputField = null!;

    void ShowAccount()
    {
        var player = PlayerData.instance;
        textPlayerId.Text = player.Uiid;
        (textDiamond.Text, textDiamondFree.Text) = ($"{player.Diamond}", $"{player.DiamondFree}");
    }

    void InitThirdPartyButtons()
    {
        // A service that is bound already can't be pressed; Bind calls this again when an attempt
        // has ended.
        googleSignInBtn.Interactable = !PlayerData.instance.AccountBindData.google;
        fbSignInBtn.Interactable = !PlayerData.instance.AccountBindData.facebook;
    }

    public void OnClickAccountInfoBtn(int index) => VelmoraUIRoot.instance.OpenPage(NetworkConnectSettings.FanPage);

    public void OnClickCopyPlayerId()
    {
        Log.Detail(nameof(OnClickCopyPlayerId));
        Clipboard.Text = PlayerData.instance.Uiid;
        VelmoraUIRoot.instance.ShowRewardTipUI(Messages.Text(IdCopied));
    }

    public void OnClickLoginFacebook() => Bind(BindsFacebook, VelmoraLoginManager.instance.BindingAccountWithFB);

    public void OnClickLoginGoogle() => Bind(BindsGoogle, VelmoraLoginManager.instance.BindingAccountWithGoogle);

    /// <summary>
    /// Shared by both services: question is the message to agree to, bind the login call that runs
    /// after it.
    /// </summary>
    void Bind(int question, Action<Action<bool, DBind?>> bind) => VelmoraUIRoot.instance.ShowMsgBox(true, question, () =>
    {
        VelmoraUIRoot.instance.SetConnectingUI(true);
        bind((isSuccess, _) =>
        {
            // This comes before the IsDestroyed check because the connecting display belongs to
            // the UI root, and would stay up after this screen has gone.
            VelmoraUIRoot.instance.SetConnectingUI(false);
            if (!isSuccess)
                VelmoraUIRoot.instance.ShowMsgBox(false, NotBound);
            if (IsDestroyed)
                return;
            uiCanvasGroup.Interactable = true;
            InitThirdPartyButtons();
        });
    });

    public void OnClickClearAccount() => SetupLayout(LayoutState.Confirm);

    /// <summary>
    /// StartOpen calls this too, with the toggle off, so the button is dead each time the settings
    /// open.
    /// </summary>
    public void OnCheckInfoToggle(VelmoraToggle toggle) => confirmBtn.Interactable = toggle.isOn;

    public void OnClickConfirmClearAccount() => VelmoraMessageMgr.RequestDelete(_deletion, static reply =>
    {
        // After a network error nobody here knows whether the deletion went through, so that case
        // has a message of its own.
        if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
            BeginAnew();
        else
            VelmoraUIRoot.instance.ShowMsgBox(false, reply.ReturnCode == EReturnCode.NETWORK_ERROR ? MaybeDeleted : NotDeleted);
    });

    /// <summary>Nothing of the player is left here.</summary>
    static void BeginAnew()
    {
        // The wipe comes first, so that quality and volumes are read after it and not from the old
        // player's choices. The restart comes last, once the login caches are cleared too.
        Preferences.DeleteAll();
        VelmoraSettingsBase.SetupQualityLevel();
        AudioManager.SetBgmVolume(VelmoraSettingsBase.BgmVolume);
        AudioManager.SetSoundFxVolume(VelmoraSettingsBase.SoundFxVolume);
        VelmoraLoginManager.instance.ClearAllCache();
        VelmoraMessageMgr.Restart();
    }

    public void OnClickCancelClearAccount() => SetupLayout(LayoutState.AccountInfo);

    public void OnCloseDeletionConfirm()
    {
        // Switches the two layouts directly, without SetupLayout, so the tabs stay as they are and
        // the account texts aren't filled again.
        layoutAccountInfo.SetActive(true);
        layoutConfirm.SetActive(false);
    }

    public void OnClickSerialNumber() => layoutSerialNumber.SetActive(true);

    public void OnCloseSerialNumber() => layoutSerialNumber.SetActive(false);

    public void OnSendSerialNumber() => VelmoraMessageMgr.RequestCdkey(new UCdkey { Serial_Number = serialNumberInputField.Text }, reply =>
    {
        // The field is emptied and closed from the message's own callback, by which time the
        // screen may be gone. After a failure the code stays in the field.
        if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
            VelmoraUIRoot.instance.ShowMsgBox(false, CodeRedeemed, () =>
            {
                if (IsDestroyed)
                    return;
                serialNumberInputField.Text = "";
                OnCloseSerialNumber();
            });
    });
}
