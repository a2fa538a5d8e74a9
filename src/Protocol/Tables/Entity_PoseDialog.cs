namespace Velmora.Protocol;

public sealed class Entity_PoseDialog() : KeyedTable<int, Entity_PoseDialog.Param>(row => row.id)
{
    public const string ASSET_NAME = "PoseDialog";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public int usage; // 0 pose to choose, else only a line
        public int weapon; // 1 shield, 2 two weapons, 3 lance, 4 guitar, 5 fist, 6 bow, 7 wand
        public int order;
        public string anim = "";
        public string effect = "";
        public float effect_time; // seconds
        public string range_effect = "";
        public float range_time;
        public string range_sound = "";
        public string hit_effect = "";
        public string hit_sound = "";
        public int hit_pos;
        [RefersTo<Entity_Dialog>] public int dialog_id;
    }
}
