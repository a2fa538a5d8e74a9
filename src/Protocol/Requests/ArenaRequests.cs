namespace Velmora.Protocol;

public sealed class UGetPvpData() : UMessageBase(MessageMode.U_GET_PVP_DATA);

public sealed class USetPvpMember() : UMessageBase(MessageMode.U_SET_PVP_MEMBER)
{
    /// <summary>JSON text: list of the chosen team's user ids</summary>
    public string MemberList { get => Text("0"); set => this["0"] = value; }
}

public sealed class USetPvpStrategy() : UMessageBase(MessageMode.U_SET_PVP_STRATEGY)
{
    /// <summary>JSON text: an object from user id to list of skill indexes (integers)</summary>
    public string StrategyList { get => Text("0"); set => this["0"] = value; }
}

public sealed class UStartPvp() : UMessageBase(MessageMode.U_START_PVP)
{
    public int QuestId { get => Integer("0"); set => this["0"] = value; }
    public bool MinusType { get => Flag("1"); set => this["1"] = value; }
}

public sealed class UPvpResult() : UMessageBase(MessageMode.U_PVP_RESULT)
{
    public int Status { get => Integer("0"); set => this["0"] = value; }
}

public sealed class UChkPvp() : UMessageBase(MessageMode.U_CHK_PVP);

public sealed class UResetPvp() : UMessageBase(MessageMode.U_RESET_PVP);
