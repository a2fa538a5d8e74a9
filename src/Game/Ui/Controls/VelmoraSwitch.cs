using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A plain toggle that is heard when it is touched. <c>&lt;VelmoraSwitch style="chip" onChange="OnSort(this)"/&gt;</c></summary>
public sealed class VelmoraSwitch : Toggle
{
    public override void OnPointerClick(PointerEvent e)
    {
        var was = IsOn;
        base.OnPointerClick(e);
        if (IsOn != was)
            AudioManager.PlaySound(SoundABName.SoundFxUI, IsOn ? "on" : "off");
    }
}
