using Velmora.Protocol;

namespace Velmora.Game;

// What a match costs: today's free ones, then tickets; diamonds buy the free ones anew.
public sealed partial class UIPVP
{
    const int PVP_QUEST_ID = 7000, Ticket = 13034;
    const int Fight = 442, NoDiamonds = 433;                    // Message ids
    const string ResetPrice = "120";                            // id in the Parameter table

    /// <summary>Free matches of a day, and how many of them were fought.</summary>
    static int MaxCount => VelmoraTable.Quest.Get(PVP_QUEST_ID)!.count;
    static int CurCount => PlayerData.instance.PvpQuestCount.GetValueOrDefault(PVP_QUEST_ID);

    void RefreshCountStuff()
    {
        var left = MaxCount - CurCount;
        CountText.Text = $"{left}/{MaxCount}";
        CountText.Object.Parent!.SetActive(left > 0);
        ResetBtn.SetActive(left <= 0);
    }

    void OnBtnFightClick()
    {
        if (HasTeam())
            VelmoraUIRoot.instance.ShowMsgBox(false, "這裡還在準備，尚未開放。");
    }

    void OnResetBtnClick()
    {
        var price = VelmoraTableUtility.GetIntValue(VelmoraTable.Parameter, ResetPrice) * (PVPData!.ResetCount + 1);
        VelmoraUIRoot.instance.ShowMsgBox(true, $"消耗 {price} 鑽石，重置競技次數 {MaxCount} 次？", () =>
        {
            if (!PlayerData.instance.IsCoinEnough(ItemCoinType.diamond, price))
            {
                VelmoraUIRoot.instance.ShowMsgBox(false, NoDiamonds);
                return;
            }
            VelmoraMessageMgr.RequestResetPvp(new UResetPvp(), reply =>
            {
                PVPData!.ResetCount = reply.ResetCount;
                if (!IsDestroyed)
                    RefreshCountStuff();
            });
        });
    }
}
