using Velmora.Protocol;

namespace Velmora.Rules;

/// <summary>Which skill somebody uses: the player's choice, the plan of the strategy book, or a monster's mood.</summary>
sealed class Choices(Battle battle)
{
    const int SkillSlots = 8;

    /// <summary>False when the choice isn't open. A choice without a row in the tables costs the turn, so there is no skill then.</summary>
    public bool Choose(Fighter actor, Decision decision, out Entity_Skill.Param? skill)
    {
        skill = null;
        if (actor.JOB == EJob.referee)
        {
            battle.Log("當前架構不需要裁判職業，請檢查設定");
            return true;
        }

        if (actor.AiList.Count > 0)
            skill = battle.Rules.Skill(GetRandomSkillByAi(actor));
        else
        {
            var index = decision.IsPlanned || actor.ObjType != ObjectType.Knight ? Planned(actor) : decision.Skill;
            if (index is < 0 or >= SkillSlots)
            {
                battle.Log($"～～技能 Index {index} 不存在，已使用普攻替代～～");
                index = 0;
            }
            if (!battle.SkillCountAvaible(index))
                return false;
            skill = index < actor.Skills.Count ? actor.Skills[index] : null;
        }
        if (skill == null)
            battle.Log($"{actor} has no such skill.");
        return true;
    }

    /// <summary>The common attack when the planned skill isn't open.</summary>
    public int Planned(Fighter actor)
    {
        var index = actor.Strategy.Count == 0 ? 0 : actor.Strategy[(battle.CurRound - 1) % actor.Strategy.Count];
        return battle.SkillCountAvaible(index) ? index : 0;
    }

    int GetRandomSkillByAi(Fighter data)
    {
        var roll = battle.Random.Share();
        if (SetFor(data.AiList, data.HpShare).Row is not { } row)
            return 0;
        if (roll < row.skill_prob_01)
            return row.skill_id_01;
        if (roll < row.skill_prob_01 + row.skill_prob_02)
            return row.skill_id_02;
        if (roll >= row.skill_prob_01 + row.skill_prob_02 + row.skill_prob_03)
            battle.Log($"Random result error! The chances of Ai {row.id} don't add up to 1.");
        return row.skill_prob_03 > 0 ? row.skill_id_03 : row.skill_prob_02 > 0 ? row.skill_id_02 : row.skill_id_01;
    }

    /// <summary>With exactly as much HP as a threshold a monster is in its first mood.</summary>
    internal static AiSet SetFor(IReadOnlyList<AiSet> sets, float hp)
    {
        if (sets.Count == 2 && hp < sets[1].hpThreshold)
            return sets[1];
        if (sets.Count == 3 && hp < sets[2].hpThreshold)
            return sets[2];
        return sets.Count == 3 && hp < sets[1].hpThreshold && hp > sets[2].hpThreshold ? sets[1] : sets[0];
    }
}
