using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// What the bar does while the player recruits.
public sealed partial class LoungeBarScene
{
    const int NobodyLeft = 409;                                     // Message id
    const int Rounds = 2;                                           // after so many, whoever pours has sent for everybody
    const float CheerTime = 2, PauseAfterwards = 1.2f;              // seconds

    static readonly System.Numerics.Vector3 BartenderMark = new(-0.75f, 2.4f, 0);       // beside the sign with his trade

    /// <summary>Where somebody appears who was looked for by name.</summary>
    public ModelButton searchFakeObj = null!;

    BarGuest? _found;

    void ChangeBartenderEvent() => Run(StartChangeBartender());

    /// <summary>When nobody is left, whoever pours knows where others are.</summary>
    IEnumerator StartChangeBartender()
    {
        if (Bartender is not { } bartender)
            yield break;
        yield return _screens;
        yield return Wait.Until(() => bartender.IsDone);
        var isRecruitEmpty = !Recruits.Here.Any() && (Recruits.Recommended?.count ?? 0) < Rounds;
        bartender.IsRecruitStatus = isRecruitEmpty;
        if (UICanvasBase.GetUI<RecruitUI>() is { } screen)
        {
            if (isRecruitEmpty)
                screen.SetupMessageDirect(Messages.Text(NobodyLeft));
            screen.SetInviteArea(!isRecruitEmpty);
        }
        if (bartender.ShownParam is not { } shown)
            yield break;
        PromptCacheMgr.Instance.SetPrompt(PromptSet.NPC_Unit, isRecruitEmpty, $"{shown.id}");
        PromptCacheMgr.Instance.UpdatePromptMark(PromptGet.NPC_Unit, bartender.Object, BartenderMark, $"{shown.id}");
    }

    void OnSearchStart(FriendData found)
    {
        LetGo();
        if (guestDic.GetValueOrDefault(found.user_id) is { HasJoined: false })
            OnSwitchLoungeBarTargetGuest(found.user_id);
        else
        {
            searchFakeObj.OnPointerClickPort();
            _found = Seat(Object, "search");
            Run(StartShow(_found, found));
        }
    }

    static IEnumerator StartShow(BarGuest guest, FriendData found)
    {
        yield return guest.Run(guest.StartArrive(found));
        if (!guest.IsGone())
            UICanvasBase.GetUI<RecruitUI>()?.SetInviteArea(true);
    }

    /// <summary>Whoever was found by name goes again.</summary>
    void LetGo()
    {
        _found.Alive()?.Object.Destroy();
        _found = null;
    }

    void OnRecruitSuccess(string userId) =>
        Run(StartAfterRecruitSuccess(guestDic.GetValueOrDefault(userId) ?? (_found?.Knight.user_id == userId ? _found : null)));

    /// <summary>It cheers and leaves to pack, and the next one gets the attention unless the player already looks for somebody.</summary>
    IEnumerator StartAfterRecruitSuccess(BarGuest? recruit)
    {
        recruit?.Cheer();
        yield return Wait.Seconds(CheerTime);
        if (recruit is not null && recruit == _found)
            LetGo();
        else
            recruit.Alive()?.SetActive(false);
        if (UICanvasBase.GetUI<RecruitUI>() is { IsActive: true, isSearchMode: false } screen)
        {
            if (guestDic.Values.All(static guest => guest.HasJoined))
                screen.OnReturnClick();
            else
                OnSwitchLoungeBarTargetGuest(guestDic.Keys.First());
            screen.SetInviteArea(true);
        }
        yield return Wait.Seconds(PauseAfterwards);
        EventManager.Send(BarEvents.SwitchBartenderAction);
    }
}
