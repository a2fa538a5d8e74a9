namespace Velmora.Protocol;

public sealed class Entity_Npc() : KeyedTable<int, Entity_Npc.Param>(row => row.id)
{
    public const string ASSET_NAME = "Npc";

    public sealed class Param
    {
        public int id;
        public string tex_id = "";
        public string template = ""; // model in bundle "npc"
        public string name = "";
        public int hour; // shown from this hour on
        public string scene_name = ""; // empty: everywhere
        public int pos; // place in the scene
        public int priority; // higher first
        public NpcType type;
        [RefersTo<Entity_Quest>] public int quest_id_0; // cleared
        [RefersTo<Entity_Dialog>] public int dialog_id_0; // notice shown on arrival
        [RefersTo<Entity_Quest>] public int quest_id_1; // not yet cleared
        [RefersTo<Entity_Dialog>] public int dialog_id_1;
        public int p_1, p_2, p_3; // by type
    }
}
