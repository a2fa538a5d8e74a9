/*
 * Takes pictures of moments in a sample match. Each method enters or begins the match through
 * SampleMatch, waits until a certain thing can be seen, and then lets a little more time pass so
 * that the movement is well under way. The first wait fixes the event, the second the moment
 * within it.
 */
using Velmora.Engine;
using Velmora.Rules;

namespace Velmora.Game.Tests;

/// <summary>A match in the arena as players watch it.</summary>
static class MatchPictures
{
    [Picture(NeedsWholeGame = true)]
    static void Match_banner(Stage stage)
    {
        SampleMatch.Enter(stage);
        // Uses Enter rather than Begin, since the banner is shown on the way into the fight.
        stage.Player.WaitFor(static () => UICanvasBase.GetUI<PVPBattleStart>() is { IsActive: true }, "the banner", 30);
        stage.Player.Wait(1.4f);
    }

    [Picture(NeedsWholeGame = true)]
    static void Match_turn(Stage stage)
    {
        SampleMatch.Begin(stage);
        stage.Player.Wait(.45f);
    }

    /// <summary>A knight of ours strikes.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Match_blow(Stage stage)
    {
        var match = SampleMatch.Begin(stage);
        // Any enemy below full health will do, whoever struck it.
        stage.Player.WaitFor(() => match.Shown.characList.Exists(static unit => unit is { ObjType: ObjectType.Enemy, HpPercent: < 1 }), "a wound", 120);
        stage.Player.Wait(.1f);
    }

    /// <summary>The platform rises for the first time.</summary>
    [Picture(NeedsWholeGame = true)]
    static void Match_rises(Stage stage)
    {
        SampleMatch.Begin(stage);
        // The limit is long because the fight has to go on until the platform appears.
        stage.Player.WaitFor(static () => World.Find("s006_show01") is { IsActive: true }, "the platform", 400);
        stage.Player.Wait(1.5f);
    }
}
