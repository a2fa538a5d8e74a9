/*
 * Holds the daily reward rows, keyed by id. A row carries up to three rewards side by side, each a
 * type, an id and a quantity that belong together.
 */
namespace Velmora.Protocol;

public sealed class Entity_DailyReward() : KeyedTable<int, Entity_DailyReward.Param>(row => row.id)
{
    public const string ASSET_NAME = "DailyReward";

    public sealed class Param
    {
        public int id;
        public int group;
        public int day;
        public int reward_type_1; // 1 item, 2 currency
        /// <summary>
        /// No RefersTo here, since reward_type_1 decides where the number points: with 1 it is a
        /// row of Item, with 2 a value of ItemCoinType.
        /// </summary>
        public int reward_id_1; // Item id or ItemCoinType
        public int reward_quantity_1;
        public int reward_type_2;
        public int reward_id_2;
        public int reward_quantity_2;
        public int reward_type_3;
        public int reward_id_3;
        public int reward_quantity_3;
    }
}
