using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

public enum TeamQuestStatus { Ongoing, Success, Fail }

/// <summary>A sheet of a quest that a whole team works at: whose idea it was, and how long it still hangs.</summary>
public sealed class TeamQuest : VelmoraToggle
{
    [Authored] Label _title = null!, _userName = null!, _time = null!;
    [Authored] SceneObject _clock = null!, _successIcon = null!, _failIcon = null!;

    public TeamQuestData Data { get; private set; } = new();

    /// <summary>It doesn't concern the player any more, and leaves the board.</summary>
    public Action? OnRelease;

    /// <summary>Its time has run out while the player looks.</summary>
    public Action? Expired;

    public TeamQuestStatus Status => (TeamQuestStatus)Data.status;

    /// <summary>The player has had a try, or has called the team.</summary>
    public bool IsOwn => Data.user_id == PlayerData.instance.Uid || Data.memberList.Exists(static member => member.member_id == PlayerData.instance.Uid);

    public void Set(TeamQuestData data)
    {
        Data = data;
        _title.Text = VelmoraTable.Quest.Get(data.quest_id)?.name ?? "";
        _userName.Text = data.user_id == PlayerData.instance.Uid ? PlayerData.instance.Name
            : data.memberList.Find(member => member.member_id == data.user_id)?.member_name ?? PlayerData.instance.GetFriendData(data.user_id)?.name ?? "";
        SetStatus(Status);
        if (Status == TeamQuestStatus.Ongoing)
            Run(CountDown(data.deadline));
    }

    public void SetStatus(TeamQuestStatus status)
    {
        Data.status = (int)status;
        _clock.SetActive(status == TeamQuestStatus.Ongoing);
        _successIcon.SetActive(status == TeamQuestStatus.Success);
        _failIcon.SetActive(status == TeamQuestStatus.Fail);
    }

    /// <summary>In hours and minutes, the running one included.</summary>
    IEnumerator CountDown(int deadline)
    {
        while (deadline - VelmoraFormula.UnixTimeNow() is > 0 and var left)
        {
            var shown = TimeSpan.FromSeconds(left + 60);
            _time.Text = $"{(int)shown.TotalHours}:{shown.Minutes:00}";
            yield return Wait.Seconds(1);
        }
        _time.Text = "0:00";
        if (IsOwn)
        {
            SetStatus(TeamQuestStatus.Fail);
            Expired?.Invoke();
        }
        else
            OnRelease?.Invoke();
    }
}
