/*
 * Shows the player's mails as rows, with their count and the buttons for claiming and deleting
 * all. OpenFor starts CreateList once, which copies the hidden model for each mail and then calls
 * CheckMailBox. The rows in _mails carry the state: every count, button and hint is worked out
 * from them, so CheckMailBox has to run again after a row is read, added or removed.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The player's mail. It opens in the bars, where the owl sits.</summary>
public sealed partial class UIMailBox : UICanvasBase
{
    public const string ASSET_NAME = "UIMailBox";
    public const int MAX_COUNT = 200;

    const int MailboxIsFull = 331;                                  // Message id

    bool _init;
    MailOwl? _owl;
    readonly List<UIMail> _mails = [];

    [Authored] UIMailContent _content = null!;
    [Authored] Label _mailCount = null!;
    [Authored] SceneObject _listTrans = null!, _emptyHint = null!, _chooseHint = null!, _idleHint = null!;
    [Authored] UIMail _mailModel = null!;
    [Authored] VelmoraButton _getAllRewardButton = null!, _deleteAllMailButton = null!;
    [Authored] UIHintButton _hintBtn = null!;

    /// <summary>
    /// Searched anew at each read, so it follows every change of status, and the caller gets a list
    /// of its own.
    /// </summary>
    List<UIMail> _normalMails => _mails.FindAll(static row => row.Mail.status == MailStatus.Read);

    List<UIMail> _rewardMails => _mails.FindAll(static row => row.Mail.status == MailStatus.Unread && row.HasReward);

    public override bool IsPartOfScene => true;

    protected override void Created()
    {
        base.Created();
        _owl = World.First<MailOwl>();
        _getAllRewardButton.Clicked += OnGetAllReward;
        _deleteAllMailButton.Clicked += OnDeleteAllMail;
        _mailModel.SetActive(false);
    }

    protected override void Enabled()
    {
        _content.SetActive(false);
        VelmoraCamera.WhenArrived(_hintBtn.CheckFirstTime);
    }

    protected override void MakeRoom() => Close();

    protected override void OpenFor(SceneUI way)
    {
        Open();
        // The rows outlive a close, so opening again must not add them twice.
        if (_init)
            return;
        _init = true;
        Run(CreateList(PlayerData.instance.MailList));
    }

    /// <summary>One row in each frame, so that a full box stops none.</summary>
    IEnumerator CreateList(List<MailData> list)
    {
        // The loop rests a frame after each mail, and PlayerData's list may change meanwhile; the
        // array keeps the loop from failing on that.
        foreach (var mail in list.ToArray())
        {
            AddMail(mail);
            yield return null;
        }
        CheckMailBox();
        if (_mails.Count >= MAX_COUNT)
            VelmoraUIRoot.instance.ShowMsgBox(false, MailboxIsFull);
    }

    void AddMail(MailData mail)
    {
        // Copied inactive, so that Set fills the row before it is seen.
        var row = _mailModel.Copy(_listTrans, active: false);
        row.Set(mail);
        row.SetActive(true);
        _mails.Add(row);
    }

    /// <summary>Shows how full the box is, and what can be done with all of it.</summary>
    public void CheckMailBox()
    {
        var color = CommonFunc.GetStringValue(_mails.Count >= MAX_COUNT ? DefaultTextColor.Red : DefaultTextColor.White);
        _mailCount.Text = $"<color=#{color}>{_mails.Count}</color>/{MAX_COUNT}";
        _deleteAllMailButton.Interactable = _normalMails.Count > 0;
        _getAllRewardButton.Interactable = _rewardMails.Count > 0;
        // The owl sleeps when no mail is unread, with or without a reward.
        _owl.Alive()?.Sleep(!_mails.Exists(static row => row.Mail.status == MailStatus.Unread));
        _emptyHint.SetActive(_mails.Count == 0);
        _idleHint.SetActive(_mails.Count == 0);
        _chooseHint.SetActive(_mails.Count > 0);
    }

    /// <summary>A row has gone.</summary>
    public void DeleteMail(UIMail row) => _mails.Remove(row);

    public void OnReturnClick()
    {
        OnClickReturn();
        _owl.Alive()?.UpdateMailBoxPrompt();
    }
}
