/*
 * Fills the panel of one hero from its player data and the table rows for its level, skill and
 * buff. Set opens the panel itself, and shows either the add or the remove button.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the chosen hero does in battles, and how close a friend it is.</summary>
public sealed class UIRoundTableInfo : Component
{
    public Label SkillName = null!, SkillInfo = null!, BuffName = null!, BuffInfo = null!, Friendship = null!, FriendshipLevel = null!;
    public UIBar FriendshipBar = null!;
    public VelmoraButton AddBtn = null!, RemoveBtn = null!;

    public void Set(int group)
    {
        Open();
        // The group must be in HeroList, as the indexer throws otherwise.
        var hero = PlayerData.instance.RecordData.HeroList[group];
        if (VelmoraTable.Hero.param.Find(row => row.group_id == group && row.level_0 == hero.level) is not { } row)
            return;
        var (skill, buff) = (VelmoraTable.Skill.Get(row.skill_id), VelmoraTable.Buff.Get(row.buff_id));
        (SkillName.Text, SkillInfo.Text) = (skill?.name ?? "", skill?.content ?? "");
        (BuffName.Text, BuffInfo.Text) = (buff?.name ?? "", buff?.tip_content ?? "");

        var total = VelmoraTableUtility.GetHeroNeed(VelmoraTable.Hero, group, hero.level);
        var points = Math.Min(hero.exp, VelmoraTableUtility.GetHeroMost(VelmoraTable.Hero, group));
        Friendship.Text = $"<color=#{CommonFunc.GetStringValue(DefaultTextColor.Red)}>{points}</color>/{total}";
        FriendshipLevel.Text = $"Lv.{hero.level}";
        // What is still missing is measured against the need of this level alone: with total 300,
        // points 250 and level_1 100 the bar stands at 1 - 50 / 100 = 0.5. Max avoids dividing by
        // 0.
        FriendshipBar.SetValue(1 - (total - points) / (float)Math.Max(1, row.level_1), isTween: false);        // the last level needs nothing
        AddBtn.SetActive(hero.join_battle < 1);
        RemoveBtn.SetActive(hero.join_battle > 0);
    }

    public void Open() => SetActive(true);

    public void Close() => SetActive(false);
}
