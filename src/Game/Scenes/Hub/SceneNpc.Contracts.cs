using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Some people are only there while the player has a contract with them.
public partial class SceneNpc
{
    bool _hearsOfContracts;

    public ContractData? ContractData { get; private set; }
    public ProductData? ProductData { get; private set; }

    static bool IsContract(Entity_Npc.Param npc) => npc.type is NpcType.Contract_0 or NpcType.Contract_1;

    bool HasContract(Entity_Npc.Param npc)
    {
        ContractData = PlayerData.instance.ListContract.Find(contract => contract.npc_id == npc.id);
        if (ContractData is not { } contract)
        {
            Log.Detail($"ListContract中找不到NPC: npcParam.id＝{npc.id}");
            return false;
        }
        if (!_hearsOfContracts)
            EventManager.RegisterEvent(EventID.PlayerDataListContract, OnPlayerDataListContract);
        _hearsOfContracts = true;
        if (!IsThere(contract))
        {
            Log.Detail($"契約時效已過: mall_id={contract.mall_id}, deadline={contract.deadline}");
            return false;
        }
        ProductData = ProductOf(contract);
        return ProductData is not null;
    }

    /// <summary>On the last day, too, there is still something to get.</summary>
    public static bool IsThere(ContractData contract) => contract.HoldsAt(VelmoraFormula.UnixTimeNow());

    static ProductData? ProductOf(ContractData contract) => PlayerData.instance.ListProductData?.Find(product => product.id == contract.mall_id);

    /// <summary>The contract may have become a better one. What has ended meanwhile is still shown until the player comes back.</summary>
    void OnPlayerDataListContract(List<ContractData> contracts)
    {
        if (contracts.Find(contract => contract.npc_id == ContractData?.npc_id) is not { } contract)
            return;
        (ContractData, ProductData) = (contract, ProductOf(contract) ?? ProductData);
    }

    void ForgetContracts()
    {
        if (_hearsOfContracts)
            EventManager.UnRegisterEvent(EventID.PlayerDataListContract, OnPlayerDataListContract);
        _hearsOfContracts = false;
    }
}
