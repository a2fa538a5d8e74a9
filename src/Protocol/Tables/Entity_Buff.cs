namespace Velmora.Protocol;

public sealed class Entity_Buff() : KeyedTable<int, Entity_Buff.Param>(row => row.id)
{
    public const string ASSET_NAME = "Buff";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public string tex_id = "";
        public string anim = "";
        public string effect = "";
        public string pos = "";
        public int type;
        public int flag;
        public int cmd_1;
        public float cmd_1_val_1, cmd_1_val_2, cmd_1_val_3, cmd_1_val_4, cmd_1_val_5,
            cmd_1_val_6;
        public int cmd_2;
        public float cmd_2_val_1, cmd_2_val_2, cmd_2_val_3, cmd_2_val_4, cmd_2_val_5,
            cmd_2_val_6;
        public int pri_high;
        public int pri_low;
        public int max;
        public int trans;
        public int trans_method;
        public int trans_prob;
        public int trans_turn;
        public string trans_name = "";
        public string trans_tex_id = "";
        public string trans_anim = "";
        public string trans_effect = "";
        public string trans_pos = "";
        public int trans_type;
        public int trans_flag;
        public int trans_pri_high;
        public int trans_pri_low;
        public int trans_max;
        public string tip_content = "";
        public string trans_tip = "";
    }
}
