using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What the player bought and what still runs of it.</summary>
public sealed class Purchases
{
    public List<ContractData> Contracts = [];
    public List<NpcBuffData> Blessings = [];

    /// <summary>Purchases of each product.</summary>
    public Dictionary<int, int> Counts = [];

    public List<NpcBuffData> RunningBlessings(int now) => Blessings.FindAll(blessing => blessing.deadline > now);

    /// <summary>The whole lists: the client replaces its own by them.</summary>
    public Payload Describe(Payload payload, int now)
    {
        Contracts.RemoveAll(contract => contract.type != ContractType.Lifetime && contract.deadline <= now);
        return payload.Text("contract", Contracts).Text("purchase_limit", Counts).Text("purchase_history", Counts);
    }
}

static class ContractType
{
    public const int Month = 2, Week = 3, Lifetime = 4;
}
