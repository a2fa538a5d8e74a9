using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Whatever a monster rolls, it has something to do.</summary>
public sealed class MonstersAct : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var row in tables.Ai.param)
        {
            var sum = row.skill_prob_01 + row.skill_prob_02 + row.skill_prob_03;
            if (sum is < 1.0005f or > 1.01f)
                yield return At(tables.Ai, row, $"the chances add up to {sum}; they need a hair more than 1, for instance 1.001.");
        }
        foreach (var row in tables.Monster.param)
        {
            if (row.type != 2 && (row.ai_id_01 == 0 || row.ai_hp_01 != 1))
                yield return At(tables.Monster, row, "needs ai_id_01, with ai_hp_01 1.");
            if (row.ai_id_02 != 0 && row.ai_hp_02 >= row.ai_hp_01 || row.ai_id_03 != 0 && row.ai_hp_03 >= row.ai_hp_02)
                yield return At(tables.Monster, row, "ai_hp must fall from one set to the next.");
            if (row.hp < 1 || row.hp_count < 1)
                yield return At(tables.Monster, row, "needs hp and hp_count.");
            if (row.tex_id.Length < 4)
                yield return At(tables.Monster, row, "tex_id needs at least four characters: the first four name its sounds and effects.");
        }
    }
}
