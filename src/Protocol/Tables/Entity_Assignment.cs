/*
 * Holds assignments found by place from 0, so inserting a row in the middle shifts those behind
 * it; Get logs an error and returns null outside the list.
 */
namespace Velmora.Protocol;

public sealed class Entity_Assignment : PositionalTable<Entity_Assignment.Param>
{
    public const string ASSET_NAME = "Assignment";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public string content = "";
        public int level;
        public int atk;
        public int matk;
        public int hp;
        public int willpower;
        public int dodge;
        public int block;
        public string tex_id = "";
        public int time; // seconds
        /// <summary>
        /// The attribute applies to all four fields of this declaration.
        /// </summary>
        [RefersTo<Entity_Item>] public int reward_item_id_0, reward_item_id_1, reward_item_id_2, reward_item_id_3;
    }
}
