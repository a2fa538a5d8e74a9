/*
 * Finds rows by their place from 0, not by id: Get(3) returns the fourth row, whatever its id
 * says.
 */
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
        [RefersTo<Entity_Quest>] public int quest_id;
        [RefersTo<Entity_Knowledge>] public int knowledge_id;
    }
}
