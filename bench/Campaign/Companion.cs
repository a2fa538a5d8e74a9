/*
 * Brings the player's own knight and the members of the order into one shape, so that parties can
 * be put together from both. Each Of builds the sheet that the fights need and looks up the worn
 * pieces among the player's items by uid. Member is null for the player's own knight, which is
 * therefore no friend.
 */
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Bench;

/// <summary>A knight whom the player leads: its own, or a member of the order, who wears the player's things.</summary>
sealed record Companion(KnightSheet Sheet, EGender Gender, EquipmentData Equipment, FriendRecord? Member)
{
    public bool IsFriend => Member?.status == FriendStatus.TWO_WAY_FRIEND;

    /// <summary>
    /// Apart from the name, the parts must be there: a missing skill, knowledge or appearance
    /// throws.
    /// </summary>
    public static Companion Of(string uid, DGetUserData knight, List<ItemData> items) => new(new KnightSheet
    {
        Uid = uid, Name = knight.Name ?? "", Job = (EJob)knight.Job, Level = knight.Level, Attributes = knight.FromText<AttributesStats>("attributes")!,
        Skills = knight.Skill!.ToList(), Battle = knight.Battle!, Knowledge = knight.Knowledge!.ToList(), Worn = Worn(knight.Equipment!, items),
    }, knight.KnightData!.Gender, knight.Equipment!, null);

    /// <summary>
    /// The level is the caller's choice. The other parts are stored as text and go through Read.
    /// </summary>
    public static Companion Of(FriendRecord member, int level, List<ItemData> items)
    {
        var equipment = Read<EquipmentData>(member.equipment);
        return new(new KnightSheet
        {
            Uid = member.user_id, Name = member.name, Job = member.job, Level = level, Attributes = Read<AttributesStats>(member.attributes),
            Skills = Read<SkillParseData>(member.skill).ToList(), Battle = Read<BattleData>(member.battle),
            Knowledge = Read<KnowledgeParseData>(member.knowledge).ToList(),
            Worn = Worn(equipment, items), Friendship = member.friendship,
        }, Read<KnightData>(member.appearance).Gender, equipment, member);
    }

    /// <summary>
    /// A uid that is not among the items yields null for that piece.
    /// </summary>
    static List<DetailItemData?> Worn(EquipmentData equipment, List<ItemData> items) =>
        KnightSheet.Pieces(equipment, uid => items.Find(item => item.uid == uid));

    /// <summary>
    /// A missing text, or one that reads as null, becomes a fresh T, so a member without stored
    /// data still gets a sheet.
    /// </summary>
    static T Read<T>(string? text) where T : new() => (text == null ? default : Json.Read<T>(text)) ?? new();
}
