/*
 * Opens, fades and closes the settings, and switches between four layouts under three tabs.
 * SetupLayout shows one layout, lights its tab and fills in the present values. Quality, vibration
 * and volumes live in VelmoraSettingsBase: the handlers write them there, and the buttons and
 * labels are redrawn from there. The credits take two steps, as BlurBehind is called first and
 * OnUpdateBlurUITexture shows them when it receives the picture.
 */
using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The settings in three tabs: how the game looks and sounds, what it is, and whose account this is.</summary>
public sealed partial class SettingsUI : UICanvasBase
{
    public const string ASSET_NAME = "ui_settings";

    const float FadeTime = 0.3f;
    const int VersionText = 1008;                                   // Message id
    const int Credits = 6;                                          // among the buttons of the game's information
    const int Notches = 20;                                         // on the way of a slider, each with its tick

    /// <summary>
    /// The numbers count: tab indexes are cast to this, so the first three must keep the order of
    /// listTab. Confirm must stay behind AccountInfo, whose tab it shares.
    /// </summary>
    public enum LayoutState { GameSettings, GameInfo, AccountInfo, Confirm }

    /// <summary>One for each <see cref="LayoutState"/>.</summary>
    public SceneObject layoutGameSettings = null!, layoutGameInfo = null!, layoutAccountInfo = null!, layoutConfirm = null!;

    /// <summary>Of each pair, the one that can't be pressed is what holds now.</summary>
    public VelmoraButton qualityOn = null!, qualityOff = null!, vibrationOn = null!, vibrationOff = null!;
    public Slider sliderVolumeBgm = null!, sliderVolumeSoundFx = null!;
    public Label textVolumeBgm = null!, textVolumeSoundFx = null!;
    public VelmoraToggle[] listTab = [];

    public Label textVersion = null!, textLocation = null!, textLanguage = null!;

    /// <summary>Who made it, over a blurred picture of everything.</summary>
    public SceneObject layoutCredit = null!;
    public RawImage imageCreditBg = null!;

    protected override void Created()
    {
        base.Created();
        sliderVolumeBgm.Changed += OnVolumeBgmValueChanged;
        sliderVolumeSoundFx.Changed += OnVolumeSoundFxValueChanged;
    }

    public override IEnumerator StartOpen()
    {
        // Prompts in the scene are off while the settings are open; StartClose turns them on
        // again.
        PromptCacheMgr.Instance.Set3DPrompt(false);
        Run(StartOpenWithTab((int)LayoutState.GameSettings));
        checkToggle.isOn = false;
        OnCheckInfoToggle(checkToggle);
        InitThirdPartyButtons();
        // StartOpen doesn't wait for the fade, which goes on in the routine started above.
        yield break;
    }

    public IEnumerator StartOpenWithTab(int tab)
    {
        BlurScene();
        SetupLayout((LayoutState)tab);
        Open();
        uiCanvasGroup.Alpha = 0.01f;
        uiCanvasGroup.FadeTo(1, FadeTime);
        yield return Wait.Seconds(FadeTime);
        // The wait and the fade are timed apart, so the end value is set outright.
        uiCanvasGroup.Alpha = 1;
    }

    public override IEnumerator StartClose()
    {
        PromptCacheMgr.Instance.Set3DPrompt(true);
        SharpenScene();
        uiCanvasGroup.FadeTo(0, FadeTime);
        // Closing without this wait would cut off the fade.
        yield return Wait.Seconds(FadeTime);
        Close();
    }

    public void SetupLayout(LayoutState layoutState)
    {
        layoutGameSettings.SetActive(layoutState == LayoutState.GameSettings);
        layoutGameInfo.SetActive(layoutState == LayoutState.GameInfo);
        layoutAccountInfo.SetActive(layoutState == LayoutState.AccountInfo);
        layoutConfirm.SetActive(layoutState == LayoutState.Confirm);
        // Confirm has no tab of its own: Min(3, 2) = 2 keeps the account tab lit.
        for (var i = 0; i < listTab.Length; i++)
            listTab[i].isOn = i == Math.Min((int)layoutState, (int)LayoutState.AccountInfo);
        if (layoutState == LayoutState.GameSettings)
            ShowSettings();
        else if (layoutState == LayoutState.GameInfo)
            textVersion.Text = Messages.Text(VersionText, Runtime.Options.Version);
        else if (layoutState == LayoutState.AccountInfo)
            ShowAccount();
    }

    void ShowSettings()
    {
        UpdateSwitches();
        // This only displays what is stored. Going through Changed would run the volume handlers,
        // which store the value again and can play the tick.
        sliderVolumeBgm.SetQuietly(VelmoraSettingsBase.BgmVolume);
        sliderVolumeSoundFx.SetQuietly(VelmoraSettingsBase.SoundFxVolume);
        ShowVolumes();
    }

    void UpdateSwitches()
    {
        // The button of the present state is dead, so a press can only mean the other one. That is
        // why the click handlers just flip the value, whichever button called them.
        var isHigh = VelmoraSettingsBase.QualityLevel == VelmoraSettingsBase.VelmoraQuality.High;
        (qualityOn.Interactable, qualityOff.Interactable) = (!isHigh, isHigh);
        (vibrationOn.Interactable, vibrationOff.Interactable) = (!VelmoraSettingsBase.Vibration, VelmoraSettingsBase.Vibration);
    }

    void ShowVolumes()
    {
        // Volumes are shares of 1 and are shown as rounded percentages: 0.456 reads 46.
        textVolumeBgm.Text = $"{VelmoraSettingsBase.BgmVolume * 100:0}";
        textVolumeSoundFx.Text = $"{VelmoraSettingsBase.SoundFxVolume * 100:0}";
    }

    public void OnClickTabBtn(int index) => SetupLayout((LayoutState)index);

    public void OnClickQualityBtn()
    {
        VelmoraSettingsBase.QualityLevel = VelmoraSettingsBase.QualityLevel == VelmoraSettingsBase.VelmoraQuality.High
            ? VelmoraSettingsBase.VelmoraQuality.Low : VelmoraSettingsBase.VelmoraQuality.High;
        UpdateSwitches();
    }

    public void OnClickVibrationBtn()
    {
        VelmoraSettingsBase.Vibration = !VelmoraSettingsBase.Vibration;
        UpdateSwitches();
    }

    public void OnVolumeBgmValueChanged(float value)
    {
        VelmoraSettingsBase.BgmVolume = value;
        AudioManager.SetBgmVolume(value);
        ShowVolumes();
    }

    public void OnVolumeSoundFxValueChanged(float value)
    {
        // The old volume is needed here, so this must come before the setting is overwritten. From
        // 0.52 to 0.54 both values fall in notch 10 (10.4 and 10.8) and nothing sounds; 0.56 gives
        // 11.2, notch 11, and ticks.
        var isNext = (int)(value * Notches) != (int)(VelmoraSettingsBase.SoundFxVolume * Notches);
        VelmoraSettingsBase.SoundFxVolume = value;
        AudioManager.SetSoundFxVolume(value);
        if (isNext)
            PlayUiSound("slide");                                   // as loud as sounds are now
        ShowVolumes();
    }

    public void OnClickGameInfoBtn(int index)
    {
        if (index == Credits)
            BlurBehind();
        else
            VelmoraUIRoot.instance.OpenPage(NetworkConnectSettings.FanPage);
    }

    /// <summary>
    /// The picture is set before the layout is shown, so the credits don't appear over an old or
    /// empty background.
    /// </summary>
    protected override void OnUpdateBlurUITexture(Texture picture)
    {
        imageCreditBg.Texture = picture;
        layoutCredit.SetActive(true);
    }

    public void OnClickCreditOkBtn() => layoutCredit.SetActive(false);

    public void OnClickCloseBtn() => Run(StartCloseAndUnload());

    public override void GoBack() => OnClickCloseBtn();

    public override bool StepBack()
    {
        // One layer closes at each step, the credits before the code entry and the deletion. False
        // means that only a plain tab is left, and the caller decides what happens then.
        if (layoutCredit.ActiveSelf)
            OnClickCreditOkBtn();
        else if (layoutSerialNumber.ActiveSelf)
            OnCloseSerialNumber();
        else if (layoutConfirm.ActiveSelf)
            OnClickCancelClearAccount();
        else
            return false;
        return true;
    }
}
