namespace Velmora.Protocol;

public sealed class Entity_Scene() : KeyedTable<int, Entity_Scene.Param>(row => row.id)
{
    public const string ASSET_NAME = "Scene";

    public sealed class Param
    {
        public int id;
        public string name = "";
        public string scene_name = "";
        [RefersTo<Entity_Monster>] public int monster_id_boss;
        public int type; // 0 battle, 1 first town, 2 other towns, 1000 never listed
        // 01 to 06 fight, 07 to 10 break
        [RefersTo<Entity_Monster>] public int monster_id_01, monster_id_02, monster_id_03, monster_id_04, monster_id_05,
            monster_id_06, monster_id_07, monster_id_08, monster_id_09, monster_id_10;
        public string bgm_id = "";
        public int cam; // 1 with a preview of its own
    }
}
