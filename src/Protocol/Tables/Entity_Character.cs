namespace Velmora.Protocol;

public sealed class Entity_Character : PositionalTable<Entity_Character.Param>
{
    public const string ASSET_NAME = "Character";

    public sealed class Param
    {
        public int id; // level; the same rows serve the steps of improving and remodelling
        public int exp; // from the level before
        public int atk;
        public int matk;
        public float hit_rate;
        public int hp;
        public int willpower;
        public int action;
        public int dodge;
        public int block;
        public float cri;
        public float mod_rate;
        public int reinforce_exp;
        // one-handed weapons, shields, two-handed weapons, guitars and claws
        public int reinforce_flag1, reinforce_flag2, reinforce_flag3, reinforce_flag4;
    }
}
