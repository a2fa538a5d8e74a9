namespace Velmora.Game;

/// <summary>What stands open over a hub, as <see cref="EventID.SetSceneUI"/> says it: a screen by the name of its file, and what it is opened for.</summary>
/// <param name="Parameter">The p_1 of whoever leads there, for the character screen a kind of item, for the order its side panel.</param>
/// <param name="Tab">Of the order's side panel.</param>
/// <param name="UserId">The guest whom recruiting is about.</param>
public sealed record SceneUI(string Screen, int Parameter = 0, int Tab = 0, string UserId = "")
{
    /// <summary>Nothing: the plain hub.</summary>
    public static readonly SceneUI NONE = new("");
}
