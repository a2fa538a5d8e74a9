/*
 * Fills one blessing icon, which MainUI.UpdateAddIcon copies afresh for every buff in force, and
 * runs the blinking hint that MainUI switches on and off for the vault; the two components share
 * no state.
 */
using System.Globalization;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A blessing in force; a touch tells what it does, and until when.</summary>
public sealed class MainUIAddIcon : Component
{
    public Image MainPic = null!;
    public BuffIcon Icon = null!;
    public TipButtonAdvanced TipBtn = null!;

    public void Set(NpcBuffData _npcBuff)
    {
        SetActive(true);
        Icon.Set(_npcBuff.buff_id, false);
        var until = VelmoraFormula.UnixTimeToLocalDateTime(_npcBuff.deadline).ToString("g", CultureInfo.CurrentCulture);
        // A buff id without a table row gives null here, which prints as nothing: the board then
        // still shows the end time.
        TipBtn.SetupTextBoard($"{VelmoraTable.Buff.Get(_npcBuff.buff_id)?.tip_content}\n\n{until}", new(0, -145), ETipButtonType.ClickDisplay, useBlur: true);
        Object.Name = $"{Name}_[{_npcBuff.buff_id}]";
        MainPic.IsEnabled = true;
    }
}

/// <summary>Pulses on the button of the vault while something waits there.</summary>
public sealed class ExpVaultHint : Component
{
    const float PulseTime = 0.5f;                                   // seconds

    [Authored] CanvasGroup _img = null!;
    Tween? _pulse;

    /// <summary>
    /// The loop is endless, one second there and back, so it has to be paused while hidden and
    /// killed at the end.
    /// </summary>
    protected override void FirstActive() => _pulse = _img.FadeTo(0, PulseTime).WithEase(Ease.InOutQuart).WithLoops(-1, Loop.Yoyo);

    protected override void Enabled() => _pulse?.Resume();

    protected override void Disabled() => _pulse?.Pause();

    protected override void Destroyed() => _pulse?.Kill();
}
