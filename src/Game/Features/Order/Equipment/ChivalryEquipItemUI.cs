/*
 * Shows one place of the equipment as locked, empty or filled, and keeps its slot and item for
 * whoever handles the press. Setup decides the state anew on each call, so a button can be used
 * again for another knight.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One of the nine things that a knight can wear.</summary>
public sealed class ChivalryEquipItemUI : VelmoraButton
{
    const int MAX_IMPROVE_LEVEL = 10;
    const int AccessoryNeedsVip = 1160, TrophyNeedsVip = 1161;      // Message ids

    /// <summary>What the empty place is called.</summary>
    public string defaultName = "";

    public SceneObject Empty = null!, Worn = null!, LockMark = null!;
    public Image imageColor = null!;
    public ItemIcon itemIcon = null!;
    public Label textName = null!, textStar = null!, textImprove = null!;

    public int itemIndex { get; private set; }
    public ItemData? itemData { get; private set; }

    public void Setup(int slot, ItemData? worn)
    {
        // A locked place drops the worn item, so it takes the same way as an empty one below and
        // exactly one of Worn, Empty and LockMark is active.
        var isLocked = PlayerData.instance.IsSlotLocked(slot);
        (itemIndex, itemData, Interactable) = (slot, isLocked ? null : worn, !isLocked);
        // An item without a table row looks like an empty place, though itemData still holds it.
        var row = itemData?.Param;
        Worn.SetActive(row is not null);
        Empty.SetActive(row is null && !isLocked);
        LockMark.SetActive(isLocked);
        Get<Image>()!.Style = row is null ? "slotEmpty" : "slot";
        if (row is null)
        {
            textName.Style = "note";
            textName.Text = isLocked ? Messages.Text(slot == PlayerData.TrophySlot ? TrophyNeedsVip : AccessoryNeedsVip,
                PlayerData.VipLevelOf(PlayerData.Opens(slot))) : defaultName;
            return;
        }
        itemIcon.Set(row.id);
        imageColor.ShowQuality(row.color);
        textName.ShowQuality(row.color);
        textName.Text = row.name;
        textStar.Text = $"{row.star}";
        var level = itemData!.info?.level ?? 0;
        textImprove.SetActive(VelmoraTableUtility.IsWeapon(row));
        // Level 0 or missing info shows nothing, 4 shows "+4", and 10 or more "MAX".
        textImprove.Text = level switch { >= MAX_IMPROVE_LEVEL => "MAX", > 0 => $"+{level}", _ => "" };
        textImprove.Style = level >= MAX_IMPROVE_LEVEL ? "value" : "text";
    }
}
