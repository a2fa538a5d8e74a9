using System.Numerics;
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Checks the looks that players choose.</summary>
public static class Looks
{
    /// <summary>Far beyond what the sliders of the creation reach.</summary>
    const float FarthestShift = 0.5f, LargestTurn = MathF.PI, SmallestScale = 0.5f, LargestScale = 2;

    /// <summary>The look as it is kept: without worn things, of this class. Refuses parts that do not exist or belong to the other gender.</summary>
    public static KnightData Check(KnightData look, EJob job)
    {
        var isKnown = look.Gender is EGender.Female or EGender.Male
            && Fits(look, look.SkinColor) && Fits(look, look.HairStyle) && Fits(look, look.Eye) && Fits(look, look.Body) && Fits(look, look.Face)
            && Enum.IsDefined(look.HairColor) && Enum.IsDefined(look.EyeBrow) && Enum.IsDefined(look.EyeBrowColor) && Enum.IsDefined(look.EyeColor)
            && Enum.IsDefined(look.Mouth)
            && MathF.Abs(look.EyeBrowRotation) <= LargestTurn
            && new[] { look.EyeScale, look.MouthScale }.All(scale => scale is >= SmallestScale and <= LargestScale)
            && new[] { look.EyeBrowUV, look.EyeUV, look.MouthUV }.All(shift => Vector2.Abs(shift) is { X: <= FarthestShift, Y: <= FarthestShift });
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
