/*
 * Fills the panel once from a challenge's result and declines any other kind by returning false
 * before a label is touched. Amounts of coins and experience get group separators, while the two
 * counts are written plain.
 */
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>How far the party came in a challenge, and what it got for that.</summary>
public sealed class ChallengePanel : ResultPanel
{
    static readonly Vector2 BesideCoin = new(-240, 0), AboveExp = new(0, 160);

    public Label ChallengePanel_TopValueText = null!, ChallengePanel_DownValueText = null!, ExpText = null!, MoneyTitle = null!, MoneyText = null!;
    public ItemIcon MoneyIcon = null!, ExpIcon = null!;
    public TipButtonAdvanced TipCoin = null!, TipEXP = null!;

    public override bool Show(ResultOfBattle result)
    {
        if (result is not ResultOfChallenge challenge)
            return false;
        (ChallengePanel_TopValueText.Text, ChallengePanel_DownValueText.Text) = ($"{challenge.Cleared}", $"{challenge.Kills}");
        (ExpText.Text, MoneyText.Text, MoneyTitle.Text) = ($"{challenge.Exp:N0}", $"{challenge.Coins:N0}", challenge.Coin.Words);
        // Icon, title and tip of the money come from the result's own coin, whereas experience
        // uses the fixed icon and tip of QuestReward.
        MoneyIcon.Set(challenge.Coin);
        ExpIcon.Set(QuestReward.ExperienceIcon);
        TipCoin.SetupTextBoard(challenge.Coin.Tip, BesideCoin, ETipButtonType.ClickDisplay);
        TipEXP.SetupTextBoard(QuestReward.ExperienceTip, AboveExp, ETipButtonType.ClickDisplay, useBlur: true);
        return true;
    }
}
