namespace Velmora.Game;

/// <summary>The player's own knight in the castle. Its mark says that the knight can learn something.</summary>
sealed class CharacterDoor : Door
{
    internal const int Knowledge = 3, Skills = 5;                   // tabs that carry a mark

    public override string Screen => UICharacter.ASSET_NAME;

    public override bool Waits
    {
        get
        {
            var marks = PromptCacheMgr.Instance;
            marks.SetPrompt(PromptSet.Character_Learning, ProgressLock.IsOpen(ProgressLockType.Knowledge) && UICharacter.CanUpgradeKnowledge(), Knowledge);
            marks.SetPrompt(PromptSet.Character_Learning, UICharacter.CanUpgradeSkill(), Skills);
            return marks.IsShowPrompt(PromptGet.Character_Out);
        }
    }
}
