using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How a tip is opened: for as long as its button is held, or by a click until the next.</summary>
public enum ETipButtonType { PressDisplay, ClickDisplay }

/// <summary>The kinds of boards, and their templates.</summary>
public enum ETipContentType
{
    [StringValue("Tip_TextBoard")] TextBoard,
    [StringValue("Tip_WeaponAndEquipBoard")] WeaponAndEqiupBoard,
    [StringValue("Tip_GroceryBoard")] GroceryBoard,
    [StringValue("Tip_SkillBoard")] SkillBoard,
    [StringValue("Tip_MallBoard")] MallBoard,
    [StringValue("Tip_SmallIconBoard")] SmallIconBoard,
    [StringValue("Tip_BigIconBoard")] BigIconBoard,
    [StringValue("Tip_TitleTextBoard")] TitleTextBoard,
}

/// <summary>
/// A button with a tip. <see cref="TipButtonAdvanced"/> fills the boards by itself. Whoever has a board of its own gives two actions: the first fills it and
/// makes it a child of the button, hidden or not, for it is seen on the button's copy over the blurred picture; the second takes it away.
/// </summary>
public class TipButton : Button
{
    public ETipButtonType InputType;
    public bool UseBlur = true;

    /// <summary>What is seen sharp while its tip is open, where the button is only a part of it.</summary>
    public Component? Whole;

    Action<TipButton>? onShowTipUI, onHideTipUI;

    internal bool HasOwnBoard => onShowTipUI is not null;

    public void Setup(Action<TipButton>? onShowTipUI, Action<TipButton>? onHideTipUI, ETipButtonType type, bool useBlur)
    {
        (this.onShowTipUI, this.onHideTipUI) = (onShowTipUI, onHideTipUI);
        (InputType, UseBlur) = (type, useBlur);
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (InputType == ETipButtonType.PressDisplay)
            TipUI.instance.Open(this);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        if (InputType == ETipButtonType.PressDisplay)
            TipUI.instance.Close();
    }

    public override void OnPointerClick(PointerEvent e)
    {
        base.OnPointerClick(e);
        if (InputType != ETipButtonType.ClickDisplay)
            return;
        if (TipUI.instance.IsOn)
            TipUI.instance.DisableTipBoard();
        else
            TipUI.instance.Open(this);
    }

    /// <summary>The tip is about to be seen: gives the board that shows it, filled, or none.</summary>
    protected internal virtual BaseTipBoard? FillBoard(TipUI tips)
    {
        onShowTipUI?.Invoke(this);
        return null;
    }

    internal void Hidden() => onHideTipUI?.Invoke(this);
}
