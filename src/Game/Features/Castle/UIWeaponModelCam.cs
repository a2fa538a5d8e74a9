namespace Velmora.Game;

/// <summary>Shows the piece that lies on the anvil, turning without end.</summary>
public sealed class UIWeaponModelCam : VelmoraModelCamera
{
    protected override void Enabled() => RotateModel(true);

    protected override void Disabled() => RotateModel(false);
}
