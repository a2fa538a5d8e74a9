using Velmora.Protocol;
using Velmora.Server;

namespace Velmora.Game.Tests;

/// <summary>
/// The player, a warrior, with members of its order: knights of the cast as the server would send them, in what they usually wear at the player's level.
/// </summary>
static class SampleOrder
{
    const string Own = "me";

    /// <summary>Who joins one after the other. The first two are there from the beginning.</summary>
    static readonly EJob[] Joining = [EJob.priest, EJob.ranger, EJob.mage, EJob.paladin, EJob.bard, EJob.fighter, EJob.assassin, EJob.shaman,
        EJob.necromancer, EJob.warrior];

    /// <returns>Their user ids, the player's own first.</returns>
    public static List<string> Meet(int friends, int level)
    {
        var player = PlayerData.instance;
        (player.Uid, player.Name, player.Level, player.ListItemData) = (Own, "亞瑟琳", level, []);
        var cast = Enumerable.Range(0, friends).Select(static place => Cast.All.Where(knight => knight.job == Joining[place % Joining.Length])
            .ElementAt(place / Joining.Length));
        var knights = SampleReply.Of<DGetFriendList>(cast.Select(knight => Describe(knight, knight.id, level))
            .Prepend(Describe(new() { job = EJob.warrior, quality = 1, hair = 14, hairColor = 6 }, Own, level))).ParseMainData();
        foreach (var knight in knights)
        {
            knight.Stats!.SetByEquipment(knight.EquipmentData!);
            knight.Stats!.UpdateStats(level, knight.job);
        }
        var own = knights[0];
        (player.Knight, player.Stats, player.Skills, player.BattleData) = (own.KnightData!, own.Stats!, own.SkillData!.ToList(), own.BattleData!);
        (player.EquipmentData, player.Knowledges, player.PoseDialog, player.Display) =
            (own.EquipmentData!, own.KnowledgeData!.ToList(), own.PoseDialogData!, own.Display!);
        player.FriendData = knights[1..];
        return knights.ConvertAll(static knight => knight.user_id);
    }

    static FriendRecord Describe(CastKnight knight, string uid, int level)
    {
        var sheet = new Sheet(VelmoraTable, knight, level);
        var record = sheet.Fill(new FriendRecord { user_id = uid, status = FriendStatus.TWO_WAY_FRIEND, last_login = $"{VelmoraFormula.UnixTimeNow()}" });
        record.equipment = Json.Write(Wear(uid, sheet.Gear.Pieces.GetList()));
        return record;
    }

    /// <summary>Puts the pieces into the player's bag and onto a knight.</summary>
    /// <param name="pieces">The nine slots.</param>
    public static EquipmentData Wear(string uid, IReadOnlyList<DetailItemData?> pieces)
    {
        var (worn, bag) = (new EquipmentData(), PlayerData.instance.ListItemData);
        worn.Save([.. pieces.Select((piece, slot) =>
        {
            if (piece is null)
                return null;
            bag.Add(new ItemData { uid = $"{uid} {slot}", item_id = piece.item_id, amount = 1,
                info = new() { user_id = uid, level = piece.level, buff_id = piece.buff_id } });
            return bag[^1].uid;
        })]);
        return worn;
    }
}
