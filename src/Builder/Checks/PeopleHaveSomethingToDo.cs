using System.Reflection;
using Velmora.Protocol;

namespace Velmora.Builder.Checks;

/// <summary>A tap on anybody leads somewhere: what p_1 names depends on the kind of person.</summary>
public sealed class PeopleHaveSomethingToDo : TableCheck
{
    static readonly Dictionary<NpcType, Type?> Kinds =
        typeof(NpcType).GetFields(BindingFlags.Public | BindingFlags.Static).ToDictionary(static kind => (NpcType)kind.GetRawConstantValue()!, TableOf);

    public override IEnumerable<Fault> Run(Tables tables)
    {
        var ids = Ids(tables);
        foreach (var npc in tables.Npc.param)
        {
            var fault = !Kinds.TryGetValue(npc.type, out var table) ? $"there is no type {npc.type}."
                : table is not null && !ids[table].Contains(npc.p_1) ? $"p_1 {npc.p_1} is no row of {NameOf(table)}."
                : npc.type switch
                {
                    NpcType.Board when VelmoraTableUtility.GetQuestByGroup(tables.Quest, npc.p_1).Count == 0 => "p_1 must be a group of quests.",
                    NpcType.Blessing or NpcType.Contract_0 or NpcType.Contract_1 when npc.dialog_id_1 == 0 => "dialog_id_1 must be what is said.",
                    NpcType.Pedestrian when npc.p_2 == 0 || npc.p_3 == 0 => "a passer-by needs three talks: p_1, p_2 and p_3.",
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
}
