/*
 * Holds the chapters of the main story, keyed by id, each with its dialogs, idle scene, rewards
 * and quests.
 */
namespace Velmora.Protocol;

public sealed class Entity_MainStory() : KeyedTable<int, Entity_MainStory.Param>(row => row.id)
{
    public const string ASSET_NAME = "MainStory";

    public sealed class Param
    {
        public int id;
        /// <summary>
        /// Points into this same table and so chains the chapters: a row with id 3 and pre_id 2
        /// comes after row 2.
        /// </summary>
        [RefersTo<Entity_MainStory>] public int pre_id;
        public string title = ""; // motto under the name
        public string substitle = ""; // name of the chapter
        [RefersTo<Entity_Dialog>] public int dialog_id_0;
        [RefersTo<Entity_Dialog>] public int dialog_id_battle_0;
        [RefersTo<Entity_Dialog>] public int dialog_id_win_0;
        [RefersTo<Entity_Scene>] public int idle_scene_id;
        public int idle_scene_type;
        public int mission_variable_1;
        public int massion_variable_2;
        public int idle_time; // seconds
        public int reward_exp;
        public int reward_coin_type;
        /// <summary>
        /// Counted in the currency that reward_coin_type names.
        /// </summary>
        public int reward_coin_count;
        /// <summary>
        /// Stands apart from the eight numbered quests below.
        /// </summary>
        [RefersTo<Entity_Quest>] public int quest;
        [RefersTo<Entity_Quest>] public int quest_id_01, quest_id_02, quest_id_03, quest_id_04, quest_id_05,
            quest_id_06, quest_id_07, quest_id_08;
    }
}
