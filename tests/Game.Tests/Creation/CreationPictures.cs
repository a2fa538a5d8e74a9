/*
 * Brings the creation of a knight and its opening film to the moments that are to be pictured. The
 * stills go through Enter, which loads the scene and taps buttons by name or label, one at a time.
 * The film pictures go through Play, which opens the screen without its scene and lets the film
 * run fast to a given second. Somebody supplies a knight wherever one must exist beforehand.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>The making of a knight, step by step.</summary>
static class CreationPictures
{
    [Picture(NeedsWholeGame = true)] static void Creation_skin(Stage stage) => Enter(stage);

    [Picture(NeedsWholeGame = true)] static void Creation_hair(Stage stage) => Enter(stage, "髮型", "HairStyle6", "HairColor5");

    [Picture(NeedsWholeGame = true)] static void Creation_brows(Stage stage) => Enter(stage, "眉毛", "EyeBrow4");

    [Picture(NeedsWholeGame = true)] static void Creation_face(Stage stage) => Enter(stage, "髮型", "HairStyle6", "HairColor5", "眼睛", "Eye1");

    [Picture(NeedsWholeGame = true)] static void Creation_own_colours(Stage stage) => Enter(stage, "眼睛", "Eye20");

    [Picture(NeedsWholeGame = true)] static void Creation_mouth(Stage stage) => Enter(stage, "男騎士", "嘴巴", "Mouth2");

    [Picture(NeedsWholeGame = true)] static void Creation_class(Stage stage) => Enter(stage, "職業", "聖騎士");

    [Picture(NeedsWholeGame = true)]
    static void Creation_name(Stage stage)
    {
        Enter(stage, "職業", "法師");
        stage.Player.Type("nameField", "亞瑟琳");
        stage.Player.Wait(0.5f);
    }

    /// <summary>A knight that has a name already looks for another face.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Creation_new_look(Stage stage)
    {
        // The knight has to be there before the scene loads, since a new look begins from an
        // existing one.
        PlayerData.instance.Knight = Somebody();
        Enter(stage, isRecreate: true);
    }

    /// <summary>
    /// The seed is set right before the draw, so the same knight comes out in each picture,
    /// whatever was drawn earlier.
    /// </summary>
    static KnightData Somebody()
    {
        Chance.Seed(7);
        return RandomLook.Draw(EGender.Male);
    }

    /// <summary>
    /// The number is the second of the film at which Play slows down again.
    /// </summary>
    [Picture(NeedsWholeGame = true)] static void Film_of_the_king(Stage stage) => Play(stage, 3);
    [Picture(NeedsWholeGame = true)] static void Film_of_his_guests(Stage stage) => Play(stage, 9);
    [Picture(NeedsWholeGame = true)] static void Film_of_his_words(Stage stage) => Play(stage, 16);
    [Picture(NeedsWholeGame = true)] static void Film_of_the_new_knight(Stage stage) => Play(stage, 24);

    /// <summary>The film as it is after some seconds, which pass in a moment.</summary>
    static void Play(Stage stage, float seconds)
    {
        PlayerData.instance.Knight = Somebody();
        var screen = stage.Load<CreateCharacterUI>(CreateCharacterUI.ASSET_NAME);
        // The opening must be done before Open is called, and the film is started only on the open
        // screen. It appears some time after StartPlayOpening, hence the wait before time is sped
        // up.
        var opening = Scheduler.Run(screen.StartOpen());
        stage.Player.WaitFor(() => opening.IsDone, "the screen");
        screen.Open();
        Scheduler.Run(screen.StartPlayOpening());
        stage.Player.WaitFor(() => World.First<OpeningFilm>() is not null, "the film");
        // At twentyfold speed, second 24 is reached after a wait of 24 / 20 = 1.2 s. The scale is
        // shared by the whole game, so it goes back to 1, and the last 1.2 s run at normal speed.
        GameTime.Scale = 20;
        stage.Player.Wait(seconds / 20);
        GameTime.Scale = 1;
        stage.Player.Wait(1.2f);
    }

    /// <summary>Goes to the hall and taps one thing after another, as soon as the knight is ready for it.</summary>
    static void Enter(Stage stage, params string[] taps) => Enter(stage, isRecreate: false, taps);

    static void Enter(Stage stage, bool isRecreate, params string[] taps)
    {
        VelmoraSceneManager.instance.LoadScene(SceneName.createcharacter, new CreateCharacterSceneArgs(isRecreate));
        // The screen is active while it still fades in, so full alpha is awaited too.
        stage.Player.WaitFor(() => UICanvasBase.GetUI<CreateCharacterUI>() is { IsActive: true, uiCanvasGroup.Alpha: 1 }, "the screen", 60);
        foreach (var tap in taps)
        {
            stage.Player.Tap(tap);
            // A tap may change the knight, and the next one has to wait until it is ready again.
            stage.Player.WaitFor(() => UICanvasBase.GetUI<CreateCharacterUI>()!.IsReady, "the knight");
        }
        stage.Player.Wait(1);
    }
}
