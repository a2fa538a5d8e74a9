namespace Velmora.Game;

/// <summary>The smithy is in the castle.</summary>
sealed class SmithyDoor : Door
{
    public override string Screen => UISmithy.ASSET_NAME;
}
