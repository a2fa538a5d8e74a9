namespace Velmora.Game;

sealed class BoardDoor : Door
{
    public override string Screen => "UIBoard";
    public override NpcType[] People => [NpcType.Board];
    public override SceneUI Code => SceneUI.BoardUI;
}
