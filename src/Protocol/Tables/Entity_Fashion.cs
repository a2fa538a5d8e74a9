/*
 * Holds the outfits, keyed by id, each with a price, the gender that may wear it, a buff and
 * separate ids for head and body.
 */
namespace Velmora.Protocol;

public sealed class Entity_Fashion() : KeyedTable<int, Entity_Fashion.Param>(row => row.id)
{
    public const string ASSET_NAME = "Fashion";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public int show;
        public string icon = "";
        [RefersTo<Entity_Buff>] public int buff_id;
        public int price_type; // ItemCoinType
        /// <summary>
        /// Counted in the currency of price_type: 1 and 500 make a price of 500 money.
        /// </summary>
        public int price_count;
        public int gender; // 0 both, 1 male only, 2 female only
        public string head_id = "";
        public string body_id = "";
    }
}
