/*
 * Shows a knight's battle skills as icons. Set turns the chosen indices into skill ids, compares
 * them with those of its last call in _skillIds, and has Flash play the effect on a place that was
 * empty before.
 */
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The three skills that a knight takes into battle. One that is newly chosen flashes up.</summary>
public sealed class ChivalryBattleSkillUI : Component
{
    const int SetSkill = 81141;                                     // effect

    public List<SkillIcon> BattleSkillIcons = [];
    public ParticleLoader ParticleLoader = null!;

    string _uid = "";
    List<int>? _skillIds;
    ParticleSystem? _setSkillEfx;

    public void Set(CharacterInfoData data)
    {
        // Another knight has nothing to compare with, so its first showing doesn't flash.
        if (data.Uid != _uid)
            (_uid, _skillIds) = (data.Uid, null);
        // Places hold indices into Skills: [0, -1, 2] with ids 11, 12, 13 gives [11, -1, 13].
        var ids = data.BattleSkills.ConvertAll(index => index < 0 ? -1 : data.Skills.ElementAtOrDefault(index)?.id ?? -1);
        for (var i = 0; i < BattleSkillIcons.Count; i++)
        {
            var id = ids.ElementAtOrDefault(i);
            BattleSkillIcons[i].SetActive(id > 0);
            if (id <= 0)
                continue;
            BattleSkillIcons[i].Set(id);
            if (_skillIds is not null && _skillIds[i] <= 0)
                Flash(BattleSkillIcons[i].Object);
        }
        _skillIds = ids;
    }

    void Flash(SceneObject icon)
    {
        if (_setSkillEfx.Alive() is not { } effect)
        {
            ParticleLoader.Get(SetSkill, loaded => (_setSkillEfx = loaded.Copy(icon, active: true)).Play());
            return;
        }
        // The one copy moves from icon to icon.
        effect.PutOn(icon);
        effect.Play();
    }
}
