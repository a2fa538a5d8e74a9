/*
 * Holds the equipment sets, keyed by id, with up to nine pieces each. Item.FullSet points back
 * here, so both sides of the link have to agree.
 */
namespace Velmora.Protocol;

public sealed class Entity_FullSet() : KeyedTable<int, Entity_FullSet.Param>(row => row.id)
{
    public const string ASSET_NAME = "FullSet";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public string effect = "";
        /// <summary>
        /// An id in Buff, not in Skill, whatever the name suggests.
        /// </summary>
        [RefersTo<Entity_Buff>] public int skill_id; // what the whole set grants
        [RefersTo<Entity_Item>] public int item_id_0, item_id_1, item_id_2, item_id_3, item_id_4,
            item_id_5, item_id_6, item_id_7, item_id_8;
    }
}
