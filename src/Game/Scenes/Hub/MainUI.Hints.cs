using Velmora.Engine;

namespace Velmora.Game;

// Hints on the buttons, the blessings in force, and what waits in the vault.
public sealed partial class MainUI
{
    const string HintAsset = "mainuitip_panel";

    /// <summary>The two faces of the switch for the hints.</summary>
    public SceneObject BtnTipOff = null!, BtnTipOn = null!;
    public SceneObject addIconPanel = null!;

    /// <summary>Copied for each blessing.</summary>
    public MainUIAddIcon iconModule = null!;

    [Authored] ExpVaultHint _expVaultHint = null!, _expVaultFullHint = null!;

    readonly Dictionary<string, MainUIAddIcon> _addIconList = [];
    bool _hasAskedForHints;

    /// <summary>None until it has been loaded.</summary>
    [field: NotCopied] public MainUITip? MainUITip { get; private set; }

    public void InitMainUITip()
    {
        if (_hasAskedForHints)
            return;
        _hasAskedForHints = true;
        Run(GetOrAdd<AssetKeeper>().Load<SceneObject>(ASSETBUNDLE_NAME, HintAsset, template =>
        {
            MainUITip = template.Copy(Object).Get<MainUITip>()!;
            MainUITip.Init(VelmoraSettingsBase.MainUITipOn);
            UpdateBtnTip(VelmoraSettingsBase.MainUITipOn);
            ShowMainUITip();
        }));
    }

    /// <summary>Not while a lesson or a thing in the scene has the player's attention.</summary>
    public void ShowMainUITip()
    {
        if (GetUI<GuideUI>() is not { IsActive: true } && VelmoraCamera.instance is not { IsAway: true })
            MainUITip?.ShowTip(VelmoraSceneManager.instance.CurScene);
    }

    public void HideMainUITip() => MainUITip?.HideTip();

    /// <summary>Turns the hints off or on for good.</summary>
    public void SetMainUITip()
    {
        if (MainUITip is null)
            return;
        var isOn = !MainUITip.IsShowTip;
        MainUITip.SetActive(isOn);
        UpdateBtnTip(isOn);
        VelmoraSettingsBase.MainUITipOn = isOn;
    }

    void UpdateBtnTip(bool _isNowOn)
    {
        BtnTipOff.SetActive(_isNowOn);
        BtnTipOn.SetActive(!_isNowOn);
    }

    void OnSetMainUITip(bool isShown)
    {
        if (isShown)
            ShowMainUITip();
        else
            HideMainUITip();
    }

    /// <summary>One icon for each blessing.</summary>
    public void UpdateAddIcon()
    {
        _addIconList.Clear();
        addIconPanel.DestroyChildren();
        foreach (var blessing in PlayerData.instance.ListNpcBuff)
        {
            var icon = iconModule.Copy(addIconPanel);
            icon.Set(blessing);
            _addIconList[$"{blessing.buff_id}"] = icon;
        }
    }

    void OnCheckExpVault(bool holdsSome) => _expVaultHint.SetActive(holdsSome);

    void OnCheckExpVaultFull(bool isFull) => _expVaultFullHint.SetActive(isFull);
}
