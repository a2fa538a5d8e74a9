/*
 * Pictures battle stages with monsters, a boss and five knights in their places, but without a
 * running battle. The entries pass a scene and the monster names to Meet, which fills the enemy
 * spots, calls Arm for the knights and moves the camera last. Arm relies on scheduled work and a
 * callback, so it lets time pass until a knight is loaded and dressed before it goes on.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>Every stage with a party and those who wait there, as the battle's own camera sees them.</summary>
static class StagePictures
{
    [Picture(NeedsWholeGame = true)] static void Stage_prairie(Stage stage) => Meet(stage, "s111", "v119", "v111", "v112", "v111");
    [Picture(NeedsWholeGame = true)] static void Stage_desert(Stage stage) => Meet(stage, "s121", "v129", "v121", "v122", "v121");
    [Picture(NeedsWholeGame = true)] static void Stage_forest(Stage stage) => Meet(stage, "s131", "v139", "v131", "v132", "v132");
    [Picture(NeedsWholeGame = true)] static void Stage_volcano(Stage stage) => Meet(stage, "s141", "v149", "v141", "v142", "v141");
    [Picture(NeedsWholeGame = true)] static void Stage_capital(Stage stage) => Meet(stage, "s151", "v159", "v151", "v152", "v151");
    [Picture(NeedsWholeGame = true)] static void Stage_capitalAtMorning(Stage stage) => Meet(stage, "s152", "v159", "v151", "v152", "v151");
    [Picture(NeedsWholeGame = true)] static void Stage_cellar(Stage stage) => Meet(stage, "s161", "v169", "v161", "v161", "v161");
    [Picture(NeedsWholeGame = true)] static void Stage_cave(Stage stage) => Meet(stage, "s171", "v179", "v171", "v171", "v171");
    [Picture(NeedsWholeGame = true)] static void Stage_temple(Stage stage) => Meet(stage, "s181", "v189", "v181", "v182", "v181");
    [Picture(NeedsWholeGame = true)] static void Stage_island(Stage stage) => Meet(stage, "s201", "v209", "v201", "v201", "v201");
    [Picture(NeedsWholeGame = true)] static void Stage_tower(Stage stage) => Meet(stage, "s203", "v239", "v231", "v231", "v231");

    /// <summary>
    /// The order of the monsters picks their spots: the first goes to EnemyPos_0, the next to
    /// EnemyPos_1; the scene needs a spot for each.
    /// </summary>
    static void Meet(Stage stage, string place, string boss, params string[] monsters)
    {
        var props = new StageProps(stage, place);
        for (var i = 0; i < monsters.Length; i++)
            props.Load("monster", monsters[i], props.Spot($"EnemyPos_{i}")).GetBelow<Animator>()!.SetTrigger("goBattle");
        props.Load("monster", boss, props.Spot("EnemyBossPos")).GetBelow<Animator>()!.SetTrigger("goBattle");
        EJob[] party = [EJob.ranger, EJob.priest, EJob.mage, EJob.paladin, EJob.warrior];
        for (var i = 0; i < party.Length; i++)
            Arm(stage, party[i], props.Spot($"KnightPos_{i}"));
        props.See("AerialViewCameraAnchor");
        stage.Player.Wait(.6f);
    }

    static void Arm(Stage stage, EJob job, SceneObject spot)
    {
        VelmoraAvatar? knight = null;
        var show = ClassShow.Of(job);
        // Make hands the avatar over in a callback, so knight stays null until then; its look may
        // still be loading after that, which the next wait covers too.
        Scheduler.Run(VelmoraAvatar.Make(spot, avatar => (knight = avatar)
            .SetupAvatar(KnightPictures.Look((int)job, job is EJob.warrior or EJob.paladin ? 1 : 0) with { Job = job }, "")));
        stage.Player.WaitFor(() => knight is { IsAvatarLoading: false }, "a knight");
        var dressing = Scheduler.Run(show.Dress(knight!));
        stage.Player.WaitFor(() => dressing.IsDone, "a dressed knight");
        // The stance has to be set before the trigger, so that the animator already knows it when
        // it goes into battle.
        knight!.AnimatorBody.SetInteger("battleState", show.Stance);
        knight.AnimatorBody.SetTrigger("goBattle");
    }
}
