/*
 * Plays through the talks that quests name in dialog_id_0, once by tapping and once in automatic
 * mode, and passes when their end shows.
 */
using Xunit;

namespace Velmora.Game.Tests;

public sealed class TalkTests : WholeGameTest
{
    /// <summary>With all their pictures; the player gives the first answer when tapping, and the second while it plays by itself.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_talk_of_the_story_comes_to_its_last_line(bool playsByItself)
    {
        var stage = StartOnStage();
        // Quests without a talk have no positive id, and a talk shared by several quests is played
        // once.
        foreach (var talk in VelmoraTable.Quest.param.Select(static quest => quest.dialog_id_0).Where(static first => first > 0).Distinct())
        {
            var scenario = stage.Load<UIScenario>(UIScenario.ASSET_NAME);
            scenario.Open(talk);
            Player.WaitFor(() => scenario.uiCanvasGroup.Alpha == 1, $"talk {talk}");
            if (playsByItself)
                Player.Tap("自動");
            var answer = playsByItself ? scenario.SecondAnswer : scenario.FirstAnswer;
            Player.WaitFor(() =>
            {
                // The condition also plays: whenever it is asked again it taps an open answer,
                // else the screen, unless the talk runs by itself.
                if (scenario.Answers.IsActive)
                    Player.Tap(answer);
                else if (!playsByItself)
                    Player.TapAt(new(-400, 0));
                return Player.Sees("END");
            }, $"the end of talk {talk}", 120);
            scenario.Unload();
        }
    }
}
