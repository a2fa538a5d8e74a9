/*
 * Shows the player's name, level, balance and portrait over the hub, and fades out and in as other
 * screens come and go. Created subscribes to the player's events and fills the labels once by
 * hand; afterwards the handlers keep them current. SetSceneUI decides whether the screen steps
 * aside through StartClose or returns through StartOpen after a pause. Both work on the same
 * canvas group, so each kills the other's fade first, and _comingBack holds the return that may
 * still be waiting.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Lies over every hub scene: who the player is, what is in force, and the way to all features. It steps aside while another screen is open there.</summary>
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

    protected override void Created()
    {
        base.Created();
        SubscribeEvent(EventID.SetSceneUI, OnSetLoungeBarSceneUI);
        SubscribeEvent(EventID.PlayerDataLevel, OnPlayerDataLevel);
        SubscribeEvent(EventID.PlayerDataExp, OnPlayerDataExp);
        SubscribeEvent(EventID.PlayerDataDiamondFree, OnPlayerDataDiamond);
        SubscribeEvent(EventID.PlayerDataZelPoint, OnPlayerDataZelPoint);
        SubscribeEvent(EventID.PlayerDataListContract, OnPlayerDataListContract);
        SubscribeEvent(EventID.UpdateBlurUITexture, OnUpdateBlurUITexture);
        SubscribeEvent(EventID.SetMainUITip, OnSetMainUITip);
        SubscribeEvent(EventID.SetExpVaultHint, OnCheckExpVault);
        SubscribeEvent(EventID.SetExpVaultFullHint, OnCheckExpVaultFull);

        var player = PlayerData.instance;
        nameText.Text = player.Name;
        imageJob.Symbol = player.Knight.Job.ToString();
        // The handlers read PlayerData and not their args, so an empty array will do. Experience
        // is set directly instead, because its handler passes true where the first filling needs
        // false.
        OnPlayerDataLevel([]);
        expBar.SetValue(VelmoraFormula.ExpToPercent(player.Exp), false);
        OnPlayerDataDiamond([]);
        OnPlayerDataZelPoint([]);
        OnPlayerDataListContract([]);
    }

    protected override void FirstActive()
    {
        base.FirstActive();
        // Both hints are sent with their present state, as the events otherwise tell only of
        // changes.
        EventManager.Send(EventID.SetExpVaultHint, PlayerData.instance.ExpTankSum > 0);
        EventManager.Send(EventID.SetExpVaultFullHint, PlayerData.instance.IsExpTankFull);
        ShowWhatIsOpen();
        UpdateAllPrompts();
    }

    /// <summary>
    /// The picture may arrive after this screen is destroyed, and then nobody else would dispose of
    /// it. A null leaves the sign or the earlier portrait in place.
    /// </summary>
    void ShowPortrait(Texture? portrait)
    {
        if (IsDestroyed)
            portrait?.Dispose();
        else if (portrait is not null)
        {
            imagePortrait.Texture?.Dispose();
            (imagePortrait.Texture, imagePortrait.IsEnabled) = (portrait, true);
            imageJob.SetActive(false);
        }
    }

    void OnPlayerDataLevel(object?[] args) => levelText.Text = $"Lv  {PlayerData.instance.Level}";

    void OnPlayerDataExp(object?[] args) => expBar.SetValue(VelmoraFormula.ExpToPercent(PlayerData.instance.Exp), true);

    void OnPlayerDataDiamond(object?[] args) => moneyText.Text = $"{PlayerData.instance.DiamondAll:#,0}";

    /// <summary>
    /// Whole division: levels 0 to 4 give tier 0, level 12 gives tier 2.
    /// </summary>
    void OnPlayerDataZelPoint(object?[] args) => imageVip.Tier = PlayerData.instance.VipLevel / LevelsOfBadge;

    void OnSetLoungeBarSceneUI(object?[] args)
    {
        // A return still waiting out its pause would otherwise fade in over the screen that has
        // just opened.
        _comingBack?.Kill();
        // Only NONE as the first argument brings this screen back; anything else, even an empty
        // array, puts it aside.
        _isAside = args is not [SceneUI.NONE, ..];
        if (_isAside)
            Run(StartClose());
        else
        {
            _comingBack = Run(StartOpen());
            ModelButton.ZoomOutMainCamera();
        }
    }

    public override void Open()
    {
        UpdateAddIcon();
        // While another screen has the hub, a call from the scene must not bring this one up; the
        // next NONE does that.
        if (!_isAside)
            FadeIn();
    }

    public override IEnumerator StartOpen()
    {
        yield return Wait.Seconds(Pause);
        FadeIn();
    }

    void FadeIn()
    {
        // Stops a fade-out under way. StartClose then finds its fade incomplete and leaves the
        // screen open.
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
        // Forgets who had the hub, so that Open in the next scene shows this screen again.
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
