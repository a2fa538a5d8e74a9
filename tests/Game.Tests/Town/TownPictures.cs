/*
 * Enters each town in the whole game for a picture; `Enter` serves the travel pictures too.
 */
using Velmora.Engine;

namespace Velmora.Game.Tests;

/// <summary>The towns by day.</summary>
static class TownPictures
{
    [Picture(NeedsWholeGame = true)] static void WindTown(Stage stage) => Enter(stage, "s012");
    [Picture(NeedsWholeGame = true)] static void MachineTown(Stage stage) => Enter(stage, "s013");
    [Picture(NeedsWholeGame = true)] static void MagicTown(Stage stage) => Enter(stage, "s014");

    internal static void Enter(Stage stage, string town)
    {
        stage.EnterTown(town);
        // Scene, knight and avatar may each be missing while the town loads; the pattern takes
        // that as not yet.
        stage.Player.WaitFor(static () => World.First<TownScene>()?.ownKnight?.GetBelow<VelmoraAvatar>() is { IsActive: true }, "the knight", 60);
        stage.Player.Wait(1.4f);
    }
}
