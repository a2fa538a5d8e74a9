using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The plans by which the arena's team fights. The higher the player's rank, the more rounds can be planned; the server keeps them.</summary>
sealed class PVPStrategy(PVPData arena) : StrategyPlans
{
    string _saved = Json.Write(arena.StrategyList);

    public override Dictionary<string, List<int>> StrategyList => arena.StrategyList;
    public override int SkillFieldCount => UIPVP.Rank.macro_skill;
    public override bool MustFitLights => true;                             // the server refuses anything else
    public override bool IsChanged => Json.Write(StrategyList) != _saved;

    /// <summary>The fastest first, as they will act.</summary>
    public override IEnumerable<StrategyMember> Members =>
        StrategyList.Keys.Select(Member).OfType<(StrategyMember Knight, float Speed)>().OrderByDescending(static member => member.Speed)
            .Select(static member => member.Knight);

    /// <summary>None for who has left the order.</summary>
    static (StrategyMember, float)? Member(string uid)
    {
        var player = PlayerData.instance;
        if (uid == player.Uid)
            return (new(uid, player.Name, player.Knight.Job, player.Stats, Rows(player.Skills), player.BattleData.ToIndexList()), player.Stats.Action);
        return player.GetFriendData(uid) is { Stats: { } stats, SkillData: { } skills, BattleData: { } battle } friend
            ? (new(uid, friend.name, friend.job, stats, Rows(skills.ToList()), battle.ToIndexList()), stats.Action) : null;
    }

    static List<Entity_Skill.Param?> Rows(List<SkillData?> skills) =>
        skills.ConvertAll(static skill => skill is { level: > 0 } ? VelmoraTable.Skill.Get(skill.id) : null);

    public override void Save(Action done)
    {
        var plans = Json.Write(StrategyList);
        VelmoraMessageMgr.RequestPvpStrategy(new USetPvpStrategy { StrategyList = plans }, _ =>
        {
            _saved = plans;
            done();
        });
    }

    public override void Forget() => arena.StrategyList = Json.Read<Dictionary<string, List<int>>>(_saved)!;
}
