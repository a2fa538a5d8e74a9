namespace Velmora.Protocol;

/// <summary>Formulas that client and server have to agree on.</summary>
public static partial class VelmoraFormula
{
    static readonly int[] StarThresholds = [5, 10, 20, 30, 50, 100];
    const int StepsEach = 5;

    /// <summary>The diamonds that finish a craft at once.</summary>
    /// <param name="second">What is left of it.</param>
    public static int FastCraftDiamondAmount(int second)
    {
        var minutes = Math.Ceiling(Math.Max(second, 0) / 60.0);
        return Math.Max((int)Math.Ceiling(Math.Sqrt(minutes * 100) - 8), 0);
    }

    /// <summary>What it costs to make more of a contract: its price for the days that are left, today among them.</summary>
    /// <param name="price">For all of its days.</param>
    /// <param name="days">All of them.</param>
    /// <param name="deadline">The beginning of the last one, in Unix seconds like <paramref name="now"/>.</param>
    public static (int Days, int Price) ContractUpgrade(int price, int days, int deadline, int now)
    {
        const double day = 24 * 60 * 60;
        var left = (int)Math.Ceiling((deadline - now) / day) + 1;
        return (left, (int)Math.Ceiling(price * (left / (double)days)));
    }

    /// <summary>The friendship that a present brings.</summary>
    public static int FriendshipPoint(float basic, float weighting) => (int)(basic * weighting);

    /// <summary>How a planted attribute counts on the boards: by its beans.</summary>
    public static int AttributeScore(float planted) => (int)MathF.Round(planted * 100);

    /// <summary>The level that a total experience reaches.</summary>
    public static int ExpToLevel(Entity_Character table, int exp) => Climb(table, exp).Level;

    /// <summary>How much of the level is filled, 0 to 1; 1 at the top.</summary>
    public static float ExpToPercent(Entity_Character table, int exp)
    {
        var (_, rest, next) = Climb(table, exp);
        return next is null ? 1 : (float)rest / next.exp;
    }

    static (int Level, int Left, Entity_Character.Param? Next) Climb(Entity_Character table, int exp)
    {
        var level = 0;
        foreach (var row in table.param)
        {
            if (exp < row.exp)
                return (level, exp, row);
            exp -= row.exp;
            level = row.id;
        }
        return (level, exp, null);
    }

    /// <summary>A quest gives 5 % less for each level that the player stands above it.</summary>
    public static int DecayedExp(int exp, int questLevel, int playerLevel)
    {
        if (questLevel < 1)
            return exp;
        var above = Math.Clamp(playerLevel - questLevel, 0, 20);
        return (int)MathF.Round(exp + exp * (above * -0.05f));
    }

    /// <summary>A knight's attributes as one number.</summary>
    public static int AttributePoint(AttributesStats stats) =>
        (int)MathF.Floor(stats.Str * 100 + stats.Int * 100 + stats.Vit * 100 + stats.Men * 100 + stats.Spd * 100 + stats.Dex * 100);

    /// <summary>The star rank, 1 to 30, of an attribute total: five steps at each price.</summary>
    public static int AttributeStarRank(int point)
    {
        var rank = 1;
        foreach (var price in StarThresholds)
            for (var step = 0; step < StepsEach && point >= price; step++, rank++)
                point -= price;
        return Math.Min(rank, StarThresholds.Length * StepsEach);
    }
}
