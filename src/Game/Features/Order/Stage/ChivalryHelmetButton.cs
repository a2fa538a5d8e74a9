/*
 * Switches one of two head flags of the knight on stage, and makes the figure and the button
 * follow. Set has to come first, since everything else reads the stage and the panel from it. A
 * click flips the flag of the current panel, while RefreshHelmetStuff only reads it; both end in
 * SetupBtnChangeHelmet.
 */
using System.Collections;
using Velmora.Engine;
using static Velmora.Game.ChivalryUI;

namespace Velmora.Game;

/// <summary>Shows or hides what the knight wears on its head: beside its armour the helmet, beside the wardrobe the head of its suit.</summary>
public sealed class ChivalryHelmetButton : VelmoraButton
{
    const int HideHelmet = 11002, ShowHelmet = 11003, HideHeadWear = 30301, ShowHeadWear = 30302;       // Message ids

    ChivalryStage _stage = null!;
    SideLayout curSideLayout;

    public Label changeHelmetText = null!;
    public SceneObject HelmetOff = null!;

    /// <summary>The knight looks different, because the player wants it so.</summary>
    public event Action? Changed;

    bool IsSuit => curSideLayout == SideLayout.Fasion;

    /// <summary>
    /// A value of 1 means worn. ChangeAtOnce also writes to PlayerData, so a figure dressed anew
    /// keeps the choice.
    /// </summary>
    bool enableHelmet
    {
        get => _stage.Display.equipment_head == 1;
        set => _stage.Displays.ChangeAtOnce(_stage.Uid, display => display.equipment_head = value ? 1 : 0);
    }

    bool enableHeadWear
    {
        get => _stage.Display.fashion_head == 1;
        set => _stage.Displays.ChangeAtOnce(_stage.Uid, display => display.fashion_head = value ? 1 : 0);
    }

    protected override void Created()
    {
        base.Created();
        Clicked += OnClickChangeHelmet;
    }

    public void Set(ChivalryStage stage, SideLayout layout)
    {
        (_stage, curSideLayout) = (stage, layout);
        if (!IsSuit)                                                // there it depends on the suit
            SetActive(layout == SideLayout.Equip);
    }

    public IEnumerator RefreshHelmetStuff(bool updateAvatar)
    {
        // A figure still on its way can't take the change, so this waits for it.
        if (updateAvatar)
            yield return Wait.Until(() => _stage.IsReady);
        SetupBtnChangeHelmet(updateAvatar);
    }

    public void OnClickChangeHelmet()
    {
        if (!_stage.IsReady)
            return;
        if (IsSuit)
            enableHeadWear = !enableHeadWear;
        else
            enableHelmet = !enableHelmet;
        // Only a click hands over Changed; a mere refresh doesn't raise it.
        SetupBtnChangeHelmet(updateAvatar: true, Changed);
    }

    public void SetupBtnChangeHelmet(bool updateAvatar, Action? then = null)
    {
        var toggle = IsSuit ? enableHeadWear : enableHelmet;
        HelmetOff.SetActive(!toggle);
        // Names what the next click does: with the helmet on, it is HideHelmet.
        changeHelmetText.Text = Messages.Text(IsSuit ? toggle ? HideHeadWear : ShowHeadWear : toggle ? HideHelmet : ShowHelmet);
        // Has to come before the check of ActiveSelf below, which leaves the figure alone when the
        // button is hidden.
        SetActive(IsSuit ? _stage.SuitFor(curSideLayout) is not null : curSideLayout == SideLayout.Equip);
        if (!updateAvatar || !Object.ActiveSelf || _stage.Avatar is not { IsAvatarLoading: false } knight)
            return;
        if (IsSuit)
            knight.SetupFashionHead(toggle, then);
        else
            knight.EnableHairItem(toggle, then);
    }
}
