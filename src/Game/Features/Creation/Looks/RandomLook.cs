/*
 * Draws a random KnightData for a gender. Draw picks the eye first, since EyeBrows and Mouths look
 * up by that eye which brows and mouths may go with it, and one entry of each list is then drawn.
 * Eyes without a row of their own fall back to the usual list of the gender. Skin colour, hair
 * style and eye are counted from 0 within a gender and shifted for men when stored; brows and
 * mouths are not shifted.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Looks drawn by lot. Brows and mouth suit the eyes, so that no face comes out that nobody would want.</summary>
public static class RandomLook
{
    const int SkinColors = 3, HairStyles = 21, HairColors = 10, Eyes = 24, EyeColors = 5, Classes = 10;

    static readonly int[] FemaleBrows = [0, 2, 4, 5, 8], MaleBrows = [0, 1, 3, 4, 5, 8], MaleMouths = [0, 1, 2, 4, 5, 6], Smiles = [0, 2, 5, 6];

    /// <summary>Brows by the eye's style, where they are not the usual ones.</summary>
    static readonly Dictionary<int, int[]> BrowsOfWomen = new()
    {
        [13] = [17, 19], [15] = [12, 14, 17, 19], [17] = [12, 14, 15, 16, 17, 19], [18] = [5, 12, 14, 17, 19],
        [19] = [0, 2, 4, 5, 8, 12], [20] = [0, 2, 4, 5, 8, 12], [21] = [0, 2, 4, 5, 8, 12], [22] = [16], [23] = [10, 11, 16],
    };

    /// <summary>
    /// A man's eye 13 or 15 has no row here, unlike a woman's, and gets MaleBrows.
    /// </summary>
    static readonly Dictionary<int, int[]> BrowsOfMen = new()
    {
        [17] = [5, 14, 17, 19], [18] = [5, 14, 17, 19],
        [19] = [0, 1, 2, 3, 4, 5, 8], [20] = [0, 1, 2, 3, 4, 5, 8], [21] = [0, 1, 2, 3, 4, 5, 8], [22] = [16], [23] = [10, 11, 16],
    };

    static readonly Dictionary<int, int[]> MouthsOfWomen = new()
    {
        [13] = [1, 8, 11, 13, 17, 19], [15] = [1, 11, 13, 17], [16] = [1, 11, 13, 17], [17] = [0, 2, 6, 7, 17], [18] = [11, 13, 17],
        [22] = [0, 1, 2, 6, 8, 17], [23] = [3, 13, 17],
    };

    /// <summary>
    /// Eyes 16 and 22 have no row, so a man with eye 22 gets the single brow 16 but one of the
    /// usual MaleMouths.
    /// </summary>
    static readonly Dictionary<int, int[]> MouthsOfMen = new()
    {
        [12] = [1, 11, 13, 17, 19], [13] = [0, 1, 2, 4, 5, 6, 11, 13, 17], [14] = [0, 1, 2, 4, 5, 6, 11, 13, 17],
        [15] = [11, 13, 16, 17], [17] = [11, 13, 16, 17], [18] = [11, 13, 16, 17], [19] = [6, 8, 10], [20] = [1, 8, 9, 14, 18], [21] = [1, 9, 14, 18],
        [23] = [3, 13, 15, 17],
    };

    public static KnightData Draw(EGender gender)
    {
        var offset = gender == EGender.Female ? 0 : VelmoraAvatar.GENDER_ENUM_MALE_INDEX;
        // Stays without the offset, because the brow and mouth tables use keys within 0 to 23 for
        // both genders.
        var eye = Chance.Range(0, Eyes);
        // Drawn once and used twice, so that the brows match the hair.
        var hairColor = (EHairColor)Chance.Range(0, HairColors);
        return new KnightData
        {
            Gender = gender, Body = (EBody)offset, Face = (EFace)offset,
            SkinColor = (ESkinColor)(Chance.Range(0, SkinColors) + offset),
            HairStyle = (EHairStyle)(Chance.Range(0, HairStyles) + offset), HairColor = hairColor,
            Eye = (EEye)(eye + offset), EyeColor = LookNames.HasColor((EEye)eye) ? (EEyeColor)Chance.Range(0, EyeColors) : EEyeColor.None, EyeScale = 1,
            EyeBrow = (EEyeBrow)Chance.Of(EyeBrows(gender, eye)), EyeBrowColor = hairColor,
            Mouth = (EMouth)Chance.Of(Mouths(gender, eye)), MouthScale = CreateCharacterUI.MouthScale,
            Job = (EJob)Chance.Range(1, Classes + 1),
        };
    }

    /// <summary>The brows that suit an eye, whose style counts within its gender.</summary>
    public static int[] EyeBrows(EGender gender, int eye) =>
        gender == EGender.Female ? BrowsOfWomen.GetValueOrDefault(eye, FemaleBrows) : BrowsOfMen.GetValueOrDefault(eye, MaleBrows);

    /// <summary>
    /// For a woman, eye 13 gives its own six mouths, while eye 14 has no row and gives the four
    /// Smiles.
    /// </summary>
    public static int[] Mouths(EGender gender, int eye) =>
        gender == EGender.Female ? MouthsOfWomen.GetValueOrDefault(eye, Smiles) : MouthsOfMen.GetValueOrDefault(eye, MaleMouths);
}
