using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Lies over every hub scene: who the player is, and the way to all features. It steps aside while another screen is open there.</summary>
public sealed partial class MainUI : UICanvasBase
{
    public const string ASSET_NAME = "MainUI";

    const float FadeTime = 0.3f, Pause = 0.5f;                      // seconds

    public Label levelText = null!, nameText = null!, moneyText = null!;

    protected override void Created()
    {
        base.Created();
        SubscribeEvent(EventID.SetSceneUI, OnSetLoungeBarSceneUI);
        SubscribeEvent(EventID.PlayerDataLevel, OnPlayerDataLevel);
        SubscribeEvent(EventID.PlayerDataDiamondFree, OnPlayerDataDiamond);
        nameText.Text = PlayerData.instance.Name;
        OnPlayerDataLevel([]);
        OnPlayerDataDiamond([]);
    }

    void OnPlayerDataLevel(object?[] args) => levelText.Text = $"Lv  {PlayerData.instance.Level}";

    void OnPlayerDataDiamond(object?[] args) => moneyText.Text = $"{PlayerData.instance.DiamondAll:#,0}";

    void OnSetLoungeBarSceneUI(object?[] args)
    {
        if (args is [SceneUI.NONE, ..])
        {
            Run(StartOpen());
            ModelButton.ZoomOutMainCamera();
        }
        else
            Run(StartClose());
    }

    public override void Open() => FadeIn();

    public override IEnumerator StartOpen()
    {
        yield return Wait.Seconds(Pause);
        FadeIn();
    }

    void FadeIn()
    {
        uiCanvasGroup.Alpha = 0;
        base.Open();
        uiCanvasGroup.FadeTo(1, FadeTime);
    }

    public override IEnumerator StartClose()
    {
        yield return uiCanvasGroup.FadeTo(0, FadeTime);
        Close();
    }

    public void InitMainUITip() { }
    public void ShowMainUITip() { }
    public void HideMainUITip() { }
}
