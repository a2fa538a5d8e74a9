using System.Globalization;
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>A buff's tip names what each of its commands changes, and by how much.</summary>
public sealed class BuffsSayWhatTheyDo : TableCheck
{
    /// <summary>Others are told in many ways.</summary>
    static readonly Dictionary<BuffCommand, string> Words = new()
    {
        [BuffCommand.Burn] = "點生命", [BuffCommand.MaxHp] = "生命", [BuffCommand.Attack] = "攻擊", [BuffCommand.Magic] = "魔攻", [BuffCommand.Willpower] = "意志",
        [BuffCommand.Speed] = "行動", [BuffCommand.Dodge] = "閃避", [BuffCommand.Block] = "格擋", [BuffCommand.Insight] = "洞察", [BuffCommand.Critical] = "爆擊",
        [BuffCommand.AttackTaken] = "傷害", [BuffCommand.MagicTaken] = "傷害", [BuffCommand.LifeSteal] = "生命",
        [BuffCommand.QuestExp] = "經驗", [BuffCommand.SmithyExp] = "經驗", [BuffCommand.SmithyPrice] = "費用",
    };

    public override IEnumerable<Fault> Run(Tables tables) =>
        from buff in tables.Buff.param
        from command in new[] { (Id: buff.cmd_1, Values: new[] { buff.cmd_1_val_1, buff.cmd_1_val_2 }), (buff.cmd_2, [buff.cmd_2_val_1, buff.cmd_2_val_2]) }
        where Words.ContainsKey(command.Id)
        from fact in command.Values.Where(static value => value != 0).Select(static value => MathF.Abs(value).ToString(CultureInfo.InvariantCulture))
        .Prepend(Words[command.Id])
        where !buff.tip_content.Contains(fact, StringComparison.Ordinal)
        select At(tables.Buff, buff, $"tip_content doesn't say \"{fact}\", as {command.Id} does.");
}
