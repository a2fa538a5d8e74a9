namespace Velmora.Game;

/// <summary>Guests lead to it, and whoever pours when nobody is left.</summary>
sealed class RecruitDoor : Door
{
    public override string Screen => RecruitUI.ASSET_NAME;
}
