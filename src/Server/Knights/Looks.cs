using System.Numerics;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Checks the looks that players choose.</summary>
public static class Looks
{
    /// <summary>The look as it is kept: without worn things, of this class. Refuses parts that do not exist or belong to the other gender.</summary>
    public static KnightData Check(KnightData look, EJob job)
    {
        var isKnown = look.Gender is EGender.Female or EGender.Male
            && Fits(look, look.SkinColor) && Fits(look, look.HairStyle) && Fits(look, look.Eye) && Fits(look, look.Body) && Fits(look, look.Face)
            && Enum.IsDefined(look.HairColor) && Enum.IsDefined(look.EyeBrow) && Enum.IsDefined(look.EyeBrowColor) && Enum.IsDefined(look.EyeColor) && Enum.IsDefined(look.Mouth)
            && new[] { look.EyeBrowRotation, look.EyeScale, look.MouthScale }.All(float.IsFinite)
            && new[] { look.EyeBrowUV, look.EyeUV, look.MouthUV }.All(shift => Vector2.Abs(shift) is { X: < 10, Y: < 10 });
        if (!isKnown)
            throw new RefusedException(EReturnCode.CREATE_USER_ERR);

        look.Job = job;
        (look.BodyItemId, look.HairItemId, look.Fashion) = (0, 0, null);
        return look;
    }

    /// <summary>Male parts count from 10000.</summary>
    static bool Fits<T>(KnightData look, T part) where T : struct, Enum =>
        Enum.IsDefined(part) && Convert.ToInt32(part) >= 10000 == (look.Gender == EGender.Male);
}
