using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Banners of the mall, one for each place that it has for them. They lead nowhere: what they praise is sold right below.</summary>
sealed class GetAdverts : Handler<UGetAdvertise>
{
    const int Count = 4;

    protected override Reply Handle(UGetAdvertise request, Call call) =>
        new(Enumerable.Range(1, Count).Select(number => new AdvertiseData { img = call.AddressOf($"mall{number}"), status = 1 }).ToList());
}
