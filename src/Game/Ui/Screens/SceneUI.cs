namespace Velmora.Game;

/// <summary>What stands open over a hub scene, as <see cref="EventID.SetSceneUI"/> says it.</summary>
public enum SceneUI
{
    /// <summary>Nothing: the plain hub.</summary>
    NONE,
    MailUI, BoardUI, RecruitUI, ShopUI, QuestUI, ContrastUI, Character, PoseDialog, Smithy, Inventory,
    Chivalry, GachaUI, Leaderboard, ChangeSceneUI, BlessingUI, DialogUI,
}
