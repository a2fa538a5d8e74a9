using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>What screens of a battle show of a knight of the party beside how it fights.</summary>
/// <param name="Friend">Its record; nothing for the player's own knight.</param>
public sealed record PartyMember(FriendData? Friend)
{
    static PlayerData Player => PlayerData.instance;

    /// <summary>What it says, as its owner wants it.</summary>
    public Dialog? Lines { get; } = Friend is null ? Player.Dialog : Friend.Dialog;

    public Stats? Stats => Friend is null ? Player.Stats : Friend.Stats;

    /// <summary>With what it wears.</summary>
    public KnightData? Look => Friend is null ? Player.KnightWithEquipment : Friend.KnightWithEquipment;

    /// <summary>The eight slots.</summary>
    public IReadOnlyList<SkillData?> Skills { get; } = Friend is null ? Player.Skills : Friend.SkillData?.ToList() ?? [];

    /// <summary>Rows of the Item table.</summary>
    public IReadOnlyList<Entity_Item.Param> Worn { get; } =
        [.. KnightSheet.Pieces(Friend is null ? Player.EquipmentData : Friend.EquipmentData ?? new(), Player.GetItemByUid)
            .OfType<DetailItemData>().Select(piece => VelmoraTable.Item.Get(piece.item_id)).OfType<Entity_Item.Param>()];

    /// <summary>A friend who counts the player among its own, too.</summary>
    public bool IsTwoWayFriend => Friend?.status == FriendStatus.TWO_WAY_FRIEND;

    /// <summary>What others have written about its skills, by skill id.</summary>
    public Dictionary<string, List<BulletData>> Comments => Friend is null ? Player.Danmaku : Friend.Danmaku ??= [];
}
