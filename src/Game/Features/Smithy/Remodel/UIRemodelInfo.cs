/*
 * Shows a weapon's values or, for a chosen master, the material and money of its next remodel, and
 * lets the button be pressed only when both needs are met.
 */
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>A weapon's values, or what its next remodel costs.</summary>
public sealed class UIRemodelInfo : UIEquipmentDetailInfo
{
    public SceneObject ValuePanel = null!, MaterialPanel = null!;

    /// <summary>The material, then money.</summary>
    public UIItemInfo[] Materials = [];
    public VelmoraButton RemodelButton = null!;

    public void Set(Equipment equipment, bool selectMaster)
    {
        Set(equipment, null);
        ValuePanel.SetActive(!selectMaster);
        MaterialPanel.SetActive(selectMaster);
        if (!selectMaster || VelmoraTable.Item.Get(equipment.ItemId) is not { } row)
            return;
        var steps = VelmoraTable.Character.param;
        // Stops at the last row: with 5 rows, Modify 2 reads index 3, and Modify 4 or more reads
        // index 4.
        var rate = steps[Math.Min(equipment.Modify + 1, steps.Count - 1)].mod_rate;
        // The single & runs both calls, so the money is still shown when the material falls short.
        RemodelButton.Interactable = Needs.Show(Materials[0], row.material_id, (int)MathF.Ceiling(row.material_count * rate))
            & Needs.ShowMoney(Materials[1], (int)MathF.Ceiling(row.material_gold * rate));
    }
}
