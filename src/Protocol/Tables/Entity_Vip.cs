namespace Velmora.Protocol;

public sealed class Entity_Vip() : KeyedTable<int, Entity_Vip.Param>(row => row.id)
{
    public const string ASSET_NAME = "Vip";

    public sealed class Param
    {
        public int id;
        public int group_id;
        public int level;
        public int zelcoin;
        public int buff;
        public int posedialog_id;
        public string array_modification_id = "";
        public int hair_id;
        public int eyes_id;
        public int mouth_id;
        public int recruit;
        public int hero_id;
        public int chivalry;
        public int other;
        public string tip = "";
    }
}
