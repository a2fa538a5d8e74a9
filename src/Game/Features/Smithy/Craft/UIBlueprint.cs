using System.Collections;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A cell of the crafting list: a blueprint that the player has, or the one that is being made.</summary>
public sealed class UIBlueprint : ItemToggle
{
    public enum CraftState { None, Crafting, Done }

    /// <summary>How long it takes.</summary>
    public Label Time = null!;
    public SceneObject Crafting = null!, CraftDone = null!;

    Routine? _countdown;

    public new CraftState State { get; private set; }

    /// <summary>What is being made; none for a blueprint that lies in the bag.</summary>
    public DeadlineItem? DeadlineData { get; private set; }

    public void Set(Item item, CraftState state)
    {
        DeadlineData = item as DeadlineItem;
        Set(DeadlineData is { } seat ? new Item(new ItemData { item_id = seat.Source, amount = 1 }) : item);
        var recipe = VelmoraTable.Item.Get(Data!.ItemId) is { } row ? VelmoraTable.Crafting.Get(row.info_01) : null;
        Time.Text = Span(recipe?.time ?? 0);
        SetCraftState(state);
    }

    /// <summary>Hours go on beyond a day.</summary>
    public static string Span(int seconds) => $"{seconds / 3600}:{seconds / 60 % 60:00}:{seconds % 60:00}";

    public void SetCraftState(CraftState state)
    {
        State = state;
        Time.SetActive(state == CraftState.None);
        Amount?.SetActive(state == CraftState.None);
        Crafting.SetActive(state == CraftState.Crafting);
        CraftDone.SetActive(state == CraftState.Done);
        _countdown?.Kill();
        if (state == CraftState.Crafting)
            _countdown = Run(Count());
    }

    IEnumerator Count()
    {
        while (CraftTimer.RemainTime > 0)
            yield return Wait.RealSeconds(1);
        SetCraftState(CraftState.Done);
        isOn = false;
    }
}
