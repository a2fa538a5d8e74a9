/*
 * Holds hint pages and loading tips in one table, keyed by id; whoever wants one kind has to
 * filter by type.
 */
namespace Velmora.Protocol;

public sealed class Entity_VelmoraWiki() : KeyedTable<int, Entity_VelmoraWiki.Param>(row => row.id)
{
    public const string ASSET_NAME = "VelmoraWiki";

    public sealed class Param
    {
        public int id;
        public int type; // 1 hint page, 2 loading tip
        public string tex_id = "";
        public string message_1 = ""; // title
        public string message_2 = ""; // text
    }
}
