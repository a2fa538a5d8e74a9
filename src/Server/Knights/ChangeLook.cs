/*
 * Replaces the knight's look against diamonds, once Looks.Check has accepted it for the knight's
 * class.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>A new face for diamonds. Gender and class stay.</summary>
sealed class ChangeLook : Handler<UChangeAppearance>
{
    protected override Reply Handle(UChangeAppearance request, Call call)
    {
        var knight = call.Own<Knight>();
        var look = Looks.Check(request.appearance, knight.Job);
        if (look.Gender != knight.Look.Gender)
            return EReturnCode.RETURN_FAIL;

        // Paid only after both checks, so a refused look or another gender costs nothing.
        call.Own<Purse>().Pay(ItemCoinType.diamond, VelmoraTableUtility.GetIntValue(call.Tables.Parameter, "CHANGE_APPEARANCE_PRICE"));
        knight.Look = look;
        return new Payload().Text("coins", call.Own<Purse>().Coins).Text("appearance", look);
    }
}
