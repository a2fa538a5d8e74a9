/*
 * Shows the chosen class on the living knight and holds back clicks while it is being dressed.
 * OnClickJobBtn sets the job, starts the change of gear through SetupDemoAvatar and fills the
 * panel with SetupLayoutJob. The flag isSetupDemoAvatar stays up for the whole change and feeds
 * IsReady, which IsBusy asks before a click may alter the figure. A click that comes too early
 * waits in _later. TakeStance records the stance in currentBattleState, so that a touch can pick
 * another.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// The class: its gear, its stance, its skills and what it says.
public sealed partial class CreateCharacterUI
{
    public Image jobImage = null!;
    public Sign jobSign = null!;
    public Label textJobName = null!, textJobTip = null!, textLine = null!;
    public Bubble jobLine = null!;
    public ParticleSystem jobEffect = null!;
    public TipButtonAdvanced[] listSkill = [];

    /// <summary>
    /// A currentBattleState of -1 means that no battle stance is taken; currentJobBtnIndex doubles
    /// as the job id.
    /// </summary>
    int currentJobBtnIndex = 1, currentBattleState = -1;
    bool isSetupDemoAvatar, enableHelmet;
    Routine? _later;

    /// <summary>The figure is whole and can be changed.</summary>
    public bool IsReady => !isSetupDemoAvatar && !currentAvatar.IsAvatarLoading;

    /// <summary>Whether the figure is still being dressed. Then the last thing touched happens as soon as it is whole.</summary>
    bool IsBusy(Action again, [CallerMemberName] string operation = "")
    {
        // Only one click can wait. If Next and then the helmet button are pressed during dressing,
        // Next is dropped and the helmet follows.
        _later?.Kill();
        _later = null;
        if (IsReady)
            return false;
        Log.Warning($"{operation}: 還在設定avatar");
        _later = Run(StartLater(again));
        return true;
    }

    IEnumerator StartLater(Action again)
    {
        yield return Wait.Until(() => IsReady);
        // Cleared before the call, because the repeated click asks IsBusy again, which would
        // otherwise kill the very routine it runs in.
        _later = null;
        again();
    }

    public void OnClickJobBtn(CreateCharacterBtn button)
    {
        if (IsBusy(() => OnClickJobBtn(button)))
            return;
        currentJobBtnIndex = Take(button);
        // The job goes first, since dressing and stance are looked up by KnightData.Job.
        currentAvatar.SetupJob(currentJobBtnIndex);
        SetupDemoAvatar();
        SetupLayoutJob(currentJobBtnIndex);
        SetupBtnHelmet(true);
    }

    void SetupLayoutJob(int jobId)
    {
        if (VelmoraTable.Job.Get(jobId) is not { } job)
            return;
        var look = ClassShow.Of((EJob)jobId);
        (jobImage.Style, jobSign.Symbol) = (look.Medal, ((EJob)jobId).ToString());
        (textJobName.Text, textJobTip.Text) = (job.name, job.tip);
        int[] skills = [job.skill_id_01, job.skill_id_02, job.skill_id_03, job.skill_id_04, job.skill_id_05, job.skill_id_06, job.skill_id_07, job.skill_id_08];
        // The row has eight skills, so listSkill may hold at most eight buttons; with fewer, the
        // later skills are not shown.
        for (var i = 0; i < listSkill.Length; i++)
        {
            listSkill[i].Object.GetBelow<SkillIcon>()!.Set(skills[i]);
            listSkill[i].SetupSkillBoard(new SkillData { id = skills[i], level = 1 });
        }
        // Reset while the panel may still be hidden, so that it doesn't appear at the end of its
        // movement first.
        uiTweener!.ResetToBegining();
        layoutJobInfo.SetActive(true);
        uiTweener.Play();
        jobEffect.Play();
        SayLine(job.posedialog_id);
    }

    /// <summary>What the class says when it enters a battle.</summary>
    void SayLine(int pose)
    {
        // Goes from pose to dialogue row to text. If either row is missing the line is empty, but
        // the bubble and the voice still come.
        textLine.Text = VelmoraTable.PoseDialog.Get(pose) is { } row && VelmoraTable.Dialog.Get(row.dialog_id) is { } line ? line.dialog_a : "";
        jobLine.GetOrAdd<CanvasGroup>().Appear();
        Tween.Kill(textLine);
        textLine.WriteOut();
        AudioManager.PlaySound(SoundABName.SoundFxCharaMonster, $"say_{currentAvatar.Voice}");
    }

    /// <summary>It goes while the next panel comes.</summary>
    void HideLayoutJob() => uiTweener!.Play(forward: false, () => layoutJobInfo.SetActive(currentLayoutState == LayoutState.Job));

    void PlayBattleAnimation(bool enable)
    {
        if (enable)
            TakeStance(ClassShow.Of(currentAvatar.KnightData.Job).Stance);
        else
        {
            // Forgets the stance, so that the next draw in OnClickAnimationBtn can't match it.
            currentBattleState = -1;
            currentAvatar.AnimatorBody.SetTrigger(ANIM_GOSTAND);
        }
    }

    void TakeStance(int battleState)
    {
        currentBattleState = battleState;
        // The number is set before the trigger, so that the animator finds the new stance when it
        // reacts.
        currentAvatar.AnimatorBody.SetInteger(ANIM_BATTLESTATE, battleState);
        currentAvatar.AnimatorBody.SetTrigger(ANIM_GOBATTLE);
    }

    /// <summary>A touch on the knight: it takes another stance of its class.</summary>
    public void OnClickAnimationBtn()
    {
        if (currentLayoutState != LayoutState.Job || isDrag || isSetupDemoAvatar)
            return;
        var stances = ClassShow.Of(currentAvatar.KnightData.Job).Stances;
        var next = currentBattleState;
        // Draws until the stance differs: from 3, the draws 3, 3, 5 give 5. The class needs at
        // least two stances in its range, or this would not end.
        while (next == currentBattleState)
            next = Chance.Range(stances.Start.Value, stances.End.Value);
        TakeStance(next);
    }

    /// <summary>Puts the gear of the chosen class on.</summary>
    void SetupDemoAvatar()
    {
        // Raised here and not after the first wait of the routine, so that IsReady is false as
        // soon as this returns.
        isSetupDemoAvatar = true;
        Run(StartSetupDemoAvatar());
    }

    IEnumerator StartSetupDemoAvatar()
    {
        // The figure dissolves and is hidden before its gear changes, so the exchange isn't seen.
        yield return currentAvatar.StartDissolveEffect(false);
        currentAvatar.SetActive(false);
        currentAvatar.UnloadWeapon(true);
        currentAvatar.UnloadWeapon(false);
        yield return ClassShow.Of(currentAvatar.KnightData.Job).Dress(currentAvatar);
        if (currentAvatar.IsAvatarLoadSuccess)
        {
            currentAvatar.SetActive(true);
            PlayBattleAnimation(true);
            yield return currentAvatar.StartDissolveEffect(true);
        }
        else
            Log.Error("StartSetupDemoAvatar: avatar載入失敗");
        // Also reached when loading failed: the figure then stays hidden, but waiting clicks are
        // not held back by this flag.
        isSetupDemoAvatar = false;
    }

    /// <summary>
    /// Changes just the flag and the caption; OnClickHelmet puts the helmet itself on or off
    /// through EnableHairItem.
    /// </summary>
    void SetupBtnHelmet(bool isOn)
    {
        enableHelmet = isOn;
        helmetBtn.Caption = Messages.Text(isOn ? 11002 : 11003);
    }

    public void OnClickHelmet()
    {
        if (IsBusy(OnClickHelmet))
            return;
        SetupBtnHelmet(!enableHelmet);
        currentAvatar.EnableHairItem(enableHelmet);
    }

    /// <summary>Back to the looks. The armour stays on, and so does a helmet that can be seen.</summary>
    public void OnClickReturnBtn()
    {
        if (IsBusy(OnClickReturnBtn))
            return;
        if (!enableHelmet)
            currentAvatar.KnightData.HairItemId = 0;            // or a new gender would put it on again
        // The weapons belong to the class view, and SetupDemoAvatar brings them again when the
        // player returns to it.
        currentAvatar.UnloadWeapon(true);
        currentAvatar.UnloadWeapon(false);
        SetupLayout(LayoutState.SkinColor);
    }
}
