namespace Velmora.Protocol;

public sealed class Entity_Return() : KeyedTable<int, Entity_Return.Param>(row => row.id)
{
    public const string ASSET_NAME = "Return";

    public sealed class Param
    {
        public int id;
        public int group;
        public int type_group; // 1 by class, 2 by level, 4 by gender
        public int type;
        [RefersTo<Entity_Dialog>] public int dialog_id_0;
        [RefersTo<Entity_Dialog>] public int dialog_id_1;
        [RefersTo<Entity_Drop>] public int drop_id;
        public int exp; // weight of the gift, 1 or more
    }
}
