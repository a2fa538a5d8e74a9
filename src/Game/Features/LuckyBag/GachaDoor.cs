namespace Velmora.Game;

/// <summary>The bag in the castle opens it. The screen waits for its code, at which the main screen steps aside.</summary>
sealed class GachaDoor : Door
{
    public override string Screen => GachaUI.ASSET_NAME;
    public override string ArrivalName => GachaUI.ASSET_NAME;
    public override SceneUI Code => SceneUI.GachaUI;
    public override void Open(UICanvasBase screen) => EventManager.Send(EventID.SetSceneUI, Code);
}
