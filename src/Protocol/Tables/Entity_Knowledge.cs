/*
 * Holds the knowledge that a class can refer to by knowledge_id_01 to knowledge_id_12; each row
 * bundles up to six buffs.
 */
namespace Velmora.Protocol;

public sealed class Entity_Knowledge : PositionalTable<Entity_Knowledge.Param>
{
    public const string ASSET_NAME = "Knowledge";

    public sealed class Param
    {
        public int id;
        public int type;
        public string name = "";
        [RefersTo<Entity_Buff>] public int buff_id_01, buff_id_02, buff_id_03, buff_id_04, buff_id_05,
            buff_id_06;
    }
}
