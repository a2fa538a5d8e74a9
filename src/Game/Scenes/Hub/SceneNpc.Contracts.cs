using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

// Some people are only there while the player has a contract with them.
public partial class SceneNpc
{
    const int ForLife = 4;                                          // type of a contract

    bool _hearsOfContracts;

    public ContractData? ContractData { get; private set; }
    public ProductData? ProductData { get; private set; }

    static bool IsContract(Entity_Npc.Param npc) => (NpcType)npc.type is NpcType.Contract_0 or NpcType.Contract_1;

    bool HasContract(Entity_Npc.Param npc)
    {
        ContractData = PlayerData.instance.ListContract.Find(contract => contract.npc_id == npc.id);
        if (ContractData is not { } contract)
        {
            Log.Warning($"ListContract中找不到NPC: npcParam.id＝{npc.id}");
            return false;
        }
        if (!_hearsOfContracts)
            EventManager.RegisterEvent(EventID.PlayerDataListContract, OnPlayerDataListContract);
        _hearsOfContracts = true;
        var now = VelmoraFormula.UnixTimeNow();
        if (contract.type != ForLife && now >= contract.deadline)
        {
            Log.Warning($"契約時效已過: mall_id={contract.mall_id}, deadline={contract.deadline}, currentTimeStamp={now}");
            return false;
        }
        ProductData = PlayerData.instance.ListProductData?.Find(product => product.id == contract.mall_id);
        return ProductData is not null;
    }

    void OnPlayerDataListContract(List<ContractData> contracts) =>
        ContractData = contracts.Find(contract => contract.mall_id == ContractData?.mall_id);

    void ForgetContracts()
    {
        if (_hearsOfContracts)
            EventManager.UnRegisterEvent(EventID.PlayerDataListContract, OnPlayerDataListContract);
        _hearsOfContracts = false;
    }
}
