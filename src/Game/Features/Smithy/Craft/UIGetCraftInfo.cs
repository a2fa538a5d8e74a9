using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Shows what has been made.</summary>
public sealed class UIGetCraftInfo : UIBlurCanvasBase
{
    public UIEquipmentDetailInfo Panel = null!;

    public void Set(Item item) => Panel.Set(item);

    public void OnClickOk() => Run(StartClose());

    public override void GoBack() => OnClickOk();

    public override void Close()
    {
        base.Close();
        SmithyButton.InScene?.OpenDoor();
    }
}
