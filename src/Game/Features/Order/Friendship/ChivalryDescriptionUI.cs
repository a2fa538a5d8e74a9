/*
 * Writes job, name and last login of a member, or only job and name of the player's own knight
 * when no friend is given.
 */
using System.Globalization;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Who the shown knight is, and when its owner was here last.</summary>
public sealed class ChivalryDescriptionUI : Component
{
    const int AwaitsAnswer = 1087, WasHere = 30303;                 // Message ids

    public JobIcon imageJob = null!;
    public Label textJob = null!, textName = null!, textFriendLastLoginTime = null!;

    /// <param name="friend">None shows the player's own knight.</param>
    public void ToggleLayoutDescription(FriendData? friend)
    {
        var job = friend?.job ?? PlayerData.instance.Knight.Job;
        imageJob.Set((int)job);
        (textJob.Text, textName.Text) = (VelmoraTable.Job.Get((int)job)?.name ?? "", friend?.name ?? PlayerData.instance.Name);
        textFriendLastLoginTime.SetActive(friend is not null);
        if (friend is null)
            return;
        var isMutual = friend.status == FriendStatus.TWO_WAY_FRIEND;
        // A login time is shown only for a two-way friend whose last_login reads as a whole
        // number; an empty or unreadable one falls back to the same message as a friendship not
        // yet answered.
        textFriendLastLoginTime.Text = isMutual && int.TryParse(friend.last_login, CultureInfo.InvariantCulture, out var seen)
            ? Messages.Text(WasHere, VelmoraFormula.DateStringFromNow(VelmoraFormula.UnixTimeToLocalDateTime(seen))) : Messages.Text(AwaitsAnswer);
    }
}
