namespace Velmora.Game;

/// <summary>The smithy is in the castle.</summary>
sealed class SmithyDoor : Door
{
    public override string Screen => UISmithy.ASSET_NAME;
    public override string ArrivalName => UISmithy.ASSET_NAME;
    public override SceneUI Code => SceneUI.Smithy;
    public override void Open(UICanvasBase screen) => EventManager.Send(EventID.SetSceneUI, Code);
}
