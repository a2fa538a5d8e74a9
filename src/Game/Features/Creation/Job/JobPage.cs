using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The class. The knight wears its gear meanwhile, and says what such a knight says.</summary>
public sealed class JobPage : CreationPage
{
    int currentJobBtnIndex = 1;

    /// <summary>The player has chosen a class; the lot alone doesn't count.</summary>
    public bool isClickJobBtn { get; private set; }

    /// <summary>All but the panel, which goes a moment later.</summary>
    public SceneObject layoutJob = null!;
    public JobInfoUI layoutJobInfo = null!;
    public VelmoraButton helmetBtn = null!;
    public Bubble jobLine = null!;
    public Label textLine = null!;

    /// <summary>The player goes back to the looks.</summary>
    public event Action? Left;

    /// <summary>Until the player has chosen a class none is lit, so that each can be pressed.</summary>
    protected override void SetupDefaultLayout(KnightData knight)
    {
        currentJobBtnIndex = (int)knight.Job;
        Choose(CreateCharacterBtn.Type.Job, isClickJobBtn ? currentJobBtnIndex : 0);
    }

    public void Open()
    {
        ShowJob();
        Knight.PlayBattleAnimation(true);
        layoutJob.SetActive(true);
    }

    public void Close()
    {
        layoutJobInfo.SlideOut();
        Knight.PlayBattleAnimation(false);
        layoutJob.SetActive(false);
    }

    public void OnClickJobBtn(CreateCharacterBtn button)
    {
        if (Knight.IsBusy(() => OnClickJobBtn(button)))
            return;
        isClickJobBtn = true;
        currentJobBtnIndex = Take(button);
        currentAvatar.SetupJob(currentJobBtnIndex);
        Knight.SetupDemoAvatar();
        ShowJob();
    }

    void ShowJob()
    {
        SetupBtnHelmet(true);
        if (VelmoraTable.Job.Get(currentJobBtnIndex) is not { } job)
            return;
        layoutJobInfo.SetupLayoutJob(job);
        SayLine(job.posedialog_id);
    }

    /// <summary>What the class says when it enters a battle.</summary>
    void SayLine(int pose)
    {
        textLine.Text = VelmoraTable.PoseDialog.Get(pose) is { } row && VelmoraTable.Dialog.Get(row.dialog_id) is { } line ? line.dialog_a : "";
        jobLine.GetOrAdd<CanvasGroup>().Appear();
        Tween.Kill(textLine);
        textLine.WriteOut();
        AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, $"say_{currentAvatar.Voice}");
    }

    void SetupBtnHelmet(bool isOn)
    {
        Knight.enableHelmet = isOn;
        helmetBtn.Caption = Messages.Text(isOn ? 11002 : 11003);
    }

    public void OnClickHelmet()
    {
        if (Knight.IsBusy(OnClickHelmet))
            return;
        SetupBtnHelmet(!Knight.enableHelmet);
        currentAvatar.EnableHairItem(Knight.enableHelmet);
    }

    /// <summary>Back to the looks. The armour stays on, and so does a helmet that can be seen.</summary>
    public void OnClickReturnBtn()
    {
        if (Knight.IsBusy(OnClickReturnBtn))
            return;
        if (!Knight.enableHelmet)
            currentAvatar.KnightData.HairItemId = 0;            // or a new gender would put it on again
        Knight.LayDownWeapons();
        Left?.Invoke();
    }
}
