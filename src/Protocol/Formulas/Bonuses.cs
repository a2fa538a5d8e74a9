namespace Velmora.Protocol;

/// <summary>What running contracts, blessings and the player's standing add outside of battles: the client promises what the server will give.</summary>
public sealed class Bonuses
{
    /// <summary>By the numbers that buffs have for them.</summary>
    static readonly ItemCoinType[] Raised = [ItemCoinType.currency, ItemCoinType.money, ItemCoinType.dragon, ItemCoinType.arena, ItemCoinType.currency,
        ItemCoinType.ululu];

    readonly List<(BuffCommand Command, float First, float Second)> _commands = [];

    /// <param name="table">All buffs.</param>
    /// <param name="buffs">The ids of those that the player has; one that has gone from the table adds nothing.</param>
    public Bonuses(Entity_Buff table, IEnumerable<int> buffs)
    {
        foreach (var buff in buffs)
            if (table.dicParam?.GetValueOrDefault(buff) is { } row)
                _commands.AddRange([(row.cmd_1, row.cmd_1_val_1, row.cmd_1_val_2), (row.cmd_2, row.cmd_2_val_1, row.cmd_2_val_2)]);
    }

    public int OnExp(int exp) => (int)(exp * (1 + MathF.Max(0, Sum(BuffCommand.QuestExp)) / 100));

    /// <summary>Bought currencies are never raised, and none is lowered.</summary>
    public int On(ItemCoinType coin, int amount)
    {
        var (command, code) = coin >= ItemCoinType.loyaltyPoint
            ? (BuffCommand.QuestPoints, coin - ItemCoinType.loyaltyPoint + 1)
            : (BuffCommand.QuestCoins, Array.IndexOf(Raised, coin));
        var percent = _commands.Where(one => one.Command == command && (int)one.First == code).Sum(one => one.Second);
        return code < 1 ? amount : (int)(amount * (1 + MathF.Max(0, percent) / 100));
    }

    public float SmithyPriceFactor => Math.Clamp(1 + Sum(BuffCommand.SmithyPrice) / 100, 0, 1);
    public float SmithyExpFactor => 1 + Sum(BuffCommand.SmithyExp) / 100;

    /// <summary>In per cent, for commands that add to one thing only.</summary>
    public float Sum(BuffCommand command) => _commands.Where(one => one.Command == command).Sum(one => one.First);
}
