/*
 * Holds named numbers, keyed by text, such as FRIENDSHIP_1 to FRIENDSHIP_10.
 */
namespace Velmora.Protocol;

public sealed class Entity_Parameter() : KeyedTable<string, Entity_Parameter.Param>(row => row.id)
{
    public const string ASSET_NAME = "Parameter";

    public sealed class Param
    {
        public string id = "";
        /// <summary>
        /// A float even for whole numbers; the friendship code reads its points through
        /// GetIntValue.
        /// </summary>
        public float value;
    }
}
