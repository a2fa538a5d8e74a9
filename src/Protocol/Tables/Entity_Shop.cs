/*
 * Holds the shops, each with two currencies to show, a message and eight numbered places for an
 * item, a monster and a message. An NPC of type Shop names its row here in p_1. The table hands
 * its base no key selector.
 */
namespace Velmora.Protocol;

public sealed class Entity_Shop : PositionalTable<Entity_Shop.Param>
{
    public const string ASSET_NAME = "Shop";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public string icon = "";
        public int coin_1; // ItemCoinType shown on top
        public int coin_2;
        [RefersTo<Entity_Message>] public int message_id;
        /// <summary>
        /// Fields with the same number belong together: item_id_3, monster_id_3 and message_id_3
        /// describe one place, so a change to one place must touch the fields of one number only.
        /// </summary>
        [RefersTo<Entity_Item>] public int item_id_1;
        [RefersTo<Entity_Monster>] public int monster_id_1;
        /// <summary>
        /// A plain int in all eight places, whereas message_id above is marked as a reference to
        /// Message.
        /// </summary>
        public int message_id_1;
        [RefersTo<Entity_Item>] public int item_id_2;
        [RefersTo<Entity_Monster>] public int monster_id_2;
        public int message_id_2;
        [RefersTo<Entity_Item>] public int item_id_3;
        [RefersTo<Entity_Monster>] public int monster_id_3;
        public int message_id_3;
        [RefersTo<Entity_Item>] public int item_id_4;
        [RefersTo<Entity_Monster>] public int monster_id_4;
        public int message_id_4;
        [RefersTo<Entity_Item>] public int item_id_5;
        [RefersTo<Entity_Monster>] public int monster_id_5;
        public int message_id_5;
        [RefersTo<Entity_Item>] public int item_id_6;
        [RefersTo<Entity_Monster>] public int monster_id_6;
        public int message_id_6;
        [RefersTo<Entity_Item>] public int item_id_7;
        [RefersTo<Entity_Monster>] public int monster_id_7;
        public int message_id_7;
        [RefersTo<Entity_Item>] public int item_id_8;
        [RefersTo<Entity_Monster>] public int monster_id_8;
        public int message_id_8;
    }
}
