namespace Velmora.Protocol;

/// <summary>How a hero of the round table becomes a closer friend.</summary>
public static partial class VelmoraTableUtility
{
    /// <summary>The points with which a level is complete.</summary>
    public static int GetHeroNeed(Entity_Hero table, int group, int level) =>
        GetHeroByGroup(table, group).Where(row => row.level_0 <= level).Sum(static row => row.level_1);

    /// <summary>The points of the closest friendship. Nobody counts beyond them.</summary>
    public static int GetHeroMost(Entity_Hero table, int group) => GetHeroNeed(table, group, int.MaxValue);

    /// <summary>The row of the next level; none above the last.</summary>
    public static Entity_Hero.Param? GetNextHero(Entity_Hero table, int group, int level) =>
        table.param.Find(row => row.group_id == group && row.level_0 == level + 1);

    public static bool CanHeroRise(Entity_Hero table, int group, HeroData hero) =>
        GetNextHero(table, group, hero.level) is not null && hero.exp >= GetHeroNeed(table, group, hero.level);

    /// <summary>What it has to tell at each time of day, from morning to dawn.</summary>
    public static int[][] GetHeroDialogs(Entity_Hero.Param row) =>
    [
        [row.dialog_1, row.dialog_2, row.dialog_3, row.dialog_4, row.dialog_5],
        [row.dialog_6, row.dialog_7, row.dialog_8, row.dialog_9, row.dialog_10],
        [row.dialog_11, row.dialog_12, row.dialog_13, row.dialog_14, row.dialog_15],
        [row.dialog_16, row.dialog_17, row.dialog_18, row.dialog_19, row.dialog_20],
        [row.dialog_21, row.dialog_22, row.dialog_23, row.dialog_24, row.dialog_25],
        [row.dialog_26, row.dialog_27, row.dialog_28, row.dialog_29, row.dialog_30],
    ];
}
