using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What the player sees and touches while a battle runs.</summary>
public sealed partial class BattleUI : BattleScreen
{
    public const string ASSET_NAME = "BattleUI";

    /// <summary>Fills quest, stages and drops; the first turn is near.</summary>
    public void InitQuestInfo() { }

    /// <summary>Leaves only what matters while others act.</summary>
    public void HalfHideUI(bool isHide) { }

    /// <summary>A knight says something, above its place on the screen.</summary>
    public void SetDialogBubble(CharacterMain characData, string msgText) { }

    /// <summary>A find flies from its treasure case to its counter.</summary>
    /// <param name="dropIndex">0 wood to 3 rainbow.</param>
    public void UpdateDropInfo(int dropIndex, SceneObject? treasueCaseObj) { }
}
