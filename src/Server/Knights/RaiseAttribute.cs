/*
 * Plants attribute stones in one of the knight's six attributes, up to the limit of its class.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Plants beans: each adds a hundredth to its attribute.</summary>
sealed class RaiseAttribute : Handler<UAttributesUpgrade>
{
    protected override Reply Handle(UAttributesUpgrade request, Call call)
    {
        var knight = call.Own<Knight>();
        var beans = VelmoraTableUtility.GetByType(call.Tables.Item, (int)ItemType.ATTRIBUTE_STONE);
        // Attribute_ID counts from 1; the same place picks the name, the kind of bean and the
        // limit.
        var place = request.Attribute_ID - 1;
        if (request.Amount < 1 || place < 0 || place >= Math.Min(Knight.Attributes.Length, beans.Count) || call.Tables.Job.Get((int)knight.Job) is not { } job)
            return EReturnCode.ATTRIBUTE_ERROR;

        var name = Knight.Attributes[place];
        // Counts in whole hundredths, so float errors do not add up: 0.25 and 3 beans make 28,
        // kept as 0.28. As a long, the sum cannot overflow past the limit.
        var points = (long)MathF.Round(knight.Planted[name] * 100) + request.Amount;
        if (points > VelmoraTableUtility.GetMostBeans(call.Tables.Parameter, job)[place])
            return EReturnCode.ATTRIBUTE_MAX_ERROR;

        var used = call.Own<Bag>().TakeKind(beans[place].id, request.Amount);
        knight.Planted[name] = points / 100f;
        return new Payload().Text("attributes", knight.Planted).Text("items", used);
    }
}
