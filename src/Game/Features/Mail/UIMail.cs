/*
 * Runs one row of the mailbox: it shows a mail's state and reward, and asks the server to read it,
 * take its reward or delete it. Clicks go through Ask, which hands a successful reply on to Finish
 * or ThrowAway. The row shares its MailData with the player's list, so a status set here holds
 * there too. Destroying the row is what takes the mail out of the box, by way of Destroyed.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A mail in the list: what it is about, what lies in it, and what can be done with it.</summary>
public sealed class UIMail : VelmoraToggle
{
    const int Read = 1, Delete = 2;                                 // what the server is asked for
    const string SeveralRewards = "i60001";

    [Authored] UIMailBox _box = null!;
    [Authored] UIMailContent _content = null!;
    [Authored] Image _icon = null!;
    [Authored] Sprite _iconUnread = null!, _iconRead = null!;
    [Authored] ItemIcon _itemIcon = null!;
    [Authored] Label _itemAmount = null!, _title = null!;
    [Authored] VelmoraButton _getRewardBtn = null!, _deleteBtn = null!;

    /// <summary>The very one of the player's list.</summary>
    public MailData Mail { get; private set; } = new();

    public bool HasReward => HasCoin || HasItem;
    public bool HasCoin => Mail.coins.Count > 0;
    public bool HasItem => Mail.items.Count > 0;

    bool IsRead => Mail.status > MailStatus.Unread;

    /// <summary>
    /// Call it once for a row: handlers are added here, and a second call would make a click act
    /// twice.
    /// </summary>
    public void Set(MailData mail)
    {
        Mail = mail;
        Clicked += OnRead;
        _getRewardBtn.Clicked += OnGetReward;
        _deleteBtn.Clicked += OnDelete;
        _title.Text = mail.subject;
        ShowReward(!IsRead && HasReward);
        ShowState();
    }

    void ShowReward(bool hasReward)
    {
        _itemIcon.Object.Parent!.SetActive(hasReward);
        if (!hasReward)
            return;
        var (coins, items) = (Mail.coins, Mail.items);
        var amount = 1;
        // Two or more entries together get the common picture and "x1". A single entry of 500
        // coins shows that coin and "x500". The last branch counts on there being an item, which
        // HasReward has made sure of.
        if (coins.Count + items.Count > 1)
            _itemIcon.Set(SeveralRewards);
        else if (coins.Count > 0)
        {
            _itemIcon.Set(coins[0].Type);
            amount = coins[0].Amount;
        }
        else
        {
            _itemIcon.Set(items[0].item_id);
            amount = items[0].amount;
        }
        _itemAmount.Text = $"x{amount}";
    }

    void ShowState()
    {
        Get<Image>()!.Style = IsRead ? "memberRead" : "member";
        _icon.Sprite = IsRead ? _iconRead : _iconUnread;
        SetButton(IsRead);
    }

    void SetButton(bool isRead)
    {
        // At most one of the two buttons is shown: a reward to take while unread, deletion once
        // read. An unread mail without a reward has neither.
        _getRewardBtn.SetActive(HasReward && !isRead);
        _deleteBtn.SetActive(isRead);
    }

    /// <summary>A letter with something in it stays unread until that is taken.</summary>
    void OnRead()
    {
        // These open without asking the server, as a Read request for a mail with a reward is what
        // takes the reward.
        if (HasReward || IsRead)
            _content.Set(this);
        else
            Ask(Read, reply => Finish(reply));
    }

    void OnGetReward()
    {
        if (HasReward && !IsRead)
            Ask(Read, reply =>
            {
                Finish(reply);
                // Runs on the Scheduler and not on this row, which may be destroyed while the
                // gains are on show. ShowGains checks for that at its end.
                Scheduler.Run(ShowGains(reply.Message ?? Mail));
            });
    }

    void OnDelete()
    {
        if (Mail.status == MailStatus.Read)
            Ask(Delete, _ => ThrowAway());
    }

    void Ask(int what, Action<DUpdateMessage> then) =>
        VelmoraMessageMgr.RequestUpdateMessage(new UUpdateMessage { Message_ID = Mail.messageId, Type = what }, reply =>
        {
            // The row can be gone before the reply comes.
            if (IsDestroyed)
                return;
            if (reply.ReturnCode == EReturnCode.RETURN_SUCCESS)
                then(reply);
            else if (reply.ReturnCode is EReturnCode.MAILBOX_MESSAGE_EXPIRED or EReturnCode.UPDATE_MAILBOX_ERROR)
                ThrowAway();
        });

    void Finish(DUpdateMessage reply)
    {
        Choose();
        // A reply that carries no mail still counts as read.
        ShowRead(reply.Message?.status ?? MailStatus.Read);
        _box.CheckMailBox();
    }

    /// <summary>Lays this letter open.</summary>
    public void Choose()
    {
        Group?.NotifyToggleOn(this);
        _content.Set(this);
    }

    /// <summary>Nothing waits in it any more.</summary>
    public void ShowRead(MailStatus status)
    {
        Mail.status = status;
        ShowReward(false);
        ShowState();
    }

    /// <summary>Until they have been seen, and a moment longer, a tap too many throws no letter away.</summary>
    IEnumerator ShowGains(MailData mail)
    {
        const float moment = 1;
        _deleteBtn.Interactable = false;
        // Covers the time until the tip is there. The wait below then lasts until the player has
        // closed it.
        VelmoraUIRoot.instance.SetLoadingUI(true, false);
        yield return RewardTipUI.Show(tip => tip.Setup([.. mail.coins, .. mail.items]));
        VelmoraUIRoot.instance.SetLoadingUI(false, false);
        yield return Wait.Until(static () => UICanvasBase.GetUI<RewardTipUI>() is null);
        yield return Wait.Seconds(moment);
        if (!IsDestroyed)
            _deleteBtn.Interactable = true;
    }

    /// <summary>The server has thrown it away.</summary>
    public void ThrowAway()
    {
        // Set before the row is destroyed, so the shared mail is already marked when Destroyed has
        // the box drop it and check again.
        Mail.status = MailStatus.Delete;
        Object.Destroy();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        // When the whole screen goes, content or box may be gone before the row, hence both
        // checks. The content is hidden only if it shows this very mail, so deleting another
        // leaves the open letter alone.
        if (_content.Alive() is { } content && content.Current == this)
            content.SetActive(false);
        if (_box.Alive() is not { } box)
            return;
        box.DeleteMail(this);
        box.CheckMailBox();
    }
}
