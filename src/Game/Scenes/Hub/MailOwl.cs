using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>咕咕, who brings the mail. It sleeps while nothing waits to be read.</summary>
public sealed class MailOwl : Component
{
    /// <summary>Seen while it sleeps.</summary>
    public SceneObject? Effect;

    /// <summary>Where the mark for new mail floats, seen from the owl.</summary>
    public Vector3 MarkPlace = new(-0.6f, 4.2f, 0);

    Animator? _anim;

    public void Sleep(bool value)
    {
        (_anim ??= Object.GetBelow<Animator>())?.SetBool("sleep", value);
        Effect?.SetActive(value);
    }

    /// <summary>Wakes it and marks it while the player has unread mail.</summary>
    public void UpdateMailBoxPrompt()
    {
        var hasNewMail = PlayerData.instance.MailList.Exists(static mail => mail.status == MailStatus.Unread);
        Sleep(!hasNewMail);
        PromptCacheMgr.Instance.SetPrompt(PromptSet.Mailbox_NewMail, hasNewMail);
        PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.Mailbox, Object, MarkPlace);
    }
}
