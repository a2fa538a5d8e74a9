/*
 * Holds the ranks of player battles, keyed by id, each with its share of players, its win and fail
 * numbers and two reward amounts.
 */
namespace Velmora.Protocol;

public sealed class Entity_PvpRank() : KeyedTable<int, Entity_PvpRank.Param>(row => row.id)
{
    public const string ASSET_NAME = "PvpRank";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public int pvp_battle;
        public float scale; // share of players
        public int win;
        public int fail;
        public string icon = "";
        public int macro_skill;
        public int reward_diamondfree;
        public int reward_arena;
        /// <summary>
        /// Text, like the next field, although both are named after numbers.
        /// </summary>
        public string eighty_five = "";
        public string fifteen = "";
    }
}
