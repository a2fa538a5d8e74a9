/*
 * Holds the drops, keyed by id, each naming up to ten items and one more for an event. Quest,
 * Hero, Monster and Return rows point here.
 */
namespace Velmora.Protocol;

public sealed class Entity_Drop() : KeyedTable<int, Entity_Drop.Param>(row => row.id)
{
    public const string ASSET_NAME = "Drop";

    public sealed class Param
    {
        public int id;
        public string name = ""; // for authors only
        public int level;
        /// <summary>
        /// The attribute covers the whole declaration, so all ten columns count as Item ids.
        /// </summary>
        [RefersTo<Entity_Item>] public int item_id_1, item_id_2, item_id_3, item_id_4, item_id_5,
            item_id_6, item_id_7, item_id_8, item_id_9, item_id_10;
        [RefersTo<Entity_Item>] public int item_id_event;
    }
}
