/*
 * Shows the conversation with one friend, sends what the player writes and polls for answers. Set
 * chooses the friend and redraws the stored history; afterwards rows are only appended, by the
 * reply to a sent message and by the loop that Enabled starts. Both replies compare the friend
 * they were asked for with _friend, so a late one adds no row to somebody else's conversation.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The talk with a member. It listens while it is open, for friends answer after a moment.</summary>
public sealed class ChivalryTalkUI : Component
{
    const int ForbiddenWords = 186;                                 // Message id
    const float Patience = 4;                                       // seconds from one look for answers to the next

    public ScrollView msgScroll = null!;
    public SceneObject msgGridTransform = null!;

    /// <summary>Rows that are copied.</summary>
    public ChivalryMessageUI myMsgContentRef = null!, theirMsgContentRef = null!;
    public InputField msgInput = null!;

    /// <summary>Short answers for those who don't like to type.</summary>
    public SceneObject spamMsgObj = null!;

    FriendData _friend = new();

    protected override void Created()
    {
        ForbiddenWord.Setup();
        MessageManager.instance.UpdateAllMsgData();
    }

    /// <summary>Shows what was said so far.</summary>
    public void Set(FriendData friend)
    {
        _friend = friend;
        spamMsgObj.SetActive(false);
        msgGridTransform.DestroyChildren();
        // A friend without a stored list gives null, which counts as an empty history.
        foreach (var message in MessageManager.instance.GetMessageList(friend.user_id) ?? [])
            AddMsgListItem(message.isMyMsg, message.content, message.timestamp);
    }

    protected override void Enabled() => RunWhileActive(StartListening());

    void AddMsgListItem(bool isMyMsg, string content, int timestamp)
    {
        var row = (isMyMsg ? myMsgContentRef : theirMsgContentRef).Copy(msgGridTransform, active: true);
        row.Set(content, timestamp);
        // The layout is rebuilt before scrolling, so that the position applies to content that
        // includes the new row.
        LayoutGroup.Rebuild(msgGridTransform);
        msgScroll.VerticalPosition = 0;
    }

    public void OnClickSpamMsgBtn() => spamMsgObj.SetActive(!spamMsgObj.ActiveSelf);

    public void OnClickSpamMsgContent(VelmoraButton chosen)
    {
        // The short answer goes through the input field because OnClickBtnSendMsg reads its text
        // there; a draft in the field is overwritten.
        msgInput.Text = chosen.Caption;
        spamMsgObj.SetActive(false);
        OnClickBtnSendMsg();
    }

    /// <summary>Whoever types goes on typing.</summary>
    public void OnEnter()
    {
        OnClickBtnSendMsg();
        msgInput.Focus();
    }

    public void OnClickBtnSendMsg()
    {
        // Both are kept for the reply, which may come after the player has typed on or changed
        // friends. Trim serves only the emptiness test: " hi " is sent with its spaces.
        var (text, friend) = (msgInput.Text, _friend);
        if (text.Trim().Length == 0)
            return;
        if (!ForbiddenWord.Validate(text, false))
        {
            VelmoraUIRoot.instance.ShowMsgBox(false, ForbiddenWords);
            return;
        }
        VelmoraMessageMgr.RequestSendMessage(new USendMessage { FriendId = friend.user_id, Content = text }, reply =>
        {
            if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
                return;
            var time = MessageManager.GetUnixTime();
            // Stored before the window is checked, so the message is in the history even if its
            // row is not drawn now.
            MessageManager.instance.SetMessage(PlayerData.instance.Uid, friend.user_id, text, time, needSave: true);
            if (IsDestroyed || friend != _friend)
                return;
            AddMsgListItem(true, text, time);
            // Clears only what was sent; anything typed while the request was under way stays.
            // After a failed reply the text also stays.
            if (msgInput.Text == text)
                msgInput.Text = "";
        });
    }

    IEnumerator StartListening()
    {
        while (true)
        {
            yield return Wait.Seconds(Patience);
            // Read anew in each round, so a friend chosen through Set is asked about without
            // restarting the loop. The loop does not wait for the reply.
            var friend = _friend;
            VelmoraMessageMgr.RequestReceiveMessage(MessageManager.instance.QuestionTo(friend.user_id), reply =>
            {
                if (reply.NewMsgList is not { Count: > 0 } messages)
                    return;
                // Runs for a closed window or another friend too; only the rows depend on the
                // check below.
                reply.SortNewMessage();
                if (!IsDestroyed && IsActive && friend == _friend)
                    foreach (var message in messages)
                        AddMsgListItem(false, message.content, message.create_time);
            }, isQuiet: true);
        }
    }
}

/// <summary>Something that was said, and when.</summary>
public sealed class ChivalryMessageUI : Component
{
    public Label MsgText = null!, TimeText = null!;

    public void Set(string content, int timestamp) => (MsgText.Text, TimeText.Text) = (content, MessageManager.TimeParser(timestamp));
}
