using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>Knights as the game shows them, side by side.</summary>
static class KnightPictures
{
    [Picture(NeedsWholeGame = true)]
    internal static void KnightClasses(Stage stage)
    {
        Photograph(stage, 5, 1.55f, 2.35f, Enumerable.Range(1, 10).Select(job => Look(job, (EJob)job)));
        foreach (var avatar in World.All<VelmoraAvatar>())
        {
            var show = ClassShow.Of(avatar.KnightData.Job);
            var dressing = Scheduler.Run(show.Dress(avatar));
            stage.Player.WaitFor(() => dressing.IsDone, "a dressed knight");
            avatar.AnimatorBody.SetInteger("battleState", show.Stance);
            avatar.AnimatorBody.SetTrigger("goBattle");
        }
        stage.Player.Wait(1);
    }

    static KnightData Look(int number, EJob job)
    {
        var male = number % 2 * VelmoraAvatar.GENDER_ENUM_MALE_INDEX;
        return new KnightData
        {
            Gender = (EGender)(number % 2), Body = (EBody)male, Face = (EFace)male, Job = job,
            SkinColor = (ESkinColor)(male + number % 7 / 3), HairStyle = (EHairStyle)(male + number * 2), HairColor = (EHairColor)(number % 10), EyeBrowColor = (EHairColor)(number % 10),
            Eye = (EEye)(male + number), EyeColor = (EEyeColor)(number % 7), EyeBrow = (EEyeBrow)(number % 5), Mouth = (EMouth)(number % 7), MouthScale = 1.2f,
        };
    }

    /// <summary>Rows of knights before a light wall.</summary>
    static void Photograph(Stage stage, int columns, float width, float height, IEnumerable<KnightData> looks)
    {
        var number = 0;
        foreach (var look in looks)
        {
            var place = new Vector3(number % columns * width, -(number / columns) * height, 0);
            Scheduler.Run(VelmoraAvatar.Make(null, avatar =>
            {
                avatar.Object.LocalPosition = place;
                avatar.SetupAvatar(look, "");
            }));
            number++;
        }
        stage.Player.WaitFor(() => World.All<VelmoraAvatar>() is var all && all.Count == number && all.All(avatar => !avatar.IsAvatarLoading), "all knights");
        var rows = (number + columns - 1) / columns;
        new SceneObject("light").Add<SceneLight>().Preset = "town";
        var camera = new SceneObject("camera") { LocalPosition = new((columns - 1) * width / 2, height * (1 - rows / 2f) - .12f, 20), LocalRotation = Angles.ToRotation(new(0, 180, 0)) }.Add<Camera>();
        (camera.OrthographicSize, camera.Background) = (rows * height / 2, Color.Parse("B9D4E0"));
    }
}
