namespace Velmora.Protocol;

public sealed class Entity_MainStory() : KeyedTable<int, Entity_MainStory.Param>(row => row.id)
{
    public const string ASSET_NAME = "MainStory";

    public sealed class Param
    {
        public int id;
        public int pre_id;
        public string title = "";
        public string substitle = "";
        public int dialog_id_0;
        public int dialog_id_battle_0;
        public int dialog_id_win_0;
        public int idle_scene_id;
        public int idle_scene_type;
        public int mission_variable_1;
        public int massion_variable_2;
        public int idle_time;
        public int reward_exp;
        public int reward_coin_type;
        public int reward_coin_count;
        public int quest;
        public int quest_id_01, quest_id_02, quest_id_03, quest_id_04, quest_id_05,
            quest_id_06, quest_id_07, quest_id_08;
    }
}
