using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What a worn thing can improve. The numbers are the Message rows of their names; those marked are shares, shown in percent.</summary>
public enum EquipmentAbility
{
    Hp = 136, Atk, Matk, Willpower, Action, Dodge, Block,
    [IntegerValue(1)] Insight, [IntegerValue(1)] CriticalRate,
    [IntegerValue(1)] HitResisitance, [IntegerValue(1)] CutResistance, [IntegerValue(1)] StabResistance, [IntegerValue(1)] NatureResistance,
    [IntegerValue(1)] FireResistance, [IntegerValue(1)] IceResistance, [IntegerValue(1)] LightResistance, [IntegerValue(1)] DarkResistance, [IntegerValue(1)]
    LightningResistance,
}

/// <summary>A weapon or another thing that knights wear, with its abilities, and with wearer and improvement when it is an inventory entry.</summary>
public sealed class Equipment : Item
{
    public int RequireLevel;
    /// <summary>Stars.</summary>
    public int Rank;
    /// <summary>What it gives as material.</summary>
    public int GainExp;
    public string? UserId, UserName;
    public int ImproveLevel;
    /// <summary>What improving has added to <see cref="MainAbilityType"/>.</summary>
    public int ImproveValue;
    public int Exp;
    public int Modify;
    /// <summary>A row of FullSet, or 0.</summary>
    public int FullSet;
    /// <summary>All eighteen, in the order in which they are shown.</summary>
    public Dictionary<EquipmentAbility, float> Ability = [];
    public EquipmentAbility MainAbilityType = EquipmentAbility.Hp;
    /// <summary>Rows of Buff or 0: the main one, then two from remodelling.</summary>
    public List<int> BuffId = [];

    public override bool IsPrecious => base.IsPrecious || ImproveLevel > 0 || Modify > 0;

    public Equipment() { }

    public Equipment(ItemData item) : base(item)
    {
        if (item.Param is { } row)
            Fill(row);
        if (item.info is not { } info)
            return;
        UserId = info.user_id;
        UserName = string.IsNullOrEmpty(UserId) ? null : UserId == PlayerData.instance.Uid
            ? PlayerData.instance.Name : PlayerData.instance.GetFriendData(UserId)?.name;
        (ImproveLevel, Exp, Modify) = (info.level, info.exp, info.modify_count);
        if (ImproveLevel > 0)
            ImproveValue = VelmoraTableUtility.GetImproveValue(VelmoraTable.Character, ImproveLevel + 10 * Rank - 10, Type);
        BuffId.AddRange(info.buff_id);
    }

    /// <summary>Fills a new one from a row alone.</summary>
    public void NewEquipment(Entity_Item.Param param)
    {
        NewItem(param);
        Fill(param);
    }

    void Fill(Entity_Item.Param row)
    {
        (RequireLevel, Rank, GainExp, FullSet) = (row.level, row.star, row.info_02, row.FullSet);
        Add(EquipmentAbility.Hp, row.hp);
        Add(EquipmentAbility.Atk, row.atk);
        Add(EquipmentAbility.Matk, row.matk);
        Add(EquipmentAbility.Insight, row.hit_rate);
        Add(EquipmentAbility.Willpower, row.willpower);
        Add(EquipmentAbility.Action, row.action);
        Add(EquipmentAbility.Dodge, row.dodge);
        Add(EquipmentAbility.Block, row.block);
        Add(EquipmentAbility.CriticalRate, row.cri);
        Add(EquipmentAbility.HitResisitance, row.res_hit);
        Add(EquipmentAbility.CutResistance, row.res_cut);
        Add(EquipmentAbility.StabResistance, row.res_pierce);
        Add(EquipmentAbility.FireResistance, row.res_fire);
        Add(EquipmentAbility.IceResistance, row.res_ice);
        Add(EquipmentAbility.LightningResistance, row.res_thunder);
        Add(EquipmentAbility.NatureResistance, row.res_natural);
        Add(EquipmentAbility.LightResistance, row.res_light);
        Add(EquipmentAbility.DarkResistance, row.res_dark);
        MainAbilityType = row.atk > row.hp && row.atk > row.matk ? EquipmentAbility.Atk
            : row.matk > row.hp && row.matk > row.atk ? EquipmentAbility.Matk : EquipmentAbility.Hp;
    }

    void Add(EquipmentAbility ability, float value) => Ability[ability] = Math.Max(value, 0);

    /// <summary>Only what it really improves.</summary>
    public Dictionary<EquipmentAbility, float> GetUsefulDict() => Ability.Where(static ability => ability.Value > 0).ToDictionary();
}
