using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>A lesson is over and does not come again.</summary>
sealed class EndGuide : Handler<UUpdateInitTeach>
{
    protected override Reply Handle(UUpdateInitTeach request, Call call)
    {
        var guides = call.Own<Knight>().Guides;
        if (!guides.Contains(request.quest_id) && call.Tables.Guide.Get(request.quest_id) != null)
            guides.Add(request.quest_id);
        return Reply.Done;
    }
}
