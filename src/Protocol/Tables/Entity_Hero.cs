namespace Velmora.Protocol;

public sealed class Entity_Hero : PositionalTable<Entity_Hero.Param>
{
    public const string ASSET_NAME = "Hero";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public string tex_id = "";
        public int level_0; // friendship level of this row
        public int group_id; // the hero
        public int level_1; // points that this level takes
        [RefersTo<Entity_Skill>] public int skill_id;
        [RefersTo<Entity_Buff>] public int buff_id;
        [RefersTo<Entity_Quest>] public int quest_id_1;
        [RefersTo<Entity_Drop>] public int gift_id; // present for reaching the level; its own for each row
        // five for each time of day, from morning to dawn
        [RefersTo<Entity_Dialog>] public int dialog_1, dialog_2, dialog_3, dialog_4, dialog_5,
            dialog_6, dialog_7, dialog_8, dialog_9, dialog_10,
            dialog_11, dialog_12, dialog_13, dialog_14, dialog_15,
            dialog_16, dialog_17, dialog_18, dialog_19, dialog_20,
            dialog_21, dialog_22, dialog_23, dialog_24, dialog_25,
            dialog_26, dialog_27, dialog_28, dialog_29, dialog_30;
    }
}
