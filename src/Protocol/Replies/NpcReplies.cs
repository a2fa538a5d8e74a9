/*
 * Types the replies about NPC experience, levels, gifts and buffs. The properties read the reply
 * on access and store nothing, so applying the values is left to the caller.
 */
namespace Velmora.Protocol;

public sealed class DUpdateNpcExp() : DMessageBase(MessageMode.D_UPDATE_NPC_EXP)
{
    public int NpcExp => Integer("exp");
}

public sealed class DUpgradeNpc() : DMessageBase(MessageMode.D_UPGRADE_NPC)
{
    public int NpcGroupId => Integer("group_id");
    public int NpcLevel => Integer("level");
    public ItemData? ItemInfo => FromText<ItemData>("item");
}

public sealed class DUpdateJoinBattle() : DMessageBase(MessageMode.D_UPDATE_JOIN_BATTLE);

public sealed class DGetNpcGift() : DMessageBase(MessageMode.D_GET_NPC_GIFT)
{
    public Dictionary<string, int>? Coins => FromText<Dictionary<string, int>>("coins");
    /// <summary>
    /// Passes Quiet, as DPurchase does, because a gift may come without a contract.
    /// </summary>
    public List<ContractData>? Contract => FromText<List<ContractData>>("contract", Quiet);
    public List<ItemData>? Items => FromText<List<ItemData>>("items", "can't get item");
}

public sealed class DGetNpcBuff() : DMessageBase(MessageMode.D_GET_NPC_BUFF)
{
    /// <summary>
    /// Same key and type as DGetUserData.BuffListNpc.
    /// </summary>
    public List<NpcBuffData>? BuffList => FromText<List<NpcBuffData>>("buff_list_npc");
}
