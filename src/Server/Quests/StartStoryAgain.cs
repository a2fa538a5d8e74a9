/*
 * Begins a new story round, at most once while refresh_count stands, if every quest of the
 * chapters up to MAINSTORY_LAST_ID has a score.
 */
using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Begins another round of the story once all of it is told.</summary>
sealed class StartStoryAgain : Handler<UChkMainstory>
{
    protected override Reply Handle(UChkMainstory request, Call call)
    {
        var story = call.Own<Progress>().Story;
        var last = VelmoraTableUtility.GetIntValue(call.Tables.Parameter, "MAINSTORY_LAST_ID");
        var stages = call.Tables.MainStory.param.Where(chapter => chapter.id <= last).SelectMany(VelmoraTableUtility.GetQuestIds);
        if (story.refresh_count >= 1 || !stages.All(story.score.ContainsKey))
            return EReturnCode.MAINSOTRY_NOT_FINISH;

        (story.round, story.refresh_count) = (story.round + 1, story.refresh_count + 1);
        // Progress.Quests is kept, so opened quests stay open, while Spoils.Lay no longer counts
        // them as outgrown.
        story.score.Clear();
        return Reply.Done;
    }
}
