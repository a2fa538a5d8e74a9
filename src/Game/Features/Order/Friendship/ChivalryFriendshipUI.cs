/*
 * Shows the friendship level of a member on a small bar, opens a panel with points and bonus, and
 * ends the friendship on request. Set keeps the stage and must come before the click handlers,
 * which take the member from it. Parting runs from the question through an arena check to the
 * server, and only a successful reply reaches SayGoodbye, which cleans the player's data and then
 * raises Parted.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>How close the shown member is to the player, and what that is worth. Here the player can also dismiss it.</summary>
public sealed class ChivalryFriendshipUI : Component
{
    const int AtTheTop = 261, EndFriendship = 1016, GiftedLately = 1206, FriendshipEnded = 10228, NoBonusYet = 12000, FightsInArena = 30304;     // Message ids

    ChivalryStage _stage = null!;

    // On the button that opens it.
    public Label textIntimate = null!;
    public UIBar barIntimate = null!;

    public Label textFriendshipLv = null!, textFriendshipName = null!, textFriendshipValue = null!, textFriendshipEffect = null!;
    public UIBar uibarFriendship = null!;

    /// <summary>The member is no longer one.</summary>
    public event Action<FriendData>? Parted;

    public void Set(ChivalryStage stage)
    {
        _stage = stage;
        if (stage.Friend is not { } friend)
            return;
        var closeness = Closeness(friend);
        textIntimate.Text = $"{closeness.Level}";
        barIntimate.SetValue(Share(closeness), isTween: false);
    }

    /// <summary>
    /// Level and Points both come from the member's total, Next from the level. A Next of 0 or less
    /// is treated as the top.
    /// </summary>
    static (int Level, int Points, int Next) Closeness(FriendData friend)
    {
        var (table, points) = (VelmoraTable.Parameter, friend.friendship);
        var level = VelmoraTableUtility.GetFriendshipLevel(table, points);
        return (level, VelmoraTableUtility.GetFriendshipExp(table, points), VelmoraTableUtility.GetFriendshipNextExp(table, level));
    }

    /// <summary>
    /// 50 of 200 points give 0.25, and 250 of 200 stop at 1. The cast keeps the fraction that int
    /// division would drop, and without a next level the bar is full instead of dividing by zero.
    /// </summary>
    static float Share((int Level, int Points, int Next) closeness) => closeness.Next > 0 ? Math.Min((float)closeness.Points / closeness.Next, 1) : 1;

    public void OnClickBtnIntimate()
    {
        if (_stage.Friend is not { } friend)
            return;
        var closeness = Closeness(friend);
        // A job missing from the table counts as buff 0, which means no bonus, so the buff lookup
        // is left out.
        var bonus = VelmoraTable.Job.Get((int)friend.job) is { } job ? VelmoraTableUtility.GetBuffId(job, closeness.Level) : 0;
        var buff = bonus > 0 ? VelmoraTable.Buff.Get(bonus) : null;
        textFriendshipName.SetActive(buff is not null);
        textFriendshipName.Text = buff?.name ?? "";
        textFriendshipEffect.Text = buff?.tip_content ?? Messages.Text(NoBonusYet);
        textFriendshipLv.Text = $"Lv.{closeness.Level}";
        textFriendshipValue.Text = closeness.Next > 0 ? $"{closeness.Points}/{closeness.Next}" : Messages.Text(AtTheTop);
        SetActive(true);
        uibarFriendship.SetValue(Share(closeness), isTween: true);
    }

    public void OnClickBtnFriendship() => SetActive(false);

    public void OnClickBtnUnfriend()
    {
        // The member is held from here on, so the answer concerns the one named in the question
        // even if the stage shows another by then.
        if (_stage is { IsReady: true, Friend: { } friend })
            VelmoraUIRoot.instance.ShowMsgBox(true, () => Run(ProcessUnfriendStuff(friend)), null, EndFriendship, VelmoraUtility.Literal(friend.name));
    }

    /// <summary>Whoever fights for the player in the arena has to leave that team first.</summary>
    IEnumerator ProcessUnfriendStuff(FriendData friend)
    {
        yield return VelmoraMessageMgr.RefreshArena();
        // Goes on only with arena data whose ReadyToUpdate is false. Otherwise the team can't be
        // checked, and parting ends without a request or a message.
        if (PlayerData.instance.PVPData is not { ReadyToUpdate: false } arena)
            yield break;
        if (arena.MemberList.Contains(friend.user_id))
        {
            VelmoraUIRoot.instance.ShowMsgBox(false, FightsInArena);
            yield break;
        }
        var parting = VelmoraMessageMgr.RequestUnFriend(new UUnfriend { UID = friend.user_id });
        yield return parting;
        if (parting.Reply is { ReturnCode: EReturnCode.PRESENT_CDTIME_ERROR })
            VelmoraUIRoot.instance.ShowMsgBox(false, GiftedLately);
        else if (parting.Reply is { ReturnCode: EReturnCode.RETURN_SUCCESS })
            SayGoodbye(friend);
    }

    /// <summary>What the member wore stays with the player.</summary>
    void SayGoodbye(FriendData friend)
    {
        var player = PlayerData.instance;
        foreach (var item in player.ListItemData)
            if (item.info is { } info && info.user_id == friend.user_id)
                info.user_id = "";
        MessageManager.instance.RemoveMessageList(friend.user_id);
        player.FriendData.RemoveAll(member => member.user_id == friend.user_id);
        VelmoraUIRoot.instance.ShowRewardTipUI(Messages.Text(FriendshipEnded, VelmoraUtility.Literal(friend.name)));
        SetActive(false);
        // Raised last, so that listeners find the member already gone from the friend list.
        Parted?.Invoke(friend);
    }
}
