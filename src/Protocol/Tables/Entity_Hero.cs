namespace Velmora.Protocol;

public sealed class Entity_Hero : PositionalTable<Entity_Hero.Param>
{
    public const string ASSET_NAME = "Hero";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public string tex_id = "";
        public int level_0;
        public int group_id;
        public int level_1;
        public int skill_id;
        public int buff_id;
        public int quest_id_1;
        public int gift_id;
        public int dialog_1, dialog_2, dialog_3, dialog_4, dialog_5,
            dialog_6, dialog_7, dialog_8, dialog_9, dialog_10,
            dialog_11, dialog_12, dialog_13, dialog_14, dialog_15,
            dialog_16, dialog_17, dialog_18, dialog_19, dialog_20,
            dialog_21, dialog_22, dialog_23, dialog_24, dialog_25,
            dialog_26, dialog_27, dialog_28, dialog_29, dialog_30;
    }
}
