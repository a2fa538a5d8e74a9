using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>What the mall sells today, and what its lucky bags hold.</summary>
sealed class GetMallList : Handler<UGetMallList>
{
    protected override Reply Handle(UGetMallList request, Call call) => new Payload()
        .Value("mallList", Mall.OnSale(call).ToList())
        .Value("luckyBag", LuckyBags.List(call.Tables));
}
