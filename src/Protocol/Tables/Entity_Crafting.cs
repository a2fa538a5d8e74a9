/*
 * Holds crafting recipes found by id, so rows may stand in any order and leave gaps, but an id
 * that occurs twice makes reading the table throw a TableException.
 */
namespace Velmora.Protocol;

public sealed class Entity_Crafting() : KeyedTable<int, Entity_Crafting.Param>(row => row.id)
{
    public const string ASSET_NAME = "Crafting";

    public sealed class Param
    {
        public int id;
        public string name = "";
        [RefersTo<Entity_Item>] public int item_id_01;
        public int item_count_01;
        [RefersTo<Entity_Item>] public int item_id_02;
        public int item_count_02;
        [RefersTo<Entity_Item>] public int item_id_03;
        public int item_count_03;
        public int time; // seconds
        public int gold;
        [RefersTo<Entity_Drop>] public int drop_id;
        [RefersTo<Entity_Item>] public int reward_id;
        public int reward_count;
    }
}
