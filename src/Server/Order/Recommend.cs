using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Knights in the bars who look for an order. The player may ask for others.</summary>
sealed class Recommend : Handler<URecommendPlayer>
{
    static readonly Dictionary<string, int> Bars = new() { ["s022"] = 22, ["s023"] = 23, ["s024"] = 24 };

    /// <summary>Guests at a time.</summary>
    const int Guests = 5;

    /// <summary>Below this level others cost time, from then on diamonds after the first.</summary>
    const int Grown = 20, Price = 100, FreeRounds = 6, MinutesShort = 2;

    protected override Reply Handle(URecommendPlayer request, Call call)
    {
        if (!request.Refresh)
            return Describe(call);
        if (!Bars.ContainsKey(request.AreaId))
            return EReturnCode.PARMETER_ERROR;

        var today = call.Today();
        var round = today.Rounds.GetValueOrDefault(request.AreaId);
        if (call.Own<Knight>().Level(call.Tables) >= Grown)
            call.Own<Purse>().Pay(ItemCoinType.diamond, round == 0 ? 0 : Price);
        else if (today.Rounds.Values.Sum() >= FreeRounds && call.Now
            - today.LastRound < (VelmoraTableUtility.GetIntValue(call.Tables.Parameter, "125") - MinutesShort) * Seconds.Minute)
            return EReturnCode.TIME_ERROR;

        (today.Rounds[request.AreaId], today.LastRound) = (round + 1, call.Now);
        return Describe(call).Text("coins", call.Own<Purse>().Coins);
    }

    public static Payload Describe(Call call) => new Payload().Value("recruit_list", Bars.Keys.ToDictionary(bar => bar, bar => Guest(call, bar)));

    /// <summary>Other guests every day and every time that the player asked for them. The regulars take turns by class, so that few are alike.</summary>
    static object Guest(Call call, string bar)
    {
        var order = call.Own<Order>();
        var round = call.Today().Rounds.GetValueOrDefault(bar);
        var regulars = Cast.All.Where(knight => knight.bar == Bars[bar]).GroupBy(static knight => knight.job)
            .SelectMany(static fellows => fellows.Index()).OrderBy(static regular => regular.Index).Select(static regular => regular.Item).ToList();
        var first = (call.Day + round) % regulars.Count * Guests;
        var guests = Enumerable.Range(first, regulars.Count).Select(place => regulars[place % regulars.Count])
            .Where(knight => !order.Members.ContainsKey(knight.id)).Take(Guests);
        return new { count = round, list = guests.Select(knight => order.Describe(call, knight)).ToList() };
    }
}
