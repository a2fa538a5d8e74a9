using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>Who would gain most by a piece, and what it raises most in that knight: attack (0), defence (1) or healing (2).</summary>
public sealed record BestWearer(string Name, int Rating, int Gain)
{
    /// <summary>Looks at the player's knight and all members, beside what they wear now; null when the piece makes nobody stronger.</summary>
    public static BestWearer? Of(Equipment piece)
    {
        var player = PlayerData.instance;
        if (VelmoraTable.Item.Get(piece.ItemId) is not { } row)
            return null;
        var worn = new DetailItemData { item_id = row.id, level = piece.ImproveLevel };
        var best = (Wearer: (BestWearer?)null, Share: 0f);
        Try(player.Name, player.Stats, player.EquipmentData, player.Knight.Gender, player.Knight.Job);
        foreach (var friend in player.FriendData)
            if (friend is { Stats: { } stats, KnightData: { } knight })
                Try(friend.name, stats, friend.EquipmentData ?? new(), knight.Gender, friend.job);
        return best.Wearer;

        void Try(string name, Stats stats, EquipmentData equipment, EGender gender, EJob job)
        {
            if (!VelmoraTableUtility.CanWear(row, gender, job))
                return;
            var pieces = KnightSheet.Pieces(equipment, player.GetItemByUid);
            var now = stats.With(pieces);
            for (var slot = 0; slot < pieces.Count; slot++)
                if (VelmoraTableUtility.FitsSlot(row, slot) && !player.IsSlotLocked(slot))
                {
                    var gains = stats.With([.. pieces[..slot], worn, .. pieces[(slot + 1)..]]).Zip(now, static (then, before) => then - before).ToArray();
                    var share = gains.Zip(now, static (gain, before) => gain / MathF.Max(before, 1)).Sum();
                    if (share > best.Share)
                        best = (new(name, Array.IndexOf(gains, gains.Max()), gains.Max()), share);
                }
        }
    }
}
