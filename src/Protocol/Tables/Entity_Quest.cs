namespace Velmora.Protocol;

public sealed class Entity_Quest() : KeyedTable<int, Entity_Quest.Param>(row => row.id)
{
    public const string ASSET_NAME = "Quest";

    public sealed class Param
    {
        public int id;
        public int type;
        public string name = "";
        public int count;
        public int lv;
        public int item_id;
        public int group;
        public int quest_id;
        public int conditions_id;
        public int p_1;
        public string content = "";
        public int quality;
        public int dialog_id_0;
        public int scene_id_01;
        public int dialog_id_battle_01_0;
        public int dialog_id_win_01_0;
        public int scene_id_02;
        public int dialog_id_battle_02_0;
        public int dialog_id_win_02_0;
        public int scene_id_03;
        public int dialog_id_battle_03_0;
        public int dialog_id_win_03_0;
        public int main_story_icon;
        public int first_reward_diamondfree;
        public int first_reward_type;
        public int first_reward_p_1;
        public int first_reward_p_2;
        public int reward_exp;
        public int reward_coin_type;
        public int reward_coin_count;
        public int reset_reward_diamondfree;
        public int reset_reward_type;
        public int reset_reward_p_1;
        public int reset_reward_p_2;
        public int reward_item_id_01;
        public int reward_item_count_01;
        public int reward_item_id_02;
        public int reward_item_count_02;
        public int reward_item_id_03;
        public int reward_item_count_03;
        public int reward_dialog_id;
        public int reward_posedialog_id;
        public int enable_assignment_id;
        public int reward_drop_id;
        public int quest_drop_id;
        public string enable_ui = "";
        public int enable_hero;
        public int enable_modification_id;
        public int enable_sence;
    }
}
