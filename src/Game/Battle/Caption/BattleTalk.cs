namespace Velmora.Game;

/// <summary>A skill's caption: what its knight says, what it does, and what friends have written about it.</summary>
public sealed partial class BattleTalk : BattleScreen
{
    public const string ASSET_NAME = "BattleTalk";

    /// <summary>The skill begins. The caption stays until <see cref="CloseAllDanmuku"/>.</summary>
    public void SetSkillDetail(SkillUse use) { }

    public void CloseAllDanmuku() { }
}
