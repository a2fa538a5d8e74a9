/*
 * Fills a card with one knight's data. Set writes the texts, brings the attributes to the player's
 * level and hands each skill with an id above 0 to Show, which adds an icon under the model's
 * parent. Knight keeps what was last set.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A knight at one glance: name, class, stars, attributes at the player's level, and skills.</summary>
public class KnightCard : Component
{
    static readonly System.Numerics.Vector2 BesideJob = new(-300, 0), BesideSkill = new(-280, 50);

    public Label NameText = null!;
    public JobIcon JobImage = null!;
    public StarController star_panel_big = null!;
    public Label STR = null!, INT = null!, VIT = null!, MEN = null!, SPD = null!, DEX = null!;

    /// <summary>Copied for each skill. Those that are still to be learnt are grey, and explain nothing.</summary>
    public SkillIcon Ability = null!;

    public FriendData Knight { get; private set; } = new();

    public virtual void Set(FriendData knight)
    {
        Knight = knight;
        NameText.Text = knight.name;
        JobImage.Set((int)knight.job);
        if (VelmoraTable.Job.Get((int)knight.job) is { } job)
            JobImage.Get<TipButtonAdvanced>()?.SetupTextBoard(job.tip, BesideJob, ETipButtonType.ClickDisplay);
        var stats = knight.Stats ?? new();
        // Comes before the stars and the factors, which are both read from this same object.
        stats.UpdateStats(PlayerData.instance.Level, knight.job);
        star_panel_big.SetBigStar(stats);
        // Pairs by position, so the labels must stand in the order in which Factors yields its
        // values. A factor is shown as its distance from 1 in percent: 1.25 gives 25, 0.9 gives
        // -10, 1 gives 0.
        foreach (var (label, factor) in new[] { STR, INT, VIT, MEN, SPD, DEX }.Zip(stats.Factors()))
            label.Text = $"{(factor - 1) * 100:N0}";
        foreach (var skill in knight.SkillData?.ToList() ?? [])
            if (skill is { id: > 0 })
                Show(skill);
    }

    void Show(SkillData skill)
    {
        var icon = Ability.Copy(Ability.Object.Parent, active: true);
        icon.Set(skill.id);
        icon.Image.Material = skill.level < 1 ? UIMaterial.GreyedOut : null;
        if (icon.Get<TipButtonAdvanced>() is { } tip)
        {
            tip.SetupSkillBoard(skill, BesideSkill, ETipButtonType.ClickDisplay);
            tip.IsEnabled = skill.level > 0;
        }
        var level = icon.Object.GetBelow<Label>()!;
        level.Text = $"{skill.level}";
        level.Object.Parent!.SetActive(skill.level > 0);
    }
}
