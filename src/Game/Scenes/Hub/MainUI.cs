using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// Lies over every hub scene: who the player is, what is in force, and the way to all features. It steps aside while another screen is open there.
/// </summary>
public sealed partial class MainUI : UICanvasBase
{
    public const string ASSET_NAME = "MainUI";

    const float FadeTime = 0.3f, Pause = 0.5f;                      // seconds
    const int LevelsOfBadge = 5;

    public Label levelText = null!, nameText = null!, moneyText = null!;
    public UIBar expBar = null!;

    /// <summary>A better star for every five VIP levels.</summary>
    public Stars imageVip = null!;

    /// <summary>The sign of the class, until there is a portrait.</summary>
    public Sign imageJob = null!;
    public RawImage imagePortrait = null!;

    Routine? _comingBack;
    bool _isAside;                                                  // another screen has the hub

    public override bool IsPartOfScene => true;
    public override bool IsHub => true;

    protected override void Created()
    {
        base.Created();
        SubscribeEvent(EventID.SetSceneUI, OnSetLoungeBarSceneUI);
        SubscribeEvent(EventID.PlayerDataLevel, OnPlayerDataLevel);
        SubscribeEvent(EventID.PlayerDataExp, OnPlayerDataExp);
        SubscribeEvent(EventID.PlayerDataDiamondFree, OnPlayerDataDiamond);
        SubscribeEvent(EventID.PlayerDataZelPoint, OnPlayerDataZelPoint);
        SubscribeEvent(EventID.PlayerDataListContract, OnPlayerDataListContract);
        SubscribeEvent(EventID.SetMainUITip, OnSetMainUITip);
        SubscribeEvent(EventID.SetExpVaultHint, OnCheckExpVault);
        SubscribeEvent(EventID.SetExpVaultFullHint, OnCheckExpVaultFull);

        MakeButtons();
        var player = PlayerData.instance;
        nameText.Text = player.Name;
        imageJob.Symbol = player.Knight.Job.ToString();
        OnPlayerDataLevel(player.Level);
        expBar.SetValue(VelmoraFormula.ExpToPercent(player.Exp), false);
        OnPlayerDataDiamond(player.DiamondFree);
        OnPlayerDataZelPoint(player.ZelPoint);
        OnPlayerDataListContract(player.ListContract);
    }

    protected override void FirstActive()
    {
        base.FirstActive();
        EventManager.Send(EventID.SetExpVaultHint, PlayerData.instance.ExpTankSum > 0);
        EventManager.Send(EventID.SetExpVaultFullHint, PlayerData.instance.IsExpTankFull);
    }

    void ShowPortrait(Texture? portrait)
    {
        if (portrait is null)
            return;                                                 // the old one stays
        OwnPicture.Show(imagePortrait, portrait);
        imageJob.Alive()?.SetActive(false);
    }

    void OnPlayerDataLevel(int level) => levelText.Text = $"Lv  {level}";

    void OnPlayerDataExp(int exp) => expBar.SetValue(VelmoraFormula.ExpToPercent(exp), true);

    void OnPlayerDataDiamond(int free) => moneyText.Text = $"{PlayerData.instance.DiamondAll:N0}";

    void OnPlayerDataZelPoint(int points) => imageVip.Tier = PlayerData.instance.VipLevel / LevelsOfBadge;

    void OnSetLoungeBarSceneUI(SceneUI opened)
    {
        var wasAside = _isAside;
        _isAside = opened != SceneUI.NONE;
        if (_isAside)
        {
            _comingBack?.Kill();
            Run(StartClose());
            return;
        }
        if (wasAside || !IsActive)                                  // else something has closed that lay over it
        {
            _comingBack?.Kill();
            _comingBack = Run(StartOpen());
        }
        ModelButton.ZoomOutMainCamera();
    }

    public override void Open()
    {
        if (!_isAside)
            FadeIn();
    }

    public override IEnumerator StartOpen()
    {
        yield return Wait.Seconds(Pause);
        FadeIn();
    }

    /// <summary>Meanwhile something may have opened, or wait no more.</summary>
    void FadeIn()
    {
        UpdateAddIcon();
        UpdateBtnLockState();
        UpdateAllPrompts();
        Tween.Kill(uiCanvasGroup);
        uiCanvasGroup.Alpha = 0;
        base.Open();
        uiCanvasGroup.FadeTo(1, FadeTime);
        if (PlayerData.instance.Uid.Length > 0)
            AvatarSnapshot.instance.GetOrCreateSnapshot(PlayerData.instance, ShowPortrait);     // the knight may look different now
    }

    /// <summary>Whoever closes it goes elsewhere: it doesn't come back there by itself.</summary>
    public override void Close()
    {
        _comingBack?.Kill();
        _isAside = false;
        base.Close();
    }

    public override IEnumerator StartClose()
    {
        Tween.Kill(uiCanvasGroup);
        var fade = uiCanvasGroup.FadeTo(0, FadeTime);
        yield return fade;
        if (fade.IsComplete)                                        // nobody has called it back meanwhile
            base.Close();
    }
}
