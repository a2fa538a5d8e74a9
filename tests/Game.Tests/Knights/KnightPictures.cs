/*
 * Builds scenes full of knights for the methods marked as pictures. Look turns a number into a
 * varied but repeatable appearance, and Dress loads a whole group of avatars at once and returns
 * them in the order asked for. The classes then stand in a scene with their own light and camera,
 * while hair and faces are photographed one by one with the camera of AvatarSnapshot into a grid
 * from Places. The portraits take the game's own route through CreateSnapshot and fill the same
 * kind of grid as they arrive.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>Knights as the game shows them, side by side.</summary>
static class KnightPictures
{
    /// <summary>
    /// Offsets of the genders in the look enums. Look takes 0 for female, so these values can be
    /// passed to it as they are.
    /// </summary>
    static readonly int[] Genders = [VelmoraAvatar.GENDER_ENUM_FEMALE_INDEX, VelmoraAvatar.GENDER_ENUM_MALE_INDEX];

    /// <summary>The ten classes in what they begin with, ready to fight.</summary>
    [Picture(NeedsWholeGame = true)]
    static void KnightClasses(Stage stage)
    {
        const float width = 1.55f, height = 2.35f;
        var knights = Dress(stage, from job in Enumerable.Range(1, 10) select Look(job, Genders[job % 2]) with { Job = (EJob)job });
        for (var i = 0; i < knights.Length; i++)
        {
            // Five knights to a row, the second row below the first: knight 7 stands at x = 2 *
            // 1.55 = 3.1 and y = -2.35.
            var (avatar, show) = (knights[i], ClassShow.Of(knights[i].KnightData.Job));
            (avatar.Object.LocalPosition, avatar.Object.LocalRotation) = (new(i % 5 * width, -(i / 5) * height, 0), Angles.ToRotation(new(0, 16, 0)));
            // Dressing runs over several frames, so the stance is given only when the weapons and
            // clothes of the class are on.
            var dressing = Scheduler.Run(show.Dress(avatar));
            stage.Player.WaitFor(() => dressing.IsDone, "a dressed knight");
            avatar.AnimatorBody.SetInteger("battleState", show.Stance);
            avatar.AnimatorBody.SetTrigger("goBattle");
        }
        new SceneObject("light").Add<SceneLight>().Preset = "town";
        // Stands in front of the middle one of the five columns and is turned by 180 degrees to
        // face the knights.
        var camera = new SceneObject("camera") { LocalPosition = new(2 * width, -.12f, 20), LocalRotation = Angles.ToRotation(new(0, 180, 0)) }.Add<Camera>();
        (camera.OrthographicSize, camera.Background) = (height, Color.Parse("B9D4E0"));
        stage.Player.Wait(.5f);
    }

    /// <summary>
    /// Replaces the hair from Look, which doubles the number and would run past the 21 styles from
    /// number 11 on.
    /// </summary>
    [Picture(NeedsWholeGame = true)]
    static void KnightHair(Stage stage) => ShowHeads(stage, 11, from male in Genders from i in Enumerable.Range(0, 21)
        select Look(i, male) with { HairStyle = (EHairStyle)(male + i) });

    /// <summary>
    /// There are 24 eyes but 20 brows and 20 mouths, so those start over: face 21 has brow and
    /// mouth 1. One hair style per gender keeps the faces comparable.
    /// </summary>
    [Picture(NeedsWholeGame = true)]
    static void KnightFaces(Stage stage) => ShowHeads(stage, 12, from male in Genders from i in Enumerable.Range(0, 24)
        select Look(i, male) with { Eye = (EEye)(male + i), EyeBrow = (EEyeBrow)(i % 20), Mouth = (EMouth)(i % 20),
            HairStyle = (EHairStyle)(male + (male == 0 ? 12 : 1)) });

    /// <summary>As lists show friends: made once, kept as files.</summary>
    [Picture(NeedsWholeGame = true)]
    static void KnightPortraits(Stage stage)
    {
        var places = Places(stage, 5, 10);
        for (var i = 0; i < places.Count; i++)
        {
            // Declared inside the loop, so that the callback, which may come much later, fills the
            // place of its own knight.
            var (place, show) = (places[i], ClassShow.Of((EJob)(i + 1)));
            // Has to be set before the request, which goes by the wishes that it finds; without it
            // the helmet would not be seen.
            AvatarSnapshot.instance.TempDisplaySetting = new DisplayData { equipment_head = 1 };
            AvatarSnapshot.instance.CreateSnapshot($"{i}", Look(i + 1, Genders[(i + 1) % 2]) with { BodyItemId = show.Armour, HairItemId = show.Helmet },
                picture => place.Texture = picture);
        }
        stage.Player.WaitFor(() => places.All(place => place.Texture is not null), "all portraits");
    }

    /// <summary>
    /// Spreads the features by taking remainders of different size. Number 7 for a woman gives skin
    /// 0, hair 14, hair colour 7, eye 7, eye colour 0, brow 2 and mouth 0. Without a hair style of
    /// its own, number must not exceed 10, as 10 * 2 = 20 is the last style.
    /// </summary>
    public static KnightData Look(int number, int male) => new()
    {
        Gender = male == 0 ? EGender.Female : EGender.Male, Body = (EBody)male, Face = (EFace)male,
        SkinColor = (ESkinColor)(male + number % 7 / 3), HairStyle = (EHairStyle)(male + number * 2), HairColor = (EHairColor)(number % 10),
        EyeBrowColor = (EHairColor)(number % 10),
        Eye = (EEye)(male + number), EyeColor = (EEyeColor)(number % 7), EyeBrow = (EEyeBrow)(number % 5), Mouth = (EMouth)(number % 7), MouthScale = 1.2f,
    };

    static VelmoraAvatar[] Dress(Stage stage, IEnumerable<KnightData> looks)
    {
        var all = looks.ToArray();
        var made = new VelmoraAvatar?[all.Length];
        for (var i = 0; i < all.Length; i++)
        {
            // The callback may run after the loop has moved on, and i would then point to another
            // knight or past the end.
            var place = i;
            Scheduler.Run(VelmoraAvatar.Make(null, avatar => (made[place] = avatar).SetupAvatar(all[place], "")));
        }
        // The pattern also fails on null, so knights that have not been made yet are waited for
        // too.
        stage.Player.WaitFor(() => made.All(avatar => avatar is { IsAvatarLoading: false }), "all knights");
        return made!;
    }

    /// <summary>Dresses all at once, then photographs one after the other.</summary>
    static void ShowHeads(Stage stage, int columns, IEnumerable<KnightData> looks)
    {
        var knights = Dress(stage, looks);
        var places = Places(stage, columns, knights.Length);
        var camera = AvatarSnapshot.instance.snapshotCamera;
        // Moves all knights out of the snapshot layer and stops their motion, so that the camera
        // sees just the one that is moved back below.
        foreach (var knight in knights)
            (knight.EnableAnimator, knight.Layer) = (false, Layers.ModelToRenderTexture);
        for (var i = 0; i < knights.Length; i++)
        {
            knights[i].Layer = Layers.AvatarSnapshot;
            places[i].Texture = camera.Target = new RenderTexture(256, 256);
            camera.Draw();
            // Removed right after its picture, or it would still stand in the snapshot layer for
            // the next one.
            knights[i].Object.Destroy();
        }
        // The camera belongs to the shared AvatarSnapshot and must not go on drawing into the last
        // portrait.
        camera.Target = null;
    }

    /// <summary>
    /// Lays out square plates centred on the screen and returns their images in the order of the
    /// markup, which callers match with their knights by index. For 5 columns and 10 plates there
    /// are 2 rows, size is the smaller of 372 and 510, and the first plate lies at -744, 186.
    /// </summary>
    static List<RawImage> Places(Stage stage, int columns, int count)
    {
        var rows = (count + columns - 1) / columns;
        var size = MathF.Min(1860f / columns, 1020f / rows);
        var plates = string.Concat(Enumerable.Range(0, count).Select(i =>
            $"<Image style='plate' anchor='center' pos='{(i % columns - (columns - 1) / 2f) * size} {((rows - 1) / 2f - i / columns) * size}' "
            + $"size='{size - 8} {size - 8}'><RawImage margin='4'/></Image>"));
        return stage.Show($"<Image style='panel'>{plates}</Image>").AllBelow<RawImage>();
    }
}
