using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How a match begins, from the lobby or from the result of the one before: it is paid for, and the server finds the opponents.</summary>
public static class ArenaMatch
{
    public const int PVP_QUEST_ID = 7000;

    const int UsesTry = 465, UsesTicket = 466, NoTicket = 443, IsClosed = 1201, Failed = 341;          // Message ids

    static PlayerData Player => PlayerData.instance;

    static Entity_Quest.Param Quest => VelmoraTable.Quest.Get(PVP_QUEST_ID)!;

    static bool IsFree => Player.PvpQuestCount.GetValueOrDefault(PVP_QUEST_ID) < Quest.count;

    /// <summary>Asks whether to fight, and says what that costs.</summary>
    /// <param name="question">A Message id.</param>
    /// <param name="way">Where the player comes back to, the plans of its team, and its points.</param>
    /// <param name="begun">The opponents are known, and the loading screen is there: whoever stands in the way goes now.</param>
    public static void Offer(int question, BattleMainArgs way, Action? begun = null) =>
        VelmoraUIRoot.instance.ShowMsgBox(true, $"{Messages.Text(question)}\n{Messages.Text(IsFree ? UsesTry : UsesTicket)}",
            () => ConfirmStartBattle(way, begun));

    static void ConfirmStartBattle(BattleMainArgs way, Action? begun)
    {
        var isFree = IsFree;
        if (!isFree && Player.ListArenaTickets.Count == 0)
        {
            VelmoraUIRoot.instance.ShowMsgBox(false, NoTicket);
            return;
        }
        VelmoraUIRoot.instance.SetLoadingUI(true, playTransition: true,
            () => VelmoraMessageMgr.RequestStartPvp(new UStartPvp { QuestId = PVP_QUEST_ID, MinusType = isFree }, reply =>
        {
            if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
            {
                begun?.Invoke();
                Enter(reply, way);
                return;
            }
            VelmoraUIRoot.instance.SetLoadingUI(false, playTransition: true);
            if (reply.ReturnCode == EReturnCode.PVP_NOTOPENED)
                VelmoraUIRoot.instance.ShowMsgBox(false, IsClosed);
            else
                VelmoraUIRoot.instance.ShowMsgBox(false, null, null, Failed, (int)reply.ReturnCode);
        }));
    }

    /// <summary>Leads to the match that the server has just opened.</summary>
    /// <inheritdoc cref="Offer"/>
    public static void Enter(DStartPvp opponents, BattleMainArgs way)
    {
        way.pvpData = opponents;
        BattleStart.Enter(Quest, way);
    }
}
