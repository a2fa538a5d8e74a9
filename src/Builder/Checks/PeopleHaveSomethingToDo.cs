using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>A tap on anybody leads somewhere: what p_1 names depends on the kind of person.</summary>
public sealed class PeopleHaveSomethingToDo : TableCheck
{
    public override IEnumerable<Fault> Run(Tables tables)
    {
        foreach (var npc in tables.Npc.param)
        {
            var fault = npc.type switch
            {
                0 when !Has(tables.Quest, npc.p_1) => "p_1 must be a quest.",
                1 when VelmoraTableUtility.GetQuestByGroup(tables.Quest, npc.p_1).Count == 0 => "p_1 must be a group of quests.",
                2 when npc.p_1 < 0 || npc.p_1 >= tables.Shop.param.Count => "p_1 must be the place of a shop.",
                3 or 8 when !Has(tables.Dialog, npc.p_1) => "p_1 must be a talk.",
                4 when !Has(tables.Buff, npc.p_1) || npc.dialog_id_1 == 0 => "p_1 must be a buff, and dialog_id_1 what is said.",
                5 or 7 when !Has(tables.Message, npc.p_1) || npc.dialog_id_1 == 0 => "p_1 must be a message, and dialog_id_1 what is said.",
                6 when !Has(tables.Dialog, npc.p_1) || !Has(tables.Dialog, npc.p_2) || !Has(tables.Dialog, npc.p_3) => "a passer-by needs three talks: p_1, p_2 and p_3.",
                < 0 or > 8 => $"there is no type {npc.type}.",
                _ => null,
            };
            if (fault is not null)
                yield return At(tables.Npc, npc, fault);
            if (npc.template.Length == 0 || npc.name.Length == 0 || npc.hour is < 0 or > 23)
                yield return At(tables.Npc, npc, "needs template and name, and an hour from 0 to 23.");
            if (npc.scene_name.Length > 0 && !tables.Scene.param.Exists(scene => scene.scene_name == npc.scene_name))
                yield return At(tables.Npc, npc, $"scene_name {npc.scene_name} is no scene.");
        }
    }

    static bool Has<TRow>(KeyedTable<int, TRow> table, int id) where TRow : class, new() => table.dicParam!.ContainsKey(id);
}
