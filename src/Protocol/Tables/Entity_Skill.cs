namespace Velmora.Protocol;

public sealed class Entity_Skill() : KeyedTable<int, Entity_Skill.Param>(row => row.id)
{
    public const string ASSET_NAME = "Skill";

    public sealed class Param
    {
        public int id;
        public string icon = "";
        public string name = "";
        public int skill_flag;
        public int hide_flag;
        public int object_flag;
        public int skill_type;
        public int posedialog_id;
        public int weapon_type;
        public int level;
        public int group_id;
        public int privious_id;
        public int exp;
        public int energy;
        public int attribute;
        public int dependent;
        public float damage;
        public float heal;
        public int num_type;
        public float buff_rate;
        public int buff_id;
        public int buff_turn;
        public string content = "";
        public int item_id_01;
        public int item_count_01;
        public int item_id_02;
        public int item_count_02;
        public int gold;
        public string dialog_01 = "";
        public float dialogtime_01;
        public string dialog_02 = "";
        public float dialogtime_02;
        public string dialog_03 = "";
        public float dialogtime_03;
    }
}
