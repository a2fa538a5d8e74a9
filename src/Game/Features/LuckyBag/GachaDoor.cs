namespace Velmora.Game;

/// <summary>The bag in the castle opens it.</summary>
sealed class GachaDoor : Door
{
    public override string Screen => GachaUI.ASSET_NAME;
    public override string ArrivalName => GachaUI.ASSET_NAME;
}
