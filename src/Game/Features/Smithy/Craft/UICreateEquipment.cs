/*
 * Lists what can be forged and takes it from blueprint to finished item. Enabled fills pooled
 * cells with the seat in use and the other blueprints; a click goes to SetInfo, which by the
 * cell's state opens the recipe, offers to hurry, or fetches the result. Disabled gives the cells
 * back, so a late reply has to check IsActive before it touches one. The forge loop starts with a
 * craft or on return to one, and stops on completion, fetching or hiding.
 */
using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Makes things by blueprints, one at a time: chosen, paid, waited for or hurried by diamonds, and fetched.</summary>
public sealed class UICreateEquipment : Component
{
    const string ForgeSound = "sound017";

    public SceneObject ListTarget = null!;
    public UIBlueprint Sample = null!;
    public UICreateEquipmentInfo Info = null!;
    public UIFastCraftInfo FastInfo = null!;
    public UIGetCraftInfo GetInfo = null!;

    ObjectPool<UIBlueprint> _list = null!;

    protected override void Created()
    {
        _list = new(Sample, ListTarget);
        EventManager.RegisterEvent(EventID.CraftComplete, OnCraftComplete);
    }

    /// <summary>
    /// The registration lasts from Created to Destroyed, not just while the list is shown, so
    /// OnCraftComplete has to check whether it is active.
    /// </summary>
    protected override void Destroyed() => EventManager.UnRegisterEvent(EventID.CraftComplete, OnCraftComplete);

    /// <summary>While it is hidden the loop is somebody else's.</summary>
    void OnCraftComplete()
    {
        if (IsActive)
            StopForge();
    }

    protected override void Enabled()
    {
        Object.GetAbove<UISmithy>()!.Show(0);
        HidePanels();
        var player = PlayerData.instance;
        // The seat itself isn't asked for its state: time left on CraftTimer means crafting, none
        // means ready to fetch.
        foreach (var seat in player.ListForgingItemData)
            Add(new DeadlineItem(seat), CraftTimer.RemainTime > 0 ? UIBlueprint.CraftState.Crafting : UIBlueprint.CraftState.Done);
        foreach (var blueprint in Blueprints())
            Add(new Item(blueprint), UIBlueprint.CraftState.None);
        // Disabled has stopped the loop, so coming back during a craft must start it again.
        if (CraftTimer.IsCrafting)
            PlayForge();
    }

    protected override void Disabled()
    {
        HidePanels();
        _list.ReleaseAll();
        StopForge();
    }

    void HidePanels()
    {
        Info.SetActive(false);
        FastInfo.SetActive(false);
    }

    public static void PlayForge() => AudioManager.PlaySoundLoop(SoundABName.SoundFxUI, ForgeSound);

    public static void StopForge() => AudioManager.StopSoundLoop();

    /// <summary>All but those of the kind that is being made.</summary>
    static IEnumerable<ItemData> Blueprints() =>
        from item in PlayerData.instance.ListPureGroceryItemData
        let row = item.Param!
        where item.Type == ItemType.RECIPE && !PlayerData.instance.ListForgingItemData.Exists(seat => seat.source == item.item_id)
        orderby row.star descending, row.color, row.level descending, item.obtainTime descending
        select item;

    void Add(Item item, UIBlueprint.CraftState state)
    {
        var cell = _list.Get();
        // A cell from the pool may still carry the handler of its last use; without this a click
        // would run SetInfo more than once.
        cell.OnClick.Clear();
        cell.Clicked += () => SetInfo(cell);
        cell.isOn = false;
        cell.Set(item, state);
    }

    public void SetInfo(UIBlueprint blueprint)
    {
        // Both panels are hidden first, so that at most one of them is open after a click.
        HidePanels();
        if (blueprint.State == UIBlueprint.CraftState.Done)
            GetItem(blueprint);
        else if (blueprint.State == UIBlueprint.CraftState.Crafting)
            FastInfo.Set(blueprint);
        else
            Info.Set(blueprint);
    }

    void GetItem(UIBlueprint blueprint) => VelmoraMessageMgr.RequestWeaponGetForging(new UFurnaceGetForging { Seat_Uid = 0 }, reply =>
    {
        // If the list was hidden while the reply was on its way, the cell is back in the pool and
        // may stand for something else by now.
        if (reply.ReturnCode != EReturnCode.RETURN_SUCCESS || !IsActive)
            return;
        StopForge();
        var made = Item.Of(reply.AddItem!);
        if (made is not Equipment)
            made.Amount = reply.Amount;
        // This must be read before Set, which makes DeadlineData null for a blueprint from the
        // bag.
        var source = blueprint.DeadlineData!.Source;
        blueprint.isOn = false;
        // Blueprints leaves out the kind that is being forged, so another one of it in the bag has
        // had no cell until now. It takes over this cell; if there is none, the cell goes back to
        // the pool.
        if (PlayerData.instance.ListPureGroceryItemData.Find(item => item.item_id == source) is { } another)
            blueprint.Set(new Item(another), UIBlueprint.CraftState.None);
        else
            _list.Release(blueprint);
        var marks = PromptCacheMgr.Instance;
        marks.SetPrompt(PromptSet.Smithy_HasCompleted, false, CraftTimer.CraftTab);
        marks.UpdatePromptMark(PromptGet.Smithy_Page, _param: CraftTimer.CraftTab);
        marks.UpdatePromptMark(PromptGet.Smithy_Out);
        Run(StartGetItem(made));
    });

    IEnumerator StartGetItem(Item item)
    {
        if (SmithyButton.InScene is { } smithy)
        {
            // Input is off for the second that the door is given, so the player can't press
            // anything else before the item is shown. Without a smithy in the scene the item
            // appears at once.
            VelmoraUIRoot.instance.SetEventSystem(false);
            smithy.OpenDoor();
            yield return Wait.Seconds(1);
            VelmoraUIRoot.instance.SetEventSystem(true);
        }
        GetInfo.Set(item);
        GetInfo.Open();
    }
}
