/*
 * Holds message texts, keyed by id; Shop rows and the Contract kinds of NpcType refer to them.
 */
namespace Velmora.Protocol;

public sealed class Entity_Message() : KeyedTable<int, Entity_Message.Param>(row => row.id)
{
    public const string ASSET_NAME = "Message";

    public sealed class Param
    {
        public int id;
        public int pos;
        public string message = ""; // {0} … are filled in
    }
}
