namespace Velmora.Protocol;

public sealed class Entity_Ai() : KeyedTable<int, Entity_Ai.Param>(row => row.id)
{
    public const string ASSET_NAME = "Ai";

    public sealed class Param
    {
        public int id;
        [RefersTo<Entity_Skill>] public int skill_id_01;
        public float skill_prob_01; // 0 to 1; the three add up to a hair more than 1
        [RefersTo<Entity_Skill>] public int skill_id_02;
        public float skill_prob_02;
        [RefersTo<Entity_Skill>] public int skill_id_03;
        public float skill_prob_03;
    }
}
