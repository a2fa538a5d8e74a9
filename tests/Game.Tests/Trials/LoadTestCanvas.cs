/*
 * Waits for the loader, puts up buttons for opening screens, and then loads four tables and asks
 * the server. The loads and the server check run side by side, and their callbacks only write to
 * the log. The buttons work on their own from then on.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game.Tests;

/// <summary>Goes the way from nothing to the server, and opens screens without the game around them.</summary>
public sealed class LoadTestCanvas : Component
{
    public UICanvasBase? testUI;

    protected override void Created() => Run(Begin());

    IEnumerator Begin()
    {
        // Tables and screens come through the loader, so nothing is asked of it earlier.
        yield return Wait.Until(static () => ResourceManager.IsInitialized);
        DebugButtons.Show(this, ("Open ShopUI", OpenShop), ("Open RoleSelectionUI", OpenParty),
            ("GetCurrentUI", static () => Log.Info($"{UICanvasBase.GetCurrentUI()?.Name}")),
            ("Add PlayerData Level", static () => PlayerData.instance.Level++));
        foreach (var name in (string[])[Entity_Shop.ASSET_NAME, Entity_Message.ASSET_NAME, Entity_Npc.ASSET_NAME, Entity_Item.ASSET_NAME])
            TableManager.instance.LoadTable<DataTable>(name, static (_, table) => Log.Info($"{table} is loaded."));
        NetworkManager.instance.CheckServer(static (success, error) =>
        {
            Log.Info($"{success}\n{error}");
            // Started from within the callback, so the keys are exchanged only after the check has
            // answered, whatever the answer was.
            NetworkManager.instance.ExchangeKey(static (isAgreed, message) => Log.Info($"ExchangeKey: {isAgreed}{message}"));
        });
    }

    void OpenShop() => Run(UICanvasBase.Load<UICanvasBase>("ui_shop", screen =>
    {
        testUI = screen;
        // `StartOpen` is handed to the scheduler as a routine, while the other button calls `Open`
        // directly.
        Scheduler.Run(screen.StartOpen());
    }));

    void OpenParty() => Run(UICanvasBase.Load<UICanvasBase>("RoleSelectionUI", static screen => screen.Open()));
}
