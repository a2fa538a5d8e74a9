/*
 * Turns the texts in which arena opponents arrive into typed objects. Both Match properties go
 * through Meet, which reads the list under "match" and fills the parts that both replies need; the
 * one for a started battle then adds fashion, battle skills and display. No result is kept here,
 * so each read of Match runs the parsing again.
 */
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

// The opponents of an arena battle.
public static class ArenaReplies
{
    extension(DStartPvp reply)
    {
        public List<MatchData>? Match
        {
            get
            {
                var opponents = Meet(reply);
                foreach (var opponent in opponents ?? [])
                {
                    opponent.Fashion = KnightTexts.Read<List<int>>(opponent.fashion);
                    opponent.Battle = KnightTexts.Read<BattleData>(opponent.battle);
                    opponent.Display = KnightTexts.Read<DisplayData>(opponent.display);
                }

                return opponents;
            }
        }
    }

    extension(DChkPvp reply)
    {
        /// <summary>Without fashion, battle skills and display: an unfinished battle is only settled.</summary>
        public List<MatchData>? Match => Meet(reply);
    }

    static List<MatchData>? Meet(DMessageBase reply)
    {
        var opponents = reply.FromValue<List<MatchData>>("match");
        // When FromValue gives null, the loop has nothing to do and the caller gets null too, not
        // an empty list.
        foreach (var opponent in opponents ?? [])
        {
            opponent.KnightData = KnightTexts.Look(opponent);
            opponent.Stats = KnightTexts.Read<Stats>(opponent.attributes);
            opponent.KnowledgeData = KnightTexts.Read<KnowledgeParseData>(opponent.knowledge);
            opponent.SkillData = KnightTexts.Read<SkillParseData>(opponent.skill);
            opponent.PoseDialogData = KnightTexts.Read<PoseDialogData>(opponent.dialog);
            // Needs the look, skills and lines set above: PoseUse falls back on the class in
            // KnightData when no pose was chosen.
            opponent.Dialog = KnightTexts.Speech(opponent.PoseDialogData, opponent.SkillData, opponent.PoseUse);
            opponent.DetailEquipmentData = KnightTexts.Read<DetailEquipmentData>(opponent.equipment);
            opponent.PvpStrategy = KnightTexts.Read<List<int>>(opponent.pvp_strategy);
        }

        return opponents;
    }
}
