using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Banners of the mall. There are none until somebody draws them.</summary>
sealed class GetAdverts : Handler<UGetAdvertise>
{
    protected override Reply Handle(UGetAdvertise request, Call call) => new(new List<AdvertiseData>());
}
