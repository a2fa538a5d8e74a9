namespace Velmora.Game;

/// <summary>A screen at which somebody gives the player something: before it opens it is told who.</summary>
public interface INpcCounter
{
    /// <param name="giver">Knows its row, contract and product, and hears of the gift by <see
    /// cref="SceneNpc.OnGetBuff"/> and of the end by <see cref="SceneNpc.OnCloseNpcUI"/>.</param>
    void Setup(SceneNpc giver);
}
