/*
 * Fills a panel with one class and slides it in through SetupLayoutJob, then slides it out through
 * SlideOut. JobPage calls both, and they share _isWanted, because one can run before the other's
 * movement has ended.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What is told about a class: its sign, its name and its skills.</summary>
[Needs(typeof(UITweener))]
public sealed class JobInfoUI : Component
{
    bool _isWanted;

    public Image jobImage = null!;
    public Sign jobSign = null!;
    public Label textJobName = null!, textJobTip = null!;
    public ParticleSystem jobEffect = null!;
    public TipButtonAdvanced[] listSkill = [];

    UITweener Slide => Get<UITweener>()!;

    public void SetupLayoutJob(Entity_Job.Param job)
    {
        (jobImage.Style, jobSign.Symbol) = (ClassShow.Of((EJob)job.id).Medal, ((EJob)job.id).ToString());
        (textJobName.Text, textJobTip.Text) = (job.name, job.tip);
        int[] skills = [job.skill_id_01, job.skill_id_02, job.skill_id_03, job.skill_id_04, job.skill_id_05, job.skill_id_06, job.skill_id_07, job.skill_id_08];
        // The ids are taken in slot order. listSkill may have fewer than eight entries but not
        // more, or skills[i] is out of range.
        for (var i = 0; i < listSkill.Length; i++)
        {
            listSkill[i].Object.GetBelow<SkillIcon>()!.Set(skills[i]);
            listSkill[i].SetupSkillBoard(new SkillData { id = skills[i], level = 1 });
        }
        _isWanted = true;
        Slide.ResetToBegining();
        SetActive(true);
        Slide.Play();
        jobEffect.Play();
    }

    /// <summary>It goes while the next panel comes.</summary>
    public void SlideOut()
    {
        _isWanted = false;
        // The flag is read when the callback runs, not now: if SetupLayoutJob has set it again by
        // then, the panel stays active.
        Slide.Play(forward: false, () => SetActive(_isWanted));
    }
}
