using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Reads the texts in which other players' knights arrive.</summary>
static class KnightTexts
{
    /// <summary>Nothing when there is no text.</summary>
    public static T? Read<T>(string? text) => text == null ? default : Json.Read<T>(text);

    /// <summary>The look, with the class that travels beside it.</summary>
    public static KnightData? Look(KnightRecord knight)
    {
        var look = Read<KnightData>(knight.appearance);
        if (look != null)
            look.Job = knight.job;
        return look;
    }

    /// <summary>The chosen pose, or the usual one of the class.</summary>
    public static int Pose(int chosen, KnightData? look) =>
        chosen > 0 ? chosen : VelmoraTable.Job.Get((int)(look?.Job ?? EJob.warrior))?.posedialog_id ?? 0;

    /// <summary>What the knight says; nothing when its lines or skills are missing.</summary>
    public static Dialog? Speech(PoseDialogData? lines, SkillParseData? skills, int pose) =>
        lines == null || skills == null ? null : new Dialog(lines, skills.ToList(), pose);
}
