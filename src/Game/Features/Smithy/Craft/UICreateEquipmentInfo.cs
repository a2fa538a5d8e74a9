/*
 * Shows the recipe of a chosen blueprint and starts the forging. Set stores the blueprint and
 * recipe that the later steps use, so it must come before OnCreate. OnCreate asks the player,
 * Create sends the request, and the reply starts the timer, turns the cell into a crafting one and
 * sends the panel flying. Hiding the panel puts the smithy's display back to 0.
 */
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What a blueprint needs, and how much of it the player has.</summary>
public sealed class UICreateEquipmentInfo : Component
{
    const int POP_MSG_ID = 240, SeatIsTaken = 408;                  // Message ids
    const float FlyTime = 0.5f;

    /// <summary>Three materials, then money.</summary>
    public UIItemInfo[] Items = [];
    public Label NameText = null!, Time = null!;
    public VelmoraButton CreateButton = null!;
    public ParticleSystem Efx = null!;

    /// <summary>The panel flies into the smithy along them.</summary>
    public UIRect[] Path = [];

    UIBlueprint _current = null!;
    Entity_Crafting.Param _recipe = null!;

    UISmithy Smithy => Object.GetAbove<UISmithy>()!;

    protected override void Disabled() => Smithy.Show(0);

    /// <summary>Hides itself for a blueprint that isn't chosen any more.</summary>
    public void Set(UIBlueprint blueprint)
    {
        SetActive(blueprint.isOn);
        _current = blueprint;
        if (!blueprint.isOn || VelmoraTable.Crafting.Get(VelmoraTable.Item.Get(blueprint.Data!.ItemId)!.info_01) is not { } recipe)
            return;
        _recipe = recipe;
        (NameText.Text, Time.Text) = (recipe.name, UIBlueprint.Span(recipe.time));
        Smithy.Show(recipe.reward_id > 0 ? recipe.reward_id : blueprint.Data.ItemId);       // nobody knows yet which weapon it will be
        // A single & is needed: each call also fills its row, and && would stop at the first
        // shortage and leave the rows behind it undrawn.
        CreateButton.Interactable = Needs.Show(Items[0], recipe.item_id_01, recipe.item_count_01) & Needs.Show(Items[1], recipe.item_id_02,
            recipe.item_count_02)
            & Needs.Show(Items[2], recipe.item_id_03, recipe.item_count_03) & Needs.ShowMoney(Items[3], recipe.gold);
    }

    public void OnCreate()
    {
        // There is one seat, so a finished item that hasn't been fetched blocks a new craft as
        // well.
        if (PlayerData.instance.ListForgingItemData.Count > 0)
            VelmoraUIRoot.instance.ShowMsgBox(false, SeatIsTaken);
        else
            VelmoraUIRoot.instance.ShowMsgBox(true, Create, null, POP_MSG_ID, _recipe.name);
    }

    void Create()
    {
        // Kept for the reply, as _current changes if another blueprint is chosen in the meantime.
        var blueprint = _current;
        VelmoraMessageMgr.RequestWeaponForging(new UFurnaceForging { Seat_Uid = 0, Item_Uid = blueprint.Data!.Uid! }, reply =>
        {
            // The timer starts before the check because the craft goes on even if the panel has
            // been hidden. It must also come before blueprint.Set, whose countdown marks the cell
            // as done when it finds no time left.
            CraftTimer.Start();
            if (!IsActive)
                return;
            PlayEfx();
            blueprint.Set(new DeadlineItem(reply.AddItem!), UIBlueprint.CraftState.Crafting);
            blueprint.isOn = false;
            UICreateEquipment.PlayForge();
        });
    }

    void PlayEfx()
    {
        // The flight moves and shrinks the panel itself, so its place is remembered and put back
        // for the next opening. That happens after hiding, so the jump back isn't seen.
        var (panel, place) = (Object, Object.LocalPosition);
        Efx.Play();
        panel.FollowTo(Array.ConvertAll(Path, static point => point.Object.Position), FlyTime).WithEase(Ease.InQuad);
        panel.ScaleTo(0, FlyTime).WithEase(Ease.InQuad).OnEnd(() =>
        {
            SetActive(false);
            (panel.LocalPosition, panel.LocalScale) = (place, Vector3.One);
            SmithyButton.InScene?.CloseDoor();
        });
    }
}
