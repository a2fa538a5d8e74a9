using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the knight can do, as fights will reckon with it.</summary>
public sealed class UIStatistic : CharacterPage
{
    const string _cHashHead = "<color=#FBCA56FF>", _cHashEnd = "</color>";
    const string BlockScale = "12", MostCritical = "91", MostResistance = "93", MostBlock = "94";    // Parameter ids

    public Label Str = null!, Int = null!, Vit = null!, Men = null!, Spd = null!, Dex = null!;
    public Label Hp = null!, Atk = null!, Matk = null!, WillPower = null!, Action = null!, Flee = null!, Block = null!, Hit = null!, Critical = null!;
    public Label HitResistance = null!, CutResistance = null!, StabResistance = null!, FireResistance = null!, IceResistance = null!,
        LightningResistance = null!,
        NatureResistance = null!, LightResistance = null!, DarkResistance = null!;

    protected override HintId Hint => HintId.Character_Statistic;

    protected override void Enabled()
    {
        base.Enabled();
        var player = PlayerData.instance;
        var stats = player.Stats.GetFixedValue(player.EquipmentData, player.Knowledges);
        foreach (var (text, factor) in new[] { Str, Int, Vit, Men, Spd, Dex }.Zip(stats.Factors()))
            text.Text = $"{MathF.Round((factor - 1) * 100)}";
        foreach (var (text, value) in new[] { (Hp, stats.MaxHp), (Atk, stats.Patk), (Matk, stats.Matk), (WillPower, stats.WillPower), (Action, stats.Action),
            (Flee, stats.Dodge) })
            text.Text = $"{(int)value}";
        Hit.Text = FormattingStr(false, stats.Insight, 0);
        SetTextObj(Block, stats.Block / (Value(BlockScale) * 10000), Value(MostBlock));
        SetTextObj(Critical, stats.CriticalChance, Value(MostCritical));
        foreach (var (text, value) in new[]
        {
            (HitResistance, stats.HitResistance), (CutResistance, stats.CutResistance), (StabResistance, stats.StabResistance),
            (FireResistance, stats.FireResistance), (IceResistance, stats.IceResistance),
            (LightningResistance, stats.LightningResistance), (NatureResistance, stats.NatureResistance), (LightResistance, stats.HolyResistance),
            (DarkResistance, stats.DarkResistance),
        })
            SetTextObj(text, value, Value(MostResistance));
    }

    static float Value(string parameter) => VelmoraTableUtility.GetValue(VelmoraTable.Parameter, parameter);

    /// <summary>More than a fight allows is shown as what it allows, in gold.</summary>
    static void SetTextObj(Label text, float value, float cap) => text.Text = FormattingStr(value > cap, value, cap);

    public static string FormattingStr(bool reachLimit, float value, float cap) => reachLimit ? $"{_cHashHead}{cap:P0}{_cHashEnd}" : $"{value:P0}";
}
