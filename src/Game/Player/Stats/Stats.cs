using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>Stats of the player and the members, who all wear items out of the player's bag, by the loaded tables.</summary>
public static class OwnStats
{
    extension(Stats stats)
    {
        /// <summary>Takes factors and resistances of the class and the values of the level from the tables.</summary>
        public void UpdateStats(int level, EJob job) => stats.UpdateStats(VelmoraTable.Job, VelmoraTable.Character, VelmoraTable.Parameter, level, job);

        /// <summary>Counts anew what the nine slots give, up to the first one that the bag doesn't know.</summary>
        public void SetByEquipment(EquipmentData data)
        {
            var unknown = data.GetList().Find(static uid => !string.IsNullOrEmpty(uid) && PlayerData.instance.GetItemByUid(uid) is null);
            if (unknown != null)
                Log.Error($"道具箱找不到裝備:{unknown}");
            stats.SetByEquipment(VelmoraTable.Item, VelmoraTable.Character, Pieces(data).OfType<DetailItemData>());
        }

        /// <summary>Attack, defence and healing.</summary>
        public int[] Ratings => [stats.AtkPower, stats.DefPower, stats.HealPower];

        /// <summary>The ratings that the knight would have with other pieces.</summary>
        public int[] With(IEnumerable<DetailItemData?> pieces)
        {
            var changed = stats.Copy();
            changed.SetByEquipment(VelmoraTable.Item, VelmoraTable.Character, pieces.OfType<DetailItemData>());
            return changed.Ratings;
        }

        /// <summary>With what remodels, whole sets and knowledge add, as pages show it. The knight's own record stays as it is.</summary>
        public Stats GetFixedValue(EquipmentData equipData, IReadOnlyList<KnowledgeData?> knowledgeData)
        {
            var worn = Pieces(equipData);
            var lasting = KnightBuffs.Of(VelmoraTable.Item, VelmoraTable.FullSet, VelmoraTable.Knowledge, worn, knowledgeData);
            return stats.Copy().GetFixedValue(VelmoraTable.Buff, lasting, new WornKinds(VelmoraTable.Item, worn));
        }
    }

    static List<DetailItemData?> Pieces(EquipmentData equipment) => KnightSheet.Pieces(equipment, PlayerData.instance.GetItemByUid);
}
