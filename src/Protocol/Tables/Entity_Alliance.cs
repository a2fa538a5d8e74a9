namespace Velmora.Protocol;

public sealed class Entity_Alliance : PositionalTable<Entity_Alliance.Param>
{
    public const string ASSET_NAME = "Alliance";

    public sealed class Param
    {
        public int id;
        public int dkp;
        public int member_count;
        public int point;
        public int quest_id;
        public int knowledge_id;
    }
}
