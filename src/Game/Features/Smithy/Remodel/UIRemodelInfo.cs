using Velmora.Engine;
using Velmora.Protocol;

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
        var rate = steps[Math.Min(equipment.Modify + 1, steps.Count - 1)].mod_rate;
        var (count, gold) = ((int)MathF.Ceiling(row.material_count * rate), (int)MathF.Ceiling(row.material_gold * rate));
        var held = PlayerData.instance.GetItemCount(row.material_id);
        Materials[0].Set(new Item(new ItemData { item_id = row.material_id }));
        Materials[0].Amount!.Text = $"{AttributeLine.Tint($"{held:N0}", held < count ? "bad" : null)}/{count:N0}";
        Materials[1].Icon!.Set(ItemCoinType.money);
        Materials[1].Amount!.Text = AttributeLine.Tint($"{gold:N0}", PlayerData.instance.Money < gold ? "bad" : null);
        RemodelButton.Interactable = held >= count && PlayerData.instance.Money >= gold;
    }
}
