/*
 * Holds the modifications, keyed by id, each with two priorities and up to three buffs. A quest
 * can open one through enable_modification_id.
 */
namespace Velmora.Protocol;

public sealed class Entity_Modification() : KeyedTable<int, Entity_Modification.Param>(row => row.id)
{
    public const string ASSET_NAME = "Modification";

    public sealed class Param
    {
        public int id;
        public int modification; // master 0 to 2
        public string name = "";
        public int priority_high;
        public int priority_low;
        [RefersTo<Entity_Buff>] public int buff_id_01, buff_id_02, buff_id_03;
        public string tip = "";
    }
}
