/*
 * Turns the buffs of running contracts, blessings and the VIP standing into raises for experience,
 * coins and the smithy. The constructor flattens each buff into its two commands, and the other
 * members only sum that list. Percentages of one command add up before they are applied. An
 * instance keeps what ran when it was made.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What running contracts, blessings and the player's standing add outside of battles.</summary>
sealed class Bonuses
{
    const int Exp = 2028, Money = 2029, Points = 2030, SmithyPrice = 2045, SmithyExp = 2046;

    /// <summary>
    /// The place in this array is the code that a Money command names in its first value; 0 or
    /// absent means no raise.
    /// </summary>
    static readonly ItemCoinType[] Raised = [ItemCoinType.currency, ItemCoinType.money, ItemCoinType.dragon, ItemCoinType.arena, ItemCoinType.currency, ItemCoinType.ululu];

    readonly List<(int Command, float First, float Second)> _commands = [];

    public Bonuses(Call call)
    {
        var purchases = call.Own<Purchases>();
        var buffs = purchases.RunningContracts(call.Now).SelectMany(contract => contract.buff_list)
            .Concat(purchases.RunningBlessings(call.Now).Select(blessing => blessing.buff_id))
            .Concat(Vip.Of(call).Buffs);
        foreach (var buff in buffs)
            if (call.Tables.Buff.dicParam?.GetValueOrDefault(buff) is { } row)
                _commands.AddRange([(row.cmd_1, row.cmd_1_val_1, row.cmd_1_val_2), (row.cmd_2, row.cmd_2_val_1, row.cmd_2_val_2)]);
    }

    /// <summary>
    /// A negative sum counts as 0 and fractions are cut off: 101 with 25 percent gives 126.
    /// </summary>
    public int OnExp(int exp) => (int)(exp * (1 + MathF.Max(0, Sum(Exp)) / 100));

    /// <summary>Bought currencies are never raised.</summary>
    public int On(ItemCoinType coin, int amount)
    {
        var (command, code) = coin >= ItemCoinType.loyaltyPoint ? (Points, coin - ItemCoinType.loyaltyPoint + 1) : (Money, Array.IndexOf(Raised, coin));
        return code < 1 ? amount : (int)(amount * (1 + _commands.Where(one => one.Command == command && (int)one.First == code).Sum(one => one.Second) / 100));
    }

    /// <summary>
    /// A sum of -20 gives 0.8; the clamp keeps the price from rising or going below nothing.
    /// </summary>
    public float SmithyPriceFactor => Math.Clamp(1 + Sum(SmithyPrice) / 100, 0, 1);
    public float SmithyExpFactor => 1 + Sum(SmithyExp) / 100;

    float Sum(int command) => _commands.Where(one => one.Command == command).Sum(one => one.First);
}
