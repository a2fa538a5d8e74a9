using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Server;

namespace Velmora.Game.Tests;

/// <summary>A match of the player and four friends against five of the cast, without a server.</summary>
static class SampleMatch
{
    /// <summary>Both teams come onto the stage.</summary>
    /// <param name="others">Other classes and opponents.</param>
    public static PVPBattle Enter(Stage stage, int level = 10, bool others = false)
    {
        var team = SampleOrder.Meet(others ? 9 : 4, level)[^5..];
        var opponents = Cast.All.Where((_, place) => place % 7 == (others ? 3 : 5)).Take(5).Select(knight =>
        {
            var record = new Sheet(VelmoraTable, knight, level).Fill(new MatchRecord());
            record.pvp_strategy = "[0,1,0,2,3]";
            return record;
        }).ToList();
        var reply = SampleReply.Of<DStartPvp>(new { opponents[0].name, rank = 4, score = 1565, match = opponents });
        ArenaMatch.Enter(reply, new() { pvpOriScore = 1540, pvpStrategyList = team.ToDictionary(uid => uid, _ => new List<int> { 0, 1, 0, 2, 3 }) });
        PVPBattle? match = null;
        stage.Player.WaitFor(() => (match = World.First<BattleManager>()?.questBattle as PVPBattle) is not null, "the match", 120);
        match!.Seed = 1;                                            // the same match each time
        stage.Player.WaitFor(static () => !VelmoraUIRoot.instance.uiLoading.Object.ActiveSelf, "both teams", 120);
        return match;
    }

    /// <summary>The first turn.</summary>
    public static PVPBattle Begin(Stage stage, int level = 10, bool others = false)
    {
        var match = Enter(stage, level, others);
        stage.Player.WaitFor(() => match.Shown.IsBattleStart, "the first turn", 60);
        return match;
    }
}
