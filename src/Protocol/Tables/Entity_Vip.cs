namespace Velmora.Protocol;

/// <summary>Each row says what its level adds to the ones below.</summary>
public sealed class Entity_Vip() : KeyedTable<int, Entity_Vip.Param>(row => row.id)
{
    public const string ASSET_NAME = "Vip";

    public sealed class Param
    {
        public int id;
        public int group_id; // badge
        public int level;
        public int zelcoin;
        [RefersTo<Entity_Buff>] public int buff;
        [RefersTo<Entity_PoseDialog>] public int posedialog_id;
        public string array_modification_id = ""; // comma list
        public int hair_id;
        public int eyes_id;
        public int mouth_id;
        public int recruit; // guests in a bar
        public int hero_id; // advisers in battle
        public int chivalry; // places in the order
        public int other; // 1 accessory, 2 trophy, 4 special offers
        public string tip = "";
    }
}
