using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The shared questions and formulas, asked for the signed-in player.</summary>
public static class PlayersTables
{
    extension(VelmoraTableUtility)
    {
        /// <summary>The set that a knight wears completely, from the player's inventory.</summary>
        public static Entity_FullSet.Param? GetFullSet(Entity_FullSet entity, EquipmentData data) =>
            VelmoraTableUtility.GetFullSet(entity, data, PlayerData.instance.GetItemByUid);

        public static bool CheckInEquipment(int itemId, string? equipUid) =>
            VelmoraTableUtility.CheckInEquipment(itemId, equipUid, PlayerData.instance.GetItemByUid);

        /// <summary>How a friend answers a present from the player: a Return row, or -1.</summary>
        public static int GetReturnId(int itemId, FriendData friendData) => VelmoraTableUtility.GetReturnId(VelmoraTable.Item, VelmoraTable.Return, itemId,
            friendData.KnightData?.Job ?? friendData.job,
            PlayerData.instance.Level - friendData.level,
            PlayerData.instance.Knight.Gender == friendData.KnightData?.Gender);

        /// <summary>By how much the answer multiplies the friendship that a present brings; 0 without an answer.</summary>
        public static int GetWeighting(Entity_Return table, int itemId, FriendData friendData) =>
            VelmoraTableUtility.GetReturnId(itemId, friendData) is > 0 and var id ? table.Get(id)?.exp ?? 0 : 0;

        /// <summary>What the friend says; nothing without an answer.</summary>
        public static string GetDialog(Entity_Dialog table, int itemId, FriendData friendData) =>
            VelmoraTableUtility.GetReturnId(itemId, friendData) is > 0 and var id && VelmoraTable.Return.Get(id) is { } answer
                ? table.Get(answer.dialog_id_0)?.dialog_a ?? "" : "";
    }

    extension(VelmoraFormula)
    {
        /// <summary>The experience that a quest gives the player.</summary>
        public static int DecayedExp(int exp, int questLevel) => VelmoraFormula.DecayedExp(exp, questLevel, PlayerData.instance.Level);
    }
}
