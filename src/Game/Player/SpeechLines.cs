using Velmora.Protocol;

namespace Velmora.Game;

public static class SpeechLines
{
    extension(PoseDialogData.DialogGroup lines)
    {
        /// <summary>In the order in which the player edits them. Skills that the player has yet to learn have none; the common attack never has.</summary>
        public List<PoseDialogData.Dialog> GetList() =>
        [
            .. lines.Skill.Where((_, place) => PlayerData.instance.Skills.ElementAtOrDefault(place + 1) is { level: > 0 }),
            .. lines.Chat,
            .. lines.Open is { } open ? [open] : Array.Empty<PoseDialogData.Dialog>(),
            .. lines.Battle,
        ];
    }
}
