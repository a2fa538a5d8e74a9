namespace Velmora.Protocol;

public sealed class Entity_Npc() : KeyedTable<int, Entity_Npc.Param>(row => row.id)
{
    public const string ASSET_NAME = "Npc";

    public sealed class Param
    {
        public int id;
        public string tex_id = "";
        public string template = "";
        public string name = "";
        public int hour;
        public string scene_name = "";
        public int pos;
        public int priority;
        public int type;
        public int quest_id_0;
        public int dialog_id_0;
        public int quest_id_1;
        public int dialog_id_1;
        public int p_1, p_2, p_3;
    }
}
