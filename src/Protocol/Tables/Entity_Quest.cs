/*
 * Holds the quests, keyed by id. A row says what must be cleared before, leads through up to three
 * scenes with their dialogs, and lists the rewards and what the quest opens.
 */
namespace Velmora.Protocol;

public sealed class Entity_Quest() : KeyedTable<int, Entity_Quest.Param>(row => row.id)
{
    public const string ASSET_NAME = "Quest";

    public sealed class Param
    {
        public int id;
        public int type; // 0 people, 1 board, 2 story, 3 island, 5 challenge, 7 arena, 8 team
        public string name = "";
        public int count; // plays a day
        public int lv;
        [RefersTo<Entity_Item>] public int item_id;
        public int group;
        /// <summary>
        /// Points into this same table: quest 12 with quest_id 11 waits for 11. The chain must not
        /// loop, or none of its quests could be the first to be cleared.
        /// </summary>
        [RefersTo<Entity_Quest>] public int quest_id; // must be cleared before
        public int conditions_id; // 1 limited commands
        /// <summary>
        /// Read together with conditions_id: with 1 there, this is the limit on commands.
        /// </summary>
        public int p_1; // commands
        public string content = "";
        public int quality;
        [RefersTo<Entity_Dialog>] public int dialog_id_0;
        /// <summary>
        /// A scene and the battle and win dialogs with the same middle number form one stage, 01 to
        /// 03.
        /// </summary>
        [RefersTo<Entity_Scene>] public int scene_id_01;
        [RefersTo<Entity_Dialog>] public int dialog_id_battle_01_0;
        [RefersTo<Entity_Dialog>] public int dialog_id_win_01_0;
        [RefersTo<Entity_Scene>] public int scene_id_02;
        [RefersTo<Entity_Dialog>] public int dialog_id_battle_02_0;
        [RefersTo<Entity_Dialog>] public int dialog_id_win_02_0;
        [RefersTo<Entity_Scene>] public int scene_id_03;
        [RefersTo<Entity_Dialog>] public int dialog_id_battle_03_0;
        [RefersTo<Entity_Dialog>] public int dialog_id_win_03_0;
        public int main_story_icon;
        public int first_reward_diamondfree;
        public int first_reward_type; // 1 item, 2 currency
        /// <summary>
        /// What it points to depends on first_reward_type, so it has no RefersTo.
        /// </summary>
        public int first_reward_p_1;
        public int first_reward_p_2;
        public int reward_exp;
        public int reward_coin_type;
        public int reward_coin_count;
        /// <summary>
        /// The reset_ fields repeat the layout of the four first_reward_ fields.
        /// </summary>
        public int reset_reward_diamondfree;
        public int reset_reward_type;
        public int reset_reward_p_1;
        public int reset_reward_p_2;
        [RefersTo<Entity_Item>] public int reward_item_id_01;
        public int reward_item_count_01;
        [RefersTo<Entity_Item>] public int reward_item_id_02;
        public int reward_item_count_02;
        [RefersTo<Entity_Item>] public int reward_item_id_03;
        public int reward_item_count_03;
        [RefersTo<Entity_Dialog>] public int reward_dialog_id;
        [RefersTo<Entity_PoseDialog>] public int reward_posedialog_id;
        [RefersTo<Entity_Assignment>] public int enable_assignment_id;
        [RefersTo<Entity_Drop>] public int reward_drop_id;
        [RefersTo<Entity_Drop>] public int quest_drop_id;
        /// <summary>
        /// A link by name, not by id, so renaming a feature means changing the data too.
        /// </summary>
        public string enable_ui = ""; // name of the feature that it opens
        /// <summary>
        /// Matches Hero.group_id, not Hero.id: a hero has a row for each friendship level, and the
        /// id would pick just one of them.
        /// </summary>
        public int enable_hero; // Hero group
        [RefersTo<Entity_Modification>] public int enable_modification_id;
        /// <summary>
        /// Towns are the Scene rows of type 1 and 2.
        /// </summary>
        [RefersTo<Entity_Scene>] public int enable_sence; // town that it opens
    }
}
