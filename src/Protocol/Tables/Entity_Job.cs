/*
 * Holds the classes: the shares and resistances they start with, and numbered runs of references
 * to skills, knowledge, equipment, buffs and dialogs. It hands its base no key selector, though
 * the id of a row is the number of an EJob value.
 */
namespace Velmora.Protocol;

public sealed class Entity_Job : PositionalTable<Entity_Job.Param>
{
    public const string ASSET_NAME = "Job";

    public sealed class Param
    {
        public int id; // EJob
        public string name = "";
        public string icon = "";
        public string icon_small = "";
        /// <summary>
        /// A fraction, where the atk of Item and Monster is a whole number of points.
        /// </summary>
        public float atk; // share of strength that the class starts with; so on
        public float matk;
        public float constitution;
        public float mp;
        public float speed;
        public float dex;
        public float res_hit;
        public float res_cut;
        public float res_pierce;
        public float res_fire;
        public float res_ice;
        public float res_thunder;
        public float res_natural;
        public float res_light;
        public float res_dark;
        /// <summary>
        /// Each number is a column of its own, so code that wants a list has to name the fields one
        /// by one, as GetHeroDialogs does for Hero.
        /// </summary>
        [RefersTo<Entity_Skill>] public int skill_id_01, skill_id_02, skill_id_03, skill_id_04, skill_id_05,
            skill_id_06, skill_id_07, skill_id_08, skill_id_09, skill_id_10;
        [RefersTo<Entity_Knowledge>] public int knowledge_id_01, knowledge_id_02, knowledge_id_03, knowledge_id_04, knowledge_id_05,
            knowledge_id_06, knowledge_id_07, knowledge_id_08, knowledge_id_09, knowledge_id_10,
            knowledge_id_11, knowledge_id_12;
        [RefersTo<Entity_PoseDialog>] public int posedialog_id;
        [RefersTo<Entity_Item>] public int equipment_1, equipment_2, equipment_3, equipment_4, equipment_5,
            equipment_6, equipment_7, equipment_8, equipment_9;
        [RefersTo<Entity_Buff>] public int buff_id_01, buff_id_02, buff_id_03, buff_id_04, buff_id_05,
            buff_id_06, buff_id_07, buff_id_08, buff_id_09, buff_id_10;
        [RefersTo<Entity_Dialog>] public int dialog_id_01, dialog_id_02, dialog_id_03, dialog_id_04, dialog_id_05,
            dialog_id_06, dialog_id_07, dialog_id_08, dialog_id_09, dialog_id_10;
        /// <summary>
        /// A second run of ten Dialog ids beside dialog_id_01 to dialog_id_10. Both are plain ints,
        /// so the compiler does not notice when one is taken for the other.
        /// </summary>
        [RefersTo<Entity_Dialog>] public int d_id_01, d_id_02, d_id_03, d_id_04, d_id_05,
            d_id_06, d_id_07, d_id_08, d_id_09, d_id_10;
        public string tip = "";
    }
}
