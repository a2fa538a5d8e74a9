using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>The player writes what its knight says, and chooses the pose in which it begins.</summary>
sealed class ChangeLines : Handler<UPoseDialogUpdate>
{
    const int Longest = 45;

    protected override Reply Handle(UPoseDialogUpdate request, Call call)
    {
        var lines = call.Own<Knight>().Lines;
        var (kept, wanted) = (lines.Dialogs, request.DialogGroup);
        if (wanted.Open is { } open && kept.Open != null)
        {
            if (!Poses.Has(call, open.Id))
                return EReturnCode.POSEDIALOG_ERROR;
            kept.Open.Id = open.Id;
            Write([kept.Open], [open], call);
        }

        Write(kept.Chat, wanted.Chat, call);
        Write(kept.Skill, wanted.Skill, call);
        Write(kept.Battle, wanted.Battle, call);
        return Reply.Done;
    }

    /// <summary>Only lines that the knight has; an empty one becomes the usual line again.</summary>
    static void Write(List<PoseDialogData.Dialog> kept, List<PoseDialogData.Dialog> wanted, Call call)
    {
        foreach (var line in wanted)
            if (kept.Find(own => own.Id == line.Id) is { } own)
            {
                var text = WordFilter.Mask(call.Tables.ForbiddenWord, line.Content);
                own.Content = text.Length > Longest ? text[..Longest] : text;
            }
    }
}
