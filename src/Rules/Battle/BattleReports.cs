using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>What the server is told of a battle.</summary>
public static class BattleReports
{
    extension(Battle battle)
    {
        /// <summary>After a won quest. A lost one isn't reported.</summary>
        public UBattleResult BattleResult => new()
        {
            QuestId = battle.Mode.Quest.id, DestroyField = Json.Write(battle.DestroyedFields),
            MemberList = Json.Write(battle.Setup.Party.Select(knight => knight.Uid)), DeathList = Json.Write(battle.Fallen.Select(knight => knight.Uid)),
        };

        /// <summary>However an attempt of the team ended.</summary>
        public UTeamResult TeamResult(int teamId) => new()
        {
            TeamId = teamId, QuestId = battle.Mode.Quest.id, TotalDamage = (int)battle.Setup.Party.Sum(knight => knight.Dealt),
            MemberList =
                Json.Write(battle.Setup.Party.Select(knight => new BaseMember { user_id = knight.Uid, user_name = knight.Name, job = (int)knight.JOB })),
        };

        /// <summary>The Data of both challenge requests, about the quest that was just fought.</summary>
        public string ChallengeReport => ReportChallenge(battle.Mode.Quest.id, battle.FallenEnemies);

        /// <summary>On this stage.</summary>
        public int FallenEnemies => battle.deadList.Count(static unit => unit.ObjType == ObjectType.Enemy);

        /// <summary>The knights who fell, in their order.</summary>
        public IEnumerable<Fighter> Fallen => battle.deadList.Where(unit => unit.ObjType == ObjectType.Knight);
    }

    /// <summary>Nobody fought: the team's attempt isn't used up.</summary>
    public static UTeamResult GiveBackAttempt(int teamId, int questId) => new() { TeamId = teamId, QuestId = questId, MemberList = "[]" };

    /// <summary>The report of a challenge quest that nobody has fought, or not to its end.</summary>
    public static string ReportChallenge(int questId, int fallen = 0) =>
        $$"""
        {
          "quest_id": {{questId}},
          "monster_num": {{fallen}}
        }
        """;
}
