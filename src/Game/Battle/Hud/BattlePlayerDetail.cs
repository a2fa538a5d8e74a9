/*
 * Fills a panel with one knight's name, health, buffs, skills and equipment. Appear reads them
 * from the unit once, so the panel shows that moment until Appear is called again. Each list goes
 * through Fill, which copies a row model per entry and lets the row's own Set look up texts and
 * icons. The row classes below know nothing of the knight, only of the entry they are given.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>All about one knight in the battle: what is on it, what it can do, what it wears.</summary>
public sealed class BattlePlayerDetail : Component
{
    public Image JobIcon = null!;
    public Label PlayerName = null!, HPText = null!;
    public SceneObject BuffListRoot = null!, SkillListRoot = null!, EquipListRoot = null!;
    public BPDBuffObj BuffModel = null!;
    public BPDSkillObj SkillModel = null!;
    public BPDEquipObj EquipModel = null!;

    /// <summary>Seen where a list is empty.</summary>
    public SceneObject NoBuffs = null!, NoEquipment = null!;

    public void Appear(CharacterMain unit, Sprite? jobIcon)
    {
        JobIcon.Sprite = jobIcon;
        PlayerName.Text = unit.Fighter.Name;
        // Both numbers are cut, not rounded: 99.9 shows as 99, and 0.4 as 0.
        HPText.Text = $"<color=#{ColorCode(DefaultTextColor.Orange)}>{(int)unit.HP}</color>／{(int)unit.MaxHp}";

        // Permanent buffs and those with no turns remaining are left out, so NoBuffs can appear
        // although BuffList isn't empty.
        var buffs = unit.BuffList.FindAll(static buff => buff is { isPermanent: false, remain: > 0 });
        Fill(BuffListRoot, BuffModel, buffs, static (row, buff) => row.Set(buff));
        NoBuffs.SetActive(buffs.Count == 0);

        // A unit without a Member gets an empty list; entries that are null or have id or level 0
        // are dropped, which is why the row code may use skill without a check.
        var skills = (unit.Member?.Skills ?? []).Where(static skill => skill is { id: > 0, level: > 0 }).ToList();
        Fill(SkillListRoot, SkillModel, skills, static (row, skill) =>
        {
            if (VelmoraTable.Skill.Get(skill!.id) is { } param)
                row.Set(param, skill.level);
        });

        Fill(EquipListRoot, EquipModel, unit.Member?.Worn ?? [], static (row, item) => row.Set(item));
        // The pattern fails both for a missing Member and for an empty Worn, so the sign shows in
        // either case.
        NoEquipment.SetActive(unit.Member is not { Worn.Count: > 0 });
    }

    /// <summary>
    /// The result is put straight after "#" in a color tag, so the enum value must carry a color
    /// code without that sign.
    /// </summary>
    static string ColorCode(DefaultTextColor color) => CommonFunc.GetStringValue(color)!;

    /// <summary>
    /// Empties the root first, so that rows of an earlier call don't pile up, then adds the copies
    /// in the order of the values.
    /// </summary>
    static void Fill<TRow, T>(SceneObject root, TRow model, IEnumerable<T> values, Action<TRow, T> set) where TRow : Component
    {
        root.DestroyChildren();
        foreach (var value in values)
            set(model.Copy(root, active: true), value);
    }
}

/// <summary>A buff, and how long it stays.</summary>
public sealed class BPDBuffObj : Component
{
    const int Turns = 316;                                        // Message id

    public BuffIcon Icon = null!;
    public Label NameText = null!, Info = null!, Round = null!;

    /// <summary>
    /// The buff's id must have a row in the buff table, as its texts are read without a check. A
    /// buff with isTrans set takes its name and tip from the trans columns of the same row.
    /// </summary>
    public void Set(ShownBuff buff)
    {
        Icon.Set(buff.id, buff.isTrans);
        var row = VelmoraTable.Buff.Get(buff.id)!;
        (NameText.Text, Info.Text) = buff.isTrans ? (row.trans_name, row.trans_tip) : (row.name, row.tip_content);
        Round.Text = $"{buff.remain}{Messages.Text(Turns)}";
    }
}

/// <summary>A skill, and what it costs.</summary>
public class BPDSkillObj : Component
{
    public SkillIcon Icon = null!;
    public Label NameText = null!, Info = null!;
    public LoadSprite AttributeImg = null!, CostImg = null!;

    public Entity_Skill.Param? SkillData { get; private set; }
    public int SkillLevel { get; private set; }

    /// <summary>
    /// Keeps skill and level readable from outside, where only this method can change them, so they
    /// match what the row shows.
    /// </summary>
    public void Set(Entity_Skill.Param skill, int level)
    {
        (SkillData, SkillLevel) = (skill, level);
        Icon.Set(skill.id);
        NameText.Text = $"<color=#{CommonFunc.GetStringValue(DefaultTextColor.Orange)}>Lv.{level}</color> {skill.name}";
        Info.Text = skill.content;
        AttributeImg.ShowBlow(skill);
        CostImg.ShowCost(skill);
    }
}

/// <summary>A piece that it wears, and what that does.</summary>
public sealed class BPDEquipObj : Component
{
    const int NoEffect = 5027;                                    // Message id

    public ItemIcon Icon = null!;
    public Label NameText = null!, Info = null!;

    public void Set(Entity_Item.Param item)
    {
        Icon.Set(item.id);
        NameText.Text = item.name;
        // Three cases: buff_id 0 gives the NoEffect message, an id with a row gives that buff's
        // tip, and an id without one leaves the text empty.
        Info.Text = item.buff_id != 0 ? VelmoraTable.Buff.Get(item.buff_id)?.tip_content ?? "" : Messages.Text(NoEffect);
    }
}
