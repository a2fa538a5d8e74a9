namespace Velmora.Protocol;

public sealed class Entity_VelmoraWiki() : KeyedTable<int, Entity_VelmoraWiki.Param>(row => row.id)
{
    public const string ASSET_NAME = "VelmoraWiki";

    public sealed class Param
    {
        public int id;
        public int type;
        public string tex_id = "";
        public string message_1 = "";
        public string message_2 = "";
    }
}
