using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>A match brings points, and what the player could do better next time. Whoever leaves has lost.</summary>
sealed class MatchEnd(PVPBattle match) : ReportedEnd(match)
{
    const int Lost = 0, Won = 1;
    const int Failed = 341, Again = 431, GiveIn = 6031;         // Message ids

    readonly PVPBattle _match = match;

    /// <summary>The points after the match, with which the next one begins.</summary>
    int _score;

    /// <summary>What the first win of a day brings.</summary>
    List<CoinData> _gains = [];

    public override int LeaveQuestion => GiveIn;

    protected override void Report()
    {
        var (status, before) = (Fight.Battle.State == BattleState.Won ? Won : Lost, PlayerData.instance.GetCoins());
        VelmoraMessageMgr.RequestPvpResult(new UPvpResult { Status = status }, reply =>
        {
            if (Fight.IsDestroyed)
                return;
            _gains = Gains.Coins(from coin in PlayerData.instance.GetCoins() where coin.Value > before[coin.Key]
                select KeyValuePair.Create(coin.Key, coin.Value - before[coin.Key]));
            if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
                ShowResult(status, reply);
            else
                VelmoraUIRoot.instance.ShowMsgBox(false, LeaveBattle, null, Failed, (int)reply.ReturnCode);         // it was settled elsewhere
        });
    }

    public override ResultOfBattle ResultOf(DMessageBase reply)
    {
        var result = (DPvpResult)reply;
        _score = result.Score;
        return new ResultOfArena(result, Fight.args.pvpOriScore)
        {
            PlayAgain = PlayAgainLaGan, Gains = _gains, Lessons = Fight.Battle.State == BattleState.Won ? [] : [.. _match.Review.Lessons()],
        };
    }

    /// <summary>Once more, with the same team and plans.</summary>
    void PlayAgainLaGan()
    {
        var way = Fight.args.SameWayBack();
        (way.pvpStrategyList, way.pvpOriScore) = (Fight.args.pvpStrategyList, _score);
        ArenaMatch.Offer(Again, way, begun: Way.Forget);
    }
}
