using System.Text.Json.Serialization;

namespace Velmora.Protocol;

/// <summary>One entry of the inventory. An entry with an amount below 1 does not exist.</summary>
public class ItemData
{
    public string uid = "";
    public int item_id;
    public int amount;
    /// <summary>Locked by the player.</summary>
    public bool protect_status;
    /// <summary>May be given away.</summary>
    public bool present_status;
    /// <summary>Unix seconds.</summary>
    public int obtainTime;
    /// <summary>Only equipment has it.</summary>
    public ItemExtraInfo? info;

    /// <summary>First seen in this run and not looked at yet; the client's own mark.</summary>
    [JsonIgnore] public bool isNew;

    public override string ToString() =>
        $"uid: {uid}\nitem_id: {item_id}\namount: {amount}\nprotect_status: {protect_status}\npresent_status: {present_status}"
            + $"\nobtainTime: {obtainTime}\nextraInfo: {info}";
}

/// <summary>A forging seat, or a gift that waits to be received.</summary>
public sealed class DeadlineItemData : ItemData
{
    /// <summary>Unix seconds.</summary>
    public int deadline;
    /// <summary>Item id of the blueprint.</summary>
    public int source;

    public override string ToString() => $"{base.ToString().Replace("extraInfo: ", "info: ")}\ndeadline: {deadline}\nsource: {source}";
}

/// <summary>The state of a piece of equipment.</summary>
public sealed class ItemExtraInfo
{
    public int level;
    public int exp;
    public int modify_count;
    public List<int> buff_id = [];
    /// <summary>The knight who wears it, or empty.</summary>
    public string user_id = "";

    public override string ToString() => $"level {level}, exp {exp}, modify_count {modify_count}, buff_id [{string.Join(", ", buff_id)}], user_id {user_id}";
}

/// <summary>One line of a sale.</summary>
public sealed class SellData
{
    public string uid = "";
    public int item_id;
    public int amount;
}

/// <summary>The nine slots of a knight, each the uid of an inventory entry or empty. Slot 5 is the hair piece, slot 6 the body piece.</summary>
public sealed class EquipmentData
{
    public string? equipment_1, equipment_2, equipment_3, equipment_4, equipment_5, equipment_6, equipment_7, equipment_8, equipment_9;

    public List<string?> GetList() =>
        [equipment_1, equipment_2, equipment_3, equipment_4, equipment_5, equipment_6, equipment_7, equipment_8, equipment_9];

    /// <summary>Writes nine uids back into the slots; fewer change nothing.</summary>
    public void Save(List<string?> list)
    {
        if (list.Count != 9)
            ProtocolLog.Error("傳入裝備列表的元素數量不正確。");
        if (list.Count < 9)
            return;

        (equipment_1, equipment_2, equipment_3) = (list[0], list[1], list[2]);
        (equipment_4, equipment_5, equipment_6) = (list[3], list[4], list[5]);
        (equipment_7, equipment_8, equipment_9) = (list[6], list[7], list[8]);
    }
}

/// <summary>The nine slots of another player's knight, with the worn items themselves.</summary>
public sealed class DetailEquipmentData
{
    public DetailItemData? equipment_1, equipment_2, equipment_3, equipment_4, equipment_5, equipment_6, equipment_7, equipment_8, equipment_9;

    public List<DetailItemData?> GetList() =>
        [equipment_1, equipment_2, equipment_3, equipment_4, equipment_5, equipment_6, equipment_7, equipment_8, equipment_9];
}

public sealed class DetailItemData
{
    public int item_id;
    public int level;
    public List<int> buff_id = [];
}
