/*
 * Shows the lucky bag screen in several states: just opened, with a bag still shut, with its
 * prize, and at two moments of opening ten. Open signs in, makes the player rich and experienced
 * in the server's database and loads the screen. Draw builds on it and hands the screen a fixed
 * list of prizes, so nothing is bought and the pictures don't depend on chance.
 */
using Velmora.Engine;
using Velmora.Server;

namespace Velmora.Game.Tests;

/// <summary>Lucky bags as somebody sees them who has grown into the fourth star.</summary>
static class LuckyBagPictures
{
    /// <summary>
    /// Draw takes them from the front, so a single bag holds the first and no more than ten can be
    /// drawn.
    /// </summary>
    static readonly int[] Prizes = [40754, 41324, 41144, 40624, 41024, 40524, 41044, 41414, 40724, 40814];

    [Picture(NeedsWholeGame = true)]
    static void LuckyBag(Stage stage) => Open(stage);

    [Picture(NeedsWholeGame = true)]
    static void LuckyBag_shut(Stage stage) => Draw(stage, 1);

    [Picture(NeedsWholeGame = true)]
    static void LuckyBag_opens(Stage stage)
    {
        // The popup appears some time after the bag has reached its last state, and must be there
        // before it can be clicked away.
        var bag = Draw(stage, 1).listGachaCrystalButton[0];
        bag.GotoLastState();
        stage.Player.WaitFor(static () => UICanvasBase.GetUI<GachaUI>()!.layoutResultPopup.ActiveSelf, "the prize");
        UICanvasBase.GetUI<GachaUI>()!.OnClickLayoutResultPopup();
        stage.Player.Wait(1);
    }

    [Picture(NeedsWholeGame = true)]
    static void LuckyBag_of_ten(Stage stage)
    {
        Draw(stage, 10).OnClickBtnOpenAll();
        stage.Player.Wait(2.4f);
    }

    [Picture(NeedsWholeGame = true)]
    static void LuckyBag_of_ten_shows_the_best(Stage stage)
    {
        Draw(stage, 10).OnClickBtnOpenAll();
        // Starts like the picture before, but waits 7.6 seconds instead of 2.4 to catch a later
        // moment of the same sequence.
        stage.Player.Wait(7.6f);
    }

    static GachaUI Open(Stage stage)
    {
        // Must come first, as KeptByServer finds the player by the Uid known from signing in.
        stage.SignIn();
        var folder = Runtime.Options.PlayerFolder;
        KeptByServer.Change<Knight>(folder, static knight => knight.Exp = KeptByServer.ExpOf(35));
        KeptByServer.Change<Purse>(folder, static purse => (purse.Coins["diamond"], purse.Coins["diamondFree"]) = (10_000, 2_480));
        KeptByServer.Change<Bag>(folder, static bag => bag.Add(VelmoraTable.Item.Get(15010)!, 3, now: 1));
        // The changes above went into the database only; the game learns of them by fetching
        // everything anew.
        stage.Ask(VelmoraLoginManager.instance.GetAllKnightData);
        var screen = stage.Load<GachaUI>(GachaUI.ASSET_NAME);
        EventManager.Send(EventID.SetSceneUI, new(GachaUI.ASSET_NAME));
        stage.Player.Wait(2);
        return screen;
    }

    static GachaUI Draw(Stage stage, int count)
    {
        var screen = Open(stage);
        screen.SetupLayoutGacha([.. Prizes.Take(count).Select(static item => new Dictionary<int, int> { [item] = 1 })]);
        stage.Player.Wait(1.2f);
        return screen;
    }
}
