using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The sheet of a team's quest in the player's hand: off to the next try, or fetch what it has brought.</summary>
public sealed class UIBoardTeamQuestInfo : ToldQuestInfo
{
    const int NotThere = 1218;                                      // Message id
    const float PrizeStays = 2.5f;                                  // seconds

    [Authored] Label _count = null!;
    [Authored] VelmoraButton _getRewardBtn = null!;

    TeamQuest? _quest;

    /// <summary>The team is done with a sheet, and the server has said what else hangs there now.</summary>
    public Action? Settled;

    protected override void Created()
    {
        base.Created();
        _getRewardBtn.Clicked += ClaimReward;
    }

    /// <param name="quest">The sheet on the board.</param>
    /// <param name="onConfirm">Runs when the battle is on its way.</param>
    public void Set(TeamQuest quest, Action onConfirm)
    {
        _quest = quest;
        Set(quest.Data.quest_id, onConfirm, () => Settle(null));
        Redraw();
    }

    /// <summary>Shows what can be done now.</summary>
    public void Redraw()
    {
        if (_quest is not { Data: var data, Status: var status } || _param is not { } row)
            return;
        _count.Text = $"{Math.Max(row.count - data.count, 0)}/{row.count}";
        _confirmBtn!.SetActive(status == TeamQuestStatus.Ongoing);
        _confirmBtn.Interactable = data.count < row.count;
        _cancelBtn!.SetActive(status == TeamQuestStatus.Fail);
        _getRewardBtn.SetActive(status == TeamQuestStatus.Success);
    }

    protected override void Begin(Action? begun, Action? refused = null)
    {
        if (_quest is not { Data: var data } sheet || _param is not { } row)
            return;
        VelmoraMessageMgr.RequestStartTeam(new UStartTeam { TeamId = data.team_id, QuestId = data.quest_id }, reply =>
        {
            if (reply.ReturnCode == EReturnCode.TEAM_QUEST_STATUS_ERROR)
                sheet.Alive()?.OnRelease?.Invoke();
            if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
            {
                refused?.Invoke();
                return;
            }
            var way = BattleStart.FromHere(UIBoard.ASSET_NAME);
            (way.teamId, way.totalCoOpDamage) = (data.team_id, reply.TotalDamage);
            BattleStart.Enter(row, way);
            begun?.Invoke();
        });
    }

    /// <summary>The team is done with it.</summary>
    void Settle(Action<DProcTeam>? then)
    {
        if (_quest is not { } sheet)
            return;
        VelmoraMessageMgr.RequestProcTeam(Request(), reply =>
        {
            if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
                return;
            then?.Invoke(reply);
            sheet.Alive()?.OnRelease?.Invoke();
            if (reply.DiffItems is { Count: > 0 })
                VelmoraMessageMgr.RequestProcTeam(Request(), _ => LookAgain());       // the player has heard: the sheet needn't hang any more
            else
                LookAgain();
        });

        UProcTeam Request() => new() { TeamId = sheet.Data.team_id, QuestId = sheet.Data.quest_id };
    }

    void LookAgain() => VelmoraMessageMgr.RequestQuestCount(new UGetQuestCount(), _ =>
    {
        if (!IsDestroyed)
            Settled?.Invoke();
    });

    void ClaimReward()
    {
        var (exp, coins) = (PlayerData.instance.Exp, PlayerData.instance.GetCoins());
        Settle(reply =>
        {
            if (_quest is not { IsOwn: true } || reply.DiffItems is not { Count: > 0 } found)
            {
                VelmoraUIRoot.instance.ShowMsgBox(false, NotThere);
                return;
            }
            var earned = PlayerData.instance.GetCoins().Where(coin => coin.Value > coins[coin.Key])
                .Select(coin => new CoinData(coin.Key, coin.Value - coins[coin.Key]));
            RewardTipUI.Show(tip =>
            {
                tip.CellStays = PrizeStays;
                tip.Setup([.. Gains.Items(found), .. earned, new ExpData(PlayerData.instance.Exp - exp)]);
            });
        });
    }
}
