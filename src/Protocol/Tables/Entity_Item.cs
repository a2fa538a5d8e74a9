namespace Velmora.Protocol;

public sealed class Entity_Item() : KeyedTable<int, Entity_Item.Param>(row => row.id)
{
    public const string ASSET_NAME = "Item";

    public sealed class Param
    {
        public int id;
        public string icon = "";
        public string tex_id = "";
        public string map_icon = ""; // treasure case that holds it: g00001 wood, g00002 silver, g00003 gold, g00004 rainbow
        public string effect = "";
        public float model_scale;
        public string name = "";
        public int type; // ItemType
        public int flag_0; // model: 1 left and right, 2 and 3 one, 4 guitar or claws, 5 head, 6 body, 7 to 9 none
        public int flag_1; // 1 may be improved, 2 may serve a rank-up, 3 both
        public int gender; // 0 both, 1 male only, 2 female only
        public int job; // 0 all, 1 to 10 a class (7 assassin, 8 fighter), 10001 to 10003 a group
        public int level;
        public int star;
        public int color; // quality 0 to 5
        public int limit; // 0 single pieces, else the size of a stack
        public int price_type; // ItemCoinType
        public int price_count;
        public int prestige_type; // ItemCoinType of the points that open it in a shop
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
        [RefersTo<Entity_Buff>] public int buff_id;
        [RefersTo<Entity_FullSet>] public int FullSet;
        public int info_01; // rank-up: above 0 when a next star exists; recipes: Crafting id; stones: highest quality served
        public int info_02; // experience given as material
        public int des_type; // what a sale pays: 1 money, 6 ululu
        public int des_count;
        public int return_id; // group in Return; above 0 it can be given
        [RefersTo<Entity_Item>] public int material_id;
        public int material_count;
        public int material_gold;
        public string tip = "";
    }
}
