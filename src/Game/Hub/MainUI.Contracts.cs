/*
 * Keeps the weekly, monthly and lifetime cards in step with PlayerData.ListContract.
 * OnPlayerDataListContract runs once from Created and again on its event; it sorts the contracts
 * into three fields and gives each to Show, which switches between the card and the button to the
 * mall.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The three contract cards. One that isn't held leads to the mall, the others say until when they hold.
public sealed partial class MainUI
{
    const int MonthContract = 2, WeekContract = 3, LifetimeContract = 4;   // ContractData.type
    const int HoldsUntil = 1085, HoldsForLife = 1086;                       // Message ids

    /// <summary>Weekly and monthly products at their higher price.</summary>
    static readonly int[] BetterProducts = [4001, 4002];

    public TipButtonAdvanced TipWeek = null!, TipMonth = null!, TipLifetime = null!;

    /// <summary>Over a card whose contract isn't held: it leads to the mall.</summary>
    public VelmoraButton TipWeekSubBtn = null!, TipMonthSubBtn = null!, TipLifetimeSubBtn = null!;

    ContractData? contractDataWeek, contractDataMonth, contractDataLifetime;

    /// <summary>
    /// Reads the list from PlayerData and not from args, so Created can call it with an empty
    /// array. The fields are emptied first: a contract that has left the list gives its card back
    /// to the mall button.
    /// </summary>
    void OnPlayerDataListContract(object?[] args)
    {
        (contractDataWeek, contractDataMonth, contractDataLifetime) = (null, null, null);
        var now = VelmoraFormula.UnixTimeNow();
        // Lifetime is tested before the deadline, so its deadline doesn't count here. For the
        // others a deadline equal to now has already passed. Of two with the same type, the later
        // in the list wins.
        foreach (var contract in PlayerData.instance.ListContract)
            if (contract.type == LifetimeContract)
                contractDataLifetime = contract;
            else if (contract.deadline <= now)
                Log.Warning($"契約過期: mall_id={contract.mall_id}");
            else if (contract.type == MonthContract)
                contractDataMonth = contract;
            else if (contract.type == WeekContract)
                contractDataWeek = contract;
        Show(contractDataWeek, TipWeek, TipWeekSubBtn);
        Show(contractDataMonth, TipMonth, TipMonthSubBtn);
        Show(contractDataLifetime, TipLifetime, TipLifetimeSubBtn);
    }

    static void Show(ContractData? contract, TipButtonAdvanced card, VelmoraButton empty)
    {
        card.Interactable = contract is not null;
        empty.SetActive(contract is null);
        if (contract is null)
            return;
        (card.TargetGraphic as Image)?.Show(FrameLook.On, BetterProducts.Contains(contract.mall_id));
        var until = VelmoraFormula.UnixTimeToLocalDateTime(contract.deadline);
        var text = contract.type == LifetimeContract
            ? VelmoraTableUtility.GetString(VelmoraTable.Message, HoldsForLife)
            : VelmoraTableUtility.GetString(VelmoraTable.Message, HoldsUntil, until.Year, until.Month, until.Day);
        card.SetupTitleTextBoard(contract.name, text!, new(0, -190), ETipButtonType.ClickDisplay, useBlur: true);
    }

    /// <summary>
    /// A mall with tabs opens on the contract tab, another one in its usual way.
    /// </summary>
    public void OnClickEmptyContractTipBtn() =>
        OpenScreen("ui_mall", static mall => mall.Run(mall is IHasTabs tabs ? tabs.StartOpenWithTab(ContractTab) : mall.StartOpen()));
}
