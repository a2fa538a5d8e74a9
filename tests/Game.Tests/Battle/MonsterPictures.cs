/*
 * Sets up monsters in rows on one stage, starts the same movement in all of them and lets it run
 * to a chosen moment for a picture. Show does the work, and the picture methods only pass names,
 * columns and spacing. All figures are loaded before the first one moves, so that they are equally
 * far into the movement when the wait ends.
 */
using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>Everybody who waits on the stages, in the moment of a blow, and bosses as they show themselves.</summary>
static class MonsterPictures
{
    /// <summary>Of a common blow, which is seen one second before the movement ends.</summary>
    const float Blow = .8f;

    [Picture(NeedsWholeGame = true)]
    static void Monsters_strike(Stage stage) =>
        Show(stage, "common", Blow, 6, 2.3f, "v111", "v112", "v121", "v122", "v131", "v132", "v141", "v142", "v151", "v152", "v161", "v171", "v181",
            "v182", "v201", "v231");

    [Picture(NeedsWholeGame = true)]
    static void Bosses_strike(Stage stage) => Show(stage, "common", Blow, 5, 4.6f, Bosses);

    [Picture(NeedsWholeGame = true)] static void Bosses_enter(Stage stage) => Show(stage, "activate", 1.7f, 5, 4.6f, Bosses);

    static readonly string[] Bosses = ["v119", "v129", "v139", "v149", "v159", "v169", "v179", "v189", "v209", "v239", "v901", "v902", "v903"];

    /// <param name="room">Metres for each.</param>
    static void Show(Stage stage, string movement, float moment, int columns, float room, params string[] monsters)
    {
        var props = new StageProps(stage, "s203");
        // Rounds up, so that a row that isn't full counts: 16 monsters in 6 columns make 3 rows,
        // 13 in 5 make 3 as well.
        var rows = (monsters.Length + columns - 1) / columns;
        var animators = new List<Animator>();
        for (var i = 0; i < monsters.Length; i++)
        {
            // Columns lie evenly round zero: 6 of them at 2.3 metres run from -5.75 to 5.75.
            // Dividing by 2f keeps the half place that an even number of columns needs. The first
            // row is the highest.
            var place = new SceneObject("place") { LocalPosition = new((i % columns - (columns - 1) / 2f) * room, (rows - 1 - i / columns) * room * .95f, 0),
                LocalAngles = new(0, -34, 0) };
            animators.Add(props.Load("monster", monsters[i], place).GetBelow<Animator>()!);
        }
        foreach (var animator in animators)
            animator.Play(movement);
        var away = columns * room * 1.25f;
        // Freed from its parent, the camera's local position is its place in the world. It backs
        // away as the grid gets wider: 6 columns of 2.3 metres put it 17.25 metres off.
        props.Camera.Object.SetParent(null);
        (props.Camera.Object.LocalPosition, props.Camera.Object.LocalAngles) = (new(0, rows * room * .5f, away), new(1, 180, 0));
        stage.Player.Wait(moment);
    }
}
