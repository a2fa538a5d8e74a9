/*
 * Builds the requests about NPCs, their gifts and buffs, and about who joins battles, each with
 * one or two fields kept in UMessageBase's indexer.
 */
namespace Velmora.Protocol;

public sealed class UUpdateNpcExp() : UMessageBase(MessageMode.U_UPDATE_NPC_EXP)
{
    public int GroupID { get => Integer("0"); set => this["0"] = value; }
    public int Status { get => Integer("1"); set => this["1"] = value; }
}

public sealed class UUpgradeNpc() : UMessageBase(MessageMode.U_UPGRADE_NPC)
{
    public int gift_id { get => Integer("0"); set => this["0"] = value; }
}

/// <summary>
/// JoinBattle is stored as the text it is given, with no Json.Write in the setter, so the caller
/// has to turn the ids into JSON first.
/// </summary>
public sealed class UUpdateJoinBattle() : UMessageBase(MessageMode.U_UPDATE_JOIN_BATTLE)
{
    /// <summary>JSON text: list of hero ids that join battles</summary>
    public string JoinBattle { get => Text("0"); set => this["0"] = value; }
}

public sealed class UGetNpcGift() : UMessageBase(MessageMode.U_GET_NPC_GIFT)
{
    public int Npc_Id { get => Integer("0"); set => this["0"] = value; }
}

public sealed class UGetNpcBuff() : UMessageBase(MessageMode.U_GET_NPC_BUFF)
{
    public int Npc_Id { get => Integer("0"); set => this["0"] = value; }
}
