/*
 * Holds the guides, keyed by id. Each belongs to a quest and has up to three steps that pair a
 * piece of the UI with a dialog.
 */
namespace Velmora.Protocol;

public sealed class Entity_Guide() : KeyedTable<int, Entity_Guide.Param>(row => row.id)
{
    public const string ASSET_NAME = "Guide";

    public sealed class Param
    {
        public int id;
        [RefersTo<Entity_Quest>] public int quest_id;
        public string target_scene_1 = "";
        public string ui_name_1 = ""; // part of the names of the holes to open
        [RefersTo<Entity_Dialog>] public int dialog_id_1;
        public string target_scene_2 = "";
        public string ui_name_2 = "";
        [RefersTo<Entity_Dialog>] public int dialog_id_2;
        /// <summary>
        /// The third step has no target_scene of its own; only the first two name one.
        /// </summary>
        public string ui_name_3 = "";
        [RefersTo<Entity_Dialog>] public int dialog_id_3;
    }
}
