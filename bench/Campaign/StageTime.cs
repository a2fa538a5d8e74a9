using Velmora.Protocol;

namespace Velmora.Bench;

/// <summary>How long things take that the campaign does in no time, in seconds of the game.</summary>
static class StageTime
{
    /// <summary>"bench fight" sees 63 seconds pass in its fights, and the rules need 26 actions for the same quest.</summary>
    const float Action = 63 / 26f;

    /// <summary>Looking at the field, and choosing a skill and perhaps a target by hand.</summary>
    const float Choice = 3;

    /// <summary>The way to a quest, its party, the loading screen, and afterwards the result.</summary>
    const float Screens = 45;

    const float LineOfTalk = 4;

    /// <summary>Finding the button, and looking at what it did.</summary>
    public const float Tap = 5;

    public static float Of(int actions, int choices) => Screens + actions * Action + choices * Choice;

    /// <summary>All that is said before the quest and after it. Nobody reads it twice.</summary>
    public static float OfTalks(Tables tables, Entity_Quest.Param quest) => tables.Dialog.param.Count(line => line.id / 100 == quest.id) * LineOfTalk;
}
