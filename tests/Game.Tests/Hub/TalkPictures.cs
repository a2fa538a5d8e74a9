/*
 * Stages a notice, three balloons in different moods and a knight's speech bubble for pictures.
 * Each method enters the town, loads its piece of UI, fills it in and waits a second before the
 * picture. Balloons and the bubble are placed by adding Mouth to the position of whoever speaks.
 */
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>Notices, and people who say something.</summary>
static class TalkPictures
{
    [Picture(NeedsWholeGame = true)]
    static void Notice(Stage stage)
    {
        stage.EnterTown("s012");
        stage.Load<FullScreenInfoUI>(FullScreenInfoUI.ASSET_NAME).Setup(9905, null, 0);
        stage.Player.Wait(1);
    }

    [Picture(NeedsWholeGame = true)]
    static void Balloons(Stage stage)
    {
        stage.EnterTown("s012");
        // With the main screen closed, the balloons aren't mixed up with its buttons.
        UICanvasBase.GetUI<MainUI>()!.Close();
        (string Words, int Mood, string Speaker)[] lines = [("終身保固。", 0, "npc2"), ("沒問題！", 1, "npc4"), ("這鍋湯，是不是少了什麼？", 2, "npc6")];
        foreach (var (words, mood, speaker) in lines)
            stage.Load<DialogUI>(DialogUI.ASSET_NAME, balloon => balloon.SetActive(true)).Setup(words, mood, Above(speaker), null);
        stage.Player.Wait(1);
    }

    /// <summary>A knight speaks over the screen that covers it.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Speech(Stage stage)
    {
        TownPictures.Enter(stage, "s012");
        stage.Load<UISpeechBubble>(UISpeechBubble.ASSET_NAME, static bubble => bubble.Open())
            .Set(World.First<TownScene>()!.ownKnight!.Position + Mouth, "湯還熱。");
        stage.Player.Wait(1);
    }

    /// <summary>
    /// Added to a speaker's position, so the words start 1.75 above it.
    /// </summary>
    static readonly Vector3 Mouth = new(0, 1.75f, 0);

    /// <summary>
    /// Needs a running scene with a spot of that name, so a town has to be entered first.
    /// </summary>
    static Vector3 Above(string speaker) => VelmoraSceneBase.Running!.Object.FindSpot(speaker)!.Position + Mouth;
}
