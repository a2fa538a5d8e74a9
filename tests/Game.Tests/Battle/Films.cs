using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>
/// A whole fight on every stage, as sheets of pictures: everybody does everything, and each action is seen at its telling moments.
/// Whoever changes a camera, a figure, an effect or a stage looks at them again. They are drawn only when asked for: <c>./play --pictures DIR Film_s</c>.
/// </summary>
static class Films
{
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s111(Stage stage) => Shoot(stage, 2018, "v112");
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s121(Stage stage) => Shoot(stage, 2048, "v122", others: true);
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s131(Stage stage) => Shoot(stage, 2158, "v132");
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s141(Stage stage) => Shoot(stage, 2298, "v142", others: true);
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s151(Stage stage) => Shoot(stage, 2058, "v152");
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s152(Stage stage) => Shoot(stage, 2068, "v152", others: true);
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s161(Stage stage) => Shoot(stage, 2038, "v151", others: true);
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s171(Stage stage) => Shoot(stage, 2028, "v111");
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s181(Stage stage) => Shoot(stage, 2364, "v182", others: true);
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s181_b(Stage stage) => Shoot(stage, 2368, "v182");
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s201(Stage stage) => Shoot(stage, 2138, "v231");
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s201_b(Stage stage) => Shoot(stage, 2607, "v231", others: true);
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s203(Stage stage) => Shoot(stage, 2228, "v201", others: true);

    /// <summary>Matches in the arena, with every action of theirs.</summary>
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s006(Stage stage) => Watch(stage, level: 10);
    [Picture(NeedsWholeGame = true, IsLong = true)] static void Film_s006_b(Stage stage) => Watch(stage, level: 30, others: true);

    static void Shoot(Stage stage, int quest, string second, bool others = false) => Draw(stage, film => film.Shoot(quest, second, others));

    static void Watch(Stage stage, int level, bool others = false) => Draw(stage, film => film.Watch(SampleMatch.Begin(stage, level, others)));

    static void Draw(Stage stage, Action<Film> play)
    {
        var sheet = new ContactSheet();
        play(new Film(stage, shot =>
        {
            Renderer.Draw();
            sheet.Add(shot.What, Renderer.Photograph());
        }));
        sheet.Show(stage);
    }
}
