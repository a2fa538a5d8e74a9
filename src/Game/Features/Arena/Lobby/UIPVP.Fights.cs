/*
 * Runs the lobby's fight and reset buttons and shows how many free matches are left.
 * RefreshCountStuff shows either the count or the reset button, and is called by SetInfo and after
 * a reset. Both click handlers read PVPData without a check, so they need the lobby's data to be
 * loaded.
 */
using Velmora.Protocol;

namespace Velmora.Game;

// What a match costs: today's free ones, then tickets; diamonds buy the free ones anew.
public sealed partial class UIPVP
{
    const int Ticket = 13034;                                   // Item id
    const int Fight = 442, NoDiamonds = 433, ReallyReset = 30226;       // Message ids
    const string ResetPrice = "120";                            // id in the Parameter table

    /// <summary>Free matches of a day, and how many of them were fought.</summary>
    static int MaxCount => VelmoraTable.Quest.Get(ArenaMatch.PVP_QUEST_ID)!.count;
    static int CurCount => PlayerData.instance.PvpQuestCount.GetValueOrDefault(ArenaMatch.PVP_QUEST_ID);

    void RefreshCountStuff()
    {
        var left = MaxCount - CurCount;
        CountText.Text = $"{left}/{MaxCount}";
        CountText.Object.Parent!.SetActive(left > 0);
        ResetBtn.SetActive(left <= 0);
    }

    void OnBtnFightClick()
    {
        if (!HasTeam())
            return;
        // The plans and the score from before the match travel with it.
        var way = BattleStart.FromHere(ArrivalName);
        (way.pvpStrategyList, way.pvpOriScore) = (PVPData!.StrategyList, PVPData.Score);
        ArenaMatch.Offer(Fight, way, begun: () =>
        {
            // Set only once the match has begun, so an offer that is turned down leaves lobby and
            // data as they were.
            PVPData!.ForceUpdate = true;
            PromptCacheMgr.Instance.Set3DPrompt(true);
            EndWithTheScene();
        });
    }

    void OnResetBtnClick()
    {
        // The price grows with each reset: a base of 50 would cost 50, then 100, then 150.
        // ResetPrice is only the id under which the base is looked up.
        var price = VelmoraTableUtility.GetIntValue(VelmoraTable.Parameter, ResetPrice) * (PVPData!.ResetCount + 1);
        VelmoraUIRoot.instance.ShowMsgBox(true, Messages.Text(ReallyReset, price, MaxCount), () =>
        {
            if (!PlayerData.instance.IsCoinEnough(ItemCoinType.diamondFree, price))
            {
                VelmoraUIRoot.instance.ShowMsgBox(false, NoDiamonds);
                return;
            }
            VelmoraMessageMgr.RequestResetPvp(new UResetPvp(), reply =>
            {
                // The data outlives the lobby, so the new count is kept even if the lobby has
                // gone; only the labels need it alive.
                PVPData!.ResetCount = reply.ResetCount;
                if (!IsDestroyed)
                    RefreshCountStuff();
            });
        });
    }
}
