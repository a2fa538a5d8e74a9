namespace Velmora.Protocol;

public sealed class Entity_Guide() : KeyedTable<int, Entity_Guide.Param>(row => row.id)
{
    public const string ASSET_NAME = "Guide";

    public sealed class Param
    {
        public int id;
        public int quest_id;
        public string target_scene_1 = "";
        public string ui_name_1 = "";
        public int dialog_id_1;
        public string target_scene_2 = "";
        public string ui_name_2 = "";
        public int dialog_id_2;
        public string ui_name_3 = "";
        public int dialog_id_3;
    }
}
