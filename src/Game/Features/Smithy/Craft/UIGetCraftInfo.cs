/*
 * Fills the detail panel with a finished item and borrows the smithy's model texture for the
 * picture beside it; closing clears that model and opens the smithy door again.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Shows what has been made; a weapon turns beside its values.</summary>
public sealed class UIGetCraftInfo : UIBlurCanvasBase
{
    const float Width = 620, LongWidth = 1172;

    public UIEquipmentDetailInfo Panel = null!;
    public RawImage Model = null!;

    UISmithy? _smithy;

    public void Set(Item item)
    {
        Panel.Set(item);
        Panel.Get<UIRect>()!.Width = Panel.IsLong ? LongWidth : Width;
        _smithy = Object.GetAbove<UISmithy>();
        // Relies on the order of ItemType: types up to FIST_CLAWS count as weapons, and for others
        // id 0 is passed and the picture hidden.
        var isWeapon = item.Type <= ItemType.FIST_CLAWS;
        _smithy?.Show(isWeapon ? item.ItemId : 0);
        Model.Texture = _smithy?.Model.Texture;
        Model.SetActive(isWeapon);
    }

    public void OnClickOk() => Run(StartClose());

    public override void GoBack() => OnClickOk();

    public override void Close()
    {
        base.Close();
        _smithy?.Show(0);
        SmithyButton.InScene?.OpenDoor();
    }
}
