namespace Velmora.Protocol;

public sealed class Entity_Dialog() : KeyedTable<int, Entity_Dialog.Param>(row => row.id)
{
    public const string ASSET_NAME = "Dialog";

    public sealed class Param
    {
        public int id;
        public string bg_id = "";
        public string bg_s_id = "";
        public string pic_id = "";
        public string name = "";
        public int type;
        public int emotion;
        public int action;
        public string dialog_a = "";
        public int next_a_id;
        public string dialog_b = "";
        public int next_b_id;
    }
}
