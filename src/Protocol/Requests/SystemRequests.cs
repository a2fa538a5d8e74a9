/*
 * Builds assorted requests outside play itself: version check, cheat command, advertisements,
 * leaderboard and serial numbers, each with its fields, if any, in UMessageBase's indexer.
 */
namespace Velmora.Protocol;

public sealed class UCheckVersion() : UMessageBase(MessageMode.UCHECK_VERSION)
{
    /// <summary>
    /// Text here, while the Platform of the purchase requests is an integer, so the two can't be
    /// exchanged.
    /// </summary>
    public string Platform { get => Text("0"); set => this["0"] = value; }
    public string Version { get => Text("1"); set => this["1"] = value; }
}

public sealed class UCheat() : UMessageBase(MessageMode.UCHEAT)
{
    public string CheatCommand { get => Text("0"); set => this["0"] = value; }
}

public sealed class UGetAdvertise() : UMessageBase(MessageMode.U_GET_ADVERTISE);

public sealed class UGetLeaderboard() : UMessageBase(MessageMode.U_GET_LEADERBOARD)
{
    public int type { get => Integer("0"); set => this["0"] = value; }
}

public sealed class UCdkey() : UMessageBase(MessageMode.U_CDKEY)
{
    public string Serial_Number { get => Text("0"); set => this["0"] = value; }
}
