namespace Velmora.Protocol;

public sealed class Entity_Buff() : KeyedTable<int, Entity_Buff.Param>(row => row.id)
{
    public const string ASSET_NAME = "Buff";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public string tex_id = ""; // icon
        public string anim = ""; // empty or "Condition" and a number
        public string effect = "";
        public string pos = ""; // node of the model
        public int type; // 0 good, 1 bad
        public int flag;
        public BuffCommand cmd_1;
        public float cmd_1_val_1, cmd_1_val_2, cmd_1_val_3, cmd_1_val_4, cmd_1_val_5,
            cmd_1_val_6;
        public BuffCommand cmd_2;
        public float cmd_2_val_1, cmd_2_val_2, cmd_2_val_3, cmd_2_val_4, cmd_2_val_5,
            cmd_2_val_6;
        public int pri_high;
        public int pri_low;
        public int max;
        public int trans; // 0 to 3: how the commands are shared out between this buff and the one it passes on
        public int trans_method; // 1 to 6: to whom and when it passes on
        public int trans_prob; // percent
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
