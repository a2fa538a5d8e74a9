namespace Velmora.Protocol;

public sealed class Entity_PoseDialog() : KeyedTable<int, Entity_PoseDialog.Param>(row => row.id)
{
    public const string ASSET_NAME = "PoseDialog";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public int usage;
        public int weapon;
        public int order;
        public string anim = "";
        public string effect = "";
        public float effect_time;
        public string range_effect = "";
        public float range_time;
        public string range_sound = "";
        public string hit_effect = "";
        public string hit_sound = "";
        public int hit_pos;
        public int dialog_id;
    }
}
