namespace Velmora.Protocol;

public sealed class Entity_Shop : PositionalTable<Entity_Shop.Param>
{
    public const string ASSET_NAME = "Shop";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public string icon = "";
        public int coin_1;
        public int coin_2;
        public int message_id;
        public int item_id_1;
        public int monster_id_1;
        public int message_id_1;
        public int item_id_2;
        public int monster_id_2;
        public int message_id_2;
        public int item_id_3;
        public int monster_id_3;
        public int message_id_3;
        public int item_id_4;
        public int monster_id_4;
        public int message_id_4;
        public int item_id_5;
        public int monster_id_5;
        public int message_id_5;
        public int item_id_6;
        public int monster_id_6;
        public int message_id_6;
        public int item_id_7;
        public int monster_id_7;
        public int message_id_7;
        public int item_id_8;
        public int monster_id_8;
        public int message_id_8;
    }
}
