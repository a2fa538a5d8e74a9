namespace Velmora.Protocol;

public sealed class Entity_Return() : KeyedTable<int, Entity_Return.Param>(row => row.id)
{
    public const string ASSET_NAME = "Return";

    public sealed class Param
    {
        public int id;
        public int group;
        public int type_group;
        public int type;
        public int dialog_id_0;
        public int dialog_id_1;
        public int drop_id;
        public int exp;
    }
}
