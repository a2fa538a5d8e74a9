/*
 * Fills the panel with a knight's values, skills and knowledge, and lets the player change which
 * skills go into battle. Set stores the data, writes the labels and builds the rows anew from
 * their models. A click on a skill row goes to OnChoose, which works out the new places and asks
 * the server; only its agreement changes the data, the toggle and the icons of BattleSkill. Places
 * hold indices into data.Skills, with -1 for a free one.
 */
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What a knight can do: its values, its skills, of which three go into battle, and its knowledge.</summary>
public sealed class ChivalryCharacterInfoUI : Component
{
    public const int MAX_BATTLE_SKILL_COUNT = 3;

    CharacterInfoData? _data;
    /// <summary>
    /// Index is the skill's position in data.Skills, not that of the row: unlearnt skills get no
    /// row, so the two can differ.
    /// </summary>
    readonly List<(BattleSkillToggle Toggle, int Index)> _skillToggles = [];

    public VelmoraToggleGroup ToggleGroup = null!, SkillToggleGroup = null!;

    /// <summary>In the order of <see cref="ChivalryUI.CharacterTab"/>.</summary>
    public VelmoraTab statsTab = null!, skillTab = null!, knowledgeTab = null!;

    public Label Str = null!, Int = null!, Vit = null!, Men = null!, Spd = null!, Dex = null!;
    public Label Hp = null!, Atk = null!, Matk = null!, WillPower = null!, Action = null!, Flee = null!, Block = null!, Hit = null!, Critical = null!;
    public Label HitResistance = null!, CutResistance = null!, StabResistance = null!, FireResistance = null!, IceResistance = null!,
        LightningResistance = null!,
        NatureResistance = null!, LightResistance = null!, DarkResistance = null!;

    public ChivalryBattleSkillUI BattleSkill = null!;
    public UISkillInfo FirstSkillModel = null!;
    public BattleSkillToggle SkillModel = null!;
    public KnowledgeToggle KnowledgeModel = null!;
    public SceneObject SkillListTrans = null!, KnowledgeListTrans = null!;

    public void Set(CharacterInfoData data)
    {
        // Must come before ShowSkills, since AddSkill reads the chosen places from this field.
        _data = data;
        SkillToggleGroup.MultiSelectMaxCount = MAX_BATTLE_SKILL_COUNT;
        // The values shown already include what equipment and knowledge add.
        ShowValues(data.Stats.GetFixedValue(data.EquipmentData, data.Knowledges));
        ShowSkills(data);
        BattleSkill.Set(data);
        KnowledgeListTrans.DestroyChildren();
        foreach (var knowledge in data.Knowledges)
            if (knowledge is not null)
                KnowledgeModel.Copy(KnowledgeListTrans, active: true).Set(knowledge);
        Choose(ChivalryUI.CharacterTab.Stats);
    }

    /// <summary>
    /// A tab other than Skill or Knowledge falls back to the stats.
    /// </summary>
    public void Choose(ChivalryUI.CharacterTab tab) =>
        ToggleGroup.NotifyToggleOn(tab switch { ChivalryUI.CharacterTab.Skill => skillTab, ChivalryUI.CharacterTab.Knowledge => knowledgeTab, _ => statsTab });

    void ShowValues(Stats stats)
    {
        // Factors are shown as their distance from 1 in percent: 1.25 reads 25, and 0.5 reads -50.
        // The labels must stand in the order in which Factors yields its values, as Zip pairs them
        // by position.
        foreach (var (label, factor) in new[] { Str, Int, Vit, Men, Spd, Dex }.Zip(stats.Factors()))
            label.Text = $"{MathF.Round((factor - 1) * 100)}";
        foreach (var (label, value) in ((Label, float)[])[(Hp, stats.MaxHp), (Atk, stats.Patk), (Matk, stats.Matk), (WillPower, stats.WillPower),
            (Action, stats.Action), (Flee, stats.Dodge), (Block, stats.Block)])
            label.Text = $"{value:0}";
        // These are shares of 1, and P0 multiplies by 100: 0.25 reads as 25 percent.
        foreach (var (label, share) in ((Label, float)[])
        [
            (Hit, stats.Insight), (Critical, stats.CriticalChance), (HitResistance, stats.HitResistance), (CutResistance, stats.CutResistance),
            (StabResistance, stats.StabResistance),
            (FireResistance, stats.FireResistance), (IceResistance, stats.IceResistance), (LightningResistance, stats.LightningResistance),
            (NatureResistance, stats.NatureResistance),
            (LightResistance, stats.HolyResistance), (DarkResistance, stats.DarkResistance),
        ])
            label.Text = $"{share:P0}";
    }

    /// <summary>The first always fights; the others can be chosen once they are learnt.</summary>
    void ShowSkills(CharacterInfoData data)
    {
        _skillToggles.Clear();
        SkillListTrans.DestroyChildren();
        // The loop keeps the position i even when it skips a skill of level 0, because that number
        // is what the battle places store. Position 0 gets a plain row without a toggle, so it
        // can't be taken out here.
        for (var i = 0; i < data.Skills.Count; i++)
            if (data.Skills[i] is { level: > 0 } skill)
                if (i == 0)
                    FirstSkillModel.Copy(SkillListTrans, active: true).Set(skill);
                else
                    AddSkill(skill, i);
        // Free places stay in the list as -1, so its length says nothing: [0, -1, 4] counts as
        // two.
        var isFull = data.BattleSkills.Count(static index => index >= 0) >= MAX_BATTLE_SKILL_COUNT;
        foreach (var (toggle, _) in _skillToggles)
            toggle.Interactable = toggle.isOn || !isFull;
    }

    void AddSkill(SkillData skill, int index)
    {
        var row = SkillModel.Copy(SkillListTrans, active: true);
        row.Set(skill);
        row.isOn = _data!.BattleSkills.Contains(index);
        // The click itself doesn't switch the toggle; BattleSkillToggle only raises the event, and
        // SetIsOn follows after the reply.
        row.Clicked += () => OnChoose(row, index);
        _skillToggles.Add((row, index));
    }

    /// <summary>A chosen one leaves its place; another takes the first that is free.</summary>
    void OnChoose(BattleSkillToggle row, int index)
    {
        // A copy is changed, so a refused request leaves the knight's own list as it was.
        var (data, chosen) = (_data!, _data!.BattleSkills.ToList());
        // From [0, 2, -1], choosing 2 gives [0, -1, -1] and choosing 4 gives [0, 2, 4]. The others
        // keep their places.
        if (chosen.IndexOf(index) is >= 0 and var own)
            chosen[own] = -1;
        else if (chosen.FindIndex(static place => place < 0) is >= 0 and var free)
            chosen[free] = index;
        // The message has three fixed fields, so places beyond the end of a shorter list are sent
        // as free.
        int At(int place) => place < chosen.Count ? chosen[place] : -1;
        var skills = new BattleData { skill_01 = At(0), skill_02 = At(1), skill_03 = At(2) };
        VelmoraMessageMgr.RequestChangeBattle(new UChangeBattle { User_ID = data.Uid, SkillList = Json.Write(skills) }, reply =>
        {
            // By the time of the reply the rows may have been rebuilt or another knight shown; the
            // answer must not touch either.
            if (row.IsDestroyed || data != _data || reply.ReturnCode != EReturnCode.RETURN_SUCCESS)
                return;
            // The data comes first, as BattleSkill.Set reads the new places from it to find the
            // one that flashes.
            data.BattleSkills = chosen;
            row.SetIsOn();
            BattleSkill.Set(data);
        });
    }
}
