using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>Each tutorial has a quest of its own and says where it leads.</summary>
public sealed class GuidesStart : TableCheck
{
    const int BuiltIn = 999;
    static readonly int[] Intro = [500000, 500050];

    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var id in Intro.Where(id => !tables.Dialog.dicParam!.ContainsKey(id)))
            yield return At(tables.Dialog, $"talk {id} is missing; it leads new players to the first stage.");
        foreach (var guide in tables.Guide.param)
        {
            if (guide.id == BuiltIn || tables.Guide.param.Exists(other => other != guide && other.quest_id == guide.quest_id))
                yield return At(tables.Guide, guide, $"a quest has one guide, and {BuiltIn} is taken.");
            if (guide.target_scene_1.Length == 0 || guide.ui_name_1.Length == 0 || guide.dialog_id_1 == 0)
                yield return At(tables.Guide, guide, "needs target_scene_1, ui_name_1 and dialog_id_1.");
            if (guide.dialog_id_2 != 0 && guide.ui_name_2.Length == 0 || guide.dialog_id_3 != 0 && guide.ui_name_3.Length == 0)
                yield return At(tables.Guide, guide, "a step that talks needs its ui_name.");
        }
    }
}
