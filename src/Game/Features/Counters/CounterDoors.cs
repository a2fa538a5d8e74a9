namespace Velmora.Game;

sealed class ShopDoor : Door
{
    public override string Screen => "ui_shop";
    public override NpcType[] People => [NpcType.Shop];
    public override SceneUI Code => SceneUI.ShopUI;
}

sealed class BlessingDoor : Door
{
    public override string Screen => "ui_blessing";
    public override NpcType[] People => [NpcType.Blessing];
}

sealed class ContractDoor : Door
{
    public override string Screen => "ui_contract";
    public override NpcType[] People => [NpcType.Contract_0, NpcType.Contract_1];
}
