/*
 * Checks the numbers that a knight's Stats add up to. Two tests fill a Stats by hand or from the
 * tables and look at its ratings, one checks that buffs can be taken back completely, and the last
 * builds the same knight twice, once as a page would and once as a fighter, and wants equal
 * values.
 */
using System.Reflection;
using Velmora.Builder.Bundles;
using Velmora.Protocol;
using Xunit;

namespace Velmora.Rules.Tests;

public sealed class StatsTests
{
    static readonly Tables Tables = Tables.Load(Path.Combine(Repository.Root, "content", "tables"));

    [Fact]
    public void A_hand_over_takes_back_whatever_any_command_has_changed()
    {
        var (whole, changed) = (new Stats(), new Stats());
        // Each command is applied in turn to the same object, with six different values other than
        // zero, so that a field left behind by the hand-over stands out.
        foreach (var command in Enum.GetValues<BuffCommand>())
            changed.AssignCommandValue(new CommandData(new() { cmd_1 = command, cmd_1_val_1 = 4, cmd_1_val_2 = 5, cmd_1_val_3 = 6, cmd_1_val_4 = 7,
                cmd_1_val_5 = 8, cmd_1_val_6 = 9 }, 1), Field.Wand);
        changed.BuffRoundAdd = changed.SkillCountLimit = 1;

        changed.TakeBuffs(whole);

        // Reflection reaches public fields that are added later as well, but not properties.
        Assert.All(typeof(Stats).GetFields(BindingFlags.Public | BindingFlags.Instance), field => Assert.Equal(field.GetValue(whole), field.GetValue(changed)));
    }

    [Fact]
    public void Three_ratings_sum_a_knight_up()
    {
        var stats = new Stats
        {
            PatkMonster = 300, MatkMonster = 500, InsightExtra = 0.5f, CriticalChanceExtra = 0.25f, CriticalDmgBuffDelta = 3,
            MaxHpMonster = 1000, DodgeMonster = 1000, BlockExtra = 5000, CutResistanceExtra = 0.9f, FireResistanceExtra = 0.5f, WillpowerMonster = 10,
        };
        Assert.Equal((6750, 4000, 180), (stats.AtkPower, stats.DefPower, stats.HealPower));
    }

    [Fact]
    public void Critical_hits_count_for_the_rating_as_they_do_in_fights()
    {
        var stats = new Stats();
        stats.UpdateStats(Tables.Job, Tables.Character, Tables.Parameter, 30, EJob.warrior);
        var before = stats.AtkPower;
        stats.CriticalChanceExtra = 0.5f;
        // The chance is read after the rise, so the rating before it belongs to chance - 0.5. From
        // 0.1 to 0.6 with 0.5 more damage, the rating has to grow by 1.3 / 1.05, about 1.238.
        var (chance, more) = (stats.CriticalChance, 0.5f + stats.IntImprove / 10);
        Assert.Equal((1 + chance * more) / (1 + (chance - 0.5f) * more), (float)stats.AtkPower / before, 0.001f);
    }

    [Fact]
    public void What_the_page_promises_holds_in_the_fight()
    {
        var row = Tables.Job.Get((int)EJob.mage)!;
        var sheet = new KnightSheet
        {
            Job = EJob.mage, Level = 30, Attributes = new() { Int = 0.4f, Vit = 0.2f },
            Worn = [null, null, Piece(row.equipment_3, 4011), null, Piece(row.equipment_5), Piece(row.equipment_6), null, null, null],
            Knowledge = [.. Enumerable.Range(1, 12).Select(id => new KnowledgeData { Id = id, Level = 6 })],
        };
        var page = new Stats { Int = 0.4f, Vit = 0.2f };
        page.UpdateStats(Tables.Job, Tables.Character, Tables.Parameter, 30, EJob.mage);
        page.SetByEquipment(Tables.Item, Tables.Character, sheet.Worn.OfType<DetailItemData>());
        // Taken after the equipment's own values but before the buffs, to show below what the
        // buffs add.
        var bare = page.Copy();
        page.GetFixedValue(Tables.Buff, KnightBuffs.Of(Tables.Item, Tables.FullSet, Tables.Knowledge, sheet.Worn, sheet.Knowledge),
            new WornKinds(Tables.Item, sheet.Worn));

        var knight = new Fighters(new Rulebook(Tables), fault => Assert.Fail(fault)).Knight(sheet);

        Assert.Equal((page.Matk, page.MaxHp, page.Action, page.FireResistance),
            (knight.buffedStat.Matk, knight.HP, knight.buffedStat.Action, knight.buffedStat.FireResistance));
        // If both ways left the buffs out they would still agree, so HP must also be over a tenth
        // above the bare value.
        Assert.True(knight.HP > bare.MaxHp * 1.1f);
    }

    static DetailItemData Piece(int item, params int[] buffs) => new() { item_id = item, buff_id = [.. buffs], level = 3 };
}
