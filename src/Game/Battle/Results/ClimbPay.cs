using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What climbing a tower pays, in words. What is nothing isn't named.</summary>
public static class ClimbPay
{
    const int Experience = 30241, Face = 30246, Settled = 6016;     // Message ids

    public static string Words(int exp, int zel) =>
        string.Join('、', new[] { (Text: Experience, Amount: exp), (Text: Face, Amount: zel) }
            .Where(static pay => pay.Amount > 0).Select(static pay => Messages.Text(pay.Text, pay.Amount)));

    public static string Words(DChallengeReward reward) => Words(reward.DiffExp, reward.DiffCoins?.GetValueOrDefault((int)ItemCoinType.zel) ?? 0);

    /// <summary>Says in a line what a climb brought, if it brought anything.</summary>
    public static void Tell(DChallengeReward reward, Action then)
    {
        if (Words(reward) is { Length: > 0 } pay)
            VelmoraUIRoot.instance.ShowMsgBox(false, then, null, Settled, pay);
        else
            then();
    }
}
