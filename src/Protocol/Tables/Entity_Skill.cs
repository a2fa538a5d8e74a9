namespace Velmora.Protocol;

public sealed class Entity_Skill() : KeyedTable<int, Entity_Skill.Param>(row => row.id)
{
    public const string ASSET_NAME = "Skill";

    public sealed class Param
    {
        public int id;
        public string icon = "";
        public string name = "";
        public int skill_flag; // 20 and more common attacks: 21 sways, 22 dashes
        public int hide_flag; // 1: whoever uses it is alone in the picture
        public int object_flag;
        // 0 self, 1 party, 2 most hurt ally, 3 an enemy, 4 all enemies, 5 to 7 highest attack, magic, HP, 8 lowest HP, 10 to 12 broken things
        public int skill_type;
        [RefersTo<Entity_PoseDialog>] public int posedialog_id;
        public int weapon_type; // as PoseDialog.weapon, 0 any
        public int level;
        public int group_id; // the line: one row a level
        [RefersTo<Entity_Skill>] public int privious_id;
        public int exp;
        public int energy; // 0 to 3
        public int attribute; // 1 hit, 2 cut, 3 stab, 4 fire, 5 ice, 6 lightning, 7 nature, 8 light, 9 dark
        public int dependent; // 1 attack, 2 magic, 3 willpower, 4 dodge, 5 block
        public float damage;
        public float heal;
        public int num_type; // 0 one number, 1 five, 2 four and a big one
        public float buff_rate; // 0 to 1
        [RefersTo<Entity_Buff>] public int buff_id;
        public int buff_turn; // turns
        public string content = "";
        [RefersTo<Entity_Item>] public int item_id_01;
        public int item_count_01;
        [RefersTo<Entity_Item>] public int item_id_02;
        public int item_count_02;
        public int gold;
        public string dialog_01 = "";
        public float dialogtime_01; // seconds
        public string dialog_02 = "";
        public float dialogtime_02;
        public string dialog_03 = "";
        public float dialogtime_03;
    }
}
