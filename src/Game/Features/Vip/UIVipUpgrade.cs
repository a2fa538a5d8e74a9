/*
 * Shows the old and new VIP badge and a row for each level gained, then fades out and calls back.
 * Open fills the screen through SetUI, marks the rise as told and starts CountDownLocker, which
 * holds off taps. StartClose runs the caller's action after the fade.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Tells that the VIP level has risen, and what each new level brings.</summary>
public sealed class UIVipUpgrade : UIRewardsBase, IFollowUp
{
    public const string ASSET_NAME = "UIVipUpgrade";

    public Label OldName = null!, OldLevel = null!, NewName = null!, NewLevel = null!;

    /// <summary>The row that is copied.</summary>
    public UIVipLevelInfo RewardModel = null!;

    /// <summary>Seconds in which a tap that was meant for something else does nothing.</summary>
    public float LockInputDuration = 1;

    Action? OnComplete;
    bool IsLocking = true;

    public void Open(Action? onComplete)
    {
        OnComplete = onComplete;
        Open();
        SetUI();
        var player = PlayerData.instance;
        if (!player.IsVipUpgrade)
            Log.Warning("<b>[UIVipUpgrade]</b>  你的VIP沒有升級不需要開此UI，開啟UI前先檢查=> UIVipUpgrade.IsUpgrade");
        // Has to come after SetUI, which still needs the old level for its badge and rows. From
        // here on both levels are equal.
        player.OldVipLevel = player.VipLevel;
        Run(CountDownLocker());
    }

    protected override void FirstActive()
    {
        base.FirstActive();
        VelmoraMessageMgr.RequestGetVip(new UGetVip());
    }

    void SetUI()
    {
        var (before, now) = (PlayerData.instance.OldVipLevel, PlayerData.instance.VipLevel);
        VipBadges.Show(OldName, OldLevel, VelmoraTable.Vip.Get(before));
        VipBadges.Show(NewName, NewLevel, VelmoraTable.Vip.Get(now));
        // Rising from 3 to 5 gives Range(4, 2), the rows 4 and 5. Max keeps the count from going
        // below zero, on which Range would throw.
        ScrollView.AddReward([.. Enumerable.Range(before + 1, Math.Max(0, now - before)).Select(Row)]);
    }

    UIRect Row(int level)
    {
        var row = RewardModel.Copy(Object, active: false);
        row.Set(level);
        return row.Get<UIRect>()!;
    }

    IEnumerator CountDownLocker()
    {
        yield return Wait.Seconds(LockInputDuration);
        IsLocking = false;
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (!IsLocking)
            base.OnPointerClick(e);
    }

    public override IEnumerator StartClose()
    {
        uiCanvasGroup.Interactable = false;
        yield return FadeOut(CLOSE_TIME);
        OnComplete?.Invoke();
    }
}
