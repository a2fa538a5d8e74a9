namespace Velmora.Game;

/// <summary>What stands open over a hub scene, as <see cref="EventID.SetSceneUI"/> says it.</summary>
public enum SceneUI
{
    /// <summary>Nothing: the plain hub.</summary>
    NONE,
    MailUI, BoardUI, RecruitUI, ShopUI, QuestUI, ContrastUI, Character, PoseDialog, Smithy, Inventory,
    Chivalry, GachaUI, Leaderboard, ChangeSceneUI, BlessingUI, DialogUI,
}

/// <param name="Screen">What opens.</param>
/// <param name="Parameter">For board, shop and quest what the person is there for, for the character screen a kind of item, for the order its side panel.</param>
/// <param name="Tab">Of the order's side panel.</param>
/// <param name="UserId">The guest whom recruiting is about.</param>
public readonly record struct SceneUIArgs(SceneUI Screen, int Parameter = 0, int Tab = 0, string UserId = "")
{
    public static implicit operator SceneUIArgs(SceneUI screen) => new(screen);
}
