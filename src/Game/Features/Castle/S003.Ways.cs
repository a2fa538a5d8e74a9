/*
 * Leads from the hall's things to their screens and out to the town or the round table. The Goto
 * methods and OpenUI start the way to a screen by its name. OnZoomIn hears of each screen that
 * opens, sends the camera to its thing and remembers the name in _opened. The doors look up the
 * current town in Towns and load its square or bar.
 */
using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

// Where the things of the hall lead: to screens, and out of the castle.
public sealed partial class S003
{
    /// <summary>
    /// Keys are compared with CurrentTownName. A town without an entry here can't be reached
    /// through either door.
    /// </summary>
    static readonly Dictionary<string, (SceneName Square, SceneName Bar)> Towns = new()
    {
        ["s012"] = (SceneName.s012, SceneName.s022), ["s013"] = (SceneName.s013, SceneName.s023), ["s014"] = (SceneName.s014, SceneName.s024),
    };

    const string KnightPage = "UICharacter", Forge = "UISmithy", Chest = "ui_inventory", Order = "ui_chivalry", LuckyBag = "ui_gacha";

    (ModelButton Thing, string Screen)[] Things => [(Character, KnightPage), (Smithy, Forge), (Inventory, Chest), (Chivalry, Order), (Gacha, LuckyBag)];

    public void GotoCharacter() => Run(StartGoto(new(KnightPage)));
    public void GotoSmithy() => Run(StartGoto(new(Forge)));
    public void GotoInventory() => Run(StartGoto(new(Chest)));
    public void GotoChivalry() => Run(StartGoto(new(Order)));
    public void GotoGacha() => Run(StartGoto(new(LuckyBag)));

    /// <summary>Whoever only comes home finds the hall at once.</summary>
    public override IEnumerator OpenUI(ILoadSceneArgs? args)
    {
        // Arguments that name no screen end here, before the base opens anything.
        if (args is not UISceneArgs { UiName: { } name } way)
            yield break;
        yield return base.OpenUI(args);
        // Only screens that belong to a thing of the hall go this way, and only if their door has
        // no ArrivalName. The parameter is passed on.
        if (Things.Any(thing => thing.Screen == name) && Door.To(name).ArrivalName is null)
            yield return StartGoto(new(name, way.Parameter));
    }

    /// <summary>The camera follows whatever opens; a touch has sent it on its way already.</summary>
    void OnZoomIn(SceneUI opened)
    {
        // Has to look at _opened before it is overwritten: going from the chest to the smithy, it
        // still names the chest, and the lid shuts.
        if (_opened == Chest)
            OnCloseInventoryUI();
        _opened = opened.Screen;
        // For a screen without a thing, Find gives an empty pair and the camera stays. It also
        // stays if the thing is in view already.
        if (Array.Find(Things, thing => thing.Screen == opened.Screen).Thing is { } thing && ModelButton.InView != thing.Object)
        {
            thing.ZoomInMainCamera();
            thing.PlayClickAnimation();
        }
    }

    public void OnCloseInventoryUI() => InventoryAnim?.SetTrigger("unclick");

    public void GoToSquareOnComplete() => GoOut(static town => town.Square);

    public void GoToBarOnComplete() => GoOut(static town => town.Bar);

    /// <summary>The back door opens on the town that the player came from.</summary>
    static void GoOut(Func<(SceneName Square, SceneName Bar), SceneName> way)
    {
        // TryGetValue throws on a null key, so a missing name is looked up as an empty one.
        if (Towns.TryGetValue(VelmoraSceneManager.instance.CurrentTownName ?? "", out var town))
            VelmoraSceneManager.instance.ShowLoadingUiAndLoadScene(way(town), playTransition: true);
        else
        {
            Log.Error("CurrentTownName無法對應到SceneName");
            // No scene follows, so the camera has to come back from the door.
            ModelButton.ZoomOutMainCamera();
        }
    }

    public void GoToRoundTable()
    {
        OnClickModelButton();
        // The scene changes in the callback, once the loading screen has been asked for. MainUI is
        // unloaded on this way, where Leave only closes it.
        VelmoraUIRoot.instance.SetLoadingUI(true, true, () =>
        {
            VelmoraSceneManager.instance.LoadScene(SceneName.s005);
            UICanvasBase.GetUI<MainUI>()?.Unload();
        });
    }
}
