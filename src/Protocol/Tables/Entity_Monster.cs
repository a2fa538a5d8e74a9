namespace Velmora.Protocol;

public sealed class Entity_Monster() : KeyedTable<int, Entity_Monster.Param>(row => row.id)
{
    public const string ASSET_NAME = "Monster";

    public sealed class Param
    {
        public int id;
        public string tex_id = "";
        public string name = "";
        public int type;
        public int level;
        public int flag;
        public int atk;
        public int matk;
        public float hit_rate;
        public int hp;
        public int hp_count;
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
        public int ai_id_01;
        public float ai_hp_01;
        public int ai_dialog_id_01;
        public int ai_id_02;
        public float ai_hp_02;
        public int ai_dialog_id_02;
        public int ai_id_03;
        public float ai_hp_03;
        public int ai_dialog_id_03;
        public int drop_id;
    }
}
