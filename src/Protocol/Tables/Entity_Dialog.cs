namespace Velmora.Protocol;

public sealed class Entity_Dialog() : KeyedTable<int, Entity_Dialog.Param>(row => row.id)
{
    public const string ASSET_NAME = "Dialog";

    public sealed class Param
    {
        public int id;
        public string bg_id = ""; // background
        public string bg_s_id = ""; // scene card
        public string pic_id = ""; // portrait
        public string name = "";
        public int type; // 1 left, 2 right, 3 narration, 5 choice; in battle the place of the caption
        public int emotion; // balloon: 0 plain, 1 shocked, 2 thinking, 3 narration
        public int action; // portrait: 0 plain, 1 angry, 2 panic, 3 happy
        public string dialog_a = "";
        [RefersTo<Entity_Dialog>] public int next_a_id; // 0 ends the talk
        public string dialog_b = "";
        [RefersTo<Entity_Dialog>] public int next_b_id;
    }
}
