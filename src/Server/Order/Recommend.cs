using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Knights in the bars who look for an order.</summary>
sealed class Recommend : Handler<URecommendPlayer>
{
    static readonly Dictionary<string, int> Bars = new() { ["s022"] = 22, ["s023"] = 23, ["s024"] = 24 };

    /// <summary>Guests at a time.</summary>
    const int Guests = 5;

    protected override Reply Handle(URecommendPlayer request, Call call) => Describe(call);

    public static Payload Describe(Call call) => new Payload().Value("recruit_list", Bars.Keys.ToDictionary(bar => bar, bar => Guest(call, bar)));

    /// <summary>Another round of guests for each day and each time that the player asked for others.</summary>
    static object Guest(Call call, string bar)
    {
        var order = call.Own<Order>();
        var round = call.Today().Rounds.GetValueOrDefault(bar);
        var regulars = Cast.All.Where(knight => knight.bar == Bars[bar]).ToList();
        var first = (call.Day + round) * Guests;
        var guests = Enumerable.Range(first, regulars.Count).Select(place => regulars[place % regulars.Count])
            .Where(knight => !order.Members.ContainsKey(knight.id)).Take(Guests);
        return new { count = round, list = guests.Select(knight => order.Describe(call, knight)).ToList() };
    }
}
