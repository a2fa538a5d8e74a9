/*
 * Raises one subject of knowledge by a level, paid with the fragments that belong to it.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Learns more of a subject, out of the pieces that belong to it.</summary>
sealed class RaiseKnowledge : Handler<UKnowledgeUpgrade>
{
    protected override Reply Handle(UKnowledgeUpgrade request, Call call)
    {
        var known = call.Own<Knight>().Knowledge;
        if (!known.TryGetValue(request.KnowledgeId, out var subject))
            return EReturnCode.UPDATE_KNOWLEDGE_ERROR;
        if (subject.Level >= VelmoraTableUtility.GetIntValue(call.Tables.Parameter, "KNOWLEDGE_MAX_LEVEL"))
            return EReturnCode.KNOWLEDGE_LEVEL_ERROR;

        // Keys have two digits, so ordinal order is numeric order: "knowledge_03" gives place 2,
        // the third kind of fragment.
        var place = known.Keys.Order(StringComparer.Ordinal).ToList().IndexOf(request.KnowledgeId);
        var pieces = VelmoraTableUtility.GetByType(call.Tables.Item, (int)ItemType.KNOWLEDGE_FRAGMENT)[place];
        // The price is that of the level to be reached, so a subject at 0 pays
        // KNOWLEDGE_UPGRADE_1.
        var used = call.Own<Bag>().TakeKind(pieces.id, VelmoraTableUtility.GetIntValue(call.Tables.Parameter, $"KNOWLEDGE_UPGRADE_{subject.Level + 1}"));
        subject.Level++;
        return new Payload().Value("knowledge", known).Value("items", used);
    }
}
