namespace Velmora.Protocol;

public sealed class Entity_Item() : KeyedTable<int, Entity_Item.Param>(row => row.id)
{
    public const string ASSET_NAME = "Item";

    public sealed class Param
    {
        public int id;
        public string icon = "";
        public string tex_id = "";
        public string map_icon = "";
        public string effect = "";
        public float model_scale;
        public string name = "";
        public int type;
        public int flag_0;
        public int flag_1;
        public int gender;
        public int job;
        public int level;
        public int star;
        public int color;
        public int limit;
        public int price_type;
        public int price_count;
        public int prestige_type;
        public int prestige_count;
        public int atk;
        public int matk;
        public float hit_rate;
        public int hp;
        public int willpower;
        public int action;
        public int dodge;
        public int block;
        public float cri;
        public float res_hit;
        public float res_cut;
        public float res_pierce;
        public float res_fire;
        public float res_ice;
        public float res_thunder;
        public float res_natural;
        public float res_light;
        public float res_dark;
        public int buff_id;
        public int FullSet;
        public int info_01;
        public int info_02;
        public int des_type;
        public int des_count;
        public int return_id;
        public int material_id;
        public int material_count;
        public int material_gold;
        public string tip = "";
    }
}
