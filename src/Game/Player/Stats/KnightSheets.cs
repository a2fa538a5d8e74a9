using Velmora.Rules;

namespace Velmora.Game;

/// <summary>The player's side as battles take it, with what it wears and knows at this moment.</summary>
public static class KnightSheets
{
    extension(PlayerData player)
    {
        public KnightSheet Sheet => new()
        {
            Uid = player.Uid, Name = player.Name, Job = player.Knight.Job, Level = player.Level, Attributes = player.Stats, Skills = player.Skills,
            Battle = player.BattleData,
            Pose = player.PoseUse, Worn = KnightSheet.Pieces(player.EquipmentData, player.GetItemByUid), Knowledge = player.Knowledges,
            Fashion = player.Fashion_Dressed,
        };

        /// <summary>Members are as strong as a knight of the player's level, and wear the player's items.</summary>
        public KnightSheet SheetOf(FriendData member) => new()
        {
            Uid = member.user_id, Name = member.name, Job = member.job, Level = player.Level, Attributes = member.Stats ?? new(),
            Skills = member.SkillData?.ToList() ?? [],
            Battle = member.BattleData ?? new(), Pose = member.PoseUse, Worn = KnightSheet.Pieces(member.EquipmentData ?? new(), player.GetItemByUid),
            Knowledge = member.KnowledgeData?.ToList() ?? [], Fashion = member.FashionUse, Friendship = member.friendship,
        };
    }
}
