namespace Velmora.Protocol;

public sealed class Entity_Fashion() : KeyedTable<int, Entity_Fashion.Param>(row => row.id)
{
    public const string ASSET_NAME = "Fashion";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public int show;
        public string icon = "";
        public int buff_id;
        public int price_type;
        public int price_count;
        public int gender;
        public string head_id = "";
        public string body_id = "";
    }
}
