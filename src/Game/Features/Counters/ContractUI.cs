/*
 * Shows a running contract: its name, its term and a button for the day's gift. The base class
 * calls SetupLayout while opening; it reads the contract from Giver, and ShowForLife or ShowDays
 * fills in the term and decides whether the button is live. A press sends a request, and a
 * successful reply shows what was gained, tells the giver and lays the panel out again.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Whoever the player has a contract with gives something every day, as long as it runs.</summary>
public sealed class ContractUI : NpcCounterUI
{
    public const string ASSET_NAME = "ui_contract";

    const int Lifetime = 4;                                         // type of a contract
    const int ForLife = 1086, Date = 10001, Take = 30211, TakenToday = 30212, From = 30213, Until = 30214;      // Message ids

    public Label textDiamond = null!, textContractName = null!, textContractStart = null!, textContractEnd = null!;

    ContractData contractData = null!;

    protected override void Created()
    {
        base.Created();
        SubscribeEvent(EventID.PlayerDataDiamondFree, OnPlayerDataDiamond);
    }

    void OnPlayerDataDiamond(int free) => textDiamond.Text = $"{PlayerData.instance.DiamondAll:N0}";

    private protected override void SetupLayout()
    {
        contractData = Giver.ContractData!;
        // The argument is not used: the label always shows DiamondAll, so 0 serves as well as the
        // event's number.
        OnPlayerDataDiamond(0);
        textContractName.Text = Giver.ProductData!.name;
        textContent.Text = Messages.Text(Giver.ShownParam!.p_1);
        textContractStart.SetActive(contractData.type != Lifetime);
        var isOpen = contractData.type == Lifetime ? ShowForLife() : ShowDays();
        ShowButton(isOpen, Messages.Text(isOpen ? Take : TakenToday));
    }

    /// <summary>Tells whether today's gift is still there.</summary>
    bool ShowForLife()
    {
        textContractEnd.Text = Messages.Text(ForLife);
        // A contract for life has no day to count, so entry 0 alone tells; 0 means not taken yet.
        return contractData.daily_reward_list[0] == 0;
    }

    /// <summary>The deadline is the last day, which begins at its hour like all others.</summary>
    bool ShowDays()
    {
        var days = VelmoraTableUtility.GetDailyRewardByGroup(VelmoraTable.DailyReward, contractData.daily_reward_group_id).Count;
        var last = VelmoraFormula.UnixTimeToLocalDateTime(contractData.deadline);
        // Both ends count as days: with 7 rewards and a deadline on the 10th, the first day is 10
        // - 6, the 4th, at the same hour.
        var first = last.AddDays(1 - days);
        (textContractStart.Text, textContractEnd.Text) = (Messages.Text(From, Text(first)), Messages.Text(Until, Text(last)));
        // Floor matters before the start: half a day early is -0.5 and becomes -1, which is
        // refused below, whereas a bare cast would make it 0, the first day.
        var today = (int)Math.Floor((VelmoraFormula.UnixTimeToLocalDateTime(VelmoraFormula.UnixTimeNow()) - first).TotalDays);
        return today >= 0 && today < contractData.daily_reward_list.Length && contractData.daily_reward_list[today] == 0;
    }

    static string Text(DateTime day) => Messages.Text(Date, day.Year, day.Month, day.Day);

    public void OnClickGetBtn()
    {
        var player = PlayerData.instance;
        // Taken before the request goes out, because the reply is compared with it to find what
        // was gained.
        var (coins, things) = (player.GetCoins(), player.CountEntries());
        VelmoraMessageMgr.RequestGetNpcGift(new UGetNpcGift { Npc_Id = Giver.ShownParam!.id }, reply =>
        {
            if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
                return;
            var gains = new List<object?>();
            // The amount is compared as a new balance: 120 against 100 before shows 20. Coins that
            // did not grow are left out.
            foreach (var (coin, amount) in reply.Coins ?? [])
                if (amount - coins.GetValueOrDefault(coin) is > 0 and var gained)
                    gains.Add(new CoinData(coin, gained));
            foreach (var item in reply.Items ?? [])
                gains.Add(PlayerData.Gained(item, things));
            RewardTipUI.Show(tip => tip.Setup(gains));
            Giver.Alive()?.OnGetBuff();
            // The panel may have been closed before the reply came.
            if (!IsDestroyed)
                SetupLayout();
        });
    }
}
