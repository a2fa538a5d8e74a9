/*
 * Fills a stage with twenty dressed avatars. Worn picks item ids from the item table, Look turns a
 * knight's number into an appearance, and Add builds the avatars through the scheduler and holds
 * the caller until the last has loaded. Nothing is random, so the same table gives the same crowd.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Tests;
using Velmora.Protocol;

namespace Velmora.Bench;

/// <summary>Twenty dressed knights of all classes and both sexes.</summary>
static class Knights
{
    const int Count = 20;

    /// <summary>They stand in three rows before the fountain.</summary>
    public static void Add(Stage stage)
    {
        // At least 20 armours must come back, and 19 helmets, since 18 is the highest number that
        // wears one; a shorter list ends in an index out of range.
        var armours = Worn(6);
        var helmets = Worn(5);
        var knights = new List<VelmoraAvatar>();
        for (var i = 0; i < Count; i++)
        {
            var place = new Vector3(i % 7 * 1.3f - 3.9f, 0, 3.6f - i / 7 * 1.7f);
            var look = Look(i, armours[i], i % 3 == 0 ? helmets[i] : 0);
            Scheduler.Run(VelmoraAvatar.Make(null, avatar =>
            {
                avatar.Object.LocalPosition = place;
                avatar.SetupAvatar(look, "");
                knights.Add(avatar);
            }));
        }
        // The count is needed as well, because TrueForAll is true of an empty list.
        stage.Player.WaitFor(() => knights.Count == Count && knights.TrueForAll(knight => !knight.IsAvatarLoading), "all knights", 120);
    }

    /// <summary>Good pieces that look different.</summary>
    static int[] Worn(int kind) =>
        [.. VelmoraTable.Item.param.Where(item => item.flag_0 == kind && item.star >= 3).DistinctBy(item => item.tex_id).Select(item => item.id)];

    static KnightData Look(int number, int armour, int helmet)
    {
        // Zero for even numbers; odd ones shift body, face, skin, hair and eyes by the index.
        // Knight 3 gets gender 1, job 2 and hair style index + 3.
        var male = number % 2 * VelmoraAvatar.GENDER_ENUM_MALE_INDEX;
        return new KnightData
        {
            Gender = (EGender)(number % 2), Body = (EBody)male, Face = (EFace)male, Job = (EJob)(number / 2 + 1), BodyItemId = armour, HairItemId = helmet,
            HairStyle = (EHairStyle)(male + number), HairColor = (EHairColor)(number % 10), EyeBrowColor = (EHairColor)(number % 10),
            SkinColor = (ESkinColor)male,
            Eye = (EEye)(male + number), EyeColor = (EEyeColor)(number % 7), EyeBrow = (EEyeBrow)(number % 5), Mouth = (EMouth)(number % 7), MouthScale = 1.2f,
        };
    }
}
