using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The eight skills round the sword that grows finer with them.</summary>
public sealed class UISkill : CharacterPage
{
    const int HasLearnt = 467;                                      // Message id
    const string Raised = "sound009";
    const int LevelUpEfx = 81031, RankUpEfx = 80131;
    const float EfxTime = 1.2f, RankUpDelay = 1;                    // seconds
    const float SwordScale = 3, RankUpScale = 500;

    public List<SkillToggle> skillToggles = [];
    public List<Label> skillLevels = [];

    /// <summary>Seen on those that can rise at once.</summary>
    public List<SceneObject> skillArrows = [];

    /// <summary>Lines of light that tie the skills to the sword; faint until a skill is learnt.</summary>
    public List<Image> skillThreads = [];

    [Authored] RawImage _sword = null!;
    [Authored] ParticleLoader _particleLoader = null!;
    [Authored] UISkillUpgradeInfo _upgradeInfo = null!;
    [Authored] UISkillMsgBox _msgBox = null!;

    List<SkillData?> _skillDataList = [];
    int _selectIndex, _swordRank;

    static UISwordCam? Sword => CastleHall.Instance?.SwordCam as UISwordCam;

    protected override HintId Hint => HintId.Character_Skill;
    protected override VelmoraModelCamera? Viewer => Sword;

    protected override void FirstActive()
    {
        _swordRank = UISwordCam.GetRank();
        for (var i = 0; i < skillToggles.Count; i++)
        {
            var place = i;
            skillToggles[i].Clicked += () => Choose(place);
        }
        skillToggles[_selectIndex].Group?.NotifyToggleOn(skillToggles[_selectIndex]);
        _msgBox.SetActive(false);
    }

    protected override void Enabled()
    {
        base.Enabled();
        _sword.Texture = Sword?.GetTexture();
        ShowSkills();
    }

    void ShowSkills()
    {
        _skillDataList = PlayerData.instance.Skills;
        for (var i = 0; i < skillToggles.Count; i++)
            if (_skillDataList.ElementAtOrDefault(i) is { } skill)
            {
                skillToggles[i].Set(skill);
                skillLevels[i].Text = $"{skill.level}";
                skillThreads[i].Alpha = skill.level > 0 ? 1 : 0.25f;
                skillArrows[i].SetActive(SkillLevels.CanRise(skill));
            }
        Choose(_selectIndex);
    }

    void Choose(int place)
    {
        _selectIndex = place;
        if (_skillDataList.ElementAtOrDefault(place) is { } skill)
            _upgradeInfo.Set(skill);
    }

    public void OpenUpgradeMsgBox()
    {
        if (PlayerData.instance.Skills.ElementAtOrDefault(_selectIndex) is not { } skill)
            return;
        _msgBox.SetActive(true);
        _msgBox.Set(skill);
    }

    public void CloseUpgradeMsgBox() => _msgBox.SetActive(false);

    internal override bool StepBack()
    {
        var isOpen = _msgBox.Object.ActiveSelf;
        CloseUpgradeMsgBox();
        return isOpen;
    }

    public void UpgradeSkill() => VelmoraMessageMgr.RequestSkillUpgrade(new USkillUpgrade { SkillId = $"skill_{_selectIndex + 1:00}" }, _ =>
    {
        if (!IsDestroyed)
            OnUpgraded();
    });

    void OnUpgraded()
    {
        var isNewSkill = _skillDataList.ElementAtOrDefault(_selectIndex) is { level: 0 }
            && PlayerData.instance.Skills.ElementAtOrDefault(_selectIndex) is { level: 1 };
        ShowSkills();
        CloseUpgradeMsgBox();
        Screen.UpdateMarks();
        AudioManager.PlaySound(SoundABName.SoundFxUI, Raised);
        Run(PlayLevelUpEfx(isNewSkill));
        if (UISwordCam.GetRank() <= _swordRank)
            return;
        _swordRank = UISwordCam.GetRank();
        Run(PlaySwordRankUpEfx());
    }

    IEnumerator PlayLevelUpEfx(bool isNewSkill)
    {
        VelmoraUIRoot.instance.SetEventSystem(false);
        _particleLoader.Get(LevelUpEfx, effect =>
        {
            effect.Burst(skillToggles[_selectIndex].Object);
            effect.Burst(_sword.Object, SwordScale);
        });
        yield return Wait.Seconds(EfxTime);
        VelmoraUIRoot.instance.SetEventSystem(true);
        if (isNewSkill)
            VelmoraUIRoot.instance.ShowMsgBox(true, static () => VelmoraNpcSceneBase.Goto(new("ui_chivalry", Parameter: 2, Tab: 1)), null, HasLearnt);
    }

    IEnumerator PlaySwordRankUpEfx()
    {
        _particleLoader.Get(RankUpEfx, effect => effect.Burst(_sword.Object, RankUpScale));
        yield return Wait.Seconds(RankUpDelay);
        Sword?.RankUp();
    }
}
