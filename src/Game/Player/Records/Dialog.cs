using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What a knight says: its owner's own line for each situation, or the usual one.</summary>
public sealed class Dialog
{
    public readonly string Idle, Recruit, BattleOpening, Heal, Dying, Kill, Dead, Block, Dodge, Victory;
    public readonly string Skill_1, Skill_2, Skill_3, Skill_4, Skill_5, Skill_6, Skill_7;

    /// <param name="poseDialog">The owner's lines.</param>
    /// <param name="skills">The eight skill slots; the first has no line.</param>
    /// <param name="openPoseId">The pose in which the knight enters a battle.</param>
    public Dialog(PoseDialogData poseDialog, IReadOnlyList<SkillData?> skills, int openPoseId)
    {
        var own = poseDialog.Dialogs;
        Idle = Line(own.Chat, 116);
        Recruit = Line(own.Chat, 117);
        BattleOpening = OrUsual(own.Open?.Content, openPoseId);
        Heal = Line(own.Battle, 118);
        Dying = Line(own.Battle, 119);
        Kill = Line(own.Battle, 120);
        Dead = Line(own.Battle, 121);
        Block = Line(own.Battle, 122);
        Dodge = Line(own.Battle, 123);
        Victory = Line(own.Battle, 124);
        Skill_1 = OfSkill(1);
        Skill_2 = OfSkill(2);
        Skill_3 = OfSkill(3);
        Skill_4 = OfSkill(4);
        Skill_5 = OfSkill(5);
        Skill_6 = OfSkill(6);
        Skill_7 = OfSkill(7);

        string OfSkill(int slot) =>
            skills.ElementAtOrDefault(slot) is { } skill && VelmoraTable.Skill.Get(skill.id) is { posedialog_id: > 0 } row
                ? Line(own.Skill, row.posedialog_id) : "";
    }

    static string Line(List<PoseDialogData.Dialog> lines, int id) => OrUsual(lines.Find(line => line.Id == id)?.Content, id);

    static string OrUsual(string? own, int poseDialogId) => !string.IsNullOrEmpty(own) ? own
        : VelmoraTable.PoseDialog.Get(poseDialogId) is { } pose && VelmoraTable.Dialog.Get(pose.dialog_id) is { } usual ? usual.dialog_a : "";
}
