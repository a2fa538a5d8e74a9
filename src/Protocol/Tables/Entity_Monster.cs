namespace Velmora.Protocol;

public sealed class Entity_Monster() : KeyedTable<int, Entity_Monster.Param>(row => row.id)
{
    public const string ASSET_NAME = "Monster";

    public sealed class Param
    {
        public int id;
        public string tex_id = ""; // model
        public string name = "";
        public int type; // 0 monster, 1 boss, 2 thing that breaks
        public int level;
        public int flag;
        public int atk;
        public int matk;
        public float hit_rate;
        public int hp;
        public int hp_count; // layers of the bar
        public int willpower;
        public int action;
        public int dodge;
        public int block;
        public float cri;
        public float res_hit; // below 0 weak, 1 immune, above 1 healed; things: one such blow breaks it, a higher number draws more of them
        public float res_cut;
        public float res_pierce;
        public float res_fire;
        public float res_ice;
        public float res_thunder;
        public float res_natural;
        public float res_light;
        public float res_dark;
        [RefersTo<Entity_Buff>] public int buff_id;
        [RefersTo<Entity_Ai>] public int ai_id_01;
        public float ai_hp_01; // share of HP from which this set holds, falling
        [RefersTo<Entity_Dialog>] public int ai_dialog_id_01;
        [RefersTo<Entity_Ai>] public int ai_id_02;
        public float ai_hp_02;
        [RefersTo<Entity_Dialog>] public int ai_dialog_id_02;
        [RefersTo<Entity_Ai>] public int ai_id_03;
        public float ai_hp_03;
        [RefersTo<Entity_Dialog>] public int ai_dialog_id_03;
        [RefersTo<Entity_Drop>] public int drop_id;
    }
}
